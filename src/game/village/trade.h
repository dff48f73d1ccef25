#pragma once
#include "game/dialogue/story.h"

// A villager who keeps a shop: what he says, and by what name he goes.
struct Keeper {
  Person who;
  const char* as = "";
  const char* no_credit;  // when the bill is more than the hero has
  int place = -1;         // where he stands, if not where others do
};
void says(const Keeper&, const char* text);
// The hero chooses and pays: true when he has bought something. Whoever has exactly as much as it costs has too little.
bool sell_from(int shop, const Keeper&);

// The butcher sells meat and buys game. In later years he takes other goods too.
void deal_with_butcher(bool takes_other_goods);
