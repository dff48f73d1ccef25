#pragma once
// Every thing and every art has a picture of its own, from one row of things.tsv or arts.tsv. All is told in words; one
// that doesn't exist is told with its line.
//
// A thing   shape: what it is, from "sword" to "tiger tally"; colour and second colour: see colours.cpp; size: small,
//           usual, large; special: what this one has, each shape knows its own (`words()` lists them); behind: one or
//           two signs, pale; characters: what is written on it, for books first two large ones, then the whole title.
// An art    kind: fingers, fists, swords, blades, staffs, thrown, breath, lightness, last blow, formation; movement of
//           its stroke; colour; a sign in the corner; character of its stamp;
//           air: what a fist or a palm drives through whom it meets, see art/blows/palms.cpp.
// Signs     sun, moon, star, flame, snow, plum, lotus, leaf, cloud, wave, mountain, snake, sword, blade, palm, fist,
//           finger, drop, bamboo, pine, taiji, bolt, wind, skull, bird, spear, wheel, step, flute, cicada, toad, paw,
//           cross, flower, spider, dragon
// Movements arc, sweep, slash, thrust, cross, three, circle, two circles, swirl, spiral, waves, push, fall,
//           rise, burst, claws, snake, bolt, rain, gate, fans, square, dipper
// Shapes
//   swords: sword, snake sword, soft sword, heavy sword, sheathed sword, shadow sword, bamboo sword
//   blades: blade, skinning knife
//   staffs and others: staff, bamboo staff, spear, thunder club, demon club, snake staff, war wheels, firearm
//   what is thrown: darts, caltrops, pebbles, needles, ice slips, awl, bombs
//   robes: robe, night clothes, straw cape
//   armour, bracers, rings: vest, bracer, snake bangle, ring
//   hats: scarf, crown, tiger crown, official hat, fur cap, helmet, ghost helmet, hoop, browband, hairpin
//   shoes: boots, shoes
//   seals: seal
//   manuals: book, torn book, scroll, chart, slips, board, cloth, hide, pages, book box, half book, clay men
//   dishes: plate, bowl, soup, lidded jar, steamer, mud chicken, pancake, sweet potato, haws
//   drinks: wine jar, wine flask, wine gourd, poison jar, goblet, horn cup, vine cup, jade cup, tea cup, tea
//     glass, teapot, tea cake, tea tin
//   medicines: pills, great pill, powder, open powder, paste, honey, small jar
//   herbs: ginseng, tuber, roots, root slices, lingzhi, snow lotus, gall, herb, thorn flower, poison bottle,
//     crest
//   game: fish, salamander, crab, turtle, clam, conch, worm, leg of meat, slab of meat, cut of meat, hare, raw
//     paw
//   vermin: snake, frog, silkworm, scorpion, centipede, spider, peacock feathers
//   hides and horn: pelt, antlers, horn
//   ores and stores: ore, crystals, gem, five-coloured stone, sack, eggs, tofu, mushrooms, bamboo shoot, lotus
//     root, firewood
//   papers and tokens: letter, invitation, sutra, map, score, token, two faces, tiger tally, pendant
//   keepsakes and tools: kerchief, sachet, rouge, zither, compass, mask, ingot, dice, cauldron, bow, tinder,
//     rope, rod
#include <string>
#include <vector>

#include "art/blows/blows.h"

namespace atelier::things {

struct Thing {
  std::string table;  // item or equip
  int number = 0;
  std::string name, shape;
  Colour main, second;
  double size = 1;
  std::vector<std::string> special, behind;
  std::string mark;  // characters on it

  bool has(std::string_view word) const;
};
struct Art {
  int number = 0;
  std::string name, kind, movement, sign, mark;
  Colour colour;
  blows::PaintArt* air = nullptr;
};
std::vector<Thing> read_things(const std::string& table);
std::vector<Art> read_arts(const std::string& table);

// In a square of 100 with its frame. grade 0 is a thing without one, 1 to 6 colour the frame.
void paint(Brush&, const Thing&, int grade);
void paint(Brush&, const Art&, int grade);
Colour colour_of_grade(int grade);

// Every shape with what may be special about it: "sword: plain, silver, ...".
std::vector<std::string> words();

}  // namespace atelier::things
