#include "game/dialogue/story.h"

#include "game/arts/arts.h"

void say(Person who, const std::string& text, const Manner& manner) {
  const bool is_hero = who == 我;
  const int box = manner.box >= 0 ? manner.box : is_hero ? 0 : 1;
  const int place = manner.place >= 0 ? manner.place : is_hero || box == 0 ? 0 : 2;
  talk(manner.as, who, text, place, box);
}

int ask(const std::vector<std::string>& answers, const Asking& how) {
  if (answers.empty()) throw std::runtime_error("a question without answers");
  std::vector<std::string> numbered;
  for (const std::string& answer : answers) numbered.push_back(std::to_string(numbered.size() + 1) + "," + answer);
  const int list = how.line.empty() || how.place != 0 ? how.list : 4;
  int chosen = 0;
  while (chosen == 0) chosen = menu("", 我, how.line, how.place, list, numbered, 0, 0, how.shuffled);
  end_talk();
  return chosen;
}

void narrate(const std::string& text) { story_page(text); }
void end_talk() { all_over(); }
void scene(const std::string& name, int background, int music) { 地图_进入地图(name, background, music); }
void back_to_map() { turn_map(); }
void back_to_map(Map map) {
  dark();
  goto_map(map);
}

bool fight(const Fight& fight) {
  std::vector<Value> arguments{fight.may_flee, fight.background, int(fight.mode), fight.difficulty};
  for (std::size_t i = 0; i < 6; ++i) arguments.emplace_back(i < fight.enemies.size() ? fight.enemies[i].number : 0);
  for (int more : {fight.decisive, fight.music, int(fight.no_potions)}) arguments.emplace_back(more);
  all_over();
  if (fight.mode != Mode::alone && fight.mode != Mode::with_companions && fight.mode != Mode::duel) {
    std::vector<Value> team;
    for (std::size_t i = 0; i < 4; ++i) team.emplace_back(i < fight.allies.size() ? fight.allies[i].number : 0);
    call("set_team", team);
  }
  call("call_battle", arguments);
  return hero[战斗结果] == 1;
}

bool give_once(Item item, int story_flag, int value) {
  if (get_story(story_flag).number_or(0) >= value) return false;
  set_story(story_flag, value);
  add_item(item, 1);
  return true;
}

bool teach_once(Art art) {
  if (get_magic(art) > 0) return false;
  learnmagic(art);
  return true;
}
