#include "names/fields.h"
#include "runtime/program.h"
#include "runtime/random.h"
#include "tests/world.h"

class Services : public WorldTest {};

TEST_F(Services, AnswerAsTheySay) {
  const std::string eleven = "一二三四五六七八九十一";
  const struct {
    const char* service;
    List given;
    Value answer;
  } cases[] = {
      {"GetTextOwner", {0x1023}, "o_role_mod"},
      {"GetTextOwner", {0x4003}, ""},
      {"QuerySize", {"o_files"}, 4},
      {"QueryIndex", {"o_files", 2}, 0x10160003},
      {"QueryIndex", {"o_misc", 2}, Value()},
      {"GetDBDef", {"o_notebook"}, List{List{"记事本", "[{记事: text}]"}}},
      {"GetDBDef", {"../o_misc"}, List()},
      {"GetDBDef", {"o_role_mod"}, call("GetDBDef", {"o_role"})},
      {"clean_num", {2.9999999999}, 3},
      {"clean_num", {0.30000000000000004, 1}, 0.3},
      {"clean_num", {1.5}, 1.5},
      {"number2string", {3}, "+3"},
      {"number2string", {-3}, "-3"},
      {"number2string", {}, ""},
      {"ComputerBezier", {0, 10, 0, 0.5}, 5},
      {"ComputerBezier4", {0, 10, 10, 0, 0.5}, 7.5},
      {"GetFontStyleByName", {0x1f050003}, "[03]"},
      {"string2list", {"剑，a"}, List{"剑", "，", "a"}},
      {"getColorfulText", {"剑气"}, "[10]剑[11]气"},
      {"can_trig_net_event", {"saved"}, false},
      {"can_trig_net_event", {"对话1结束"}, true},
      {"Random", {}, -1},
      {"Random", {Value(), 4}, -1},
      {"Random", {7, 7}, 7},
      {"is_common_interact", {"切磋"}, false},
      {"is_common_interact", {"赌一把"}, true},
      {"update_text_style", {"[02]你好[02]"}, "[0e][0e]你好[0e]"},
      {"DB_EVAL", {"[db=100b0002]，力[db=10030001.45]"}, "木制倚天剑，力" + Value(Rec{0x10030001}[45]).shown()},
      {"DB_EVAL", {"[db=0x10170003.进度列表.3.名称][db=10170003.进度列表.99.名称]"}, "螃  蟹"},
      {"DB_EVAL", {"[db=1003ffff.45][db=没有][db=10030001.没有][db=]["}, "[db=]["},
  };
  for (const auto& [service, given, answer] : cases)
    EXPECT_EQ(call(service, given), answer) << service << Value(given).shown();
  EXPECT_TRUE(call("getColorfulText", {eleven}).text().ends_with("[17]十[10]一"));
}

TEST_F(Services, TagsTravelWithASave) {
  EXPECT_EQ(call("GetTag", {"客栈", "灯笼"}), 0);
  call("AddTag", {"客栈", "灯笼", 5});
  call("AddTag", {"客栈", "灯笼", 5});
  call("SetTag", {"客栈", "掌柜", "老钱"});
  const std::string save = pack_records();
  reset_records();
  Saved(save).install();
  EXPECT_EQ(call("GetTag", {"客栈", "灯笼"}), 10);
  EXPECT_EQ(call("GetTag", {"客栈", "掌柜"}), "老钱");
}

TEST_F(Services, ARecordIsReadWholeAndGivenBack) {
  constexpr Rec sword{0x100b0001};
  const Value before = call("readAllData", {sword});
  sword.set(F::名称, "断剑");
  EXPECT_EQ(call("readAllData", {sword}).entry()[F::名称], "断剑");
  call("DBDelete", {sword});
  EXPECT_EQ(call("readAllData", {sword}), before);
  const Rec piece = make_copy({0x10180003});
  EXPECT_EQ(call("CompareInst", {piece, 0x10180003}), true);
  call("DBDelete", {piece});
  EXPECT_FALSE(piece.exists());
  EXPECT_EQ(pack_records(), (reset_records(), pack_records()));
}

TEST_F(Services, TablesAreReadAnewWhileTheGameRuns) {
  const Scratch scratch;
  const std::filesystem::path usual = data_folder(), items = scratch.folder / "tables/o_item.json";
  std::filesystem::copy(usual / "tables", scratch.folder / "tables", std::filesystem::copy_options::recursive);
  take_data_from(scratch.folder);
  const std::string before = read_file(items).value();
  const auto write = [&](const std::string& name) {
    std::string text = before;
    const std::string old = "\"木剑\"";
    write_file(items, text.replace(text.find(old), old.size(), name));
  };
  constexpr Rec sword{0x100b0001};
  sword.set(F::数量, 3);
  write("\"桃木剑\"");
  call("ResetSave");
  write("7");
  std::string fault;
  try {
    call("ResetSave");
  } catch (const std::exception& wrong) { fault = wrong.what(); }
  EXPECT_TRUE(fault.starts_with("o_item.json:") && fault.find("名称") != fault.npos) << fault;
  EXPECT_EQ(sword[F::名称], "桃木剑");
  EXPECT_EQ(sword[F::数量], 3);
  take_data_from(usual);
  load_world();
}

// What programs draw by it goes on where a save left it, and disturbs no other draw.
TEST_F(Services, DrawsGoOnAfterALoad) {
  const auto draw = [](int times) {
    auto drawn = std::make_shared<List>();
    run_program("draws", [=] {
      for (int i = 0; i < times; ++i) drawn->push_back(call("Random", {1000000}));
    });
    run_programs();
    return *drawn;
  };
  seed_random(5);
  const int next = random(1, 1000000);
  seed_random(5);
  draw(2);
  const std::string save = pack_records();
  const List after = draw(2);
  EXPECT_EQ(random(1, 1000000), next);
  Saved(save).install();
  call("Random", {6});  // outside of programs
  EXPECT_EQ(draw(2), after);

  const List there = random_state();
  const int drawn = random(1, 1000000);
  EXPECT_FALSE(set_random_state({1, 1e300, 0, 0}));
  EXPECT_FALSE(set_random_state({1, 2}));
  EXPECT_TRUE(set_random_state(there));
  EXPECT_EQ(random(1, 1000000), drawn);
  clear_programs();
}
