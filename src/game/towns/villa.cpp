// The villa of a princess who lays a sword on the table and leaves the room.
#include "game/towns/town.h"
#include "game/world/world.h"
#include "names/flags.h"

constexpr int undecided = 0, beaten = 1, drew_the_sword = 2, waited = 3, lost_the_rescue = 4;
constexpr int her_tune = 57, rescue = 50, song = 56;

static void back_in_the_garden() {
  constexpr int willows = 1042;
  dark();
  scene("绿柳山庄", willows, her_tune);
}

static bool beat_her_servants() {
  say(阿二, "   小人只会拿拳头问好。");
  if (!duel(10, 阿二)) return false;
  say(阿大, "   小人使剑。衣裳划破了，庄里有人缝。");
  return duel(10, 阿大);
}

static void feast() {
  say(赵敏, "   赢了我两个人，总得吃我一顿饭。请，菜已经摆上了。");
  say(我, "   摆上了？打之前，姑娘便算我赢？");
  dark();
  play_track(her_tune);
  say(我, "   有句话，问了怕姑娘不高兴。");
  say(赵敏, "   鱼肚子那块我都给你了，还不算朋友？问。");
  say(我, "   倚天剑是峨嵋派的，怎么在姑娘腰上？");
  notice1("赵敏解下倚天剑，放在桌上");
  say(赵敏, "   问得好，容我编一个好听的。酒上头了，我边换衣裳边编，你自便。");
  end_talk();
}

// ---- Whoever draws the sword

static void two_in_one_trap() {
  scene("密室", 48, her_tune);
  say(我, "   门推不动。姑娘家里，请客用这个？");
  say(赵敏, "   这是给你一个人备的！你抓我袖子做什么！");
  say(我, "   你的屋子，你总知道怎么开。");
  say(赵敏, "   开不了。机关在上头，要人来扳。他们……他们都当我在换衣裳。");
  say(我, "   那就喊。");
  say(赵敏, "   我喊？满庄子的人听见郡主喊救命，我明天还怎么使唤他们？");
  say(我, "   那我给你挠挠脚底心。用内力，不疼。");
  say(赵敏, "   你敢！你……哈！放、放手！这算什么英雄！");
  say(我, "   我没说过我是。门怎么开？");
  say(赵敏, "   呜……我哭给你看！我从小到大，没人敢……哈哈哈！");
  say(我, "   又哭又笑，我听不清。门。");
  say(赵敏, "   右手边第三只坛子，往里转！你这辈子，千万别落到我手里。");
  say(我, "   开了。靴子还你。");
  say(赵敏, "   转过去。不许看，也不许说出去。");
  say(我, "   不说。方才是我不对，给你赔礼。");
  say(赵敏, "   赔礼要弯腰。……再低些。好了，这一笔先记着。");
  say(我, "   还记着？我腰都酸了。");
  back_in_the_garden();
}

static void draw_the_sword() {
  set_story(flag::绿柳山庄, drew_the_sword);
  say(我, "   这样轻……木头的。");
  give_if_none(item::木制倚天剑);
  say(我, "   木头怎么有香味？不好，闻久了手脚发软，是毒！");
  say(赵敏, "   还站着？可惜了那张软榻，我铺了半天。你比我想的聪明一点。");
  say(我, "   请客，下毒，姑娘到底图什么？");
  say(赵敏, "   不告诉你。我还有别的事，汤趁热喝。");
  say(我, "   站住，话说完再……！");
  two_in_one_trap();
  if (team_full()) return say(赵敏, "   你那里人挤人，我不去。用得着我，回来敲门。敲两下，我便知道是你。");
  say(赵敏, "   我跟你走。不跟着，怎么挑日子讨这笔账？");
  say(我, "   成。先说好，路上的饭我来做。");
  join(赵敏);
}

// ---- Whoever waits for her

