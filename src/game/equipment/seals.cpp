// The seals of the fifteen books.
#include "game/equipment/equipment.h"
#include "names/fields.h"

// Of whatever make: a seal is known by its character.
static Rec stored_seal(int book) {
  const Value& character = Rec{0x10180028u + std::uint32_t(book)}[F::名称];
  for (const Value& entry : storehouse[F::装备].list()) {
    const Rec piece = rec(entry.entry()[F::代码]);
    if (piece[F::类型] == seal && piece[F::名称] == character) return piece;
  }
  return {};
}

const Command<bool(int)> 通用_拥有印记("通用_拥有印记", [](int book) { return stored_seal(book).exists(); });

// Those whose books came to their best end work.
const Command<void()> 通用_印记状态("通用_印记状态", [] {
  for (const Rec book : table("o_book_story_list"))
    if (book[F::完美] == 1)
      if (const Rec seal = stored_seal(int(book.id & 0xffff))) seal.set(F::转换次数, 2);
});
