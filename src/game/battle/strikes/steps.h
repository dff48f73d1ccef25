#pragma once
#include <span>
#include <string_view>

#include "game/arts/arts.h"
#include "game/battle/modes.h"
#include "game/battle/strikes/strike.h"

// The steps that strikes are made of. The hero's, those of others among themselves and those at the hero take them in
// an order of their own, which changes what comes out.
class Strike {
 public:
  Strike(Fighter striker, Fighter target, Art);

  const Fighter striker, target;
  const Art art;
  const Rec record;  // the art's
  const ArtKind kind;
  const int gives;  // its 附加效果

  Blow blow;
  double damage = 0;     // first of the bare art, then reckoned step by step
  double percent = 100;  // what it is multiplied by
  bool executed = false;

  enum Word { stronger, doing, met, left };
  void say(Word, std::string_view name);

  // ---- Before it lands

  // What a wide art, or one that the striker has no strength for, lacks.
  double strength_for(double level) const;
  void fight_with_both_hands(double value);  // 左右互搏
  void press_on();                           // 强力
  void withstand();                          // 强体
  void foresee(int voids, double weakened);  // 见切: above the first draw it misses, ten below it is weakened
  void strike_critically();                  // 暴击
  void find_gaps();                          // 破绽
  void meet_mercy();                         // 慈悲
  void apply_percent();
  bool lands();

  // ---- Once it has landed

  bool pierces();  // 九破, 朱雀: parry, inner strength and equipment don't count
  void reduce(double points);
  void wear_sets();
  void scale_by_difficulty();
  void scratch_at_least();
  double turned_back();         // 斗转星移
  double drunk(double amount);  // 舔血

  // What it leaves behind, in this order (added::).
  struct Chances {
    double poison, inner, fist, wound, slow;  // what a draw from the seed must stay below
  };
  void leave(std::span<const int> order, const Chances&);
  void execute();       // 斩杀, 剑神, 武神
  void finish_off();    // 绝杀
  void heal_at_once();  // what the target wears, holds or knows against it

  void scale_by_level();
  void keep_bounds();
  void write_down(std::string_view level) const;

 private:
  void poison(const Chances&, bool severe);
  void wound(const Chances&);
  void extinguish();
  void touch(int state, std::string_view name);
  bool rolls(double chance) const;
  void execute_as(const char* name, const char* deed);

  int seed_ = 100;  // the larger, the harder it is to leave anything behind
};

bool drawn_above(int n);
bool drawn_below(int n);
bool stands_with_hero(Fighter);
// His two hands fight apart: the hero's only while he doesn't think too much.
bool has_two_minds(Fighter);
// What an inner art of somebody other than the hero gives him.
double inner_effect(Fighter, int effect);

// The three kinds, each in a file of its own.
Blow hero_strikes(Fighter target, Art);
Blow others_strike(Fighter striker, Fighter target, Art);
Blow hero_is_struck(Fighter striker, Art);
