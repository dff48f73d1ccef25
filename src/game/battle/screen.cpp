#include "game/battle/screen.h"

#include "game/battle/battle.h"
#include "runtime/program.h"

void show_battle(Battle& battle) {
  battle.wait = [](double milliseconds) { wait_time(milliseconds); };
}