static void locked_in_with_the_singer() {
  scene("密室", 48, 10);
  say(小昭, "   都怪我。你不来帮我们，这会儿还在外头晒太阳。");
  play_track(song);
  say(小昭, "   （唱）河水宽，渡船小，船家问我哪边好。");
  say(小昭, "   （唱）哪边都好，慢慢摇，天亮以前莫靠岸，岸上人太吵。");
  say(我, "   好听。我连腿软都忘了。");
  say(小昭, "   你往左挪一挪……再挪。你头顶那只铜环，是能拧的。");
  back_in_the_garden();
  say(我, "   方才唱的，叫什么？");
  if (comes_along(小昭)) say(小昭, "   娘教的，没有名字。你什么时候想听，回头说一声，我就在后面。");
  else say(小昭, "   娘教的，没有名字。多谢你。我得去找我们教主，他一忙，准又忘了吃饭。");
}

static void wait_for_her() {
  set_story(flag::绿柳山庄, waited);
  dark();
  say(我, "   汤凉了两回，人还没出来。我改日再来罢。");
  scene("？？？？", 5, 12);
  say(我, "   一大群蒙古武士，围着几十个明教的人。发号令的，是个小姑娘？");
  say(小昭, "   厚土旗退三步，挖沟！烈火旗别急，看我的手，手放下来再点！", {.as = "小姑娘"});
  say(我, "   阵脚没乱，只是背后没人。我绕到那些武士后头去，撕个口子。");
  say(鹿杖客, "   背后伤人，不要脸！");
  say(鹤笔翁, "   师兄，咱们平日也是从背后来的。");
  if (!clash(22, {鹿杖客, 鹤笔翁, 阿二, 阿大})) {
    set_story(flag::绿柳山庄, lost_the_rescue);
    return say(鹿杖客, "   滚。郡主吩咐过，今日不见血。");
  }
  play_track(rescue);
  say(我, "   人倒不少，散得比来的时候齐。");
  say(小昭, "   多谢你。我叫小昭，平日是端茶的，今天没别人，只好由我来喊。");
  say(我, "   不必……咦，腿怎么软了？是那汤！");
  say(赵敏, "   叫你等，你不等。地牢还是柴房？算了，地牢，被子给厚的。");
  say(鹿杖客, "   是，郡主。");
  locked_in_with_the_singer();
}

// ---- The visits

static void first_visit() {
  constexpr Manner princess{.as = "蒙古郡主"};
  say(赵敏, "   谁放你进来的？绿柳山庄的门，认得出生人。", princess);
  say(我, "   听说倚天剑在庄上。我只看一眼，看完便走。");
  say(赵敏, "   东边是门，你出去。西边是院子，打赢我两个家人，看剑。不必答，你的脚已经朝西了。", princess);
  if (ask({"好，正合我意", "暂时有事，改日再会！"}) == 2) return;
  if (!beat_her_servants()) {
    set_story(flag::绿柳山庄, beaten);
    return say(赵敏, "   剑不给看了。走大门还是翻墙，随你，只是要快。");
  }
  feast();
  if (ask({"看看这剑到底有何古怪", "还是等赵姑娘来了再说"}, {.line = "(是否拔剑看看)"}) == 1) draw_the_sword();
  else wait_for_her();
}

static void meet_her_again() {
  if (in_team(赵敏)) return say(赵敏, "   那间地牢，我叫人留着，没拆。往后路过，都要进来坐坐。");
  if (team_full()) return say(赵敏, "   身边这样热闹，看来用不着我。茶也不留你喝了。");
  say(赵敏, "   缺人手？我闲着。闲到哪一天，我说了算。");
  join(赵敏);
}

static void remember_the_song() {
  if (!in_team(小昭)) return say(我, "   庄子还在，唱歌的人不在了。我只记得头一句。");
  say(我, "   那天的曲子，我只记得头一句。");
  play_track(song);
  say(小昭, "   那我从第二句起。你坐着听，走了一天了。");
}

TOWN("城镇-绿柳山庄") {
  switch (get_story(flag::绿柳山庄).whole()) {
    case undecided:
      return first_visit();
    case beaten:
      return say(我, "   在这门里挨过打，不进去讨第二顿了。");
    case drew_the_sword:
      return meet_her_again();
    case waited:
      return remember_the_song();
    default:
      return say(我, "   桌子收了，人也散了，只剩柳树。");
  }
}
