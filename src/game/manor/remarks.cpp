// What 闻人闲 notices about his guest. He says it before he asks, one thing at a visit and each of them once: it is how
// a hero hears what the summit asks of him while there is time.
#include <algorithm>

#include "game/arts/arts.h"
#include "game/calendar/calendar.h"
#include "game/dialogue/story.h"
#include "game/equipment/equipment.h"
#include "game/manor/manor.h"
#include "game/party/party.h"
#include "game/towns/visit.h"
#include "names/fields.h"
#include "names/flags.h"

static bool summit_is_open() { return get_story(flag::华山之巅) == 1; }
static bool fame_opens_the_summit() { return hero[游戏限制年数].whole() == 0; }

static std::string tell_of_the_summit() {
  const int term = hero[游戏限制年数].whole();
  if (fame_opens_the_summit())
    return "   等你名望到了[03]九百九十九[02]，华山上自会有几拨人等你。他们都带了铺盖，不急。";
  return "   [03]" + to_chinese(term + 1) + "年开春[02]，华山上有几拨人等你，一拨接一拨。哪天上去由你，他们都不困。";
}

// The great sects keep their best for those who come back.
static bool may_go_home() {
  return std::ranges::any_of(great_sects, [](const Host& host) { return host.home.sect == get_school(); });
}
static std::string send_home() {
  return "   " + sect_name(int(get_school())) +
         "出来的？得空[03]回去[02]坐坐。[03]修为[02]在家里换得多，有些本事也只教自家人。";
}

// Strength grows with the years, a village's blows don't.
static bool fights_like_a_peasant() {
  constexpr int of_some_name = 4;
  return hero.number(等级) >= 30 && std::ranges::none_of(table("o_skill"), [](Rec art) {
           return kind_of(art) <= ArtKind::暗器 && get_magic(Art::of(art)) > 0 && art[F::品级].whole() >= of_some_name;
         });
}

static bool keeps_clothes_in_the_chest() {
  return std::ranges::any_of(storehouse.list(F::装备),
                             [](const Value& entry) { return entry.entry()[F::数量].number_or(0) > 0; });
}

struct Remark {
  const char* about;  // kept in the save
  bool (*due)();
  std::string (*says)();
};
static const Remark remarks[] = {
    {"密令", [] { return misc[F::新年礼包] == 1 && hero.number(等级) >= 50; },
     [] {
       return std::string("   有人给你存了一身行头，要对密令。翻开【系统】，敲敲纸外左上角的木板，报：[03]sunny old road[02]。");
     }},
    {"货郎", [] { return summit_is_open() && hero.number(等级) >= 70; },
     [] {
       return std::string("   上山前去寻[03]挑担子的[02]。小还丹一颗顶大半条命，乌蚕衣贴身穿。榜上[03]蓝的[02]那张换来换去，总会换到他。");
     }},
    {"木桩", [] { return hero.number(等级) < 25; },
     [] {
       return std::string("   榜先别揭，办砸了也算办过。院里[03]木桩[02]不还嘴，练到[03]二十五级[02]再去，十张办得成七张。");
     }},
    {"华山", [] { return !summit_is_open(); }, tell_of_the_summit},
    {"成名", [] { return fame_opens_the_summit() && !summit_is_open() && (get_year() > 1 || get_month() > 1); },
     [] { return std::string("   榜文办一件，一镇的人记得你。一家[03]山门[02]低了头，天下都记得，记仇也算。"); }},
    {"门派", may_go_home, send_home},
    {"久别", [] { return count_day() - misc[F::庄主见过].number_or(count_day()) >= 60; },
     [] { return std::string("   两个月不见。你的床怕冷清，我替你睡着。"); }},
    {"来世", [] { return cycle() > 1 && !in_team(闻人闲); },
     [] {
       return std::string("   榜上[03]红的[02]替我办满[03]二十件[02]，再常来[03]切磋[02]，熟了我跟你走。塔和梦，只给同路人。");
     }},
    {"招式", fights_like_a_peasant,
     [] {
       return std::string("   力气长了，招式还是村里那几下。榜上酬[03]武功[02]的先揭，学来了，对着练功木桩使到熟。");
     }},
    {"身子", [] { return summit_is_open() && hero.number(生命上限) < 250 * hero.number(等级); },
     [] {
       return std::string("   山上的拳头都认得你。你一[03]躺下[02]，朋友站着也算输。修为多换些[03]生命[02]。要躺，回来躺。");
     }},
    {"过客", [] { return cycle() > 1 && hero.number(等级) >= 50; },
     [] {
       return std::string("   路上拦着你过招的，赢了才肯留东西。打烦了，【江湖设置】里把[03]切磋[02]关了，我也睡得沉些。");
     }},
    {"行头", [] { return companions() > 0 && keeps_clothes_in_the_chest(); },
     [] { return std::string("   百宝箱里那几件，朋友也穿得，你就一个脑袋。只是穿上便[03]归他[02]：人走，帽子也走。"); }},
    {"修为", [] { return hero.number(修为点) >= 20; },
     [] { return std::string("   你攒了一身修为。先喂秘籍。书嫌你内功浅，便去通[03]经脉[02]。剩下的再来找我。"); }},
    {"独行", [] { return companions() == 0 && get_year() > 1 && get_month() > 3; },
     [] { return std::string("   又是一个人吃饭？上华山，一回能带[03]四个朋友[02]。榜文上的人，帮过了便熟了。"); }},
    {"同道", [] { return companions() > 0; },
     [] { return std::string("   跟你来的那位，昨夜说梦话，喊的是你。我没偷听，我就睡在梁上。"); }},
    {"年岁", [] { return get_year() >= 3; },
     [] {
       return std::string("   你长一岁，江湖也长一岁，[03]一年比一年难打[02]。山上那几位，趁早去会会，别等他们睡醒。");
     }},
    {"名望", [] { return hero.number(名望) >= 500; },
     [] { return std::string("   昨日来了三个人，只为看看你睡哪张床。我指了我的。"); }}};

void remark_on_the_guest() {
  List& said = misc.list(F::庄主说过);
  const auto remark = std::ranges::find_if(
      remarks, [&](const Remark& r) { return std::ranges::find(said, Value(r.about)) == said.end() && r.due(); });
  misc.set(F::庄主见过, count_day());
  if (remark == std::end(remarks)) return;
  said.push_back(remark->about);
  say(闻人闲, remark->says());
}
