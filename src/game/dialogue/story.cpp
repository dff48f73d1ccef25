#include "game/dialogue/story.h"

#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/dialogue/lead.h"
#include "game/dialogue/seen.h"

static std::vector<const char*>& begun() {
  static std::vector<const char*> scenes;
  return scenes;
}
const char* begun_by_event(const char* name) { return begun().emplace_back(name); }
const std::vector<const char*>& scenes_begun_by_events() { return begun(); }

static Person in_heros_place = 我;
Person lead() { return in_heros_place; }
InHerosPlace::InHerosPlace(Person who) { in_heros_place = who; }
InHerosPlace::~InHerosPlace() { in_heros_place = 我; }

// Each word is a command, so that a trace, the profiler and the debugger tell of it.
const Command<void(std::string)> narrate("narrate", [](std::string text) { story_page(text); });
const Command<void()> end_talk("end_talk", [] { all_over(); });
const Command<void(std::string, int, int)> scene("scene", [](std::string name, int background, int music) {
  地图_进入地图(name, background, music);
});
const Command<void(Map), 0> back_to_map("back_to_map", [](Map map) {
  if (map == Map()) return turn_map();
  expect_map(map.record());
  dark();
  goto_map(map);
});
const Command<bool(Art)> teach_once("teach_once", [](Art art) {
  if (get_magic(art) > 0) return false;
  learnmagic(art);
  return true;
});

// These have a function around them, which knows what is usual.
namespace word {

static const Command<void(Person, std::string, int, int, std::string)> say("say",
                                                                           [](Person who, std::string text, int box,
                                                                              int place, std::string as) {
                                                                             if (box < 0)
                                                                               box = who == 我 || who == lead() ? 0 : 1;
                                                                             if (place < 0) place = box == 0 ? 0 : 2;
                                                                             talk(as, who, text, place, box);
                                                                           });

static const Command<int(std::vector<std::string>, std::string, int, int, bool)> ask(
    "ask", [](std::vector<std::string> answers, std::string line, int place, int list, bool shuffled) {
      if (answers.empty()) throw std::runtime_error("a question without answers");
      for (std::size_t i = 0; i < answers.size(); ++i) answers[i] = std::to_string(i + 1) + "," + answers[i];
      if (!line.empty() && place == 0) list = 4;
      int chosen = 0;
      while (chosen == 0) chosen = menu("", lead(), line, place, list, answers, 0, 0, shuffled);
      all_over();
      return chosen;
    });

static const Command<bool(std::vector<Person>, std::vector<Person>, double, int, Mode, bool, int, int, bool)> fight(
    "fight", [](std::vector<Person> enemies, std::vector<Person> allies, double difficulty, int background, Mode mode,
                bool may_flee, int decisive, int music, bool no_potions) {
      enemies.resize(6);
      allies.resize(4);
      all_over();
      if (mode != Mode::alone && mode != Mode::with_companions && mode != Mode::duel)
        set_team(allies[0].number, allies[1].number, allies[2].number, allies[3].number);
      call_battle(may_flee, background, mode, difficulty, enemies[0].number, enemies[1].number, enemies[2].number,
                  enemies[3].number, enemies[4].number, enemies[5].number, decisive, music, no_potions);
      const bool won = hero[战斗结果] == 1;
      misc.set(F::败阵, !won);
      return won;
    });

static const Command<bool(Item, int, int)> give_once("give_once", [](Item item, int story_flag, int value) {
  if (get_story(story_flag).number_or(0) >= value) return false;
  set_story(story_flag, value);
  add_item(item, 1);
  return true;
});
static const Command<void(Item, int)> give_if_none("give_if_none", [](Item item, int count) {
  if (get_item(item) == 0) add_item(item, count);
});

}  // namespace word

void say(Person who, const std::string& text, const Manner& manner, Place at) {
  word::say(who, format_dialogue(text, at), manner.box, manner.place, manner.as, at);
  save_dialogue_function_info(text, at);
}
int ask(const std::vector<std::string>& answers, const Asking& how, Place at) {
  const int chosen = word::ask(format_case_text(answers, at), how.line, how.place, how.list, how.shuffled, at);
  save_case_function_info(answers[std::size_t(chosen - 1)], at);
  return chosen;
}
bool fight(const Fight& f, Place at) {
  return word::fight(f.enemies, f.allies, f.difficulty, f.background, f.mode, f.may_flee, f.decisive, f.music,
                     f.no_potions, at);
}
bool give_once(Item item, int story_flag, int value, Place at) { return word::give_once(item, story_flag, value, at); }
void give_if_none(Item item, int count, Place at) { word::give_if_none(item, count, at); }
