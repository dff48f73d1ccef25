#include "engine/effects.h"

#include <cmath>
#include <deque>

#include "engine/clock.h"
#include "engine/pictures.h"

// ---- Particles: where each is follows from the time alone

// Numbers from 0 to 1 that never lie close together.
static double spread(int i, double step) { return std::fmod((i + 1) * step, 1); }

// So large, upright, its middle there.
static void stamp(Canvas& canvas, const PicturePtr& picture, const Transform& here, double x, double y, double width,
                  double height, Colour light, int alpha) {
  Canvas::Corners to{{{x - width / 2, y + height / 2},
                      {x + width / 2, y + height / 2},
                      {x + width / 2, y - height / 2},
                      {x - width / 2, y - height / 2}}};
  for (auto& corner : to) here.apply(corner.x, corner.y);
  canvas.draw(picture, to, light, alpha);
}

void emit(Node& node, const Particles& p) {
  node.draws = [&node, p](Canvas& canvas, const Transform& here, Colour light, int alpha) {
    const PictureSize size = picture_size(p.picture);
    const PicturePtr shown = picture({p.picture, double(size.width), double(size.height)}, canvas.scale());
    if (!shown) return;
    const Node::Sides in = node.sides();
    const double wide = in.right - in.left, high = in.top - in.bottom + 2 * size.height;
    for (int i = 0; i < p.total; ++i) {
      const double near = spread(i, 0.618), large = p.least + (1 - p.least) * near, beat = 0.6 + spread(i, 0.382);
      const double fallen = spread(i, 0.7549) * high + p.speed * (0.4 + 0.6 * near) * game_clock.now / 1000;
      const double x = spread(i, 0.5698) * wide + p.aside * fallen + p.sways * std::sin(fallen / 40 * beat + i);
      stamp(canvas, shown, here, in.left + x - std::floor(x / wide) * wide,
            in.top + size.height - std::fmod(fallen, high), size.width * large, size.height * large, light, alpha);
    }
  };
}

// ---- Trails

std::shared_ptr<Node> creataTrail(std::uint32_t id, double height, double lifetime, double fade) {
  struct Step {
    double x, y, since;
  };
  auto trail = std::make_shared<Node>(Node::Kind::group, "trail");
  trail->resize(1, height);
  trail->draws = [id, height, lifetime, fade, way = std::deque<Step>()](Canvas& canvas, const Transform& here,
                                                                        Colour light, int alpha) mutable {
    const Transform stage = canvas.from_stage();
    const double now = game_clock.now;
    double x = 0, y = 0;
    (stage.inverse() * here).apply(x, y);
    while (!way.empty() && now - way.front().since > lifetime) way.pop_front();
    // Close enough to each other to be one stroke.
    const Step last = way.empty() ? Step{x, y, now} : way.back();
    const int steps =
        now > last.since || way.empty() ? std::max(1, int(std::hypot(x - last.x, y - last.y) / (height / 5))) : 0;
    for (int i = 1; i <= steps; ++i) {
      const double part = double(i) / steps;
      way.push_back(
          {last.x + (x - last.x) * part, last.y + (y - last.y) * part, last.since + (now - last.since) * part});
    }
    const PicturePtr shown = picture({id, height, height}, canvas.scale());
    if (!shown) return;
    for (const Step& step : way) {
      const double left = 1 - (now - step.since) / lifetime, fades = motion::part(left * lifetime, 0, fade);
      stamp(canvas, shown, stage, step.x, step.y, height * left, height * left, light, int(alpha * fades));
    }
  };
  return trail;
}

// ---- Shapes

std::shared_ptr<Node> createShape(double x, double y, const Canvas::Corners& corners, std::uint32_t id) {
  auto shape = std::make_shared<Node>(Node::Kind::group, "test");
  shape->place(x, y);
  shape->resize(140, 140);
  shape->draws = [id, corners](Canvas& canvas, const Transform& here, Colour light, int alpha) {
    const PictureSize size = picture_size(id);
    const PicturePtr shown = picture({id, double(size.width), double(size.height)}, canvas.scale());
    Canvas::Corners to = corners;
    for (auto& corner : to) here.apply(corner.x, corner.y);
    if (shown) canvas.draw(shown, to, light, alpha);
  };
  return shape;
}
