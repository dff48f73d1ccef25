// 书剑恩仇录: all decide about a girl who says three sentences. Her sister writes them down.
#include "game/storylines/book.h"

constexpr int meadow = 277;

static bool wins(const std::vector<Person>& allies, const std::vector<Person>& enemies) {
  return clash({.enemies = enemies, .allies = allies, .difficulty = 250, .background = meadow});
}

static void a_litter() {
  scene("回族部落", meadow, 32);
  say(官兵, "   皇上的画都裱好了，就缺公主这个人。轿子在外头，有靠垫。");
  say(香香公主, "   我牵马去喝水。");
  say(陈家洛, "   公主请留在帐里。这件事，红花会替她做主。");
  say(霍青桐, "   不留。她骑中间那匹，跟着旗走。");
  if (!wins({香香公主, 陈家洛, {}, 霍青桐}, {官兵甲, 官兵己, 官兵乙, 官兵丙, 官兵丁, 官兵戊}))
    return say(官兵, "   都躺下了？那我们吃了饭再抬。公主坐左边还是右边，等上头的话。");
  join(霍青桐);
  say(香香公主, "   马还没有喝水。");
  join(陈家洛);
  next(1);
}

static void a_prison() {
  scene("地牢", 111, 10);
  say(陈家洛, "   四哥在最里一间。接他出来，会里再议公主的去处。");
  say(霍青桐, "   议过了。后队，第三辆车。");
  say(玉真子, "   不劳二位。贫道的俸禄单上写着：公主一名，送京。送到再领一半。");
  if (!wins({霍青桐, 陈家洛}, {玉真子, 官兵甲, 官兵乙, 官兵丙, 官兵丁, 官兵戊}))
    return say(玉真子, "   放他们走。单子上没有这两个，杀了是白干。");
  say(陈家洛, "   四哥，慢些起来。十四弟在外头套车。");
  scene("客栈", 3, 33);
  talk0("文泰来", "   看守说，皇帝在[03]六和塔[02]摆了桌子，同你谈公主。她自己怎么说？", 126, 163);
  say(霍青桐, "   没有问过。册子上记一笔，打完问她。");
  next(2);
}

static void a_table() {
  scene("六和塔", 121, 33);
  say(乾隆, "   她进京，红花会回江南。朕让你一省，再让，就是你不懂事了。");
  say(陈家洛, "   会里议了三日，七个说去，六个说留。");
  say(乾隆, "   那就是去。今晚不点头，[03]没有第二晚[02]，桌子都是借来的。");
  say(陈家洛, "   还有我。留。");
  say(玉真子, "   七个对七个？打罢。劝架，贫道没有领过钱。");
  if (wins({霍青桐, 陈家洛}, {玉真子, 田归农, 阎基, 苏荃, 官兵丁, 官兵戊})) {
    scene("回族内部", 278, 32);
    say(香香公主, "   马喝饱了，你们也来喝。");
    wake(Ending::perfect);
  } else {
    say(香香公主, "   马渴了，我先走。");
    say(陈家洛, "   等一等，会里再议一回。塔下输了，还有别的……公主？");
    leave(香香公主);
    narrate("霍青桐的册子上记着粮、水、箭，记着六和塔下输掉的人数。末一页是妹妹说过的三句话，说的都是同一匹马。");
    wake(Ending::plain);
  }
}

static constexpr Chapter chapters[] = {{a_litter}, {a_prison}, {a_table}};
SCENE("天书_书剑恩仇录") { dream({9, 香香公主, chapters}); }
