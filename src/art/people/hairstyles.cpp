#include "art/people/hair.h"

namespace atelier::people {

namespace {

constexpr Hairstyle words[] = {
    // Their own hair
    {.word = "topknot", .high = 34, .line = tight, .bun = topknot},
    {.word = "crown", .high = 36, .line = tight, .bun = crown, .learned = true},
    {.word = "taoist", .high = 35, .line = tight, .bun = lotus_crown},
    {.word = "receding", .high = 33, .line = people::high, .bun = topknot},
    {.word = "loose", .high = 26, .line = swept, .behind = 40, .wisps = true, .cover = headband},
    {.word = "flowing", .high = 32, .line = swept, .behind = 70, .wisps = true, .bun = small_knot},
    {.word = "forelock", .high = 32, .line = forelock, .behind = 70, .wisps = true, .bun = small_knot},
    {.word = "cropped", .high = 27, .line = swept, .behind = 12},
    {.word = "tail", .high = 35, .line = swept, .wisps = true, .tail = tail},
    {.word = "wild", .high = 33, .line = wild, .behind = 60, .wisps = true},
    {.word = "beggar", .high = 33, .line = wild, .behind = 14, .bun = small_knot, .cover = ragged_band},
    {.word = "ringlets", .high = 28, .line = curls, .behind = 34},
    {.word = "queue", .high = 25, .line = shaved, .plaits = queue},
    {.word = "monk", .high = 23, .cover = monks_scars},
    {.word = "bald", .high = 23, .cover = shine},
    // Women's and children's
    {.word = "bun", .high = 37, .line = parted, .behind = 70, .wisps = true, .bun = high_bun},
    {.word = "long_pinned", .high = 34, .line = parted, .behind = 70, .wisps = true, .bun = pinned_buns},
    {.word = "loops", .high = 43, .line = parted, .behind = 70, .wisps = true, .bun = loops},
    {.word = "falling", .high = 26, .line = parted, .behind = 80, .wisps = true},
    {.word = "cloud", .high = 37, .line = parted, .bun = cloud_bun},
    {.word = "side_bun", .high = 34, .line = parted, .bun = side_bun},
    {.word = "wreath", .high = 27, .line = parted, .behind = 80, .wisps = true, .cover = wreath},
    {.word = "matron", .high = 36, .line = parted, .bun = high_bun},
    {.word = "low_bun", .high = 26, .line = parted, .bun = low_bun, .plain = true},
    {.word = "braid", .high = 26, .line = parted, .wisps = true, .plaits = long_plait},
    {.word = "two_braids", .high = 27, .line = fringe, .plaits = two_plaits},
    {.word = "braids", .high = 28, .line = fringe, .behind = 20, .plaits = many_plaits},
    {.word = "twin_buns", .high = 33, .line = fringe, .behind = 34, .wisps = true, .bun = twin_buns},
    {.word = "tufts", .high = 32, .line = fringe, .tail = tufts},
    // Cloths
    {.word = "nun", .high = 27, .cover = nuns_hood, .hides_ears = true, .plain = true},
    {.word = "hood", .high = 29, .line = parted, .wisps = true, .cover = hood, .hides_ears = true, .plain = true},
    {.word = "kerchief", .high = 28, .line = parted, .cover = kerchief, .plain = true},
    {.word = "turban", .high = 30, .line = tight, .cover = turban},
    {.word = "headcloth", .high = 33, .line = tight, .cover = headcloth},
    // Caps and hats
    {.word = "scholar", .high = 36, .line = tight, .cover = scholars_cap, .learned = true},
    {.word = "soft_cap", .high = 32, .line = tight, .cover = soft_cap, .learned = true},
    {.word = "skullcap", .high = 31, .line = tight, .cover = skullcap, .plaits = queue_with_robe},
    {.word = "brocade_cap", .high = 31, .line = fringe, .cover = brocade_cap, .plaits = many_plaits},
    {.word = "banner", .high = 37, .line = parted, .cover = court_lady},
    {.word = "hat", .high = 37, .line = tight, .cover = officials_hat},
    {.word = "straw_hat", .high = 40, .line = tight, .cover = straw_hat},
    {.word = "veil_hat", .high = 40, .line = tight, .cover = veiled_hat},
    {.word = "felt_hat", .high = 34, .line = tight, .wisps = true, .cover = felt_hat},
    {.word = "fur_hat", .high = 32, .line = tight, .cover = fur_hat},
    {.word = "lama", .high = 39, .cover = lamas_hat},
    {.word = "abbot", .high = 31, .cover = abbots_crown},
    {.word = "monks_cap", .high = 27, .cover = monks_cap},
    {.word = "helmet", .high = 41, .line = tight, .cover = helmet},
    {.word = "officer", .high = 35, .line = shaved, .cover = feathered_hat, .plaits = queue},
    {.word = "emperor", .high = 40, .line = tight, .cover = emperors_crown},
};

}  // namespace

const std::span<const Hairstyle> hairstyles = words;

}  // namespace atelier::people
