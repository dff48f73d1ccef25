#include "tools/updater/repository.h"

#include <git2.h>
#include <git2/sys/transport.h>

#include <filesystem>
#include <stdexcept>

#include "tools/updater/intake.h"
#include "tools/updater/web_line.h"

namespace fs = std::filesystem;

#ifdef __SANITIZE_ADDRESS__
// libgit2 never gives back what it matches names with.
extern "C" const char* __lsan_default_suppressions() { return "leak:libpcre2"; }
#endif

static void must(int result) {
  if (result >= 0) return;
  const git_error* why = git_error_last();
  throw std::runtime_error(why ? why->message : "git failed");
}

namespace {
// must(git_blob_lookup(&blob, ...)) with a blob that frees itself.
template <typename T, auto Free>
class Held {
 public:
  Held() = default;
  Held(const Held&) = delete;
  ~Held() { Free(one_); }
  T** operator&() { return &one_; }
  operator T*() const { return one_; }

 private:
  T* one_ = nullptr;
};
}  // namespace
using Repository = Held<git_repository, git_repository_free>;

static void begin_git() {
  static const int begun = [] {
    const int times = git_libgit2_init();
    git_libgit2_opts(GIT_OPT_ENABLE_FSYNC_GITDIR, 1);
    git_libgit2_opts(GIT_OPT_SET_OWNER_VALIDATION, 0);  // the folder to fetch from may be anybody's: none of it is run
    return times;
  }();
  must(begun);
}

// A game that was killed leaves locks behind, which git would respect for ever, and halves of files.
static void tidy(const fs::path& repository) {
  if (!fs::exists(repository)) return;
  for (const auto& file : fs::recursive_directory_iterator(repository))
    if (const fs::path name = file.path().filename();
        name.extension() == ".lock" || name.string().find("_git2_") != std::string::npos)
      fs::remove(file.path());
}

// A power cut may have emptied its HEAD, which git then refuses at each fetch.
static bool is_sound(const std::string& path) {
  Repository repository;
  return git_repository_open_ext(&repository, path.c_str(), GIT_REPOSITORY_OPEN_NO_SEARCH, nullptr) == 0 &&
         git_repository_head_unborn(repository) >= 0;
}

void follow_repository(const std::string& path, const std::string& address) {
  begin_git();
  tidy(fs::path(path) / ".git");
  if (!is_sound(path)) fs::remove_all(fs::path(path) / ".git");
  Repository repository;
  must(git_repository_init(&repository, path.c_str(), false));
  must(git_remote_set_url(repository, "origin", address.c_str()));
}

// ---- Fetching

static int choose_line(git_transport** line, git_remote* remote, void*) {
  const std::string address = git_remote_url(remote);
  if (address.starts_with("https://") || address.starts_with("http://")) return open_web_line(line, remote);
  if (fs::is_directory(address)) return git_transport_local(line, remote, nullptr);
  git_error_set_str(GIT_ERROR_NET, (address + " is neither https nor a folder").c_str());
  return -1;
}

static int note_progress(const git_indexer_progress* now, void* payload) {
  auto& progress = *static_cast<GitProgress*>(payload);
  const auto percent = [now](unsigned done) { return int(done * 100ull / std::max(1u, now->total_objects)); };
  progress.net = percent(now->received_objects);
  progress.idx = percent(now->indexed_objects);
  progress.bytes = now->received_bytes;
  if (now->received_bytes > Intake::most) git_error_set_str(GIT_ERROR_NET, "more than 256 MB came");
  return git_gives_up || now->received_bytes > Intake::most ? -1 : 0;
}

void git_fetch(const std::string& path, const std::string& remote, const std::string& branch, GitProgress& progress) {
  begin_git();
  Repository repository;
  Held<git_remote, git_remote_free> other;
  must(git_repository_open(&repository, path.c_str()));
  must(git_remote_lookup(&other, repository, remote.c_str()));
  git_fetch_options options = GIT_FETCH_OPTIONS_INIT;
  options.download_tags = GIT_REMOTE_DOWNLOAD_TAGS_NONE;
  options.callbacks.transport = choose_line;
  options.callbacks.transfer_progress = note_progress;
  options.callbacks.payload = &progress;
  std::string what = "+refs/heads/" + branch + ":refs/remotes/" + remote + '/' + branch;
  char* one[] = {what.data()};
  const git_strarray refs{one, 1};
  must(git_remote_fetch(other, &refs, &options, nullptr));
}

// ---- What has come

std::string fetched_commit(const std::string& path) {
  begin_git();
  Repository repository;
  must(git_repository_open(&repository, path.c_str()));
  git_oid id;
  if (git_reference_name_to_id(&id, repository, "refs/remotes/origin/master") != 0) return "";
  return git_oid_tostr_s(&id);
}

static void read_blob(git_repository* repository, const git_oid* id, const std::string& name, Intake& intake) {
  Held<git_odb, git_odb_free> all;
  Held<git_blob, git_blob_free> blob;
  std::size_t size = 0;
  git_object_t kind;
  must(git_repository_odb(&all, repository));
  must(git_odb_read_header(&size, &kind, all, id));
  if (size > Intake::most) throw std::runtime_error(name + " is too large");  // before it is unpacked
  must(git_blob_lookup(&blob, repository, id));
  intake.take(name, {static_cast<const char*>(git_blob_rawcontent(blob)), size});
}

static void read_tree(git_repository* repository, const git_oid* id, const std::string& folder, Intake& intake) {
  Held<git_tree, git_tree_free> tree;
  must(git_tree_lookup(&tree, repository, id));
  for (std::size_t i = 0; i < git_tree_entrycount(tree); ++i) {
    const git_tree_entry* entry = git_tree_entry_byindex(tree, i);
    const std::string name = folder + git_tree_entry_name(entry);
    switch (git_tree_entry_filemode(entry)) {
      case GIT_FILEMODE_TREE:
        intake.take(name + '/', "");
        read_tree(repository, git_tree_entry_id(entry), name + '/', intake);
        break;
      case GIT_FILEMODE_BLOB:
      case GIT_FILEMODE_BLOB_EXECUTABLE:
        read_blob(repository, git_tree_entry_id(entry), name, intake);
        break;
      default:
        throw std::runtime_error(name + " is a link");
    }
  }
}

void read_commit(const std::string& path, const std::string& commit, Intake& intake) {
  begin_git();
  Repository repository;
  Held<git_commit, git_commit_free> found;
  git_oid id;
  must(git_repository_open(&repository, path.c_str()));
  must(git_oid_fromstr(&id, commit.c_str()));
  must(git_commit_lookup(&found, repository, &id));
  read_tree(repository, git_commit_tree_id(found), "", intake);
}
