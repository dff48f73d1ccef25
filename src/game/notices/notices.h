#pragma once
#include <functional>
#include <optional>

#include "game/notices/herald.h"
#include "runtime/command.h"

// Short messages and small questions.

// A line that goes away by itself. Nobody waits for it.
extern const Command<void(std::string)> notice1;
// The same, but only the first time in a life.
void notice_once(const std::string& text);
bool is_first_time(const std::string& what);
// The same, but the player sees the news in its place.
void notice_with(const News&, const std::string& text);
// A box that stays until the player closes it. The caller goes on all the same.
extern const Command<void(std::string)> notice;

// A story that nobody has written yet says so.
bool is_written(const std::string& story);

// Asks for a name or a number, as misc says, and leaves it there. Waits.
extern const Command<void()> input;
// A name as the player typed it, without brackets: they would colour the texts in which it stands.
std::string typed_name(std::string text);
// 42, -2.5, 1e3 or 0x1F, with blanks around it; nothing for anything else.
std::optional<double> typed_number(std::string text);
// Yes or no. Waits.
bool confirmed(const std::string& question);
// The same from a menu, beside all stories: whoever closes the game meanwhile leaves none in the middle.
void ask_first(const std::string& question, const std::function<void()>& after_a_yes);
// The page that shows a new hero. Waits.
extern const Command<void()> list;
