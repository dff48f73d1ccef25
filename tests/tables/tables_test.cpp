#include <algorithm>
#include <fstream>

#include "names/fields.h"
#include "tests/world.h"

namespace fs = std::filesystem;

// Whoever mistypes is told where.
TEST(Tables, ComplaintsNameFileLineAndField) {
  const Scratch scratch;
  const fs::path& folder = scratch.folder;
  std::ofstream(folder / "o_misc.json") << R"({
"fields": {
"number": "whole 1..10",
"密令": "text",
"当前地图": "o_misc",
"奇才": "whole 1 to 3"
},
"records": [
// Three faults in one line.
{"name": "0x100f0001", "number": 11, "密令": 3, "prise": 1},
{"name": "0x100f0002", "number": 2.5, "当前地图": "0x100f0009"},
{"name": "0x10040001"},
{"name": "0x100f0003", "number": 4
]
})";
  const std::vector<std::string> complaints = load_tables(folder);
  const auto said = [&](const std::string& what) {
    return std::any_of(complaints.begin(), complaints.end(),
                       [&](auto& c) { return c.find(what) != std::string::npos; });
  };
  for (const char* what :
       {"o_misc.json:8: 奇才 has no range", "o_misc.json:10: number is 11, not from 1 to 10",
        "o_misc.json:10: 密令 can't be 3", "o_misc.json:10: no field is called prise",
        "o_misc.json:11: number must be whole, not 2.5", "o_misc.json:11: 当前地图 names no record of o_misc",
        "o_misc.json:12: name can't be", "o_misc.json:13: "})
    EXPECT_TRUE(said(what)) << what << "\nonly:\n" << testing::PrintToString(complaints);
}

// What a record leaves open follows from its other fields; a word that no curve knows is a slip.
TEST(Tables, CurvesFillWhatRecordsLeaveOpen) {
  const Scratch scratch;
  const fs::path& folder = scratch.folder;
  fs::create_directories(folder / "curves");
  const auto load = [&](const std::string& leaning) {
    std::ofstream(folder / "o_jm.json") << R"({
"fields": {"品级": "whole 1..6", "偏重": "text", "气槽": "number", "伤害倍数": "number"},
"records": [
{"name": "0x100a0001", "品级": 2, "偏重": ")"
                                        << leaning << R"(", "气槽": 7}
]
})";
    std::ofstream(folder / "curves/o_jm.json") << R"({
"气槽": {"品级": [10, 20]},
"伤害倍数": {"品级": [10, 25], "偏重": {"快": 0.5, "重": 2, "": 1}}
})";
    return load_tables(folder);
  };
  ASSERT_EQ(load("快"), std::vector<std::string>());
  EXPECT_EQ(Rec{0x100a0001}[F::伤害倍数], Value(13));
  EXPECT_EQ(Rec{0x100a0001}[F::气槽], Value(7));
  EXPECT_EQ(load("块"), std::vector<std::string>{"curves/o_jm.json: 0x100a0001: no curve knows 偏重 \"块\""});
}

TEST(Tables, AllOfThemLoad) { load_world(); }
