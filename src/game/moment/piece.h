#pragma once
#include <functional>
#include <type_traits>

#include "runtime/command.h"

// What a story lets the player play instead of answering: a battle, a game, a purchase. Whoever comes back into the
// middle of that story doesn't play it again: he finds its result and what it left. Only the one that was being played
// begins anew.
//
//   return in_one_piece([&] { return battle.play(); });

Value play_or_recall(const std::function<Value()>& play);

template <typename Play>
auto in_one_piece(Play play) {
  using Result = std::invoke_result_t<Play>;
  if constexpr (std::is_void_v<Result>) play_or_recall([&] { return play(), Value(); });
  else return from_value<Result>(play_or_recall([&] { return to_value(play()); }));
}
