// 武当: a large house of brothers, where good deeds below the mountain open the doors above.
#include <cmath>

#include "game/sects/year.h"
#include "runtime/random.h"

constexpr Map home = map::武当别院;
constexpr const char* eighth = "武当八侠";

// ---- The first day

static std::string verdict_of_the_founder() {
  be_looked_over(张三丰);
  if (hero.number(善恶) < 20) add_love(张三丰, -20);
  const double fond = get_love(张三丰);
  if (fond > 60) return add_love(张三丰, 10), "   好，好。胆子大，骨头也长得匀。来，帮老道把这香炉往左挪挪。";
  if (fond < 40)
    return add_love(张三丰, -10), "   你衣上有血，不全是自己的。往后出手轻些。先去后山扫三天落叶，扫完再练拳。";
  return "   嗯。一裤腿的泥，是自己走上来的。去井边洗洗脸罢。";
}

SCENE("初入武当") {
  back_to_map(map::紫霄殿);
  const std::string verdict = verdict_of_the_founder();
  say(俞岱岩, "   师父，这是" + full_name() + "。山贼进村，腿都吓软了，脚跟没退过一寸。");
  say(张三丰, verdict);
  say(张三丰, "   岱岩做你师父，刀剑去问梨亭。住[03]一年[02]。");
  say(张三丰, "   想学高深的，老道先看你在山下做过什么。[03]侠义[02]在前，功夫在后。井边有两只桶，归你了。");
  say(宋远桥, "   家里的事归我管，我平日就在这[03]紫霄殿[02]。山下常有不平事，你得空时，劳你替武当走一趟。");
  say(俞莲舟, "   我管[03]丹房[02]。伤了来，病了来。没伤没病也来，炉子缺柴。");
  say(我, "   多谢太师父，多谢师父、各位师伯师叔。两只桶，是一趟挑么？");
  end_talk();
  become({Sect::武当, "看门弟子", "俞岱岩"});
  back_to_map(home);
  say(俞岱岩, "   往后你住这院子。规矩两条：见了长辈，站一站。见了不平，也站一站。");
  say(殷梨亭, "   三哥，人家爬了一天的山，你还叫人站着。");
  say(殷梨亭, "   拳掌问他，刀剑问我。我们俩只管教，不讲师徒那一套。你别磕头，地上凉。");
  say(宋青书, "   宋青书。三代弟子里我排头一个，你排末一个。方才大殿上说话的，是我爹。");
  say(俞岱岩, "   入门先学[03]武当长拳[02]。这册轻功谱子你也拿着。我用不上了，你走给我听。");
  for (const Item thing : {item::梯云纵谱, item::武当道袍, item::木剑, item::旧铁刀}) give_if_none(thing);
  set_note("拜入武当门下，一年之后再重出江湖");
  teach_once(art::武当长拳);
  end_talk();
}

// ---- 俞岱岩, the master, who hears how one walks

static void lessons_of_the_master() {
  const Art learnt =
      teach(俞岱岩,
            {{art::武当绵掌, get_magicexp(art::武当长拳) >= 192,
              "   脚跟落地没声了。进里屋来练，往后你是入室弟子。这路[03]武当绵掌[02]，推门用的力，别拍。",
              "   你那套[03]武当长拳[02]，第七步总拖着。院子里再打几十遍，不拖了，我听得见。"},
             {art::震山铁掌, hero.number(门派武功) > 3, "   山下走过几趟，脚底有根了。推我到崖边那块石头跟前。",
              "   这一掌要胆气垫着。你的[03]侠义[02]还不到四成，去紫霄殿，问你大师伯要差事。",
              "   就打它，这叫[03]震山铁掌[02]。手疼不要紧。我听的是脚。"}},
            "   拳掌我没有了。刀剑去问你殷师叔。走慢些，让我听完。");
  if (learnt != art::武当绵掌) return;
  hero.set(位阶, "入室弟子");
  add_point(名望, 20);
}

