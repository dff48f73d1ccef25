// The page that shows a new hero before the story begins.
#include "engine/numbers.h"
#include "engine/sound.h"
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
  void add(const char* name, const std::string& label, const std::string& value, double x, double y) {
    const auto row = node().at("行").clone();
    row->name = name;
    row->visible = true;
    row->place(x, y);
    row->say(label);
    row->at("name").say(value);
    node().add(row);
  }
  static std::string shown(int attribute) {
    const Value& value = hero[attribute];
    return value.kind() == Value::Kind::text ? value.text() : number_text(value.number_or(0));
  }

  void start() override {
    node().at("头像").show(hero[头像].id());
    add("姓名", "姓    名：", shown(姓) + shown(名), -170, 128);
    double y = 104;
    for (const Label& label : above) add(label.node, label.text, shown(label.attribute), -170, y), y -= 24;
    for (std::size_t i = 0; i < std::size(values); ++i)
      add(values[i].node, values[i].text, shown(values[i].attribute), i % 2 ? 110 : -170, 40 - 21 * double(i / 2));
  }
  void click(Node&) override {
    play_sound(click_sound);
    trig_event("offlist");
  }
};
const ComponentType<HeroPage> c_list{"c_list"};

const Command<void()> list("list", [] { ask_screen("v_list", "offlist"); });
