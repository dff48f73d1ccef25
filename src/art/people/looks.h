#pragma once
// What people can differ in. Each column of the table of people has its list of words: those of the face are in
// looks.cpp, those of hair, beards, dress and weapons stand beside their painters.
#include <cstdint>
#include <span>

#include "art/colours.h"

namespace atelier::people {

// Half the head's width, the jaw's part of it and how low it sits, half the chin, where it ends, how full the cheeks.
struct FaceShape {
  std::string_view word;
  double wide, jaw, low, chin, length, cheek;
};
// Half its width, how far open, how much the outer corner rises, the iris, how heavy the lid.
struct EyeShape {
  std::string_view word;
  double wide, open, tilt, iris, lid;
};
// Heights of its inner end, middle and outer end over the eye; thickness; half its length.
struct BrowShape {
  std::string_view word;
  double inner, arch, outer, thick, length;
};
// Where its tip is, how far it stands out, how far the bridge does, how wide the wings are.
struct NoseShape {
  std::string_view word;
  double tip, out, bridge, wing;
};
// Half its width, how full the lips, how much its corners rise.
struct MouthShape {
  std::string_view word;
  double wide, full, bend;
};
enum class Lips { shut, parted, laughing, clenched };
struct Mood {
  std::string_view word;
  double fierce, smile, sad, open;
  Lips lips;
  double nod;  // below 0 the head is thrown back, above 0 bowed
};
const Mood& mood(std::string_view word);
const EyeShape& eyes(std::string_view word);
// Shoulders, neck, how large the head is drawn, how much wider the whole man, how tall he stands.
struct Build {
  std::string_view word;
  double shoulders, neck, head, girth, height;
};
struct Skin {
  std::string_view word;
  Colour colour, iris = rgb(0x6b4630);
};

// Skin in the shade, and its lines and folds.
constexpr Colour shaded(Colour skin, double t) { return mix(skin, rgb(0xa2583e), t); }
constexpr Colour lined(Colour skin, double t) { return mix(skin, rgb(0x7a3c28), t); }
// Of a sash that nobody has chosen.
constexpr Colour usual_trim(Colour robe) { return mix(robe, rgb(0xb53c2e), 0.72); }

// Of what is embroidered.
constexpr Colour thread_on(Colour robe) {
  return brightness(robe) > 0.7 ? mix(robe, rgb(0x5f7fa0), 0.5) : mix(robe, rgb(0xfff4dc), 0.5);
}

struct Hairstyle;  // hair.h
struct Beard;      // head.h
struct Cut;        // dress.h
struct Held;       // held.h
struct Being;      // beings.h

// What somebody is known for.
enum class Mark {
  scar,
  veil,
  patch,
  mask,
  iron_mask,
  blind,
  one_arm,
  hump,
  wheelchair,
  mole,
  freckles,
  beads,
  gourd,
  flower,
  feather,
  band,
  burnt,
  tattoo,
  paint,
  earrings,
  bandage,
  white_lock,
  half_mask,
  scars,
  poison,
  dark_eyes,
  armed,
  silver,
  pearls,
  pipe,
  snake,
  tiger_skin,
  red_nose,
  teeth,
  hook,
  blush,
  book,
  round_fan,
  cup,
  camellia,
  bird,
  thinking,
  eagle,
  blossoms,
  leaves,
  clouds,
  drumstick,
  pinwheel,
  dice,
  stone,
  steamed_bun,
  fish,
  banner,
  herb,
  false_face,
  count
};

// Everything that can be seen of somebody.
struct Looks {
  bool woman = false;
  int age = 30;
  const Build* build = nullptr;
  const FaceShape* face = nullptr;
  const BrowShape* brows = nullptr;
  const EyeShape* eyes = nullptr;
  const NoseShape* nose = nullptr;
  const MouthShape* mouth = nullptr;
  const Hairstyle* hair = nullptr;
  const Beard* beard = nullptr;
  const Cut* cut = nullptr;
  const Mood* mood = nullptr;
  const Held* holds = nullptr;
  const Being* being = nullptr;  // who is no human being
  Colour skin, iris, hair_colour;
  Colour robe, lapel, trim;  // trim: sash, ribbon and border
  Colour ground;             // of the portrait
  double turn = 0.5;         // to the right of the picture, below 0 to the left
  std::uint64_t marks = 0;

  bool has(Mark mark) const { return marks >> int(mark) & 1; }
  bool old() const { return age >= 55; }
  bool young() const { return age <= 17; }
  // How much larger the eyes are than those of a grown man.
  double youth() const { return young() ? 1.15 : woman && age < 36 ? 1.1 : age < 26 ? 1.06 : 1; }
};

}  // namespace atelier::people
