// 白马啸西风: a girl talks to her horse, which she never ties up. Nobody answers.
#include <cmath>

#include "game/creation/quiz.h"
#include "game/manor/manor.h"
#include "game/minigames/minigames.h"
#include "game/storylines/book.h"
#include "names/fields.h"

constexpr int tune = 32;

static void to_her_horse(const std::string& text) { say(李文秀, text); }

static void iron_gate() {
  scene("高昌迷宫", 266, tune);
  to_her_horse("   到了。我不拴你。等得不耐烦，你就自己回去。");
  scene("迷宫入口", 267, tune);
  to_her_horse("   这扇门是铁的，机括会转。他说过，里头的风是甜的。你信么？");
  end_talk();
  if (!organ()) return to_her_horse("   转不开。日头偏了，我们明天再来。你一点也不急。");
  to_her_horse("   转开了。里头黑，你站在太阳底下罢。");
  next(1);
}

// ---- Four numbers

static bool she_goes_on(bool guessed_before) {
  const std::string first = guessed_before ? "继续瞎蒙吧！" : "开始瞎蒙吧！";
  return quiz_menu("   你说，猜不猜？", {first, "还是离开为妙"}) == 1;
}

static bool finds(int number) {
  for (bool guessed_before = false; she_goes_on(guessed_before); guessed_before = true) {
    const int guess = typed_number();
    if (guess == number) return true;
    const auto [in_place, elsewhere] = hits(guess, number);
    to_her_horse("   脆的【" + std::to_string(in_place) + "】声，闷的【" + std::to_string(elsewhere) + "】声。");
  }
  return false;
}

static void four_numbers() {
  scene("迷宫二", 268, tune);
  to_her_horse("   这扇门要四个数，个个不同。位子对了，响得脆。坐错位子，响得闷。你在外头听得见么？");
  end_talk();
  if (finds(number_in_his_head())) {
    to_her_horse("   开了。不是谁的生日，就是四个数。我还以为，总该是谁的。");
    next(2);
  } else {
    to_her_horse("   不猜了。一出来，铁门又转上了。我没有拴你，你怎么还在？");
    next(0);
  }
}

// ---- A picture, and who looks at it for long

static void picture() {
  constexpr int whole_time = 1800, hurried = 600;  // seconds
  scene("迷宫三", 269, tune);
  to_her_horse("   墙上的画碎了。爷爷说过，[03]走得急的人[02]，在这里只看得见金子。你慢慢吃草。");
  end_talk();
  puzzle();
  if (misc[F::拼图结果] != 1) {
    to_her_horse("   沙子下来了，路又得从头走。别躲，是我呀。脸上是土，你闻闻。");
    return next(0);
  }
  dark();
  const int needed = int(std::lround(whole_time - misc.number(F::计时器)));
  set_note("完成高昌迷宫拼图,用时" + clock_text(needed));
  next(needed <= hurried ? 3 : 4);
}

static void gold() {
  scene("迷宫深处", 270, tune);
  wake(Ending::plain);
  add_money(50'000);
  to_her_horse("   金子驮一袋就够，你老了。画上还有扇小门，我[03]走得太急[02]，出来才想起没有推。");
  join(李文秀);
}

static void small_door() {
  scene("迷宫深处", 270, tune);
  join(李文秀);
  add_money(100'000);
  to_her_horse("   看久了才看见，画上有扇小门。里头一张席子，一卷图，一根缰绳。缰绳没有打过结。");
  add_item(item::高昌古卷, 1);
  wake(Ending::perfect);
}

static constexpr Chapter chapters[] = {{iron_gate, Needs::nobody},
                                       {four_numbers, Needs::nobody},
                                       {picture, Needs::nobody},
                                       {gold, Needs::room},
                                       {small_door, Needs::room}};
SCENE("天书_白马啸西风") { dream({6, 李文秀, chapters}); }
