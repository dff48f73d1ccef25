// The character sheet: what the hero can do, his life so far and the titles he has earned. His meridians have a page of
// their own, in meridians.cpp.
#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/bar.h"
#include "engine/widgets/button.h"
#include "game/arts/arts.h"
#include "game/battle/guard.h"
#include "game/hero/hero.h"
#include "game/media/figures.h"
#include "game/notices/notices.h"
#include "game/people/people.h"
#include "game/sheets/sheets.h"
#include "names/fields.h"
#include "runtime/screens.h"

namespace {

constexpr int red = 3, green = 6, grey = 9, usual = 10;
constexpr std::uint32_t red_bar = 0xc0483a, usual_bar = 0x6f7f88;

constexpr const char* skills[] = {"拳掌", "弹指", "御剑", "耍刀", "舞棍", "内功", "拆招", "搏击",
                                  "闪躲", "轻身", "施毒", "医疗", "暗器", "读书", "交易", "烹饪"};
// What there is now turns to another colour when little is left, and the most when nature gives no more.
struct Pool {
  const char *text, *bar;
  int now, most, base;
  const char *low, *enough, *whole;
};
constexpr Pool pools[] = {{"生命值", "生命条", 生命值, 生命上限, 基础生命, "[03]", "[02]", "[0a]"},
                          {"内力值", "内力条", 内力值, 内力上限, 基础内力, "[07]", "[0a]", "[07]"}};
struct Gift {
  const char* name;
  int attribute, training;
};
constexpr Gift gifts[] = {{"力道", 力道, 力道历练}, {"根骨", 根骨, 根骨历练}, {"悟性", 悟性, 悟性历练},
                          {"福缘", 福缘, 福缘历练}, {"灵敏", 灵敏, 灵敏历练}, {"定力", 定力, 定力历练}};
constexpr const char* sect_skills[] = {"", "侠义", "佛法", "儒风", "养生", "寡欲",
                                       "", "软言", "怪才", "乞讨", "谄媚", "慈航"};

std::string number(int attribute) { return number_text(hero[attribute].number_or(0)); }

// Two at most; nobody is second without a first.
std::string names_of(int first, int second) {
  std::string names;
  for (int slot : {first, second}) {
    const Person who{hero[slot].whole()};
    if (who.number == 0) break;
    names += (names.empty() ? "" : " ") + name_of(who);
  }
  return names;
}

class CharacterSheet : public Component {
  void init() override {
    for (int i = 0; i < int(std::size(skills)); ++i) value(attributes(), i + 1).at("题").say(skills[i]);
    for (int i = 0; i < int(std::size(gifts)); ++i) value(life(), i + 1).at("题").say(gifts[i].name);
  }
  void start() override {
    if (!misc[F::被动开关].has()) misc.set(F::被动开关, 1);
    stand_hero(attributes().at("人物"), 1.1);
    char percent[16];
    std::snprintf(percent, sizeof percent, "%.2f", warded_off(guard_of_hero()));
    attributes().at("免伤").say(std::string("[02]免伤:[03]") + percent + "%");
    open(1);
    update();
    life().at("姓名").squeeze(150);
  }
  // It lies open in battles too.
  void update() override {
    tell_attributes();
    tell_life();
    tell_titles();
  }

  Node& attributes() const { return node().at("显示/1"); }
  Node& life() const { return node().at("显示/2"); }
  Node& book() const { return life().at("列表"); }
  static Node& value(const Node& page, int n) { return page.at("基础属性").at(std::to_string(n)); }

  // ---- What he can do

  void tell_attributes() {
    Node& page = attributes();
    for (const Pool& pool : pools) {
      const double left = hero.number(pool.now), whole = hero.number(pool.most);
      page.at(pool.text).say((left < whole / 10 ? pool.low : pool.enough) + number_text(std::floor(left)) + "[01]/" +
                             (hero.number(pool.base) >= 50000 ? "[08]" : pool.whole) + number_text(whole));
      page.at(pool.bar).as<Bar>().show(left, whole);
    }
    tell_growth();
    const double high = 50 * (std::clamp(difficulty(), 1, 3) + 1);
    for (int i = 0; i < int(std::size(skills)); ++i)
      tell_value(value(page, i + 1), in_effect(拳掌 + i), 150, hero.number(拳掌 + i) >= high);
    tell_traits();
  }
  void tell_growth() {
    Node &page = attributes(), &so_far = page.at("当前经验"), &next = page.at("升级经验");
    const bool rises = hero.number(等级) < level_cap();
    page.at("等级").say(number(等级) + " 级");
    page.at("修为点").say(number(修为点));
    so_far.say(rises ? number(经验) + "/" : "--/");
    next.say(rises ? number_text(experience_needed()) : "--");
    so_far.place(next.x() - next.text_width(), next.y());
    page.at("经验条").as<Bar>().show(rises ? hero.number(经验) : 0, experience_needed());
  }
  void tell_traits() {
    Node& traits = attributes().at("被动");
    traits.at("无").visible = !name_traits(traits, hero);
    for (int slot = 1; slot <= 4; ++slot) traits.at(std::to_string(slot)).look.style = trait_style();
  }
  static void tell_value(Node& text, int attribute, double most, bool high) {
    text.say(number(attribute));
    text.look.style = high ? red : usual;
    text.at("条").as<Bar>().show(hero.number(attribute), most);
    text.at("条/full").colour = Colour::of(high ? red_bar : usual_bar);
  }
  static int trait_style() { return misc[F::被动开关] == 1 ? usual : grey; }

