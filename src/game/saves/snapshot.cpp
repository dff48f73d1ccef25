#include "game/saves/snapshot.h"

#include <zstd.h>

#include <cerrno>
#include <stdexcept>

#include "game/saves/folder.h"
#include "runtime/log.h"

constexpr std::size_t largest = 16 << 20;  // a rich game has a third of a megabyte

struct Compressor {
  ZSTD_CCtx* context = ZSTD_createCCtx();
  // Without a checksum a third of all damaged files would load, and differ.
  Compressor() { ZSTD_CCtx_setParameter(context, ZSTD_c_checksumFlag, 1); }
  ~Compressor() { ZSTD_freeCCtx(context); }
};

std::string zipped(const std::string& bytes) {
  std::string packed(ZSTD_compressBound(bytes.size()), '\0');
  Compressor compressor;
  packed.resize(ZSTD_compress2(compressor.context, packed.data(), packed.size(), bytes.data(), bytes.size()));
  return packed;
}

std::string unzipped(const std::string& packed, std::size_t most) {
  const unsigned long long size = ZSTD_getFrameContentSize(packed.data(), packed.size());
  if (size > most) return "";
  std::string bytes(size, '\0');
  const std::size_t read = ZSTD_decompress(bytes.data(), bytes.size(), packed.data(), packed.size());
  return read == size ? bytes : "";
}

std::string pack_snapshot() {
  const std::string records = pack_records();
  const Saved loaded(records);
  for (const std::string& what : loaded.refused()) log_fault("a load would change " + what);
  return zipped(records);
}

static std::string in_players_words(std::error_code wrong) {
  if (wrong == std::errc::no_space_on_device || wrong == std::errc::file_too_large || wrong.value() == EDQUOT)
    return "磁盘空间不足";
  if (wrong == std::errc::permission_denied || wrong == std::errc::read_only_file_system) return "存档目录不可写入";
  return wrong.message();
}

std::string write_snapshot(const std::filesystem::path& path, const std::string& packed) {
  const std::error_code wrong = write_file(path, packed);
  if (!wrong) return "";
  log_row(Level::error, "can't write " + path.string() + ": " + wrong.message());
  return in_players_words(wrong);
}

std::unique_ptr<Saved> unpack_snapshot(const std::string& packed) {
  try {
    return std::make_unique<Saved>(unzipped(packed, largest));
  } catch (const std::exception& wrong) {
    log_row(Level::error, wrong.what());
    const bool newer = dynamic_cast<const FromNewerGame*>(&wrong);
    throw std::runtime_error(newer ? "此存档来自更新的版本，请先更新游戏" : "存档已损坏，无法读取");
  }
}

std::unique_ptr<Saved> read_snapshot(const std::filesystem::path& path) {
  std::error_code ignored;
  if (!std::filesystem::exists(path, ignored)) return nullptr;
  const auto packed = read_file(path, largest);
  if (!packed) throw std::runtime_error("存档无法读取");
  return unpack_snapshot(*packed);
}

std::unique_ptr<Saved> read_sound(const std::filesystem::path& path) {
  try {
    return read_snapshot(path);
  } catch (const std::runtime_error&) { return nullptr; }
}

std::filesystem::path slot_file(int slot) { return saves_folder() / ("R" + std::to_string(slot) + ".grp"); }

std::filesystem::path progress_file(const std::string& name) { return writable_folder() / "log" / (name + ".txt"); }
