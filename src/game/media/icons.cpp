// The picture numbers of people, arts and items follow from their own.
#include "names/fields.h"
#include "runtime/tables.h"

static std::uint32_t number(Rec record) { return record.id & 0xffff; }

const Curve item_icons("o_item", [](Rec item) { item.set(F::图标, 0x560e0000 + number(item)); });
const Curve art_icons("o_skill", [](Rec art) { art.set(F::图像, 0x560c0000 + number(art)); });
const Curve portraits("o_role", [](Rec person) { person.set(F::头像, 0x56080000 + number(person)); });
