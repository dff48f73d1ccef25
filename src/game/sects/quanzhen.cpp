// 全真: a patient school, an impatient master, and an uncle who teaches behind his back.
#include "game/sects/year.h"

constexpr Map home = map::重阳宫;

static void hall() { scene("全真大殿", 33, 44); }
static void practice_ground() { scene("演武场", 10, 44); }

// ---- The first day

// The master wants to hear his own name.
static void questions_of_the_master() {
  static const struct {
    const char* asks;
    std::vector<std::string> answers;
    int favour[4];
  } questions[] = {
      {"   四句话，答完才算进门。头一句：今日见的这几位，哪个最像得道的人？",
       {"师父您", "丘真人", "甄师叔", "鹿师兄"},
       {5, 0, -5, 0}},
      {"   掌教真人之下，谁的剑最好？", {"自然是师父", "甄师叔罢", "鹿师兄", "弟子哪里看得出"}, {5, -5, 0, 0}},
      {"   往后重阳宫的钥匙，该挂在谁腰上？",
       {"师父的腰上", "甄师叔稳重", "鹿师兄年轻", "弟子只认得柴房"},
       {5, -5, 0, 0}},
      {"   末一句。这宫里头，哪个心术最不正？",
       {"师父……您笑得早了些", "甄师叔罢", "鹿师兄", "弟子才来一天"},
       {-5, 5, 0, 0}},
  };
  for (const auto& [asks, answers, favour] : questions) {
    say(赵志敬, asks);
    add_love(赵志敬, favour[ask(answers) - 1]);
  }
}

SCENE("初入全真") {
  hall();
  say(丘处机, "   到了。脚上的泥别蹭，进来！重阳宫留你[03]一年[02]，一年后你爱上哪上哪。");
  set_note("拜入全真门下，一年之后再重出江湖");
  say(丘处机, "   志敬，你座下还空着一个蒲团。");
  say(赵志敬, "   师伯开口，弟子哪敢说不空。");
  say(甄志炳, "   山上早晚凉，厨房后头有旧棉袄，自己去挑一件。");
  say(鹿清笃, "   挑剩的那件是我的。");
  say(丘处机, "   " + full_name() + "，三月、六月、九月，演武场上见真章。平日想练[03]养生[02]的功夫，来找我。");
  say(赵志敬, "   拜也拜了。跟我去演武场，有几句话要问。");
  end_talk();
  become({Sect::全真, "全真弟子", "赵志敬"});
  if (get_item(item::全真道袍) < 1) add_item(item::全真道袍, 1);
  practice_ground();
  questions_of_the_master();
  say(赵志敬, "   我都记下了。心法拿去，自己练。练出岔子，别说是我教的。");
  end_talk();
  teach_once(art::全真心法);
  goto_map(home);
}

// ---- 赵志敬, the master

static void ask_for_swords() {
  if (const double fond = get_love(赵志敬); fond <= 60)
    return say(赵志敬, fond <= 50 ? "   教规第九条：不敬师长者，剑不下架。你近来，陪师父切磋过几回？"
                                  : "   近来还算勤快。再[03]切磋[02]几回，剑便下架。");
  if (get_magic(art::全真剑法) < 1) {
    if (get_magic_lv(art::全真心法) == 5) {
      say(赵志敬, "   心法是到头了。看好，四十九式，我只走一遍。这把木剑拿去，折了要赔。");
      learnmagic(art::全真剑法);
      add_item(item::木剑, 1);
    } else {
      say(赵志敬, "   [03]全真心法[02]没练到头，就想摸剑？打赢一场，长一分修为，自己往里添。");
    }
  }
  if (get_magic(art::履霜破冰掌) > 0) return say(赵志敬, "   我会的，你都会了。大半罢。剩下那些，是做师父的体面。");
  if (get_magic(art::全真剑法) < 1) return say(赵志敬, "   眼下没别的可教，扫地去。");
  if (get_magicexp(art::全真剑法) < 352) return say(赵志敬, "   剑还没使热，问下一样做什么。");
  say(赵志敬, "   这路掌法，我师父教我时关着门。你也去把门关上。");
  learnmagic(art::履霜破冰掌);
}

