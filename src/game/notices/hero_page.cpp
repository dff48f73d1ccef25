// The page that shows a new hero before the story begins.
#include <algorithm>
#include <functional>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "game/dialogue/typewriter.h"
#include "game/hero/hero.h"
#include "game/notices/notices.h"
#include "runtime/program.h"
#include "runtime/screens.h"

struct Label {
  const char *node, *text;
  int attribute;
};
constexpr Label above[] = {{"称号", "江湖称号:", 绰号}, {"15", "善    恶:", 善恶}};
constexpr Label values[] = {
    {"45", "生 命 值:", 生命上限},
    {"47", "内 力 值:", 内力上限},
    {"16", "力    道:", 力道},
    {"17", "根    骨:", 根骨},
    {"18", "悟    性:", 悟性},
    {"19", "福    缘:", 福缘},
    {"20", "灵    敏:", 灵敏},
    {"21", "定    力:", 定力},
    {"22", "拳掌之力:", in_effect(拳掌)},
    {"23", "弹指之力：", in_effect(弹指)},
    {"24", "御剑之术：", in_effect(御剑)},
    {"25", "耍刀之法:", in_effect(耍刀)},
    {"26", "舞棍之能:", in_effect(舞棍)},
    {"27", "内功修为:", in_effect(内功)},
    {"28", "拆招卸力:", in_effect(拆招)},
    {"29", "搏击格斗:", in_effect(搏击)},
    {"30", "闪躲纵越:", in_effect(闪躲)},
    {"31", "轻身之法:", in_effect(轻身)},
    {"32", "施毒之术:", in_effect(施毒)},
    {"33", "医疗之术:", in_effect(医疗)},
    {"34", "暗器技法:", in_effect(暗器)},
    {"35", "读书写字:", in_effect(读书)},
    {"36", "交易之道:", in_effect(交易)},
    {"37", "烹饪之道；", in_effect(烹饪)},
};

class HeroPage : public Component {
  Node& add(const char* pattern, const char* name, const std::string& label, const std::string& value) {
    Node& row = node().add_one(node().at(pattern));
    row.name = name;
    row.say(label);
    row.at("name").say(value);
    return row;
  }
  static std::string shown(int attribute) {
    const Value& value = hero[attribute];
    return value.kind() == Value::Kind::text ? value.text() : number_text(value.number_or(0));
  }
  // Of what he can do, the third best.
  static double strong() {
    std::vector<double> all;
    for (const Label& label : values)
      if (label.attribute != 生命上限 && label.attribute != 内力上限) all.push_back(hero.number(label.attribute));
    std::ranges::sort(all, std::greater());
    return std::max(all[2], 1.0);
  }

  static std::string when_the_summit_opens() {
    const int term = hero[游戏限制年数].whole();
    return (term > 0 ? "第" + to_chinese(term + 1) + "年开春" : "名望到了九百九十九") +
           "，华山之巅山门大开。几时上去，由你。";
  }

  void start() override {
    node().at("头像").show(hero[头像].id());
    Node& name = add("行", "姓名", "姓    名：", shown(姓) + shown(名));
    name.place(-252, 142);
    name.at("name").look.size = 31;
    node().at("山门").say(when_the_summit_opens());
    double y = 106;
    for (const Label& label : above) add("行", label.node, label.text, shown(label.attribute)).place(-252, y), y -= 29;
    for (std::size_t i = 0; i < std::size(values); ++i) {
      Node& row = add("值", values[i].node, values[i].text, shown(values[i].attribute));
      row.place(i % 2 ? 48 : -252, 42 - 20.6 * double(i / 2));
      show_bar(row, values[i].attribute);
    }
  }
  static void show_bar(Node& row, int attribute) {
    struct Kind {
      int attribute;
      double most;
      const char* colour;
    };
    constexpr Kind kinds[] = {{生命上限, 3000, "0xb3392c"}, {内力上限, 600, "0x3f6d96"}};
    const auto kind = std::ranges::find(kinds, attribute, &Kind::attribute);
    const bool counts = kind != std::end(kinds), best = !counts && hero.number(attribute) >= strong();
    Node& bar = row.at("条");
    bar.as<Bar>().show(hero.number(attribute), counts ? kind->most : 70);
    bar.as<Bar>().apply("colour", counts ? kind->colour : best ? "0xc0483a" : "0xa48e6a");
    if (best) row.at("name").look.style = 3;
  }
  void click(Node&) override {
    play_sound(click_sound);
    trig_event("offlist");
  }
  void key_down(const std::string& key) override {
    if (goes_on(key)) click(node());
  }
};
const ComponentType<HeroPage> c_list{"c_list"};

const Command<void()> list("list", [] { ask_screen("v_list", "offlist"); });
