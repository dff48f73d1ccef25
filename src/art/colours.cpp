#include "art/colours.h"

#include "art/tables.h"

namespace atelier {

namespace {

struct Named {
  std::string_view word;
  std::uint32_t colour, dyed = colour;
};
const Named colours[] = {
    // Metals
    {"steel", 0xdbe3e8, 0x8d979d},
    {"bright steel", 0xeef4f6},
    {"iron", 0x9aa5ad},
    {"old iron", 0x9c8f80},
    {"black iron", 0x474d57},
    {"bronze", 0x9aa070, 0xa07038},
    {"copper", 0xc47f48},
    {"gold", 0xdcab3e, 0xc6922c},
    {"pale gold", 0xf0d070},
    {"silver", 0xd3d9dd, 0xc4cacc},
    {"purple gold", 0xa8749c},
    // Stones, glass, ice
    {"jade", 0x86bf9c, 0x8db79c},
    {"white jade", 0xe4efe2},
    {"dark jade", 0x4d8a6a},
    {"ice", 0xcfe8f0},
    {"glass", 0xdfeaea},
    {"stone", 0x9a948a},
    {"dark stone", 0x6a655f},
    {"pale stone", 0xc9c2b2},
    {"amber", 0xd98a2c, 0xb97a2e},
    {"pearl", 0xf6f2ea},
    {"porcelain", 0xf4f2ea},
    {"celadon", 0xb9d4c2},
    // What grows
    {"wood", 0xb98a55},
    {"pale wood", 0xd9b483},
    {"dark wood", 0x7a5234},
    {"bamboo", 0x8fb455},
    {"old bamboo", 0xd0b46a},
    {"straw", 0xd9bd74},
    {"leaf", 0x6f9a4c},
    {"pale leaf", 0xa9c46a},
    {"dark leaf", 0x4a7a44},
    {"root", 0xe3c48c},
    {"dark root", 0xa87c4e},
    {"horn", 0xc9a06a},
    {"black horn", 0x5a4a42},
    // Cloth and hides
    {"linen", 0xe2d4b4},
    {"white", 0xf6f2e8, 0xece6d8},
    {"cream", 0xf3e4c0, 0xe9dcc0},
    {"grey", 0xa39d94, 0x9a958a},
    {"dark grey", 0x65625e},
    {"black", 0x3c3a3c, 0x26262b},
    {"leather", 0xa86f3e, 0x5d4330},
    {"pale leather", 0xcf9d62},
    {"dark leather", 0x6e4830},
    {"fur", 0xd98a48},
    {"grey fur", 0x9a9890},
    {"dark fur", 0x5a4233},
    {"clay", 0xb5694a},
    {"mud", 0xa9835a},
    // The painter's box
    {"red", 0xb9402f, 0xa63b30},
    {"dark red", 0x86281f},
    {"scarlet", 0xd8432f, 0xc2453a},
    {"pink", 0xec9fac, 0xdb9c9c},
    {"pale pink", 0xf6d0d2},
    {"rose", 0xcf5a72, 0xb85f72},
    {"orange", 0xe0873a, 0xc96f3a},
    {"yellow", 0xecc447, 0xd9ab45},
    {"saffron", 0xd9962f, 0xcf8a35},
    {"green", 0x5d9a5c, 0x5a7d58},
    {"dark green", 0x35644a},
    {"teal", 0x3f8a8a, 0x3f7474},
    {"pale blue", 0xa9cbdc},
    {"sky", 0x7fb0cc, 0x8fb0c4},
    {"blue", 0x4478a6, 0x44698f},
    {"dark blue", 0x2f4a6c},
    {"indigo", 0x45507f},
    {"purple", 0x80589a},
    {"dark purple", 0x563a6c},
    {"violet", 0xa88cc8, 0x7d6596},
    {"ink", 0x4a4540, 0x34353c},
    {"brown", 0x8a5f3c, 0x765238},
    {"dark brown", 0x5c3c28},
    {"tan", 0xc9a574},
    {"blood", 0xc4281f},
    // What is eaten
    {"skin", 0xecc8a4},
    {"meat", 0xc9604f},
    {"dark meat", 0x9c4238},
    {"fat", 0xf4dcc0},
    {"roast", 0xb5642c},
    {"dark roast", 0x7c3c1e},
    {"golden", 0xe0a040},
    {"sauce", 0x9c3a22},
    {"broth", 0xe6c277},
    {"clear broth", 0xf0dfa8},
    {"milk", 0xfaf4e6},
    {"dough", 0xf8ecd2},
    {"tea", 0xb98a3a},
    {"dark tea", 0x6a4228},
    {"wine", 0x8a2a44, 0x742f38},
    // Robes
    {"snow", 0xf4f2ec},
    {"ash", 0x75736e},
    {"slate", 0x56687a},
    {"navy", 0x2f4464},
    {"pine", 0x35564a},
    {"olive", 0x7b7c4a},
    {"moss", 0x66703e},
    {"rust", 0x8f4f35},
    {"earth", 0x8d7452},
    {"sand", 0xc2a87c},
    {"plum", 0x704a6a},
    {"lilac", 0xb3a1c4},
    {"peach", 0xe8b493},
    {"mint", 0xb9d2bf},
    {"hemp", 0xb7a687},
};

}  // namespace

Colour colour(std::string_view word) { return rgb(called(word, colours).colour); }
Colour dyed(std::string_view word) { return rgb(called(word, colours).dyed); }

}  // namespace atelier
