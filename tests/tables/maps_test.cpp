#include <map>
#include <set>

#include "engine/pictures.h"
#include "game/codes.h"
#include "game/media/media.h"
#include "game/media/places.h"
#include "game/notices/notices.h"
#include "game/world/entrance.h"
#include "game/world/world.h"
#include "names/fields.h"
#include "tests/cut_off.h"
#include "tests/world.h"

// The world that the hero walks through: no dead ends, nobody out of reach, nobody in anybody's way.
class Maps : public WorldTest {
 protected:
  static int code(Rec map) { return Map::of(map).code; }

  static std::vector<Rec> places_of(Rec map) {
    std::vector<Rec> places;
    if (map[F::城市列表].has())
      for (const Value& slot : map[F::城市列表].list()) places.push_back(rec(slot.entry()[F::城市]));
    return places;
  }

  // Everywhere that one can walk to.
  static std::set<int> walk(std::set<int> from) {
    std::vector<int> next(from.begin(), from.end());
    while (!next.empty()) {
      const Rec here = Map{next.back()}.record();
      next.pop_back();
      for (const Rec place : places_of(here))
        if (const Rec there = rec(place[F::关联地图]); there && from.insert(code(there)).second)
          next.push_back(code(there));
    }
    return from;
  }
};

constexpr int world_map = 1, borrowed_by_scenes = 48;

// Where stories put the hero, and what can't be reached on foot from the world map otherwise.
const std::set<int> story_begins{2, 17, 18, 5, 8, 13, 23, 27, 31, 32, 33, 38, 43, 45, 68, 69, 71, 74, 75, 76, 78, 84};

TEST_F(Maps, EveryMapCanBeEnteredAndLeft) {
  ASSERT_FALSE(table("o_citymap_system_map").empty());
  std::set<int> entered = story_begins;
  entered.insert(world_map);
  entered = walk(entered);
  // In the first days the road out of the village is a story's.
  const std::set<int> first_days = walk({2, 18});
  for (const Rec map : table("o_citymap_system_map")) {
    const int n = code(map);
    EXPECT_TRUE(entered.contains(n) || n == borrowed_by_scenes) << n;
    EXPECT_TRUE(walk({n}).contains(first_days.contains(n) ? 2 : world_map)) << n;
  }
  EXPECT_FALSE(first_days.contains(world_map));
}

// An event that nobody raises is a story that nobody hears.
TEST_F(Maps, EveryStoryIsRaised) {
  std::multiset<std::string> raised;
  std::set<std::uint32_t> standing;
  for (const Rec map : table("o_citymap_system_map")) {
    if (const Rec own = rec(map[F::关联事件])) raised.insert(own[F::名称].text());
    for (const Rec place : places_of(map)) standing.insert(place.id);
  }
  standing.insert(0x100700a1);  // takes turns with the monk, by the hero's sex
  for (const std::uint32_t id : standing)
    if (const Rec place{id}, story = rec(place[F::关联事件]); story && !rec(place[F::关联地图]))
      raised.insert(story[F::名称].text());
  for (const Rec story : table("o_headevent")) {
    const std::string& name = story[F::名称].text();
    EXPECT_EQ(raised.count(name), 1u) << name;
    EXPECT_TRUE(is_written(name)) << name;
  }
}

// A click raises the stories of all places of that name.
TEST_F(Maps, PlacesHaveNamesOfTheirOwn) {
  std::set<std::string> names;
  for (const Rec place : table("o_citymap_system_city"))
    EXPECT_TRUE(names.insert(place[F::名称].text()).second) << place[F::名称].text();
}

