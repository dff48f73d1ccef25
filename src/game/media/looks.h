#pragma once
#include "art/people/people.h"

// How somebody looks, by the number of his portrait.
const atelier::people::Looks& looks_of(std::uint32_t portrait);
