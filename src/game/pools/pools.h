#pragma once
#include "runtime/command.h"

// Numbers drawn in advance and kept in the save, so that loading again brings the same luck.

extern const Command<void()> 通用_随机种子, 通用_宝物随机种子, 通用_大随机种子;
// The next number of its pool: 1 to 100, 1 to 100 for treasures, 1 to 10,000.
extern const Command<int()> 通用_取随机, 通用_取宝物随机, 通用_取大随机;

// Draws one of n things with a number from 1 to 100.
constexpr int share(int n, int drawn) { return (n * drawn + 99) / 100; }
