#include "engine/foreign.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

using nlohmann::json;

TEST(Foreign, ReadsWhatAnotherProgramSaysAndRefusesWhatIsMeantToHurt) {
  const json said = {"message", {{"method", "问路"}, {"params", {1, -2.5, nullptr, true}}}};
  EXPECT_EQ(unpacked(packed(said)), said);
  EXPECT_EQ(unpacked(packed(said) + "更多"), said);

  const auto nested = [](std::size_t levels) { return std::string(levels - 1, '\x91') + '\x90'; };
  EXPECT_NO_THROW(unpacked(nested(64)));
  const std::string hostile[] = {
      "",
      packed(said).substr(0, 20),
      "\xc1",                                      // no value begins so
      std::string("\xdd\xff\xff\xff\xff\xc0", 6),  // four thousand million elements, and one of them comes
      nested(65),
      std::string(1'000'000, '\x91'),
      std::string("\xdd\0\x1e\x84\x80", 5) + std::string(2'000'000, '\xc0'),
  };
  for (const std::string& bytes : hostile) EXPECT_THROW(unpacked(bytes), std::exception) << bytes.substr(0, 10);

  EXPECT_EQ(understood("[1, // one\n {}]"), json({1, json::object()}));
  for (const std::string& text : {std::string(), std::string(400'000, '['), std::string("[1] [2]")})
    EXPECT_THROW(understood(text), std::exception) << text.substr(0, 10);
}
