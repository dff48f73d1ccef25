#pragma once
#include "game/codes.h"
#include "runtime/command.h"

// How the game speaks. Stories use the plain words of story.h; these are the commands behind them. All wait for the
// player, but the last.

// A speech with its portrait. Box 0 is the hero's, 1 the other people's, 2 the large one; without a box nothing is
// said. An empty name shows the person's own; the place code moves the box.
extern const Command<void(std::string, Person, std::string, int, Value), 3> talk;

// A speech with answers under it; gives the number of the answer, 0 for none. Box 0 numbers them anew and may shuffle
// them, any other shows them as they are written.
extern const Command<int(std::string, Person, std::string, int, int, std::vector<std::string>, int, int, int), 6> menu;

// Only the speech, in the hero's box or the large one: it stands there until something else does, and nobody waits.
extern const Command<void(std::string, Person, std::string, int)> 对话系统_显示对话上ui, 对话系统_显示对话大ui;

// A line without a portrait, at a place of the screen.
extern const Command<void(std::string, std::string, int, int)> talk0;
// A page of narration.
extern const Command<void(std::string)> story_page;

// Whether a speech, a remark or answers are on the screen. Nobody stands in their way then, and the place behind them
// shows itself above the speech box.
bool somebody_speaks();

// What the shown answer says that this event stands for; "" when it is another event.
std::string answer_in(const std::string& event, const List& arguments);

// Each speech and question begins with this: while another story's stand, it waits until they are put away.
void take_the_word();

// Takes all speeches and answers off the screen, but those of another story.
extern const Command<void()> all_over;
