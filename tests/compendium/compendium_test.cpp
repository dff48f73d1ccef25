// All pages of the book of everything are turned: none fails, and no text leaves its place.
#include "engine/node.h"
#include "game/hero/hero.h"
#include "game/media/media.h"
#include "runtime/screens.h"
#include "tests/world.h"

namespace {

class Compendium : public WorldTest {
 protected:
  void SetUp() override {
    WorldTest::SetUp();
    set_painter();
    book_ = &addUI("v_book");
  }
  void TearDown() override { removeUI("v_book"); }
  void click(const char* path) const { book_->component()->click(book_->at(path)); }
  Node& at(const char* path) const { return book_->at(path); }

  static void expect_room(const Node& node, const std::string& where) {
    if (!node.visible) return;
    if (node.kind == Node::Kind::text && !node.text().empty() && node.width() > 0) {
      EXPECT_LE(node.text_width(), node.width() + 1) << where << node.name << ": " << node.text();
      if (node.look.wrap > 0) {
        EXPECT_LE(node.text_height(), node.height() + 3) << where << node.name << ": " << node.text();
      }
    }
    for (const auto& child : node.children()) expect_room(*child, where);
  }

 private:
  Node* book_ = nullptr;
};

TEST_F(Compendium, HasRoomForEverybodyAndEverything) {
  hero.set(周目, 31);  // limits are longest in late lives
  struct Volume {
    const char *door, *table, *sheet;
  };
  for (const auto& [door, table_name, sheet] :
       {Volume{"主菜单/人物", "o_role", "显示/人物"}, Volume{"主菜单/物品", "o_item", "显示/物品"},
        Volume{"主菜单/武功", "o_skill", "显示/武功"}}) {
    click(door);
    click("子菜单/名录/标本");
    const int all = int(table(table_name).size());
    for (int page = 1; page <= all; ++page) {
      ASSERT_EQ(at("显示/翻页/data").text(), std::to_string(page));
      expect_room(at(sheet), std::string(sheet) + " " + std::to_string(page) + " ");
      click("显示/翻页/right");
    }
    EXPECT_EQ(at("显示/翻页/data").text(), "1");
    click("返回");
    click("返回");
  }
}

}  // namespace
