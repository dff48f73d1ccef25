// The shelf of books, and whether the hero may fall asleep over the one he took.
#include <algorithm>

#include "engine/widgets/button.h"
#include "game/achievements/achievements.h"
#include "game/equipment/equipment.h"
#include "game/storylines/book.h"
#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/screens.h"

constexpr int last_book = 15;
static Rec book(int number) { return {0x101c0000u + std::uint32_t(number)}; }
static std::string title_of(int number) {
  return 幻梦游记[F::进度列表].list()[std::size_t(number - 1)].entry()[F::名称].text();
}

int perfect_dreams() {
  return int(std::ranges::count_if(table("o_book_story_list"), [](Rec book) { return book[F::完美] == 1; }));
}

// Each life opens one more. The last one waits for the others.
static bool is_open(int number) {
  return number < last_book ? cycle() > number : cycle() >= last_book && perfect_dreams() >= last_book - 1;
}

bool may_dream(int number) { return is_open(number) && book(number)[F::完成] != 1; }

class BookShelf : public Component {
  void start() override {
    bool any = false, all = true;
    for (const auto& shown : node().at("按钮").children()) {
      const int number = shown->data;
      any |= shown->visible = is_open(number);
      all &= shown->visible;
      shown->at("印").visible = 通用_拥有印记(number);
      shown->as<Button>().picture(0x560f1000 + std::uint32_t(number));
      shown->at("书名").say(title_of(number));
      shown->at("完成").show(book(number)[F::完成] == 1 ? 0x56160072 : 0x56160073);
    }
    if (any) node().at("空话").say("多活一世，便多一本。没有印记的，翻开也睡不着。");
    node().at("空话").visible = !all;
  }
  void click(Node& target) override {
    if (target.name.starts_with("book_")) trig_event("选择天书结束", {target.data});
    if (target.name == "结束" || target.name == "关闭菜单") trig_event("选择天书结束", {0});
  }
  void right_click(Node&) override { trig_event("选择天书结束", {0}); }
};
const ComponentType<BookShelf> c_heaven_book{"c_heaven_book"};

static int chosen_book() {
  ask_screen("v_heaven_book", "选择天书结束");
  return event_info().at(0).whole();
}

static void fall_asleep_over(int number) {
  const std::string title = title_of(number);
  if (!通用_拥有印记(number)) {
    say(闻人闲, "   你还没有【" + title + "】的印记无法发展此模式！");
    say(闻人闲, "   印记都在[03]塔顶[02]，约上朋友，打穿一百层。我上去放的，下来歇了三年。");
  } else if (book(number)[F::完成] == 1) say(闻人闲, "   你已经完成【" + title + "】！");
  else call("天书_" + title);
  end_talk();
}

const Command<void()> 模式_幻梦游记("模式_幻梦游记", [] {
  if (const int number = chosen_book()) fall_asleep_over(number);
  complete_when_all_done(幻梦游记, "完成成就【幻梦游记】！");
});