SCENE("初入武当-俞岱岩") {
  say_one_of(俞岱岩, {"   " + full_name() + "。走近些。", "   是" + given_name() + "。昨夜没睡好，步子沉。",
                      "   " + given_name() + "来了。鞋换过了？"});
  const int choice = ask({"请师父传授功夫", "与师父切磋武功", "没什么事情，向师父请安而已"});
  if (choice == 1) lessons_of_the_master();
  if (choice == 2)
    spar(俞岱岩, {.before = {"   我坐着，你站着。你左我右，来。", "   先绕我走一圈。嗯，今日偏右。",
                             "   今日你闭着眼打，我陪你闭着。"},
                  .won = {"   这一脚踩实了。轮子陷进土里，替我抬一抬。", "   方才你落地，我没听见。",
                          "   推我去井边。今晚这桶水，我来提。"},
                  .lost = {"   倒的时候左肩先着地，没伤着头。这也算学会了一样。", "   是右脚怕了。你告诉它，摔不死的。",
                           "   别急着起。听听你的心，跳得比脚快。"}});
}

// ---- 殷梨亭, who teaches swords and thinks of somebody in 峨嵋

static void lessons_with_the_blade() {
  const bool both_swords = get_magicexp(art::神门十三剑) >= 600 && get_magicexp(art::柔云剑术) >= 520;
  const Art learnt =
      teach(殷梨亭,
            {{art::柔云剑术, get_magicexp(art::基本剑法) >= 130,
              "   这是[03]柔云剑术[02]，心里有火就使不出。你想件高兴的事。……想好了？真快。",
              "   你的[03]基本剑法[02]还生。一天一千下，我陪你数。昨日数到六百，我走神了，对不住。"},
             {art::神门十三剑, hero.number(门派武功) >= 8,
              "   [03]神门十三剑[02]，剑剑刺手腕。他握不住兵刃，就不用死了。使刀也是这个理。",
              "   先把柔云练熟罢。等你的[03]侠义[02]有了八成，我再教你刺人。"},
             {art::玄虚刀法, both_swords, "   [03]玄虚刀法[02]，十刀里九刀是哄人的。我不会哄人，使得慢，你看仔细。",
              "   这路刀是哄人的，我怕你哄错了人。两路剑再练深些，山下的好事，也再多做几件。"}},
            "   我没有别的了。去[03]后山静室[02]找你太师父。回来走池边，看看有没有峨嵋的剑。");
  if (learnt == art::神门十三剑) add_point(耍刀, 10);
}

SCENE("初入武当-殷梨亭") {
  say_one_of(殷梨亭,
             {"   " + given_name() + "，坐。这块石头我焐热了。", "   是" + given_name() + "啊。今日山下来信没有？",
              "   " + given_name() + "，你从前山来？可有峨嵋的客人？"});
  const int choice = ask({"请师叔传授功夫", "与师叔切磋武功", "没什么事情，向师叔请安而已"});
  if (choice == 1) lessons_with_the_blade();
  if (choice == 2)
    spar(殷梨亭, {.before = {"   好。你疼了要说，我就停。", "   等一等，这柄剑快了些，我换柄钝的。",
                             "   来罢。池边若有人上山，你喊我一声。"},
                  .won = {"   你赢了，我真高兴。你先走，我一个人在这儿高兴一会儿。",
                          "   这一剑真好看。要是有峨嵋的客人在，就好了。", "   三哥在墙那边笑了。你听，他好久没笑了。"},
                  .lost = {"   疼不疼？都怪我收慢了。帕子给你……这块不行，换一块。", "   是我不好。我想着信，手就重了。",
                           "   先别起来，我也坐下。坐一会儿就不疼了，我试过。"}});
}

// ---- 宋青书, the eldest uncle's son

