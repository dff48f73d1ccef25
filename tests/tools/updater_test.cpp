// A host's repository on this machine, and the game that follows it.
#include <git2.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>
#include <zip.h>

#include <map>

#include "runtime/program.h"
#include "tests/play.h"
#include "tools/tool.h"
#include "tools/updater/gamedata.h"
#include "tools/updater/git_queue.h"
#include "tools/updater/intake.h"
#include "tools/updater/repository.h"

namespace fs = std::filesystem;

namespace {

// Plays a host against the updater and watches what reaches the game. A list of names, bytes and
// unix modes goes into a zip or, through Host, into a commit; by_archive and by_git feed it to an
// Intake and give back the error's text. The tests further down start the whole game on a Disk
// whose config names the host's address, and tell by the title's line whether the new data or the
// game's own was taken. An address is a Host's scratch folder, so the Host has to live as long as
// anyone fetches from it.
struct File {
  std::string name, bytes;
  int mode = 0100644;
};
constexpr int link = 0120000;

// Writes its trees by hand: git's own hand refuses the names that an attacker would give.
class Host {
 public:
  // The repository is bare (the true), so objects and refs lie straight in the scratch folder and
  // that folder is the address. libgit2 counts its inits, so several Hosts may each call it.
  Host() {
    git_libgit2_init();
    git_repository_init(&repository_, scratch_.folder.c_str(), true);
    git_repository_odb(&objects_, repository_);
  }
  ~Host() {
    git_odb_free(objects_);
    git_repository_free(repository_);
  }
  std::string address() const { return scratch_.folder; }

  // Each commit is written without a parent, and the forced reference moves master onto it
  // whatever it pointed at before. git_oid_tostr_s gives a buffer that its next call writes over,
  // hence the copy into a string at once.
  void commit(const std::vector<File>& files) {
    const std::string by = " host <host> 0 +0000\n";
    const git_oid root = tree(files);
    const git_oid made = object(
        "tree " + std::string(git_oid_tostr_s(&root)) + "\nauthor" + by + "committer" + by + "\n", GIT_OBJECT_COMMIT);
    git_reference* master = nullptr;
    EXPECT_EQ(git_reference_create(&master, repository_, "refs/heads/master", &made, true, nullptr), 0);
    git_reference_free(master);
  }

 private:
  git_oid object(const std::string& bytes, git_object_t kind) {
    git_oid id;
    git_odb_write(&id, objects_, bytes.data(), bytes.size(), kind);
    return id;
  }
  // Splits at the first slash and calls itself for the rest: "data/../../x" becomes a folder data
  // holding a folder ".." holding another ".." with the file x. "/x" becomes a folder with an
  // empty name.
  git_oid tree(const std::vector<File>& files) {
    std::map<std::string, std::vector<File>> folders;
    std::string entries;
    // An entry is the mode in octal, a space, the name, a zero byte and the raw id, not its hex
    // text. The zero has to be added as a char: as the literal "\0" it would add nothing.
    const auto add = [&](int mode, const std::string& name, const git_oid& id) {
      char octal[8];
      std::snprintf(octal, sizeof octal, "%o", mode);
      entries +=
          std::string(octal) + ' ' + name + '\0' + std::string(reinterpret_cast<const char*>(id.id), sizeof id.id);
    };
    for (const File& file : files) {
      const std::size_t slash = file.name.find('/');
      if (slash == file.name.npos) add(file.mode, file.name, object(file.bytes, GIT_OBJECT_BLOB));
      else folders[file.name.substr(0, slash)].push_back({file.name.substr(slash + 1), file.bytes, file.mode});
    }
    for (const auto& [name, content] : folders) add(040000, name, tree(content));
    return object(entries, GIT_OBJECT_TREE);
  }