SCENE("初入全真-赵志敬") {
  say_one_of(赵志敬, {"   " + full_name() + "。站直了说话。", "   何事？", "   你来得正好，我正要查你的功课。"});
  const int choice = ask({"请师父传功", "与师父切磋", "没什么事情，向师父请安而已"});
  if (choice == 1) ask_for_swords();
  if (choice == 2)
    spar(赵志敬, {.before = {"   点到为止。是说你。", "   教规第四条，弟子先行礼。行过了？看剑。",
                             "   剑拿正。旁人看见了，要说是我没教。"},
                  .won = {"   昨夜抄经抄得晚，手腕酸。不然你试试？", "   日头照着我的眼。这种时辰，本来就不该比剑。",
                          "   这一招是我教你的。教的人，怎么算输？"},
                  .lost = {"   看见没有？不是我没教，是你没学。", "   左边空着，我早说过。说没说过？说过。",
                           "   起来。躺着也要记在功课簿上。"}});
}

// ---- 甄志炳, the uncle

static void ask_the_uncle() {
  if (get_love(赵志敬) > 50) return say(甄志炳, "   你师父肯教你，我再伸手，便是抢人徒弟了。");
  if (get_magic(art::金雁功) > 0) return say(甄志炳, "   我能给的都给了。到底是他的徒弟，多顺着他些。");
  say(甄志炳, "   他不教？……晚课后到墙根来。落地要轻，别叫他听见。");
  learnmagic(art::金雁功);
  add_love(赵志敬, -10);
}

SCENE("初入全真-甄志炳") {
  say_one_of(甄志炳, {"   " + given_name() + "来了。坐罢。", "   " + given_name() + "，今日冷不冷？"});
  const int choice = ask({"请师叔传授功夫", "与师叔切磋武功", "没什么事情，向师叔请安而已"});
  if (choice == 1) ask_the_uncle();
  if (choice == 2)
    spar(甄志炳, {.before = {"   好。地上有霜，你站干的那头。", "   慢慢来。棉袄脱了罢，袖子碍事。",
                             "   就在墙根这儿罢，前院你师父在。"},
                  .won = {"   是你赢了。别同你师父说是赢的我。", "   这一剑干净。你师父教的？那是他教得好。",
                          "   我认输。去喝口热水，别站着吹汗。"},
                  .lost = {"   你第三步急了。歇一歇，再走一遍给我瞧。", "   不是你慢，是棉袄太厚。明日我替你拆薄些。",
                           "   手冻僵了罢？我也是。今日不算。"}});
}

// ---- 鹿清笃, the senior

SCENE("初入全真-鹿清笃") {
  say_one_of(鹿清笃, {"   哟，" + given_name() + "。", "   找我？算你有眼光。"});
  const int choice = ask({"来找鹿师兄随便聊聊", "与鹿师兄切磋武功", "没什么事情，向鹿师兄请安而已"});
  if (choice == 1)
    say_one_of(鹿清笃, {"   [03]三月、六月、九月[02]都有大比。头两回你的对手就是我，早点认输早点开饭。",
                        "   大比那几场连着打，当中没人让你喘气。去年有个人喘了，就没打完。",
                        "   师父嘴硬。你陪他[03]切磋[02]，赢了，他说手腕酸，心里倒高看你。高看几回，剑就下架了。",
                        "   甄师叔人太软。谁没饭吃都找他，他自己倒常没饭吃。",
                        "   丘师祖骂人，山门外都听得见。骂完他又给人送药，也是山门外都听得见。",
                        "   后山有座古墓，里头养蜂。我去过一回！在墙外头去的。",
                        "   我这身肉是练出来的。你笑什么？功夫都在里头存着。",
                        "   先天功？掌教弟子才看得到。我差一点就是了，差三场。",
                        "   三月大比输了不要紧，怕的是输了又一招师父的功夫都使不出。那年有个人，当晚就没睡在宫里。",
                        "   别看我胖，师父说我胖得稳重。"});
  if (choice == 2)
    spar(鹿清笃, {.before = {"   让你先出手。输了，我那几桶衣裳归你洗。", "   快些打，今日蒸馒头。",
                             "   你站下坡，我站上坡。我重。"},
                  .won = {"   地滑！不作数，等地干了再比。", "   我是饿的。你等我吃饱了再来！",
                          "   别嚷，师父在窗里头。咸菜归你，行了罢？"},
                  .lost = {"   哈！井边那三桶衣裳，都归你洗了。", "   我还没使劲呢。使了劲，你就扁了！",
                           "   压着你了？谁叫你不躲。"},
                  .gain = -3,
                  .loss = 3});
}

// ---- 丘处机

