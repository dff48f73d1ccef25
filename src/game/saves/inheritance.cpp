#include "game/saves/inheritance.h"

#include <algorithm>

#include "game/equipment/equipment.h"
#include "names/fields.h"

void Inheritance::take(const List& pieces) {
  for (const Value& id : pieces) {
    Piece piece{{model_of(rec(id))}, {}};
    for (Field field : {F::名称, F::品质, F::生命, F::内力, F::拆招, F::搏击, F::闪躲, F::内功, F::轻身, F::减伤,
                        F::左右, F::斗转, F::特效, F::转换次数, F::品质转换, F::装备类型})
      piece.values.emplace_back(field, rec(id)[field]);
    pieces_.push_back(std::move(piece));
  }
}
void Inheritance::take(std::initializer_list<Field> keys) {
  for (Field key : keys) keys_.emplace_back(key, misc[key]);
}

void Inheritance::give_keys() const {
  for (const auto& [key, value] : keys_) misc.set(key, value);
}
void Inheritance::give_equipment() const {
  for (const Piece& piece : pieces_) {
    const Rec copy = make_copy(piece.model);
    for (const auto& [field, value] : piece.values) copy.set(field, value);
    add_equip(copy, 1);
  }
}

void renew_storylines() {
  通用_印记状态();
  const auto lines = table("o_book_story_list");
  if (std::count_if(lines.begin(), lines.end(), [](Rec line) { return line[F::完美] == 1; }) < 15) return;
  for (const Rec line : lines) line.set(F::完美, 0);
}