  // Declared first, so the folder is there before the constructor's body runs and goes only after
  // the destructor has freed both handles.
  Scratch scratch_;
  git_repository* repository_ = nullptr;
  git_odb* objects_ = nullptr;
};

// What went wrong, "" for nothing.
std::string by_archive(const std::vector<File>& files, const fs::path& scratch) try {
  const fs::path archive = scratch / "archive";
  zip_t* zip = zip_open(archive.c_str(), ZIP_CREATE, nullptr);
  for (const File& file : files) {
    // With false the bytes stay the caller's. libzip reads them in zip_close, so files must live
    // and stay unchanged until then.
    zip_source_t* bytes = zip_source_buffer(zip, file.bytes.data(), file.bytes.size(), false);
    const auto at = std::uint64_t(zip_file_add(zip, file.name.c_str(), bytes, 0));
    // The unix mode belongs in the upper 16 bits of the attributes. Without it a link would arrive
    // as a plain file and the hostile case would test nothing.
    zip_file_set_external_attributes(zip, at, 0, ZIP_OPSYS_UNIX, std::uint32_t(file.mode) << 16);
  }
  zip_close(zip);
  Intake intake(scratch / "taken");
  std::atomic<int> percent;
  read_archive(archive, intake, percent);
  return "";
} catch (const std::exception& wrong) { return wrong.what(); }

std::string by_git(const std::vector<File>& files, const fs::path& scratch) try {
  Host host;
  host.commit(files);
  // The order matters: the scratch folder first becomes a repository that knows its origin, then
  // master is fetched, and only then is there a fetched commit to read.
  follow_repository(scratch, host.address());
  GitProgress progress;
  git_fetch(scratch, "origin", "master", progress);
  Intake intake(scratch / "taken");
  read_commit(scratch, fetched_commit(scratch), intake);
  return "";
} catch (const std::exception& wrong) { return wrong.what(); }

// Nothing from outside leads out of its folder, whichever way it comes.
TEST(Updater, TakesPlainFilesOnly) {
  const std::vector<File> sound{{"README.md", "for people"}, {"data/a", "one"}, {"media/b/c", "two"}};
  // Climbing out at the start, climbing out from the middle, an absolute path, backslashes, git's
  // own folder in both cases of letters, and a link to the folder above.
  const std::vector<File> hostile{{"../x", "x"},         {"data/../../x", "x"}, {"/x", "x"},
                                  {"data\\..\\x", "x"},  {"data/.git/x", "x"},  {".GIT/x", "x"},
                                  {"data/x", "..", link}};
  for (const auto& take : {by_archive, by_git}) {
    const Scratch scratch;
    EXPECT_EQ(take(sound, scratch.folder), "");
    EXPECT_EQ(read_file(scratch.folder / "taken/media/b/c"), "two");
    EXPECT_FALSE(fs::exists(scratch.folder / "taken/README.md"));
    for (const File& file : hostile) {
      // A fresh folder for each name, so that nothing left by one can hide or excuse another. Not
      // even "taken" may exist afterwards: a refused update leaves no half behind.
      const Scratch other;
      EXPECT_NE(take({file}, other.folder), "") << file.name;
      EXPECT_FALSE(fs::exists(other.folder / "x") || fs::exists(other.folder / "taken")) << file.name;
    }
  }
  // Entries without any bytes must still come to an end: one of the 100,000 takes has to throw.
  EXPECT_THROW(
      {
        Intake endless(testing::TempDir());
        for (int i = 0; i < 100'000; ++i) endless.take("empty/", "");
      },
      std::runtime_error);
}

TEST(GitQueue, EndsEachCommandOnce) {
  // Static, so that the callback can reach it without a capture.
  static std::vector<std::string> ends;
  const GitCommand fetch{"/nowhere",
                         [](const GitNews& news) {
                           if (news.over) ends.push_back(news.error);
                         },
                         "fetch", "origin", "master"};
  GitCommand other = fetch;
  other.cmd = "dance";
  // Four are added but two ends are expected, so a command equal to one still waiting must not run
  // again. The order holds too: the fetch fails first, in a folder that isn't there, then the
  // unknown command is named.
  for (const GitCommand& command : {fetch, other, fetch, other}) add_cmd(command);
  while (is_in_queue(other)) serve_tools();
  ASSERT_EQ(ends.size(), 2u);
  EXPECT_NE(ends[0], "");
  EXPECT_EQ(ends[1], "git has no command dance here");
}

TEST(Updater, IsNotThereWithoutItsEntry) {
  // Linux keeps one entry here for each thread of the process, so the count shows whether any of
  // the four calls below left a thread running.
  const auto threads = [] { return std::distance(fs::directory_iterator("/proc/self/task"), {}); };
  const auto before = threads();
  take_gamedata();
  start_tools();
  serve_tools();
  run_programs();
  EXPECT_EQ(threads(), before);
  EXPECT_FALSE(fs::exists(gamedata_folder()) || program_alive("loader_check_local"));
}

// ---- The whole game

const std::string& own(const char* file) {
  // Files are kept after the first reading. A map never moves its nodes, so the references handed
  // out stay good.
  static std::map<std::string, std::string> read;
  return read.try_emplace(file, read_file(data_folder().parent_path() / file).value()).first->second;
}
// A file of the game with one thing changed.
File changed(const char* file, const std::string& from, const std::string& to) {
  std::string text = own(file);
  // If the phrase is no longer in the file, find gives npos and replace throws, so a test can't go
  // on with an unchanged file.
  return {file, text.replace(text.find(from), from.size(), to)};
}

class Disk : public Scratch {
 public:
  explicit Disk(const std::string& address) {
    fs::create_directories(folder / "save/config");
    // The stream is a temporary: it is flushed and closed at the end of this statement, before a
    // game can read the config.
    std::ofstream(folder / "save/config/config.json") << R"({"updater": {"address": ")" << address << "\"}}";
  }
};

constexpr const char* title = "data/layouts/v_title.json";
// Ends right after "= ", so whoever uses it adds the line the title should show, and may add more
// steps after that.
const std::string updated = R"(
until shown v_loader
until gone v_loader 1000000000
until shown v_title
text v_title/句
= )";

