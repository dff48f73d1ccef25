// Four who owe somebody something: their life, their thanks, their word.
#include "game/tasks/tasks.h"
#include "game/world/world.h"
#include "names/flags.h"

TASK("韦小宝性命危矣") {
  constexpr int hill_path = 19;
  scene("？？？？", 55, 33);
  task_done();
  say(韦小宝, "   英雄！恩人！再生爹娘！这边这边，他们人多，你先上，我给你数着！");
  say(茅十八, "   姓韦的小贼，欠老子的酒钱、赌钱、棺材钱，今日一道算！");
  say(我, "   棺材钱？");
  say(韦小宝, "   他说给我打口好的，我说先欠着。这叫……亲兄弟，明借账！");
  say(我, "   那叫明算账。");
  say(茅十八, "   都一样！帮他的，一道装进去！");
  const bool won = fight_there(hill_path, {茅十八, 盗匪乙, 盗匪丙, 山贼甲, 山贼乙, 山贼丙}, 50);
  if (!won) return say(我, "   人太多。说好替我数着的那位，数到哪里去了？");
  play_track(33);
  say(韦小宝, "   我就说嘛，一个好汉三个……三个跑！你瞧，他们真跑了！");
  add_point(善恶, 2);
  if (!team_full()) {
    say(我, "   你往后去哪儿？");
    say(韦小宝, "   去哪儿都行，有赌桌更行。先说好，我不会打架，我会拉架。");
    join(韦小宝);
  } else {
    say(我, "   不送了，我那儿没铺位。");
    say(韦小宝, "   没事没事，大恩不言……不言钱！等我发了财，头一个把你忘了……不是，头一个记着你！");
  }
}

// ---- The widows

TASK("庄家的复仇") {
  constexpr Item clay_figures = item::罗汉泥人;
  constexpr int his_night = 5;
  const auto widow = [](const char* says) { talk0("庄夫人", says, 126, 143); };
  scene("庄家大院", 52, 33);
  if (get_story(flag::庄家之仇) != 1) {
    const bool spared = get_story(flag::京城).whole() > his_night;
    return widow(spared ? "   听说客人见过他，又走开了。往后宫门更紧，我们自己守到他老死。"
                        : "   灯还不能熄。京城那个人，今早又多吃了半只鸭子。");
  }
  add_point(善恶, 5);
  task_done();
  widow("   倒了？……真倒了。三姐，把灯熄一半，今晚能睡了。");
  widow("   我们一屋子女人，没有什么能谢你。磕头的话，你又拦着。");
  if (!team_full()) {
    widow("   这孩子叫双儿，打小在我这里。她会的比说的多。夜里别叫她等门。");
    say(双儿, "   夫人的药我分好了，够吃到开春。[公子]，包袱给我，您走前头。");
    join(双儿);
  } else {
    give_if_none(clay_figures);
    widow("   你身边人多，双儿我就不送了。这盒泥人是她爹留下的，胳膊腿都画着线，你拿去看个新鲜。");
  }
}

// ---- The daughter

TASK("魔教圣姑") {
  scene("？？？？", 53, 33);
  if (get_story(flag::梅庄救人).number_or(0) <= 0) {
    constexpr int at_his_side = 33;  // where the hero could have been asked to the manor
    const bool gone = is_done(at_his_side) && get_story(flag::梅庄之邀) != 1;
    return say(任盈盈,
               gone ? "   梅庄换了锁，领路的人也不来了。爹爹的事，往后别同我提。……弦我自己会换。"
                    : "   琴弦又断了一根。你若是来听琴的，改日。若有[03]梅庄[02]的消息，坐下。……没有？那站着做什么。");
  }
  say(任盈盈, "   爹爹昨夜到的家。他说有个人，替他开了地牢的门，没留名字。");
  say(任盈盈, "   我说过，谁救他出来，我跟谁走一程。我说过的话，旁人都盼着我忘了。");
  if (!team_full()) {
    task_done();
    say(任盈盈, "   走啊。又没叫你帮我背琴。左边那根带子松了，你系紧些。");
    return join(任盈盈);
  }
  say(任盈盈, "   你那里挤成这样，是要我站着？等你腾出地方，再来。我又不急。");
}
