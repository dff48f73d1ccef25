#pragma once

// For whoever builds this game: any command can be called from a line that he types. F12 opens and closes it, where the
// machine's settings say "console": true.
void toggle_console();
