// The end of a life's road: a warning, a challenge, and whoever waits on the summit.
#include "game/manor/summit.h"

#include "game/equipment/equipment.h"
#include "game/manor/manor.h"
#include "game/saves/saves.h"
#include "game/tasks/tasks.h"
#include "game/title/title.h"
#include "names/arts.h"
#include "names/flags.h"

constexpr int battleground_of_the_summit = 81;

static void he(const std::string& text) { say(闻人闲, text); }

// What outlasts this life, while there is time to dress for the next one.
static void tell_what_stays() {
  he("   赢了便是下一世。带得走的：头上戴的、饰品、靴子、印记，另加百宝箱最前头的[03]" + how_many(cycle()) +
     "件[02]。箱子认先后，不认好歹。");
}

SCENE("聚贤庄-应劫") {
  if (get_story(flag::华山之巅) == 1)
    return he("   你那场大劫，原该还有[03]三十天[02]。战书既先到了，日子便由你挑。伤养好，药备足。");
  he("   你来得正好，有件事，我睡一觉就会忘。离你那场大劫，只剩[03]三十天[02]了。伤养好，药备足。");
}

SCENE("聚贤庄-结局") {
  back_to_map(map::聚贤庄);
  he("   日子到了。庄外的鸟都不叫了，你听。");
  say(我, "   什么日子？");
  he("   你做好人，坏人容不下你。你做坏人，好人容不下你。他们今天都有空。");
  tell_what_stays();
  he("   山门从今天起开着。功夫浅些，便[03]回来接着练[02]，山又不会走。去罢，马我替你喊醒了。");
  end_talk();
  set_story(flag::华山之巅, 1);
  back_to_map(map::华山);
}

SCENE("聚贤庄-华山论剑") {
  dark();
  set_story(flag::华山之巅, 1);
  he("   " + full_name() + "，你的名字太响，吵得我午觉都睡不成。几路人马凑在一处，要你的命，托我带张战书。");
  he("   敢去，就上[03]华山之巅[02]。先去[03]蝴蝶谷[02]多买些药，山上没有铺子。");
  tell_what_stays();
}

// ---- Who waits there

const std::vector<SummitBand> the_wicked = {
    {段延庆, "   四大恶人先来。不为别的，来晚了，怕没剩下的。", {段延庆, 叶二娘, 岳老三, 云中鹤}, 130},
    {黄钟公, "   我兄弟四个，棋下到一半便赶来了。速战速决，棋子还摆着。", {黄钟公, 黑白子, 秃笔翁, 丹青生}, 150},
    {洪安通, "   四个人的阵你过了。三个人的，未必过得去。人少，才不碍手。", {贝海石, 洪安通, 成昆}, 170},
    {欧阳锋, "   躺的躺，爬的爬，还挡道！老夫养的蛇都比你们会咬人。", {金轮法王, 欧阳锋, 鸠摩智}, 130},
    {东方不败,
     "   天下第一这四个字，你说该绣在谁的衣襟上？不必答，看针。",
     {东方不败, 李秋水, 天山童姥, 南海神尼},
     150}};
const std::vector<SummitBand> the_righteous = {
    {陆天抒, "   跟[他]废什么话！南四奇先替诸位把[他]打热了。", {花铁干, 刘乘风, 水岱}, 130},
    {左冷禅, "   五岳剑派在此。我数到三，诸位一起上，不必谦让。", {左冷禅, 莫大先生, 岳不群, 天门道人, 定闲师太}, 150},
    {宋远桥, "   武当门下奉师命来讲理。理讲不通，师父说，剑也是理。", {俞岱岩, 俞莲舟, 宋远桥, 宋青书, 殷梨亭}, 130},
    {王重阳,
     "   这把老骨头许久没有活动了。起手式是哪一式来着？罢了，打起来便想起来了。",
     {无名老僧, 风清扬, 王重阳, 穆人清},
     150}};
// They have nothing against him; they are only curious.
const SummitBand the_old_masters = {
    张三丰, "   山路长，老道也来送一程。几位老朋友难得聚齐，都想瞧瞧你这双手。", {达摩, 张三丰, 独孤求败, 黄裳}, 150};

static void beat(const SummitBand& band) {
  say(band.leader, band.says);
  if (!fight({.enemies = band.who,
              .difficulty = band.difficulty + 10 * (cycle() - 1),
              .background = battleground_of_the_summit,
              .mode = Mode::with_companions}))
    gameover();
}

// ---- And who has waited longest

SummitBand wake_the_owner() {
  constexpr int practice = 750;
  constexpr Art arts[] = {art::九阴神功, art::龙象般若功, art::百家拳};
  const Rec him = double_of_his.record();
  him.set(F::拥有, 1);
  for (const int field : {person::生命上限, person::生命}) set_role(double_of_his, field, 40'000 + 10'000 * cycle());
  for (const int field : {person::内力上限, person::内力}) set_role(double_of_his, field, 1'000'000);
  for (int field = person::拆招; field <= person::速度; ++field) set_role(double_of_his, field, 120 + cycle());
  for (int slot = 1; slot <= 3; ++slot) master(double_of_his, slot, arts[slot - 1], practice);
  return {double_of_his, "", {double_of_his}, 125 + 10.0 * cycle()};
}

static void last_duel() {
  he("   恭喜，天下第一。不过这四个字归我保管，得从我手里拿。");
  say(我, "   庄主，方才躺下的那些人，哪一位不比您能打？");
  he("   他们人多，你也人多。一个对一个，你还没试过。输了，这一世就到这里。");
  say(我, "   那就请庄主，醒一醒。");
  const SummitBand owner = wake_the_owner();
  if (!fight({.enemies = owner.who,
              .difficulty = owner.difficulty,
              .background = battleground_of_the_summit,
              .may_flee = true}))
    gameover();
}

SCENE("聚贤庄-华山之巅") {
  if (get_story(flag::华山之巅) != 1) {
    say(我, "   这样陡。石头踢下去，半天才听见响。拼命倒是个好地方，今日不拼。");
    return back_to_map(map::聚贤庄);
  }
  back_to_map(map::华山之巅);
  const bool good = hero.number(善恶) > 0;
  if (good) say(欧阳锋, "   姓" + hero[姓].text() + "的，你帮过多少人，便得罪了多少人。都在这儿了，一人一刀，够分。");
  else
    say(岳不群, "   " + full_name() + "，放下兵刃罢。你的罪状，岳某本不忍念，只是华山派不念，旁人便要说华山派怕你。");
  for (const SummitBand& band : good ? the_wicked : the_righteous) beat(band);
  beat(the_old_masters);
  last_duel();
  功能_周目套装成就记录();
  he("   哈哈……自你进庄便没睡踏实，就等你这一下。我的差事办完了，你的也办完了。灯我来吹。");
  end_talk();
  通关_存档();
  gameout();
}
