#include <algorithm>

#include "art/people/head.h"

namespace atelier::people {

namespace {

void rosy_cheeks(Brush& b, const Head& h) {
  const Looks& l = h.looks;
  const double rosy = l.has(Mark::blush) ? 0.6 : l.woman ? 0.34 : l.young() ? 0.36 : 0.2;
  for (double side : {-1, 1}) b.wash(h.on(side * 8.4, 7.6), 6.4, 4.4, rgb(0xe0705c), rosy);
}

}  // namespace

void skull(Brush& b, const Head& h) {
  const Colour skin = h.looks.skin;
  if (h.side < 0.25)
    for (double side : {-1, 1}) b.spot({side * (h.right + 0.7) + h.side * 2, 4}, 2.9, 4.6, skin, 1, 1.2);
  const Points contour = h.contour();
  b.smooth(contour);
  b.within([&] {
    b.set(shaded(skin, 0.34));
    cairo_paint(b.cr);
    b.placed({1.7, -1.1}, 1, [&] { b.flat(contour, skin); });  // the light comes from where he looks
    rosy_cheeks(b, h);
    if (h.looks.has(Mark::red_nose)) b.wash(h.on(0, 7, 3), 6, 4.5, rgb(0xd0402c), 0.8);
  });
  b.outline(1.35);
}

void ear(Brush& b, const Head& h) {
  if (h.side < 0.25) return;
  b.spot({h.ear, 3.6}, 2.5 + h.side, 4.7, h.looks.skin, 1, 1.2);
  b.curve({{h.ear + 1, 0.8}, {h.ear - 1.3, 2.6}, {h.ear + 0.4, 5.6}}, 0.8, mix(h.looks.skin, rgb(0x8a4630), 0.6));
}

void nose(Brush& b, const Head& h) {
  const Looks& l = h.looks;
  const NoseShape& n = *l.nose;
  const Colour shade = mix(l.skin, rgb(0x6e2f20), l.woman || l.young() ? 0.5 : 0.66);
  const double tip = n.tip + 1.2;
  if (h.side > 0.2 && !l.young())
    b.curve({h.on(1.1, -1.6, n.bridge * 0.4), h.on(1.0, 2.8, n.bridge), h.on(0.6, tip - 1, n.out)}, l.woman ? 0.7 : 1.0,
            shade, l.woman ? 0.45 : 0.75);
  b.curve({h.on(0.7, tip - 1.2, n.out), h.on(0.3, tip, n.out * 0.95), h.on(-0.9, tip + 1.1, n.out * 0.45)},
          l.woman ? 1.0 : 1.3, shade, 1);
  b.curve({h.on(-n.wing, tip - 1.2, 0.6), h.on(-n.wing - 0.3, tip + 0.3, 0.3), h.on(-n.wing + 1, tip + 0.9, 1)},
          l.woman ? 0.7 : 1.1, shade, 0.85);
  if (h.side < 0.45) b.curve({h.on(n.wing + 0.1, tip - 1, 0.4), h.on(n.wing + 0.2, tip + 0.4, 0.3)}, 0.8, shade, 0.7);
}

// ---- What life has drawn ----

namespace {

void crows_feet(Brush& b, const Head& h, Colour c) {
  for (double side : {-1, 1}) {
    b.curve({h.on(side * 3.8, 5), h.on(side * 7, 6), h.on(side * 10, 4.8)}, 0.75, c, 0.8);
    b.curve({h.on(side * 11.4, 1.6), h.on(side * 13.6, 0.6)}, 0.6, c, 0.8);
    b.curve({h.on(side * 11.4, 2.6), h.on(side * 13.6, 3.4)}, 0.6, c, 0.8);
  }
}

void furrowed_forehead(Brush& b, const Head& h, Colour c, int furrows) {
  for (int i = 0; i < furrows; ++i)
    b.curve({h.on(-6.5, -10.0 - i * 2.3), h.on(0, -10.7 - i * 2.3), h.on(6.5, -10.0 - i * 2.3)}, 0.7, c, 0.7);
}

}  // namespace

void wrinkles(Brush& b, const Head& h) {
  const Looks& l = h.looks;
  const Colour c = lined(l.skin, 0.55);
  if (l.mood->fierce > 0.45)
    for (double x : {-1.3, 1.5}) b.curve({h.on(x, -6.4, 1), h.on(x * 0.8, -2.6, 1)}, 0.8, c, 0.9);
  if (l.face->cheek < -1)
    for (double side : {-1, 1})
      b.curve({h.on(side * 11.5, 6), h.on(side * 8.6, 9.6), h.on(side * 8.2, 13)}, 1.3, c, 0.6);
  if (l.age >= 42)
    for (double side : {-1, 1})
      b.curve({h.on(side * 3.8, 9.6), h.on(side * 6.2, 12), h.on(side * 6.0, 15)}, 0.8, c, l.old() ? 0.85 : 0.5);
  if (!l.old()) return;
  crows_feet(b, h, c);
  furrowed_forehead(b, h, c, l.age > 70 ? 3 : 2);
  const double chin = l.face->length - 2.6;
  if (l.age > 70) b.curve({h.on(-3, chin), h.on(0, chin - 0.5), h.on(3, chin)}, 0.6, c, 0.6);
}

}  // namespace atelier::people