static void chat() {
  say_one_of(宋青书, {"   武当往后是我爹的。我爹往后的事，不用我说罢。",
                      "   上山的都在[03]解剑池[02]留剑。去年有个人不肯，我爹同他说了两个时辰的话，他自己解了。",
                      "   五师叔走了好些年，桌上还摆着他的碗。我小时候拿它喂过猫。我爹就打过我那一回。",
                      "   俞三叔从前跑得最快，山上没人追得上。他的腿是谁伤的，你别问，问了一桌人都不吃饭。",
                      "   替我爹多跑几趟山下。名声大了，心又正，人家会在[03]武当七侠[02]后头再添一个。凭什么不是我？",
                      "   丹房试的新药，十天一副。吃对了长力气，吃错了……我爹说我那阵子瘦得好看。",
                      "   [03]侠义[02]过了三成，俞三叔教掌。到了八成，殷六叔教剑。我？我是我爹亲自教的。",
                      "   太师父爱有人陪他闭关。陪得久了，什么都肯教。我坐过半日，腿麻，就出来了。",
                      "   俞二叔的爪功，练了十几年没教过人。常去丹房挑水砍柴的，他兴许松口。我的手要拿剑，不砍柴。",
                      "   去年跟我爹上峨嵋，有位周姑娘给我倒了茶。也给别人倒了。可是先给我的。"});
}

SCENE("初入武当-宋青书") {
  const std::string junior = hero[姓].text() + "[师弟]";
  say_one_of(宋青书, {"   " + junior + "，找我？", "   " + junior + "。你从大殿来？我爹说起我没有？",
                      "   " + junior + "，站那边，别挡着大殿的窗。"});
  const int choice = ask({"来找宋师兄随便聊聊", "与师兄切磋武功", "没什么事情，向师兄请安而已"});
  if (choice == 1) chat();
  if (choice == 2)
    spar(宋青书, {.before = {"   来。我爹要是路过，你就喊大声些。", "   换个地方，到大殿窗底下打。我爹在写字。",
                             "   我爹说，对[师弟]要让着些。我让你半招。"},
                  .won = {"   方才我爹没看见罢？那你也没看见。", "   我爹昨夜考我到三更。换了你，站都站不住。",
                          "   等等，方才我头巾松了，不算。"},
                  .lost = {"   服了？去大殿里说。就说是路过，顺口提的。", "   记住这一招。有人问，就说是宋青书使的。",
                           "   快起来，有人来了。别说是我打的……是我爹？那说。"},
                  .gain = -3,
                  .loss = 3});
}

// ---- 宋远桥, who sends the younger ones down the mountain

constexpr struct {
  Person first;  // of six who look alike
  const char* name;
} bands[] = {{山贼甲, "山寨里的强人"},     {星宿弟子甲, "星宿派的毒徒"}, {日月教徒甲, "日月教的教众"},
             {嵩山弟子甲, "嵩山派的恶徒"}, {丐帮弟子甲, "丐帮的败类"},   {少林武僧甲, "少林寺的叛徒"}};
constexpr const char* crimes[] = {"把农家的耕牛牵走了", "占了渡口，过河一人收一两", "在酒铺白吃三天，打伤了掌柜",
                                  "逼着人家嫁女儿", "把药铺的门封了，病人都等在街上"};
constexpr const char* counts[] = {"一", "两", "三", "四", "五", "六"};

static void thank_for(int foes, double strength) {
  add_point(门派经验, std::floor(foes * strength * 50));
  add_point(名望, std::floor(foes * strength * 10));
  add_point(善恶, 2);
  const bool upright = hero.number(善恶) > 80;
  if (upright && hero.number(名望) > 300 && !get_CH(eighth)) {
    add_point(名望, 100);
    set_CH(eighth);
    set_note("获得称号【武当八侠】！");
    say(宋远桥, "   山下写来的谢帖，你看看抬头。我们兄弟七个，他们写的是[03]武当八侠[02]。");
    return say(宋远桥, "   我没有改。今晚坐我们那一桌。空着的那个位子不动，再添一张凳子。");
  }
  if (upright && get_item(item::武当心法) == 0 && hero.number(门派武功) > 5) {
    say(宋远桥, "   师父听说了你的事，叫我把这册[03]武当心法[02]给你。他说头一句要多念几遍。");
    return add_item(item::武当心法, 1);
  }
  say_one_of(宋远桥,
             {"   辛苦你了。转个身我瞧瞧，伤着没有。", "   那边托人来道谢，我说是你去的。捎来的鸡蛋，给你留了两个。",
              "   回来了？先坐，热水打好了。山下的事，吃过饭慢慢讲给我听。"});
}