SCENE("初入全真-丘处机") {
  say_one_of(丘处机, {"   吃饱了没有？没吃饱谈什么养生！坐！", "   又想偷懒？养生可不是养懒！",
                      "   坐！贫道昨日骂重了，今日轻些骂。"});
  const int choice =
      ask({"徒孙打算学习【养生】之道【五天】", "徒孙打算学习【养生】之道【十五天】", "徒孙是专程来给太师父请安的"});
  if (choice == 3) return goto_map(home);
  study(choice == 1 ? 5 : 15, 丘处机);
}

// ---- The contests

static void open_contest(const std::string& announcement) {
  practice_ground();
  say(丘处机, announcement);
  end_talk();
  rest();
}

// Whoever has learnt nothing from his master has nothing to stay for.
static void leave_in_anger() {
  say(我, "   师父，您问过我四句话。除了那四句，您还同我说过什么？");
  say(赵志敬, "   好，好。我座下没有你这个人。");
  say(丘处机, "   心法总是教了的！贫道看走了眼，还不知道看走的是哪一个！");
  say(我, "   棉袄在厨房后头，我放回去了。");
  set_CH("全真弃徒");
  set_note("反出全真教，成为全真弃徒！");
  add_point(名望, -100);
  add_point(善恶, -20);
  hero.set(门派, 0);
  hero.set(师承, "");
  hero.set(位阶, "");
  end_talk();
  call("初入古墓");
}

SCENE("初入全真-三月大比较") {
  open_contest("   三月大比！" + full_name() + "，上来。对手是清笃，两场，当中不歇！");
  if (win_all({{.rival = 鹿清笃, .difficulty = 150, .hours_before = 1}})) {
    say(丘处机, "   好！这一手有骨头！别下来，还有一场！");
    if (win_all({{.rival = 鹿清笃, .difficulty = 190, .hours_before = 1}})) {
      say(丘处机, "   两场！清笃，去井边洗把脸。" + full_name() + "，六月再来！");
      return back_to_map(home);
    }
  }
  say(丘处机, "   志敬！两个多月，你就教出这个？");
  say(赵志敬, "   弟子按教规教的，一日不曾少。");
  say(赵志敬, "   是" + full_name() + "没学会。怎么倒成了弟子没教？");
  if (get_magic(art::全真剑法) == 0 && get_magic(art::履霜破冰掌) == 0) return leave_in_anger();
  say(我, "   师父教过的，是弟子没练好。");
  back_to_map(home);
}

SCENE("初入全真-六月大比较") {
  open_contest("   六月大比！天热，都少废话。三场，当中不许坐下！");
  const bool won = win_all({{.rival = 鹿清笃, .difficulty = 350, .hours_after = 1},
                            {.rival = 鹿清笃, .difficulty = 480, .hours_after = 1},
                            {.rival = 鹿清笃, .difficulty = 620, .hours_before = 1}});
  if (won) {
    say(丘处机, "   过来！这一掌贫道本想带进棺材。手摊开，看好！");
    teach_once(art::三花聚顶掌);
  } else {
    say(丘处机, "   可惜！水缸在廊下，去喝两瓢，别坐风口。");
  }
  back_to_map(home);
}

SCENE("初入全真-九月大比较") {
  open_contest("   九月大比！今年换个打法：你的师叔，你的师父，一个一个来！");
  const bool won = win_all({{.rival = 甄志炳, .difficulty = 100, .hours_after = 1},
                            {.rival = 赵志敬, .difficulty = 130, .hours_after = 1},
                            {.rival = 甄志炳, .difficulty = 150, .hours_before = 1}});
  if (won) {
    say(丘处机, "   都看见了？从今日起，" + full_name() + "是[03]掌教弟子[02]！");
    say(丘处机, "   这本谱子拿去。志敬，你脸色不好，去歇着。");
    add_item(item::先天功谱, 1);
    add_love(赵志敬, -30);
    hero.set(位阶, "掌教弟子");
    set_note("成为全真教【掌教弟子】！");
    add_point(名望, 150);
  } else {
    say(丘处机, "   掌教弟子的名号，还归你师父。输给他们不丢人，明日照旧早课！");
  }
  back_to_map(home);
}

SCENE("初入全真-出师") {
  hall();
  say(丘处机,
      "   " + full_name() + "，一年了。贫道骂过你多少回，记着没有？没记着好！下山去！陡的那截，贫道昨夜扫过了。");
  graduate();
}
