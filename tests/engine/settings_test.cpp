#include "engine/settings.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"

// Players write them by hand. A slip of the pen costs nobody what he wrote.
TEST(Settings, OutliveASlipOfThePen) {
  const std::filesystem::path file = writable_folder() / "save/config/config.json", aside = file.string() + ".old";
  create_directories(file.parent_path());
  const std::string own = "{\n  // not too loud\n  \"volume\": 40\n}";
  std::ofstream(file) << own;
  EXPECT_EQ(fault_in_settings(), "");
  keep_setting("volume", 40);
  EXPECT_EQ(read_file(file), own) << "nothing is new";
  keep_setting("seen", true);
  EXPECT_EQ(setting("volume"), 40);

  const std::string slip = "{\n  \"volume\": 40,\n}";
  std::ofstream(file) << slip;
  EXPECT_TRUE(setting("volume").is_null());
  EXPECT_NE(fault_in_settings().find("line 3"), std::string::npos) << fault_in_settings();
  keep_setting("seen", true);
  EXPECT_EQ(setting("seen"), true);
  EXPECT_EQ(read_file(aside), slip);

  remove(file);
  ASSERT_EQ(::mkfifo(file.c_str(), 0600), 0);  // nobody writes into it
  EXPECT_TRUE(setting("seen").is_null());
}
