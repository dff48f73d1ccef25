#include "engine/sound.h"
#include "game/arts/arts.h"
#include "game/media/media.h"

constexpr std::uint32_t arts = 0x4902;
static_assert(sound::finger + std::uint32_t(ArtKind::阵法) == sound::array);

void set_voices() {
  sounds_like = [](std::uint32_t id) -> Likeness {
    if (id >> 16 != arts) return {id, 0};
    const Art art{int(id & 0xffff)};
    return {sound::finger + std::uint32_t(kind_of(art.record())), art.code % 5 - 2};
  };
}