  // ---- His life

  void tell_life() {
    Node& page = life();
    const int sect = std::clamp(hero[门派].whole(), 0, int(std::size(sect_skills)) - 1);
    page.at("头像").show(hero[头像].id());
    for (const auto& [name, text] : {std::pair{"姓名", full_name()},
                                     {"绰号", hero[绰号].text()},
                                     {"门派", sect_name(sect)},
                                     {"技能", std::string(sect_skills[sect])},
                                     {"技能/等级", number(门派武功)},
                                     {"技能/经验", hero.number(门派武功) >= 10 ? "(-)" : "(" + number(门派经验) + ")"},
                                     {"位阶", hero[位阶].text()},
                                     {"师承", hero[师承].text()},
                                     {"妻子", names_of(妻子, 第二妻子)},
                                     {"兄弟", names_of(兄弟, 兄弟 + 1)},
                                     {"名望", number(名望)},
                                     {"侠义", number(善恶)}})
      page.at(name).say(text);
    page.at("侠义").look.style = hero.number(善恶) < 0 ? red : green;
    for (int i = 0; i < int(std::size(gifts)); ++i) {
      tell_value(value(page, i + 1), gifts[i].attribute, 100, hero.number(gifts[i].attribute) >= 100);
      value(page, i + 7).say(number(gifts[i].training));
    }
    const int trait = hero[门派被动].whole();
    page.at("被动").visible = trait > 0 && !book().visible;
    page.at("被动/技能").say(trait_name(trait));
    page.at("被动/技能").look.style = trait_style();
  }

  // ---- The titles

  void tell_titles() {
    node().at("显示/结束图片").visible = !book().visible;
    Node& seal = book().at("佩");
    seal.visible = false;
    for (const auto& place : book().children()) {
      if (place->name != "称号") continue;
      const Value& title = titles[place->data];
      place->visible = title.has();
      if (!title.has()) continue;
      place->say(title.text());
      if (seal.visible || title != hero[绰号]) continue;
      seal.visible = true;
      seal.place(place->x() + 97, place->y() + 2);
    }
  }
  void wear(const std::string& title) {
    hero.set(绰号, title);
    notice1("装备称号【" + title + "】");
  }

  // ---- Clicks

  void open(int page) {
    for (int n = 1; n <= 3; ++n) {
      node().at("显示").at(std::to_string(n)).visible = n == page;
      node().at("按钮").at(std::to_string(n)).as<Button>().choose(n == page);
    }
  }
  void click(Node& target) override {
    const std::string& name = target.name;
    if (name == "关闭菜单" || name == "结束图片" || &target == node().find("按钮/4")) return close();
    const bool tab = target.parent() == node().find("按钮"), title = target.parent() == &book();
    if (!tab && !title && name != "equip") return;
    play_sound(click_sound);
    if (tab) open(std::stoi(name));
    else book().visible = name == "equip";
    if (name == "称号") wear(target.text());
  }
  void right_click(Node&) override { close(); }
  static void close() {
    play_sound(click_sound);
    removeUI("v_nature");
  }

  // What a trait does, above its name.
  void roll_over(Node& target) override { explain(target, true); }
  void roll_out(Node& target) override { explain(target, false); }
  static void explain(const Node& trait, bool looks) {
    if (!trait.parent() || trait.parent()->name != "被动") return;
    Node& box = trait.parent()->at("显示");
    box.visible = looks;
    explain_trait(box, hero, trait.data);
    box.resize(box.width(), box.at("文本").text_height() + 14);
  }
};
const ComponentType<CharacterSheet> c_nature{"c_nature"};

}  // namespace