SCENE("初入武当-宋远桥") {
  const auto& [first, name] = bands[random(1, 6) - 1];
  const char* crime = crimes[random(1, 5) - 1];
  const int foes = random(1, 6);
  const double strength = 0.1 * random(1, 5) + 0.5;
  const std::string news = "山下有" + std::string(counts[foes - 1]) + "个" + name + "，" + crime + "。劳你走一趟？";
  say_one_of(宋远桥, {"   来得正好。" + news, "   坐，先喝口水。" + news, "   你来了，我便不喊青书了。" + news});
  if (ask({"我愿意前往教训那帮恶人", "我功夫还没练成，下次我一定会去"}) == 2) return;
  if (get_item(item::护心丹) == 0) {
    say(宋远桥, "   多谢。这两颗[03]护心丹[02]带上，你莲舟师叔炼的。苦，别吐，他看得出来。");
    add_item(item::护心丹, 2);
  } else {
    say(宋远桥, "   多谢你。能讲理就先讲理，讲不通，再拔剑。");
  }
  const int ground = 18 + random(1, 4);
  end_talk();
  photo(ground);  // or they would fight in the hall
  const bool won =
      fight({.enemies = alike(first, foes), .difficulty = strength * 10, .background = ground, .may_flee = true});
  photo_off();
  if (won) thank_for(foes, strength);
  else say(宋远桥, "   武当应下的事，没有办成。那户人家今夜怎么睡？你去歇着，我自己走一趟。");
  end_talk();
  add_hour(6);
  back_to_map();
}

// ---- 俞莲舟, among his pots and stoves

SCENE("初入武当-吃药效果") {
  struct Outcome {
    const char* notice;
    int changes = 0;
    double by = 0;
    int refilled = 0, up_to = 0;
  };
  constexpr Outcome outcomes[] = {
      {"你感到热血沸腾,似乎生命提升了", 基础生命, 200, 生命值, 生命上限},
      {"你感到精力澎湃,似乎内力提升了", 基础内力, 400, 内力值, 内力上限},
      {"你开始上吐下泻,似乎生命减低了", 基础生命, -300, 生命值, 生命上限},
      {"感到头晕眼花,似乎内力减低了", 基础内力, -500, 内力值, 内力上限},
      {"味道不错,似乎隐约学到烹饪的技巧", 烹饪, 2},
      {"口感还不错，就是没吃饱"},
  };
  const Outcome& outcome = outcomes[random(1, int(std::size(outcomes))) - 1];
  notice1(outcome.notice);
  if (outcome.changes) add_point(outcome.changes, outcome.by);
  if (outcome.refilled) hero.set(outcome.refilled, hero[outcome.up_to]);
}

static bool try_a_new_pill() {
  say(俞莲舟, "   试药。三副，吃下去躺十天。哪里不对，记下来。");
  const int answer =
      ask({"试吃【一号】新药", "试吃【二号】新药", "试吃【三号】新药", "我已经很暴力，下次再帮师叔试药"});
  if (answer == 4) return false;
  add_day(10);
  call("初入武当-吃药效果");
  return true;
}

static bool help_out() {
  const int kind = random(1, 3);
  if (kind == 1) return work_for(俞莲舟, {"挑水", "   水。后山第二眼泉，别处的不要。几天？", 灵敏历练}) > 0;
  if (kind == 2) return work_for(俞莲舟, {"砍柴", "   柴。要栎木，劈成三指宽，晒干再背来。几天？", 力道历练}) > 0;
  return try_a_new_pill();
}

static void reward_the_helper() {
  if (get_love(俞莲舟) <= 80) return;
  const int gift = random(1, 3);
  if (gift == 1) {
    add_love(俞莲舟, -10);
    say(俞莲舟, "   带上。[03]护心丹[02]治伤，清毒散解毒，混着吃要吐三天。");
    give_if_none(item::护心丹, 3);
    give_if_none(item::清毒散);
  }
  if (gift == 2 && get_magic(art::虎爪绝户手) == 0) {
    say(俞莲舟, "   手洗净。[03]虎爪绝户手[02]，抓这里，人就废了。记住位置，绕开它。");
    add_love(俞莲舟, -10);
    learnmagic(art::虎爪绝户手);
  }
  if (gift == 3) say(俞莲舟, "   方子是师父的，我只看火。");
}

