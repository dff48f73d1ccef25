#include "game/equipment/chest.h"

#include "art/things/frames.h"
#include "engine/numbers.h"
#include "engine/sound.h"
#include "engine/widgets/deliberate.h"
#include "game/equipment/equipment.h"
#include "game/hero/hero.h"
#include "game/items/items.h"
#include "game/media/pictures.h"
#include "game/party/party.h"
#include "game/people/people.h"
#include "game/sheets/sheets.h"
#include "game/sheets/shelf.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

static Person wearer() { return {int(misc[F::equip_队员编号].number_or(0))}; }
static Rec record_of_wearer() { return wearer().number > 0 ? wearer().record() : hero; }
static ChestFor opened_for() { return ChestFor(int(misc[F::神奇装备].number_or(0))); }

class Chest : public Component {
 public:
  void refresh() {
    std::vector<Rec> pieces;
    for (const Value& entry : storehouse[F::装备].list())
      if (entry.entry()[F::数量].number_or(0) > 0) pieces.push_back(rec(entry.entry()[F::代码]));
    int& place = shelf_.place;
    if (shelf_.fill(std::move(pieces))) place = places;
    // What was the last one is still chosen when it has moved up.
    const int filled = shelf_.pages.filled();
    if (place > filled) place = place == filled + 1 ? std::max(1, filled) : 1;
    shelf_.pages.show(node().at("按钮/left"), node().at("按钮/data"), node().at("按钮/right"));
    show_pieces();
    show_person();
    compare();
  }

 private:
  void start() override {
    constexpr const char* names[] = {"丢弃装备", "分解装备", "转换装备"};
    node().at("按钮/特殊").as<Button>().label(names[int(opened_for())]);
    misc.set(F::equip_队员编号, 0);
    refresh();
  }
  // The smith converts what lies in it.
  void update() override { refresh(); }

  Rec chosen() const { return shelf_.chosen(); }

  void show_pieces() {
    shelf_.show(node().at("按钮/装备"), "图片", [](Node& cell, Rec piece) {
      cell.as<Button>().picture(piece[F::图片].id());
      show_piece(cell.at("img"), piece);
    });
    node().at("说明").visible = chosen().exists();
    node().at("空话").visible = !chosen();
    if (chosen()) describe_piece(node().at("说明"), chosen(), wearer());
    node().at("按钮/佩戴").as<Button>().allow(chosen().exists());
    // The smith would melt the way into a dream, or wake a seal without it.
    const bool at_home = opened_for() == ChestFor::wearing;
    node().at("按钮/特殊").as<Button>().allow(chosen() && (at_home || chosen()[F::类型] != seal));
  }

  // ---- Who wears it

  void show_person() {
    const Rec person = record_of_wearer();
    const bool is_hero = wearer().number == 0;
    const auto lines = [&](const char* text, std::initializer_list<int> fields) {
      std::string all;
      for (int field : fields) all += number_text(person[field].number_or(0)) + "[br]";
      node().at("显示").at(text).say(all);
    };
    const auto part = [&](const Value& now, int most) {
      return number_text(std::floor(now.number_or(0))) + "/" + number_text(person.number(most)) + "[br]";
    };
    node().at("显示/头像").show(is_hero ? hero[头像].id() : portrait_of(wearer()));
    if (is_hero) {
      node().at("显示/属性1").say(full_name() + "[br]" + part(hero[生命值], 生命上限) + part(hero[内力值], 内力上限));
      lines("属性2", {in_effect(拆招), in_effect(搏击), in_effect(闪躲)});
      lines("属性3", {in_effect(内功), in_effect(轻身)});
    } else {
      node()
          .at("显示/属性1")
          .say(person[F::姓名].text() + "[br]" + part(person[F::生命], person::生命上限) +
               part(person[F::内力], person::内力上限));
      lines("属性2", {person::拆招, person::搏击, person::闪躲});
      lines("属性3", {person::内功, person::速度});
    }
    std::string worn;
    for (int type = 1; type <= 4; ++type) {
      const Rec piece = rec(person[slot_of_type(type)]);
      worn += (piece ? piece[F::名称].text() : "无") + "[br]";
      node().at("按钮").at(slots[type - 1]).as<Button>().allow(piece.exists());
    }
    Node& names = node().at("显示/属性4");
    names.say(worn);
    fit(names);
  }

