#include "game/saves/snapshot.h"

#include <zstd.h>

#include <stdexcept>

#include "engine/files.h"
#include "runtime/log.h"

constexpr std::size_t largest = 64 << 20;  // a rich game has about one megabyte

struct Compressor {
  ZSTD_CCtx* context = ZSTD_createCCtx();
  // Without a checksum a third of all damaged files would load, and differ.
  Compressor() { ZSTD_CCtx_setParameter(context, ZSTD_c_checksumFlag, 1); }
  ~Compressor() { ZSTD_freeCCtx(context); }
};

std::string pack_snapshot() {
  const std::string records = pack_records();
  std::string packed(ZSTD_compressBound(records.size()), '\0');
  Compressor compressor;
  packed.resize(ZSTD_compress2(compressor.context, packed.data(), packed.size(), records.data(), records.size()));
  return packed;
}

std::string write_packed(const std::filesystem::path& path, const std::string& packed) {
  std::string why = write_file(path, packed);
  if (!why.empty()) log_row(Level::error, "can't write " + path.string() + ": " + why);
  return why;
}

std::string write_snapshot(const std::filesystem::path& path) { return write_packed(path, pack_snapshot()); }

std::unique_ptr<Saved> read_snapshot(const std::filesystem::path& path) {
  if (!std::filesystem::exists(path)) return nullptr;
  const auto packed = read_file(path);
  if (!packed) throw std::runtime_error("存档无法读取：" + path.string());
  const unsigned long long size = ZSTD_getFrameContentSize(packed->data(), packed->size());
  std::string records;
  if (size <= largest) {
    records.resize(size);
    const std::size_t read = ZSTD_decompress(records.data(), records.size(), packed->data(), packed->size());
    if (ZSTD_isError(read) || read != size) records.clear();
  }
  try {
    return std::make_unique<Saved>(records);
  } catch (const std::exception& wrong) {
    log_row(Level::error, path.string() + ": " + wrong.what());
    const bool newer = std::string(wrong.what()).find("newer") != std::string::npos;
    throw std::runtime_error(newer ? "此存档来自更新的版本，请先更新游戏" : "存档已损坏，无法读取");
  }
}

std::filesystem::path slot_file(int slot) {
  if ((slot < 0 || slot > 5) && slot != 10) throw std::runtime_error("there is no slot " + std::to_string(slot));
  return writable_folder() / "save/single/272367617" / ("R" + std::to_string(slot) + ".grp");
}

std::filesystem::path progress_file(const std::string& name) { return writable_folder() / "log" / (name + ".txt"); }