SCENE("初入武当-俞莲舟") {
  say_one_of(俞莲舟, {"   门带上，火怕风。", "   哪里不好？", "   舌头伸出来。……行了，说事。"});
  const int choice =
      ask({"师叔这里有没有什么事情小侄可以帮忙的？", "想与师叔切磋一下武功", "顺便路过，给师叔打个招呼而已"});
  if (choice == 1) {
    if (help_out()) reward_the_helper();
    end_talk();
    back_to_map();
  }
  if (choice == 2)
    spar(俞莲舟, {.before = {"   我治伤比打伤在行。一炷香，丹还在炉上。", "   手腕给我。脉稳，今日经得起二十招。",
                             "   饭后半个时辰才许动手。你吃过多久了？"},
                  .won = {"   打得准。肋下青了，膏药分你一半。", "   你末了收了力。下回别收，我有药。",
                          "   气岔了一口。第二格那瓶药，递给我。"},
                  .lost = {"   躺着。数到一百再起，起早了头晕。", "   胳膊抬一抬。抬得起，明日照旧挑水。",
                           "   吐的是红的还是黑的？红的不用吃药。"},
                  .quarters = 8});
}

// ---- 张三丰, the founder, behind a door that isn't bolted

static void lessons_of_the_founder() {
  const double fond = get_love(张三丰), upright = hero.number(善恶);
  const std::string not_yet = "   还早，老道不急，你也莫急。多来坐坐，多替山下人出出力。先去把水缸挑满。";
  if (get_magic(art::纯阳无极功) == 0) {
    if (fond <= 70) return say(张三丰, not_yet);
    say(张三丰, "   [03]纯阳无极功[02]。老道练了九十年，没娶过亲。你若有这个打算，先把柴劈完再想。");
    learnmagic(art::纯阳无极功);
  } else if (get_item(item::太极心法) == 0) {
    if (fond <= 90 || upright <= 80) return say(张三丰, not_yet);
    say(张三丰, "   这册[03]太极心法[02]，老道九十岁那年又写过一遍。字写得大，夜里不费眼。");
    say(张三丰, "   拿了它，便是嫡传弟子，师父还是岱岩。嫡传弟子管晒书，今日日头正好。");
    add_point(名望, 50);
    add_item(item::太极心法, 1);
    hero.set(位阶, "嫡传弟子");
  } else if (get_magic(art::倚天屠龙功) == 0) {
    if (fond < 100 || upright < 100) return say(张三丰, not_yet);
    say(张三丰, "   [03]倚天屠龙功[02]，是写字。老道写，你磨墨。磨到手不酸，就会一半了。");
    learnmagic(art::倚天屠龙功);
  } else {
    say(张三丰, "   老道没有了。换你教我罢，山下的豆腐，如今几文一块？");
  }
}

SCENE("初入武当-张三丰") {
  say_one_of(张三丰, {"   老道在闭关。门没闩，进来坐，有不明白的就问。",
                      "   来了？闭关不过是坐着。你也坐，哪里不通，慢慢说。"});
  const int choice = ask({"徒孙打算在这里闭关修炼【十天】", "请太师父传授武当绝学", "特地来给太师父请安"});
  if (choice == 1) {
    const std::vector<std::string> chores = {"   好。心里记着几件好事，坐得就快。蒲团在梁上，先拿下来掸掸灰。",
                                             "   好。近来帮过谁，坐下慢慢想，想着想着便通了。先把蒲团上那只猫抱下来。",
                                             "   好。做过好事的人，坐得住。窗纸破了一格，先糊上，老道腿上有风。"};
    retreat(张三丰, chores[std::size_t(random(1, 3) - 1)], home);
  }
  if (choice == 2) lessons_of_the_founder();
}

// ---- The farewell

SCENE("初入武当-出师") {
  scene("武当正殿", 18, 39);
  say(张三丰, "   一年了，缸里没有空过。下山去罢。哪天做了亏心事，就不必回来挑水了。");
  say(我, "   弟子记下了。太师父，那两只桶，我到今日也没能一趟挑满。");
  graduate();
}
