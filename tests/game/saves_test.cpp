#include "game/saves/saves.h"

#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>
#include <zstd.h>

#include <fstream>
#include <random>
#include <set>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "game/game.h"
#include "game/saves/snapshot.h"
#include "game/saves/summary.h"
#include "runtime/program.h"
#include "runtime/screens.h"
#include "runtime/world.h"
#include "tests/play.h"
#include "tests/rich_game.h"

namespace fs = std::filesystem;

namespace {

// The whole game on a disk of its own; whatever goes wrong in it is a failure.
class Saves : public testing::Test {
 protected:
  Saves() {
    show_error = [](const std::string& message) { ADD_FAILURE() << message.substr(0, 600); };
    call("goto_map", {3});
    step();
  }
  ~Saves() override { show_error = {}; }

  void step(int frames = 1) {
    for (; frames > 0; --frames) {
      game_clock.now += 1000.0 / 60;
      game_.step();
    }
  }
  static std::string disk() { return read_file(slot_file(1)).value_or("-"); }
  static int count_in(int slot) {
    const auto saved = read_snapshot(slot_file(slot));
    return saved ? saved->read(hero, 存档次数).whole() : 0;
  }

  struct Disk {
    Scratch scratch;
    Disk() { ::setenv("MOSHANG_DATA", scratch.folder.c_str(), 1); }
  };
  static const Disk disk_;
  Game game_;
  const Spied notices{"notice1"};
};
const Saves::Disk Saves::disk_;

std::string compressed(const std::string& records) {
  std::string packed(ZSTD_compressBound(records.size()), '\0');
  packed.resize(ZSTD_compress(packed.data(), packed.size(), records.data(), records.size(), 1));
  return packed;
}

// A cut, flipped bits, or a length of somebody's own.
std::string damaged(std::string bytes, std::mt19937& chance) {
  const auto somewhere = [&] { return chance() % bytes.size(); };
  switch (chance() % 3) {
    case 0:
      return bytes.substr(0, somewhere());
    case 1:
      for (auto flips = 1 + chance() % 4; flips > 0; --flips) bytes[somewhere()] ^= char(1 << chance() % 8);
      return bytes;
    default:
      return bytes.replace(somewhere(), 1, "\xff\xff\xff\xff\x07");
  }
}

TEST_F(Saves, AFullDiskKeepsTheOldGame) {
  live_ten_lives();
  hero.set(存档次数, 7);
  ASSERT_TRUE(通用_存档(1));
  EXPECT_TRUE(notices.said().ends_with("存档已保存"));
  const std::string before = disk();
  hero.set(存档次数, 8);

  rlimit usual;
  ::getrlimit(RLIMIT_FSIZE, &usual);
  const rlimit small{10000, usual.rlim_max};
  ::setrlimit(RLIMIT_FSIZE, &small);
  EXPECT_FALSE(通用_存档(1));
  remember_play();
  EXPECT_EQ(save_on_leaving(), "磁盘空间不足");
  ::setrlimit(RLIMIT_FSIZE, &usual);
  EXPECT_EQ(notices.said(), "存档失败，旧存档仍在：磁盘空间不足");
  EXPECT_EQ(disk(), before);
  EXPECT_EQ(summary_in(1).count, 7);
}

// In a process of its own, since root may write everywhere.
TEST_F(Saves, AFolderThatCantBeWrittenIsTold) {
  ASSERT_TRUE(通用_存档(1));
  const std::string before = disk();
  notices.said();
  const pid_t player = ::fork();
  if (player == 0) {
    for (fs::path at = slot_file(1).parent_path(); at != writable_folder().parent_path(); at = at.parent_path())
      fs::permissions(at, fs::perms(0555));
    if (::getuid() == 0 && ::setuid(65534) != 0) ::_exit(3);
    ::_exit(通用_存档(1) ? 1 : notices.said() == "存档失败，旧存档仍在：存档目录不可写入" ? 0 : 2);
  }
  int status = -1;
  ::waitpid(player, &status, 0);
  EXPECT_EQ(status, 0);
  EXPECT_EQ(disk(), before);
}

// Whatever moment the process dies at: what was told as saved is there, or what came after it.
TEST_F(Saves, AKilledSaveLeavesAWholeOne) {
  for (int round = 0; round < 40; ++round) {
    int told[2];
    ASSERT_EQ(::pipe(told), 0);
    const int before = count_in(1);
    const pid_t player = ::fork();
    if (player == 0) {
      for (int count = before + 1;; ++count) {
        hero.set(存档次数, count);
        if (!通用_存档(1) || ::write(told[1], &count, sizeof count) < 0) ::_exit(1);
      }
    }
    ::usleep(5000 + round * 457 % 9000);
    ::kill(player, SIGKILL);
    ::waitpid(player, nullptr, 0);
    ::close(told[1]);
    int last = before;
    while (::read(told[0], &last, sizeof last) > 0) {}
    ::close(told[0]);
    EXPECT_GE(count_in(1), last);
    EXPECT_LE(count_in(1), last + 1);
  }
}

// Somebody plays, saves, leaves and goes back in any order, and never agrees to give anything up.
TEST_F(Saves, NoEveningIsLostUnasked) {
  std::mt19937 chance(1);
  misc.set(F::人物头像, 1);
  for (int life = 1; life <= 20; ++life) {
    for (int slot = 1; slot <= autosave; ++slot) fs::remove(slot_file(slot));
    misc.set(F::一鸣惊人, life);
    hero.set(银两, 0);
    std::vector<int> before{0};  // by the number of an evening, which is his money: the one that it goes on from
    const auto holds = [&](int slot, int evening) {
      const auto game = read_snapshot(slot_file(slot));
      int last = game ? game->read(hero, 银两).whole() : -1;
      while (last > evening) last = before[std::size_t(last)];
      return last == evening;
    };
    std::set<int> kept;
    for (int step = 0; step < 40; ++step) {
      const int slot = 1 + int(chance() % 3), home = hero[存档位置].whole();
      switch (chance() % 6) {
        case 0:
          remember_play();
          before.push_back(hero[银两].whole());
          hero.set(银两, int(before.size()) - 1);
          break;
        case 1:
          通用_存档(home);
          break;
        case 2:
          通用_存档(autosave);
          break;
        case 3:
          if (summary_in(slot).state != Summary::State::empty) break;  // he would be asked
          hero.set(存档位置, slot);
          通用_存档(slot);
          break;
        case 4:
          save_on_leaving();
          if (only_in_autosave().empty() && 通用_读档(slot)) break;
          [[fallthrough]];
        default:
          通用_读档(autosave);
      }
      for (int place = 1; place <= autosave; ++place)
        if (const auto game = read_snapshot(slot_file(place))) kept.insert(game->read(hero, 银两).whole());
      for (const int evening : kept)
        ASSERT_TRUE(holds(1, evening) || holds(2, evening) || holds(3, evening) || holds(4, evening))
            << "evening " << evening << " of life " << life;
    }
  }
}

TEST_F(Saves, AFileThatCantBeUsedIsToldAndChangesNothing) {
  const std::string sound = pack_records(), newer = sound.substr(0, 4) + '\x63' + sound.substr(5);
  const struct {
    std::string bytes, notice;
  } files[] = {{compressed(newer), "此存档来自更新的版本，请先更新游戏"},
               {compressed(sound).substr(0, 100), "存档已损坏，无法读取"},
               {"GIF89a", "存档已损坏，无法读取"},
               {"", "存档已损坏，无法读取"}};
  notices.said();
  for (const auto& file : files) {
    std::ofstream(slot_file(2)) << file.bytes;
    EXPECT_FALSE(通用_读档(2));
    EXPECT_EQ(notices.said(), file.notice);
    EXPECT_EQ(pack_records(), sound);
  }
  fs::remove(slot_file(2));
  EXPECT_FALSE(通用_读档(2));
  EXPECT_EQ(notices.said(), "无存档记录");
}

// On a copy of this disk.
std::string played(const std::string& lines) {
  const Scratch disk;
  fs::copy(writable_folder(), disk.folder, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
  return ::played(disk.folder, lines);
}

// One of two slots is damaged: it is told as what it is, and the other one can be played.
TEST_F(Saves, ADamagedSlotIsTold) {
  hero.set(存档次数, 7);
  ASSERT_TRUE(通用_存档(1));
  ASSERT_TRUE(通用_存档(2));
  std::ofstream(slot_file(1)) << "GIF89a";
  EXPECT_EQ(played(R"(
until shown v_title
click v_bulletin/关闭
click v_title/继续游戏
until shown v_load
text v_load/框/save1/false
= "存档已损坏"
text v_load/框/save2/true/次数
= "存档7次"
spy notice1
click v_load/框/save1
spied notice1
= [["存档已损坏，无法读取"]]
prop v_load visible
= 1
click v_load/框/save2
until gone v_load
get hero 存档次数
= 7
)"),
            "");
}

// What a cleared game has left is damaged: the next life inherits from the cleared slot itself.
TEST_F(Saves, ANewLifeInheritsWhateverIsDamaged) {
  const Rec piece = make_copy(table("o_equip")[0]);
  piece.set(F::名称, "祖传的帽子");
  hero.set(F::头戴, piece);
  hero.set(通关标志, 1);
  ASSERT_TRUE(通用_存档(1));
  std::ofstream(progress_file("achieve")) << "damaged";
  EXPECT_EQ(played(R"(
until shown v_title
click v_bulletin/关闭
click v_title/继续游戏
until shown v_load
click v_load/框/save1
until shown v_addpoint
get hero 周目
= 2
get 0x70180001 名称
= "祖传的帽子"
get 0x10190001 装备
~ "数量: 1"
)"),
            "");
}

// A value of the right kind that no play would leave.
Value absurd(const FieldKind& kind, std::mt19937& chance) {
  switch (kind.value_kind()) {
    case Value::Kind::number:
      return std::array{-1e18, -1.0, 0.5, 1e5, 1e18, 4294967295.0}[chance() % 6];
    case Value::Kind::text:
      return std::array{"", "[07", "\xff\xfe", "v_title"}[chance() % 4];
    case Value::Kind::truth:
      return chance() % 2 == 0;
    case Value::Kind::list:
      return chance() % 2 ? List{} : List{1, "x", Entry{}, List{}};
    case Value::Kind::entry:
      return Entry{};
    default:
      return std::array<Value, 3>{Value(), Value("x"), Value(1e18)}[chance() % 3];
  }
}

TEST_F(Saves, HostileGamesCanBePlayed) {
  live_ten_lives();
  ASSERT_TRUE(通用_存档(1));
  const auto sound = read_snapshot(slot_file(1));
  std::mt19937 chance(1);
  for (int game = 0; game < 100; ++game) {
    sound->install();
    std::string changes;
    for (int change = 0; change < 400; ++change) {
      Table& table = world.tables[chance() % world.tables.size()];
      if (table.order.empty() || table.fields.empty()) continue;
      const Rec record = table.order[chance() % table.order.size()];
      const std::size_t field = chance() % table.fields.size();
      const Value value = chance() % 4 ? absurd(table.kinds[field], chance) : Value();
      record.set(table.fields[field], value);
    }
    std::ofstream(slot_file(1)) << compressed(pack_records());
    sound->install();
    EXPECT_TRUE(通用_读档(1)) << notices.said();
    step(3);
    trig_event("休息");
    step(200);
    for (int map : {1, 4, 20}) call("goto_map", {map}), step(2);
    if (HasFailure()) FAIL() << game;
  }
}

TEST_F(Saves, DamagedFilesChangeNothingAndWhatCanBeReadCanBePlayed) {
  for (int who : {1, 2}) join(Person{who}, 1);
  for (const Rec model : table("o_equip").first(3)) add_equip(make_copy(model), 1);
  ASSERT_TRUE(通用_存档(1));
  ASSERT_TRUE(通用_存档(2));
  ASSERT_TRUE(write_snapshot(progress_file("achieve")).empty());
  ASSERT_TRUE(备份_存档(21));
  const struct {
    fs::path file;
    std::function<void()> read;
  } kinds[] = {{slot_file(1), [] { 通用_读档(1); }},
               {slot_file(2), [] { summary_in(2); }},
               {progress_file("achieve"),
                [] {
                  成就_读档(10);
                  故事_读档(10);
                  继承_读档(10);
                }},
               {progress_file("S21"), [] { read_progress("S21", 10); }}};
  const std::string records = pack_records();
  std::mt19937 chance(1);
  int read = 0;
  for (const auto& kind : kinds) {
    const std::string whole = *read_file(kind.file);
    for (int copy = 0; copy < 1000; ++copy) {
      const bool behind = copy % 2;
      const std::string bytes = behind ? compressed(damaged(records, chance)) : damaged(whole, chance);
      std::ofstream(kind.file) << bytes;
      const std::string before = pack_records();
      kind.read();
      if (pack_records() != before) ++read;
      if (copy % 2) step();
      if (HasFailure()) FAIL() << kind.file << ' ' << copy;
    }
    ASSERT_FALSE(write_file(kind.file, whole));
  }
  EXPECT_GT(read, 100);
}

}  // namespace
