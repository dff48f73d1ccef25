#include "game/codes.h"

#include "runtime/naming.h"

Person Person::called(std::string_view name) { return of(record_called(namings[0], name)); }
Item Item::called(std::string_view name) { return of(record_called(namings[1], name)); }
Art Art::called(std::string_view name) { return of(record_called(namings[2], name)); }
Map Map::called(std::string_view name) { return of(record_called(namings[3], name)); }
