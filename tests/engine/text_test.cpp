#include "engine/text.h"

#include <gtest/gtest.h>

#include "engine/pictures.h"

TEST(Texts, TagsAndLines) {
  struct Case {
    const char* text;
    int characters;
    double lines;
  };
  const TextLook look{.size = 20, .wrap = 100, .leading = 1};
  for (const auto& [text, characters, lines] : {
           Case{"一二三四五", 5, 1}, Case{"一二三四五六", 6, 2}, Case{"[03]一二[02]三[br]四", 4, 2},
           Case{"[3]一[zz]", 8, 1},     // no tags: shown as they are written
           Case{"[0c]一[", 6, 1},       // there is no such style
           Case{"一二三四五。", 6, 2},  // no line begins with a full stop
       }) {
    const Text laid_out(text, look);
    EXPECT_EQ(laid_out.characters(), characters) << text;
    EXPECT_EQ(laid_out.height(), lines * 20) << text;
    EXPECT_LE(laid_out.width(), 100) << text;
  }
  EXPECT_EQ(text_width("武功", {.size = 20}), 40);
  // Brackets and stops stay with their words: three characters on the second line.
  for (const char* text : {"一二三四。》", "一二三四《五六", "一二三（四》"})
    EXPECT_EQ(Text(text, look).end(), std::pair(60.0, 20.0)) << text;
  // So do figures; but a number as long as a line has to be cut somewhere.
  EXPECT_EQ(Text("一二三四1234", look).end(), std::pair(text_width("1234", look), 20.0));
  EXPECT_EQ(Text("12345678901234567890", look).height(), 3 * 20);
}

// Simplified and traditional characters, in every font.
TEST(Texts, EveryFontHasTheCharactersOfTheGame) {
  for (int font = 0; font < 4; ++font)
    for (const char* text : {"劍", "剑", "飛", "飞"})
      EXPECT_EQ(text_width(text, {.font = font, .size = 30}), 30) << font << text;
}

TEST(Pictures, NumbersNameFiles) {
  EXPECT_EQ(media_path(0x56160014), "image/UI/0014");
  EXPECT_EQ(media_path(0x49011003), "audio/01/1003");
  EXPECT_EQ(media_path(0x33020001), "framelist/hunting/0001");
  EXPECT_EQ(media_path(0x56000001), "image/0001");
  EXPECT_EQ(media_path(0x52030002), "fonts/role/1/1/0002");
  EXPECT_EQ(media_path(0x523e0001), "fonts/role/17/0001");
  EXPECT_EQ(media_path(0x56150003), "image/15/0003");
}