  // The longest name decides how large all are.
  static void fit(Node& names) {
    constexpr int usual = 16, least = 12;
    constexpr double line = 26.5;
    TextLook look{.font = names.look.font, .size = usual};
    while (look.size > least && text_width(names.text(), look) > names.width()) --look.size;
    names.look.size = look.size;
    names.look.leading = line / look.size;
  }

  // What would change if he wore the chosen one.
  void compare() {
    const Rec piece = chosen();
    const Rec worn = piece ? rec(record_of_wearer()[slot_of_type(piece[F::类型].whole())]) : Rec{};
    const auto lines = [&](const char* text, std::initializer_list<Field> fields) {
      std::string all;
      for (Field field : fields) {
        const double more = piece[field].number_or(0) - worn[field].number_or(0);
        all += (more > 0 ? "[06]+" : "[03]") + (more == 0 ? "" : number_text(more)) + "[br]";
      }
      node().at("显示").at(text).say(all);
    };
    lines("属性5", {F::拆招, F::搏击, F::闪躲});
    lines("属性6", {F::内功, F::轻身});
  }

  // ---- What the player does

  void click(Node& target) override {
    const Rec piece = chosen();
    const std::string& name = target.name;
    if (name == "left" || name == "right") {
      play_sound(click_sound);
      shelf_.pages.turn(name == "left" ? -1 : 1);
    } else if (name == "图片") {
      shelf_.place = target.data;
    } else if (name == "佩戴") {
      if (piece) wear(wearer(), piece);
    } else if (name == "特殊") {
      if (piece) part_with(piece);
    } else if (name == "关闭") {
      return close();
    }
    for (int type = 1; type <= 4; ++type)
      if (name == slots[type - 1]) take_off(wearer(), type);
    if (wearer().number == 0) 指令_存储属性();
    refresh();
  }
  void right_click(Node&) override { close(); }

  void part_with(Rec piece) {
    constexpr Item gem{340};
    if (opened_for() == ChestFor::converting) {
      misc.set(F::转换装备, piece);
      return trig_event("转换装备");
    }
    if (!parts_.meant()) return;
    add_equip(piece, -1, true);
    if (opened_for() == ChestFor::melting) add_item(gem, 1);
  }

  static void close() {
    removeUI("v_equip");
    if (wearer().number > 0) 显示更新(int(misc[F::队友].number_or(0)));
    trig_event("锻造装备结束");
  }

  static constexpr int places = 18;
  static constexpr const char* slots[] = {"头戴", "手戴", "脚穿", "印记"};
  Shelf shelf_{places};
  Deliberate parts_;
};
const ComponentType<Chest> c_equip{"c_equip"};

const Command<void()> 显示装备("显示装备", [] {
  if (Chest* chest = shown_screen<Chest>("v_equip")) chest->refresh();
});
const Command<void(int)> 角色操作("角色操作", [](int who) {
  misc.set(F::equip_队员编号, who);
  if (who == 0) 指令_存储属性();
  显示装备();
});

void open_chest(ChestFor use, Person who) {
  misc.set(F::神奇装备, int(use));
  addUI("v_equip");
  角色操作(who.number);
}

const Painted picture_of_it(0x560a0210, {60, 60}, [](atelier::Brush& brush, const Asked& asked) {
  constexpr atelier::Colour wood = atelier::rgb(0x8a5a34), brass = atelier::rgb(0xd9ae52);
  cairo_scale(brush.cr, asked.width / 100, asked.height / 100);
  atelier::things::ground(brush, 5);
  brush.shape({{13, 46}, {19, 27}, {50, 21}, {81, 27}, {87, 46}}, wood, 2.4);
  brush.box({50, 64}, 74, 38, atelier::darker(wood, 0.12), 2, 2.4);
  for (double x : {26.0, 74.0}) brush.box({x, 56}, 7, 56, brass, 1, 1.4);
  brush.box({50, 47}, 74, 5, brass, 1, 1.4);
  brush.box({50, 51}, 15, 17, brass, 2, 2);
  brush.dot({50, 51}, 3, atelier::ink);
  atelier::things::frame(brush, 5);
});
