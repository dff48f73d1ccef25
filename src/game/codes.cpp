#include "game/codes.h"
