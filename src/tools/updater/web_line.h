#pragma once
#if __has_include(<git2/sys/errors.h>)  // newer versions have moved git_error_set_str
#include <git2/sys/errors.h>
#endif
struct git_transport;
struct git_remote;

// How git speaks with a server, under the rules that all of the game's lines to the web keep. Gives 0, as git's own do.
int open_web_line(git_transport**, git_remote*);