// The calendar shows and hides these by their numbers.
TEST_F(Maps, WhoComesAndGoesStandsWhereTheCalendarLooks) {
  const std::tuple<int, std::size_t, const char*> expected[] = {
      {2, 10, "途径牛家村-慧伦"},   {3, 8, "牛家村-穆念慈"},    {21, 2, "途径牛家村-乞丐丙"},
      {21, 3, "途径牛家村-何红药"}, {34, 3, "牛家村-黄蓉"},     {38, 7, "初入华山-令狐冲1"},
      {46, 4, "初入血刀门-狄云"},   {73, 1, "初入丐帮-洪七公"},
  };
  for (const auto& [map, slot, story] : expected)
    EXPECT_EQ(rec(places_of(Map{map}.record()).at(slot - 1)[F::关联事件])[F::名称], Value(story)) << map;
}

TEST_F(Maps, AnOwnStoryIsNotReplayedByARest) {
  for (const Rec map : table("o_citymap_system_map"))
    if (rec(map[F::关联事件])) { EXPECT_NE(map[F::显示休息], Value(1)) << code(map); }
}

// Whatever has none shows the first place there is, with a word in the log.
TEST_F(Maps, EachPlaceHasItsOwnPicture) {
  set_painter();
  testing::internal::CaptureStderr();
  for (const Rec map : table("o_citymap_system_map")) {
    EXPECT_TRUE(code(map) == world_map || has_ground(map[F::地图背景].id())) << code(map);
    for (const Rec place : places_of(map)) {
      const std::uint32_t sign = sign_of(place, map), kind = sign >> 12;
      if (kind == 0x56061 || kind == 0x56064) has_ground(0x56050000 | (sign & (kind == 0x56061 ? 0xffff : 0xfff)));
    }
  }
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

TEST_F(Maps, LandmarksAreWhole) {
  set_painter();
  int landmarks = 0;
  for (const Rec map : table("o_citymap_system_map"))
    for (const Rec place : places_of(map)) {
      const std::uint32_t sign = sign_of(place, map);
      if (sign >> 12 != 0x56061) continue;
      const auto [width, height] = picture_size(sign);
      EXPECT_FALSE(is_cut_off(*picture({sign, double(width), double(height)}, 2))) << place[F::名称].text();
      ++landmarks;
    }
  EXPECT_GT(landmarks, 20);
}

namespace {
// A sign with its name below it.
struct Box {
  double left, right, bottom, top;
  bool meets(const Box& other) const {
    return left < other.right && other.left < right && bottom < other.top && other.bottom < top;
  }
};
}  // namespace

static Box box_of(const Entry& slot, Rec map) {
  constexpr double letter = 16, name_height = 20, raised = 8;
  const Rec place = rec(slot[F::城市]);
  const PictureSize sign = picture_size(sign_of(place, map));
  const double x = slot[F::位置].entry()[F::x].number(), y = slot[F::位置].entry()[F::y].number() + raised;
  const double half = std::max<double>(sign.width, letter * double(place[F::名称].text().size()) / 3) / 2;
  return {x - half, x + half, y - sign.height / 2.0 - name_height, y + sign.height / 2.0};
}

TEST_F(Maps, NobodyStandsInAnotherOnesWay) {
  set_painter();
  constexpr Box calendar{0, 270, 441, 480}, map_name{450, 640, 430, 480}, state{0, 204, 0, 66}, menu{320, 640, 0, 66};
  for (const Rec map : table("o_citymap_system_map")) {
    if (!map[F::城市列表].has()) continue;
    std::vector<Box> taken{calendar};
    if (code(map) != world_map) taken.push_back(map_name);
    if (map[F::显示主菜单] == 1) taken.insert(taken.end(), {state, menu});
    for (const Value& slot : map[F::城市列表].list()) {
      const Box box = box_of(slot.entry(), map);
      const std::string& name = rec(slot.entry()[F::城市])[F::名称].text();
      EXPECT_TRUE(box.left >= 0 && box.right <= 640 && box.bottom >= 0 && box.top <= 480) << code(map) << ' ' << name;
      for (const Box& other : taken) EXPECT_FALSE(box.meets(other)) << code(map) << ' ' << name;
      taken.push_back(box);
    }
  }
}
