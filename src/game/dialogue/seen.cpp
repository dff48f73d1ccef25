#include "game/dialogue/seen.h"

#include <algorithm>
#include <array>
#include <nlohmann/json.hpp>

#include "engine/settings.h"
#include "names/fields.h"

// What can be done with people at any time is no news.
static const Command<bool(std::string)> is_common_interact("is_common_interact", [](std::string answer) {
  constexpr std::array always{"", "展示", "观察", "赠送", "切磋", "屠杀", "乞讨", "邀请", "请教", "结义", "结婚"};
  return std::ranges::count(always, answer) == 0;
});

static const Command<std::string(std::string)> update_text_style("update_text_style", [](std::string text) {
  constexpr std::string_view usual = "[02]", grey = "[0e]";
  for (std::size_t at = 0; (at = text.find(usual, at)) != std::string::npos;) text.replace(at, usual.size(), grey);
  return std::string(grey) + text;
});

static Value entry_of(const std::string& answer, Place at) {
  const AnyCommand* story = running_command ? &running_command->command : nullptr;
  return Entry{{F::内容, answer},
               {F::函数名, story ? story->name() : ""},
               {F::函数内行数, at.line - (story ? story->defined().line : 0)}};
}
static bool is_known(const Value& entry) {
  return misc[F::对话类记录].has() && std::ranges::count(misc[F::对话类记录].list(), entry) > 0;
}

static void note(const Value& entry) {
  if (!is_known(entry)) misc.list(F::对话类记录).push_back(entry);
}

// What stands for the words of a speech: saves stay small, and one line of a story may say many.
static std::string mark_of(std::string_view words) {
  std::uint32_t mark = 2166136261;
  for (const char letter : words) mark = (mark ^ static_cast<unsigned char>(letter)) * 16777619;
  return std::to_string(mark);
}

std::string format_dialogue(std::string speech, Place at) {
  return setting("seen") == true && is_known(entry_of(mark_of(speech), at)) ? update_text_style(speech) : speech;
}
void save_dialogue_function_info(const std::string& speech, Place at) {
  if (setting("seen") == true) note(entry_of(mark_of(speech), at));
}

std::vector<std::string> format_case_text(std::vector<std::string> answers, Place at) {
  if (setting("seen") != true) return answers;
  for (std::string& answer : answers)
    if (is_common_interact(answer) && is_known(entry_of(answer, at))) answer = update_text_style(answer);
  return answers;
}

void save_case_function_info(const std::string& answer, Place at) {
  if (setting("seen") == true) note(entry_of(answer, at));
}
