#pragma once
#include "runtime/command.h"

// Where things are bought and sold.

// The hero looks at a shop's goods, 1 to 8, and leaves it again. Nothing has changed hands then: what he chose stands
// in its record and in his own, and its keeper settles with `buyresult` or `sellresult`.
extern const Command<void(int)> visit_shop;

// The store of the merchant who is only passing. Waits; true when something was bought.
extern const Command<bool()> 通用_神秘商店;
// His bill: what was chosen on his screen is paid for and handed over.
extern const Command<void()> 通用_神秘结算;
