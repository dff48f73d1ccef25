#include "game/battle/chatter.h"

#include <algorithm>
#include <cmath>

#include "engine/clock.h"
#include "engine/node.h"
#include "game/battle/modes.h"
#include "names/fields.h"

constexpr double before_the_first = 1000, from_one_to_the_next = 3250, stays = 2000;

Chatter::Chatter(Node& screen, const Battle& battle, const Arena& arena)
    : screen_(screen), battle_(battle), arena_(arena), next_(game_clock.now + before_the_first) {}

void Chatter::silence() {
  if (bubble_) bubble_->visible = false;
  bubble_ = nullptr;
}

void Chatter::update() {
  const double now = game_clock.now;
  if (bubble_ && (now > next_ - from_one_to_the_next + stays || covers_a_blow())) silence();
  if (now < next_) return;
  next_ = now + from_one_to_the_next;
  let_speak(enemies_turn_);
  enemies_turn_ = !enemies_turn_;
}

// Whoever speaks first does so before anybody has struck: it tells what this is about.
void Chatter::let_speak(bool enemies) {
  std::vector<int> side;
  for (int place = 1; place <= places; ++place)
    if (is_enemy(place) == enemies && battle_.at(place).fights()) side.push_back(place);
  if (!first_) std::ranges::shuffle(side, chance_);
  for (const int place : side) {
    const bool wants = first_ || chance_() % 10 < (place == 1 ? 5 : 3);
    const std::string shout = wants ? shout_of(place) : "";
    if (shout.empty() || !say(place, shout)) continue;
    first_ = false;
    return;
  }
}

std::string Chatter::shout_of(int place) {
  constexpr const char* heros[] = {"早该觉悟了", "只有在战斗中才能成长", "看我绝世武功"};
  constexpr Field lines[] = {F::战斗对白1, F::战斗对白2, F::战斗对白3};
  const std::size_t drawn = chance_() % 3;
  if (place == 1) return mode() < Mode::others_fight ? heros[drawn] : "";
  const Value& line = battle_.at(place).record()[lines[drawn]];
  return line.has() ? line.text() : "";
}

// The tail hangs over his head, the words lie to a side where they cover nobody. Where there is none he is silent.
bool Chatter::say(int place, const std::string& words) {
  constexpr double face = 32, edge = 8, high = 42, line = 8;
  bubble_ = &screen_.at("talk").at(name_of_place(place));
  Node &paper = bubble_->at("纸"), &head = bubble_->at("head"), &text = bubble_->at("text");
  text.look.wrap = 0;
  text.say(words);
  const double letter = text.look.size, letters = std::round(text.text_width() / letter);
  const double room = (letters > line ? std::ceil(letters / 2) : letters) * letter + 1;
  text.look.wrap = 1;
  text.look.align = TextLook::Align::centre;
  const double width = room + face + 2 * edge;
  paper.resize(width, high);
  text.resize(room, high - 6);
  head.place(-width / 2 + edge + face / 2 - 3, 0);
  text.place(head.x() + face / 2 + 3 + room / 2, 0);

  const Stand& s = arena_.stand(place);
  constexpr double highest = 121;  // above it notices unroll
  const double over_him = s.y + arena_.height(place) + 8 + high / 2, y = std::min(over_him, highest);
  const auto lies = [&](double side) {
    const double begins = over_him > highest ? 18 : -12, most = 316 - width / 2,
                 x = std::clamp(s.x + side * (width / 2 + begins), -most, most);
    return Node::Sides{x - width / 2, x + width / 2, y - high / 2, y + high / 2};
  };
  const double ahead = is_enemy(place) ? 1 : -1;
  for (const double side : {ahead, -ahead}) {
    const Node::Sides in = lies(side);
    if (arena_.hides_somebody(in) || arena_.is_busy(in)) continue;
    constexpr std::uint32_t tail_left = 0x5616004b, tail_right = 0x5616004a;
    paper.show(side > 0 ? tail_left : tail_right);
    bubble_->resize(width, high);
    bubble_->place((in.left + in.right) / 2, (in.bottom + in.top) / 2);
    bubble_->visible = true;
    bubble_->tween("alpha", {{0, 0}, {motion::quick, 255}});
    return true;
  }
  bubble_ = nullptr;
  return false;
}

bool Chatter::covers_a_blow() const { return arena_.is_busy(bubble_->sides_in_parent()); }
