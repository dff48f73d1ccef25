#include "game/dialogue/story.h"

#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/dialogue/seen.h"

void say(Person who, const std::string& text, const Manner& manner, Place at) {
  const int box = manner.box >= 0 ? manner.box : who == 我 || who == lead ? 0 : 1;
  const int place = manner.place >= 0 ? manner.place : box == 0 ? 0 : 2;
  talk(manner.as, who, text, place, box, at);
}

int ask(const std::vector<std::string>& answers, const Asking& how, Place at) {
  if (answers.empty()) throw std::runtime_error("a question without answers");
  std::vector<std::string> numbered;
  for (const std::string& answer : format_case_text(answers, at))
    numbered.push_back(std::to_string(numbered.size() + 1) + "," + answer);
  const int list = how.line.empty() || how.place != 0 ? how.list : 4;
  int chosen = 0;
  while (chosen == 0) chosen = menu("", lead, how.line, how.place, list, numbered, 0, 0, how.shuffled, at);
  save_case_function_info(answers[std::size_t(chosen - 1)], at);
  end_talk(at);
  return chosen;
}

void narrate(const std::string& text, Place at) { story_page(text, at); }
void end_talk(Place at) { all_over(at); }
void scene(const std::string& name, int background, int music, Place at) { 地图_进入地图(name, background, music, at); }
void back_to_map(Place at) { turn_map(at); }
void back_to_map(Map map, Place at) {
  expect_map(map.record());
  dark(at);
  goto_map(map, at);
}

bool fight(const Fight& fight, Place at) {
  std::vector<Person> enemies = fight.enemies, allies = fight.allies;
  enemies.resize(6);
  allies.resize(4);
  all_over(at);
  if (fight.mode != Mode::alone && fight.mode != Mode::with_companions && fight.mode != Mode::duel)
    set_team(allies[0].number, allies[1].number, allies[2].number, allies[3].number, at);
  call_battle(fight.may_flee, fight.background, fight.mode, fight.difficulty, enemies[0].number, enemies[1].number,
              enemies[2].number, enemies[3].number, enemies[4].number, enemies[5].number, fight.decisive, fight.music,
              fight.no_potions, at);
  return hero[战斗结果] == 1;
}

bool give_once(Item item, int story_flag, int value, Place at) {
  if (get_story(story_flag, at).number_or(0) >= value) return false;
  set_story(story_flag, value, at);
  add_item(item, 1, at);
  return true;
}

bool teach_once(Art art, Place at) {
  if (get_magic(art, at) > 0) return false;
  learnmagic(art, at);
  return true;
}

void give_if_none(Item item, int count, Place at) {
  if (get_item(item, at) == 0) add_item(item, count, at);
}
