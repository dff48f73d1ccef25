// Reads whatever the fuzzer thinks of as a save. What can be read must be playable: written down again and read anew it
// says the same.
#include <cstdlib>

#include "engine/files.h"
#include "runtime/tables.h"

extern "C" int LLVMFuzzerInitialize(int*, char***) {
  if (!load_tables(data_folder() / "tables").empty()) std::abort();
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const char* bytes, std::size_t size) {
  try {
    Saved({bytes, size}).install();
  } catch (const std::runtime_error&) { return 0; }
  const std::string written = pack_records();
  Saved(written).install();
  if (pack_records() != written) std::abort();
  return 0;
}
