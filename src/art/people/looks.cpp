#include "art/people/looks.h"

#include <algorithm>
#include <array>

#include "art/people/beings.h"
#include "art/people/dress.h"
#include "art/people/hair.h"
#include "art/people/head.h"
#include "art/people/held.h"
#include "art/people/people.h"
#include "art/tables.h"

namespace atelier::people {

namespace {

const FaceShape face_shapes[] = {
    {"oval", 1.00, 0.70, 11.5, 3.4, 18.2, 0.0},   {"round", 1.06, 0.78, 11.0, 4.2, 17.0, 0.9},
    {"square", 1.03, 0.85, 12.4, 4.9, 18.4, 0.0}, {"long", 0.94, 0.74, 12.5, 3.6, 20.2, -0.3},
    {"heart", 1.00, 0.62, 10.5, 2.4, 17.6, 0.3},  {"gaunt", 0.93, 0.68, 12.0, 3.2, 19.6, -1.4},
    {"broad", 1.09, 0.85, 12.2, 5.0, 18.2, 0.7},  {"egg", 0.97, 0.66, 11.0, 2.9, 17.8, 0.2},
    {"child", 1.07, 0.74, 10.6, 3.4, 15.8, 1.2},  {"fat", 1.14, 0.92, 11.6, 5.6, 18.4, 2.2},
    {"sharp", 0.97, 0.60, 11.0, 2.2, 19.2, -0.6}, {"pear", 1.00, 0.95, 13.0, 5.2, 18.8, 1.6},
    {"willow", 0.94, 0.66, 11.4, 2.6, 18.9, 0.0}, {"peach", 1.04, 0.70, 10.8, 3.0, 16.9, 0.8}};
const EyeShape eye_shapes[] = {
    {"almond", 3.8, 2.3, 0.6, 2.1, 0.0}, {"phoenix", 4.3, 2.0, 1.5, 2.0, 0.1}, {"round", 3.6, 2.9, 0.1, 2.4, 0.0},
    {"narrow", 3.8, 1.2, 0.6, 1.6, 0.3}, {"droop", 3.7, 1.8, -0.9, 1.9, 0.3},  {"sleepy", 3.9, 1.5, 0.0, 2.0, 0.9},
    {"glare", 3.9, 2.3, 0.9, 1.6, 0.0},  {"small", 2.7, 1.5, 0.2, 1.5, 0.1},   {"peach", 4.1, 2.6, 0.9, 2.3, 0.0},
    {"doe", 3.9, 3.1, 0.3, 2.7, 0.0},    {"slit", 3.9, 0.8, 1.0, 1.2, 0.4},    {"closed", 3.7, 0.0, -0.3, 0.0, 0.0},
    {"happy", 3.6, -1.0, 0.0, 0.0, 0.0}, {"deep", 3.5, 1.7, 0.3, 1.7, 0.6},    {"wolf", 4.0, 1.9, 1.8, 1.25, 0.2},
    {"fox", 4.4, 2.4, 1.9, 1.9, 0.0}};
const BrowShape brow_shapes[] = {
    {"straight", 5.2, 6.0, 5.6, 2.0, 4.9}, {"willow", 6.0, 7.3, 5.2, 1.15, 5.1}, {"sword", 4.6, 6.6, 8.4, 2.5, 5.3},
    {"thick", 4.8, 6.4, 5.8, 3.4, 5.4},    {"bushy", 5.0, 7.0, 4.8, 4.2, 5.8},   {"thin", 6.0, 6.9, 5.4, 1.2, 4.8},
    {"sad", 7.2, 6.6, 4.4, 1.5, 4.7},      {"knit", 3.4, 5.8, 6.6, 2.5, 5.1},    {"short", 5.4, 6.4, 5.8, 2.2, 3.2},
    {"arched", 5.0, 8.4, 5.8, 1.7, 5.1},   {"moth", 6.0, 7.0, 6.2, 2.3, 3.0},    {"long", 5.0, 7.0, 1.6, 3.0, 7.4},
    {"flat", 5.0, 5.2, 5.2, 2.3, 5.2},     {"none", 5.0, 6.0, 5.0, 0.0, 1.0},    {"soft", 6.2, 6.9, 5.4, 1.6, 4.8}};
const NoseShape nose_shapes[] = {
    {"straight", 7.0, 4.6, 2.6, 2.6}, {"small", 6.4, 3.6, 1.4, 1.9}, {"hooked", 8.6, 5.6, 5.4, 2.6},
    {"broad", 7.2, 4.4, 1.8, 4.0},    {"long", 8.8, 5.2, 3.2, 2.4},  {"button", 6.0, 4.0, 0.6, 2.4},
    {"high", 7.4, 6.0, 4.6, 2.3},     {"bulb", 7.6, 5.6, 1.6, 4.2},  {"flat", 6.8, 2.8, 0.8, 3.7}};
const MouthShape mouth_shapes[] = {{"plain", 3.8, 0.8, 0.1}, {"small", 2.6, 1.2, 0.2}, {"full", 3.5, 1.6, 0.2},
                                   {"thin", 4.2, 0.3, -0.1}, {"wide", 5.4, 1.0, 0.2},  {"bow", 2.9, 1.5, 0.5},
                                   {"pout", 2.5, 1.8, -0.5}, {"down", 4.2, 0.7, -1.0}, {"crooked", 4.4, 0.6, 0.3},
                                   {"thick", 4.6, 2.0, -0.1}};
const Mood moods[] = {{"calm", 0, 0.1, 0, 1, Lips::shut, 0},
                      {"smile", 0, 0.9, 0, 0.95, Lips::shut, -0.02},
                      {"laugh", 0, 1.3, 0, 0.8, Lips::laughing, -0.09},
                      {"stern", 0.5, -0.4, 0, 0.95, Lips::shut, 0.02},
                      {"fierce", 1, -0.7, 0, 1.0, Lips::shut, 0.06},
                      {"rage", 1.2, -0.5, 0, 1.12, Lips::clenched, 0.08},
                      {"sad", 0, -0.5, 1, 0.9, Lips::shut, 0.08},
                      {"sly", 0.35, 0.8, 0, 0.7, Lips::shut, 0.06},
                      {"proud", 0.3, 0, 0, 0.75, Lips::shut, -0.08},
                      {"shy", 0, 0.4, 0.5, 0.85, Lips::shut, 0.09},
                      {"mad", 0.4, 1.0, 0, 1.4, Lips::laughing, -0.1},
                      {"weary", 0, -0.3, 0.6, 0.65, Lips::shut, 0.07},
                      {"cold", 0.3, -0.2, 0, 0.85, Lips::shut, -0.03},
                      {"curious", 0, 0.4, 0.1, 1.2, Lips::parted, 0.05},
                      {"scared", 0, -0.4, 1.1, 1.3, Lips::parted, -0.05},
                      {"kind", 0, 0.6, 0.35, 0.9, Lips::shut, 0.04},
                      {"grin", 0.08, 1.2, 0, 0.92, Lips::laughing, -0.05},
                      {"pert", 0.1, 0.9, -0.2, 1.1, Lips::parted, -0.06}};
const Build builds[] = {
    {"usual", 39, 6.8, 1.00, 1.00, 1.00}, {"slim", 34, 6.0, 1.00, 0.90, 1.00},  {"sturdy", 44, 8.4, 1.00, 1.14, 1.03},
    {"fat", 47, 9.5, 1.02, 1.42, 0.96},   {"thin", 32, 5.2, 0.98, 0.78, 1.04},  {"giant", 50, 10.5, 0.93, 1.28, 1.15},
    {"tall", 39, 6.6, 0.96, 0.94, 1.10},  {"short", 36, 7.0, 1.05, 1.08, 0.84}, {"child", 27, 4.9, 1.06, 0.86, 0.70},
    {"girl", 29, 4.7, 1.00, 0.80, 0.92},  {"woman", 31, 5.0, 0.99, 0.84, 0.97}, {"willowy", 32, 5.0, 0.97, 0.82, 1.08},
    {"stout", 41, 7.8, 1.02, 1.24, 0.92}};
const Skin skins[] = {{"fair", rgb(0xf7e0cb)},
                      {"light", rgb(0xf1d3b3)},
                      {"tan", rgb(0xe3b58c)},
                      {"brown", rgb(0xcb9568)},
                      {"red", rgb(0xe5aa88)},
                      {"pale", rgb(0xf2e9de)},
                      {"sallow", rgb(0xdcc492)},
                      {"dark", rgb(0xa9734c)},
                      {"grey", rgb(0xc3c1ae)},
                      {"rosy", rgb(0xf6d2bc)},
                      {"western", rgb(0xf3d6c3), rgb(0x4f86a0)},
                      {"green", rgb(0xb9c29a)},
                      {"snow", rgb(0xf8efe8), rgb(0xd08a2c)}};

constexpr struct {
  std::string_view word;
} mark_words[] = {
    {"scar"},       {"veil"},        {"patch"},     {"mask"},       {"iron_mask"}, {"blind"},     {"one_arm"},
    {"hump"},       {"wheelchair"},  {"mole"},      {"freckles"},   {"beads"},     {"gourd"},     {"flower"},
    {"feather"},    {"band"},        {"burnt"},     {"tattoo"},     {"paint"},     {"earrings"},  {"bandage"},
    {"white_lock"}, {"half_mask"},   {"scars"},     {"poison"},     {"dark_eyes"}, {"armed"},     {"silver"},
    {"pearls"},     {"pipe"},        {"snake"},     {"tiger_skin"}, {"red_nose"},  {"teeth"},     {"hook"},
    {"blush"},      {"book"},        {"round_fan"}, {"cup"},        {"camellia"},  {"bird"},      {"thinking"},
    {"eagle"},      {"blossoms"},    {"leaves"},    {"clouds"},     {"drumstick"}, {"pinwheel"},  {"dice"},
    {"stone"},      {"steamed_bun"}, {"fish"},      {"banner"},     {"herb"},      {"false_face"}};
static_assert(std::size(mark_words) == std::size_t(Mark::count));

struct Shade {
  std::string_view word;
  Colour colour;
};
const Shade shades_of_hair[] = {{"black", rgb(0x24201f)}, {"soft", rgb(0x46301f)},  {"brown", rgb(0x74492a)},
                                {"red", rgb(0x93502c)},   {"blond", rgb(0xd9ad58)}, {"streaked", rgb(0x5f5b59)},
                                {"grey", rgb(0x9f9c96)},  {"white", rgb(0xf0ede6)}};

// Hair fades with the years, unless the table says otherwise.
Colour shade_of_hair(const std::string& word, int age) {
  if (!word.empty()) return called(word, shades_of_hair).colour;
  return rgb(age < 48 ? 0x24201f : age < 58 ? 0x4a4644 : age < 66 ? 0x9f9c96 : 0xf0ede6);
}

Skin usual_skin(bool woman) { return {"", woman ? rgb(0xf8e2ce) : rgb(0xefcda9)}; }

// One of the three papers that a robe stands out from best.
Colour ground_for(Colour robe, int choice) {
  std::array papers{rgb(0xdcc9ae), rgb(0xc3d0cd), rgb(0xcfd0b4), rgb(0xd6c6cf), rgb(0xe0cfa6), rgb(0xc9cdd8)};
  const auto far = [&](Colour paper) {
    return std::abs((paper.r - paper.b) - (robe.r - robe.b)) + std::abs((paper.g - paper.r) - (robe.g - robe.r)) +
           std::abs(paper.g - robe.g) * 0.5;
  };
  std::stable_sort(papers.begin(), papers.end(), [&](Colour a, Colour b) { return far(a) > far(b); });
  return papers[std::size_t(choice % 3)];
}

// What somebody is known for: marks, and what he is when he is no human being.
void note(Looks& looks, const std::string& word) {
  const auto being = std::find_if(beings.begin(), beings.end(), [&](const Being& b) { return b.word == word; });
  if (being != beings.end()) looks.being = &*being;
  else looks.marks |= std::uint64_t(1) << (&called(word, mark_words) - mark_words);
}

Looks read_looks(const Row& row) {
  Looks l;
  l.woman = row["sex"] == "woman";
  l.age = row.whole("age");
  l.build = &row.one_of("build", builds);
  l.face = &row.one_of("face", face_shapes);
  l.brows = &row.one_of("brows", brow_shapes);
  l.eyes = &row.one_of("eyes", eye_shapes);
  l.nose = &row.one_of("nose", nose_shapes);
  l.mouth = &row.one_of("mouth", mouth_shapes);
  l.hair = &row.one_of("hair", hairstyles);
  l.beard = &row.one_of("beard", beards);
  l.cut = &row.one_of("cut", cuts);
  l.mood = &row.one_of("mood", moods);
  l.holds = &row.one_of("holds", things_to_hold);
  l.hair_colour = row.read("shade", [&](const std::string& word) { return shade_of_hair(word, l.age); });
  l.robe = row.read("robe", dyed);
  l.lapel = row.read("lapel", dyed);
  l.trim = row["trim"].empty() ? usual_trim(l.robe) : row.read("trim", dyed);
  const Skin skin = row["skin"].empty() ? usual_skin(l.woman) : row.one_of("skin", skins);
  l.skin = skin.colour;
  l.iris = skin.iris;
  l.turn = row.number("turn");
  for (const std::string& word : row.list("known")) row.read("known", [&](const std::string&) { note(l, word); });
  l.ground = ground_for(l.robe, row.whole("number") + l.age);
  return l;
}

}  // namespace

const Mood& mood(std::string_view word) { return called(word, moods); }
const EyeShape& eyes(std::string_view word) { return called(word, eye_shapes); }

Looks blinking(Looks l) {
  if (l.eyes->open > 0) l.eyes = &called("closed", eye_shapes);
  return l;
}

std::vector<Person> read_people(const std::string& file) {
  std::vector<Person> people;
  for (const Row& row : read_table(file)) people.push_back({row.whole("number"), row["name"], read_looks(row)});
  return people;
}

}  // namespace atelier::people
