#include "game/battle/settings.h"

#include <algorithm>

#include "engine/node.h"
#include "engine/sound.h"
#include "engine/widgets/button.h"
#include "game/items/items.h"
#include "game/notices/notices.h"
#include "names/fields.h"
#include "runtime/record.h"

// One of two.
constexpr struct {
  Field field;
  const char *yes, *no;
  int usual;
} choices[] = {{F::队友AI, "攻击最高", "攻击最低", 0},
               {F::被动开关, "开", "关", 1},
               {F::经验开关, "经验开", "经验关", 1},
               {F::自动战斗, "自动开", "自动关", 0}};
// A number within its bounds.
constexpr struct {
  Field field;
  const char *more, *less, *label, *unit;
  int step, least, most, usual;
} measures[] = {{F::加血阈值, "加", "减", "阈值", "%", 10, 10, 90, 50},
                {F::自动技能序号, "序号加", "序号减", "技能序号", "", 1, 1, 7, 1}};

void begin_battle_settings() {
  for (const auto& choice : choices)
    if (!misc[choice.field].has()) misc.set(choice.field, choice.usual);
  for (const auto& measure : measures)
    if (!misc[measure.field].has()) misc.set(measure.field, measure.usual);
}

void show_battle_settings(Node& panel) {
  for (const auto& choice : choices) {
    const bool yes = misc[choice.field].number_or(0) == 1;
    panel.at("按钮").at(choice.yes).as<Button>().choose(yes);
    panel.at("按钮").at(choice.no).as<Button>().choose(!yes);
  }
  for (const auto& measure : measures)
    panel.at("显示").at(measure.label).say(std::to_string(misc[measure.field].whole()) + measure.unit);
  const Rec art = rec(hotkeys[misc[F::自动技能序号].whole()]);
  panel.at("显示/技能名").say(art ? art[F::名称].text() : "");
}

void click_battle_settings(Node& panel, const Node& target) {
  for (const auto& choice : choices) {
    const bool yes = target.name == choice.yes;
    if (!yes && target.name != choice.no) continue;
    misc.set(choice.field, int(yes));
    if (yes && choice.field == F::自动战斗)
      notice1("[04]开启[03]自动攻击[04]将跳过队友选择，自动读取[03]上场战斗[04]队伍！");
  }
  for (const auto& measure : measures) {
    const int change = target.name == measure.more ? measure.step : target.name == measure.less ? -measure.step : 0;
    if (change != 0)
      misc.set(measure.field, std::clamp(misc[measure.field].whole() + change, measure.least, measure.most));
  }
  play_sound(click_sound);
  if (target.name == "关闭") panel.visible = false;
  show_battle_settings(panel);
}
