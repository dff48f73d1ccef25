#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/manor/manor.h"
#include "game/party/party.h"
#include "game/tasks/tasks.h"
#include "names/arts.h"
#include "names/fields.h"
#include "runtime/random.h"

static void he(const std::string& text) { say(闻人闲, text); }

static int tasks_done() {
  constexpr int tasks = 38;
  int done = 0;
  for (int task = 1; task <= tasks; ++task) done += is_done(task);
  return done;
}

// Nobody knows which arts he will use; neither does he.
static void wake_him() {
  constexpr int strength = 4000, practice = 500, weapons_and_fists = 129;
  const Rec him = double_of_his.record();
  him.set(F::拥有, 0);  // a friendly bout leaves nothing on the ground
  for (const int field : {person::生命上限, person::内力上限, person::内力, person::生命})
    set_role(double_of_his, field, strength);
  for (int slot = 1; slot <= 3; ++slot) {
    const int drawn = random(1, weapons_and_fists) + 1;
    const bool useless = drawn == 83 || drawn == 97;
    master(double_of_his, slot, {useless ? 79 + slot : drawn}, practice);
  }
}

static void teach_the_beaten() {
  constexpr Art easy[] = {{17}, {30}, {54}, {106}, {116}, {173}, {156}},
                hard[] = {{19}, {24}, {65}, {82}, {130}, {171}, {169}};
  const int drawn = random(1, 10);
  const Art art = drawn > 7 ? Art{} : (hero.number(等级) < 51 ? easy : hard)[drawn - 1];
  if (!art.code || get_magic(art) > 0) return he("   哈啊……百家拳里随便拣一家，也够睡着打了。扶我一把，不，扶你自己。");
  he("你的功夫太差，我传你一套【" + art.record()[F::名称].text() + "】，平时好好练练吧。");
  learnmagic(art);
}

// From the second life on he comes along with whom he knows well.
constexpr int tasks_wanted = 20, fondness_wanted = 80;

static std::string what_is_missing() {
  const int missing = tasks_wanted - tasks_done();
  if (missing > 0) return "   打得好。榜上[03]红的[02]还差" + how_many(missing) + "件，办满了，我跟你走。";
  if (get_love(闻人闲) < fondness_wanted) return "   打得好。红榜办够了，人还生分。再来几场，我跟你走。";
  return "   打得好，睡意都没了。再来找我一回，我跟你走。";
}

void try_the_owner() {
  if (get_love(闻人闲) >= fondness_wanted && tasks_done() >= tasks_wanted && !in_team(闻人闲) && cycle() > 1) {
    he("   榜上的事，你替我跑了大半。我躺着听人说你，听得睡不着。" +
       std::string(team_full() ? "队伍里给我[03]留个空位[02]，我跟你走走。" : "走，我跟你走走。"));
    join(闻人闲);
    return;
  }
  say(我, "   庄主，我攒了几招，憋得慌。借您试试手？");
  wake_him();
  if (fight({.enemies = {double_of_his}, .difficulty = get_love(闻人闲) * 0.3, .may_flee = true})) {
    add_love(闻人闲, 3);
    he(cycle() > 1 ? what_is_missing() : "   方才我眼睛闭着，你瞧见没有？瞧见了还打？");
  } else {
    add_love(闻人闲, -4);
    teach_the_beaten();
  }
  double_of_his.record().set(F::拥有, 1);
  end_talk();
  add_time(4);
  back_to_map();
}
