#pragma once
#include "runtime/command.h"

// Where things are bought and sold.

// The travelling merchant's bill: what was chosen on his screen is paid for and handed over.
extern const Command<void()> 通用_神秘结算;
