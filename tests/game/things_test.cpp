#include "art/things/things.h"

#include <algorithm>
#include <map>

#include "engine/pictures.h"
#include "game/media/media.h"
#include "names/fields.h"
#include "tests/world.h"

using namespace atelier;

class ThingsPainted : public WorldTest {
 protected:
  // Each record's picture is painted from the row of its name, and no two rows look alike.
  template <class Row>
  static void expect_own_looks(const char* records, Field picture_field, const std::vector<Row>& rows) {
    std::map<std::vector<std::uint32_t>, std::string> seen;
    for (const Rec record : table(records)) {
      const std::string name = record[F::名称].text();
      const auto row = std::ranges::find(rows, int(record[picture_field].id() & 0xffff), &Row::number);
      ASSERT_TRUE(row != rows.end()) << name;
      EXPECT_EQ(row->name, name);
      const int grade = record.id >> 16 == 0x1018 ? 1 : int(record[F::品级].number_or(0));
      EXPECT_EQ(picture({record[picture_field].id(), size, size}, 1)->pixels, looks(*row, grade)) << name;
      Row anybody = *row;
      anybody.number = 0;  // the hand shakes by it
      const auto [other, is_new] = seen.emplace(looks(anybody, 0), name);
      EXPECT_TRUE(is_new) << name << " looks like " << other->second;
    }
  }

 private:
  static constexpr int size = 40;
  template <class Row>
  static std::vector<std::uint32_t> looks(const Row& row, int grade) {
    std::vector<std::uint32_t> pixels(size * size);
    const Paper paper(size, size, pixels.data());
    cairo_scale(paper.cr, size / 100.0, size / 100.0);
    Brush brush(paper.cr);
    things::paint(brush, row, grade);
    return pixels;
  }
};

TEST_F(ThingsPainted, LookLikeThemselves) {
  set_painter();
  std::vector<things::Thing> items = things::read_things(data_folder() / "art/things.tsv"), equipment = items;
  std::erase_if(items, [](const auto& thing) { return thing.table != "item"; });
  std::erase_if(equipment, [](const auto& thing) { return thing.table != "equip"; });
  expect_own_looks("o_item", F::图标, items);
  expect_own_looks("o_equip", F::图片, equipment);
  expect_own_looks("o_skill", F::图像, things::read_arts(data_folder() / "art/arts.tsv"));
}