TEST(Updater, PlaysWithWhatIsNewAndSound) {
  const File news = changed(title, "墨还没干", "新墨未干");
  struct Case {
    const char* what;
    std::vector<File> files;
    const char *shows, *then;
  };
  const char *is_told = "until shown v_prompt\ntext v_prompt/提示\n~ 错漏", *in_silence = "fails text v_prompt/提示";
  // Except in the first case the news comes along with something bad, and the title must keep its
  // old line: an update is taken whole or not at all. The first case also restarts, to see that
  // the new line lasts.
  const Case cases[]{
      {"new", {news}, "新墨未干", "restart\nuntil gone v_loader 1000000000\ntext v_title/句\n= 新墨未干"},
      {"half a table",
       {news, {"data/tables/o_item.json", own("data/tables/o_item.json").substr(0, 5000)}},
       "墨还没干",
       is_told},
      {"for another game", {news, changed("data/tables/o_misc.json", "0x100f0001", "0x100f0002")}, "墨还没干", is_told},
      {"hostile", {news, {"data/x", "/etc", link}}, "墨还没干", in_silence}};
  for (const Case& update : cases) {
    Host host;
    host.commit(update.files);
    // The Disk is a temporary that lives to the end of this statement, so its folder outlasts the
    // game played in it.
    EXPECT_EQ(played(Disk(host.address()).folder, updated + update.shows + '\n' + update.then), "") << update.what;
  }
  EXPECT_EQ(played(Disk("/nowhere").folder, updated + "墨还没干"), "");
}

TEST(Updater, GoesOnAfterItWasCutOff) {
  Host host;
  host.commit({changed(title, "墨还没干", "新墨未干")});
  const Disk disk(host.address());
  // The same disk is hit four times at different moments, and KILL leaves the game no chance to
  // tidy up. What these plays return doesn't matter, only that the next one gets through.
  for (const char* killed_after : {"0.3", "0.45", "0.6", "0.9"})
    played(disk.folder, "until shown never 1000000000\nuntil shown never 1000000000",
           std::string("timeout -s KILL ") + killed_after);
  EXPECT_EQ(played(disk.folder, updated + "新墨未干"), "");

  const Disk without_power(host.address());
  const fs::path repository = without_power.folder / "gamedata";
  follow_repository(repository, host.address());
  // A repository whose folder stands but whose HEAD is empty: the game has to get over it and
  // still fetch the news.
  fs::resize_file(repository / ".git/HEAD", 0);
  EXPECT_EQ(played(without_power.folder, updated + "新墨未干"), "");
}

// He who doesn't want to wait plays, and leaves when he likes.
TEST(Updater, KeepsNobodyWaitingForASilentHost) {
  // Nobody ever accepts here. The kernel completes the connection from the backlog, so the game
  // gets through and then waits for an answer that never comes. The port is left 0 for the kernel
  // to choose, and getsockname tells which it took.
  const int silent = ::socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in here{};
  here.sin_family = AF_INET;
  here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof here;
  ::bind(silent, reinterpret_cast<sockaddr*>(&here), size);
  ::listen(silent, 1);
  ::getsockname(silent, reinterpret_cast<sockaddr*>(&here), &size);
  const Disk disk("http://127.0.0.1:" + std::to_string(ntohs(here.sin_port)));
  // The timeout covers leaving as well: a game that still waited for the host at its end would be
  // stopped after 60 seconds.
  const std::string scene =
      "until shown v_loader\nclick v_loader/不等\nclick v_bulletin/关闭\nfails text v_loader/进度说明";
  EXPECT_EQ(played(disk.folder, scene, "timeout 60"), "");
  ::close(silent);
}

}  // namespace
