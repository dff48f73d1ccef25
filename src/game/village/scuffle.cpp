// What flies through the air while the constable collects his money. It lands on those who stand in the pictures.
#include <algorithm>

#include "art/blows/blows.h"
#include "game/media/pictures.h"

namespace blows = atelier::blows;
using atelier::Brush;
using atelier::Point;

constexpr FrameList blow_after_blow{25, 40}, dizziness{25, 40};

template <typename Row>
static const Row& called(std::span<const Row> rows, std::string_view word) {
  return *std::ranges::find(rows, word, &Row::word);
}

// Points are counted from the middle of the picture.
static void strike(Brush& b, const Asked& asked, std::string_view way, Point hand, Point body) {
  const Point middle{asked.width / 2, asked.height / 2};
  const blows::Art& art = called(blows::arts, way);
  const blows::Touch& wound = called(blows::touches, "暴击");
  const double age = asked.frame * blow_after_blow.milliseconds, hurts = age - art.lands * art.milliseconds;
  if (age < art.milliseconds) blows::blow(b, art, middle + hand, {{middle + body}}, age / art.milliseconds, art.tint);
  if (hurts > 0 && hurts < wound.milliseconds)
    blows::touch(b, wound, middle + body, middle + hand, hurts / wound.milliseconds);
}

static const Painted flat_of_the_sabre{0x3304000e,
                                       {620, 240},
                                       blow_after_blow,
                                       [](Brush&b, const Asked&asked) {
                                         strike(b, asked, "刀法", {266, -15}, {93, 25});
                                       }},
    thrust{0x33040033,
           {300, 260},
           blow_after_blow,
           [](Brush&b, const Asked&asked) {
             strike(b, asked, "刀法", {39, -52}, {-23, -70});
           }},
    stars{0x33010003, {480, 320}, dizziness, [](Brush&b, const Asked&asked) {
            b.placed({asked.width / 2, asked.height * 0.97}, 3, [&] {
              blows::touch(b, called(blows::touches, "晕眩"), {}, {}, double(asked.frame) / dizziness.frames);
            });
          }};
