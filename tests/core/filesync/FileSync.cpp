/*
 * Runs the file sync against an HTTP server in the same process and checks what ends up on the
 * device. Host serves a folder and its list of files, replaces chosen replies and notes which
 * files were requested. Client registers the services in TheGame::ioc(), runs a sync to its end
 * and records the events that it raises. Many cases sync, change the host or the storage and sync
 * again, so later steps build on the files and the record file_sync.txt that earlier ones left.
 */
#include <doctest/doctest.h>
#include <zip.h>

#include <sys/syscall.h>
#include <unistd.h>
#include <filesystem>
#include <map>
#include <mutex>

#include "core/CoreServices.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/filesync/FileSyncServices.h"
#include "core/filesync/IFileHostSettings.h"
#include "core/filesync/IResourceSyncSystem.h"
#include "core/loop/CoroutineServices.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/storage/IWritableStorage.h"
#include "core/web/HttpManagerServices.h"
#include "demo/FileHost.h"
#include "engine/device/Device.h"
#include "engine/device/FolderLock.h"
#include "engine/net/HttpServer.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/engine/net/Waiting.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/Share.h"

using namespace core;

namespace {

using Names = std::vector<std::string>;

// Serves the files of a folder. A test can set wrong replies.
struct Host final : IFileHostSettings {
  engine::FileRoot files{engine::TheDevice().persistentFolder + "/host"};
  // The second field is the path on the host and the third the folder on the device: with 1
  // other/quests.json dict 1, the file becomes dict/quests.json there.
  std::string alsoListed;                          // additional lines in the list of files
  std::map<std::string, engine::HttpReply> wrong;  // replies by path, instead of the right ones
  // How many requests for the list of files get a hotspot's login page instead.
  int loginPages = 0;
  std::string tutorial;

  std::string fileServer() const override { return "http://" + server.address(); }
  std::string revisionPath() const override { return fileServer() + "/s/revisions.txt"; }
  std::string tutorialPath() const override { return tutorial; }

  void AddZip(const std::string& name,
              std::initializer_list<std::pair<const char*, std::string_view>> content) {
    files.Write(name, "");
    // libzip reads the text when the archive is closed and, with 0 as the last argument, doesn't
    // free it, so content has to stay valid until zip_close().
    zip_t* zip = zip_open(files.PathOf(name).c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (const auto& [file, text] : content)
      zip_file_add(zip, file, zip_source_buffer(zip, text.data(), text.size(), 0), ZIP_FL_ENC_UTF_8);
    REQUIRE(zip_close(zip) == 0);
  }
  // Returns the files that were requested since the last call.
  Names TakeAsked() {
    std::lock_guard guard(lock);
    return std::exchange(asked, {});
  }

 private:
  engine::HttpReply Reply(const std::string& path) {
    std::lock_guard guard(lock);
    if (path == "/s/revisions.txt") {
      // With 2, the first two requests get the login page and the third gets the list. Requests
      // for the list aren't noted in asked.
      if (loginPages-- > 0) return {.body = "<html>Welcome to our hotspot!</html>"};
      return {.body = demo::FileHost(files.folder(), "").Get(path).body + alsoListed};
    }
    asked.push_back(path.substr(1));
    auto reply = wrong.find(asked.back());
    return reply != wrong.end() ? reply->second : demo::FileHost(files.folder(), "").Get(path);
  }

  std::mutex lock;
  Names asked;
  // Declared last, so it is destroyed first, while the lock and the names that its calls use still
  // exist.
  engine::HttpServer server{[this](const engine::HttpCall& call) { return Reply(call.target); }};
};

// The client after a cold start.
struct Client : Tracked {
  explicit Client(Host& host) {
    IIoC& ioc = TheGame::ioc();
    CoroutineServices().RegisterServices(ioc);
    CoreServices().RegisterServices(ioc);
    HttpManagerServices().RegisterServices(ioc);
    FileSyncServices().RegisterServices(ioc);
    Share<IFileHostSettings>(&host);
    sync().onFileSynced.Add(this, &Client::OnFileSynced);
    sync().onFilesLoaded.Add(this, &Client::OnFilesLoaded);
    sync().onDownloadProgress.Add(this, &Client::OnProgress);
  }

  IResourceSyncSystem& sync() { return TheGame::ioc().Require<IResourceSyncSystem>(); }
  IWritableStorage& storage() { return TheGame::ioc().Require<IWritableStorage>(); }

  // Runs a sync. Returns its error, or an empty text.
  std::string Sync() {
    renewed.clear();
    progress.clear();
    loaded = 0;
    IBrambleTask<InstructionResult> task = sync().SynResourcesBetweenServerAndClientAsync("a");
    RunUntil([&] {
      // The sync needs the home thread to go on, so this loop has to run it, or the task would
      // stay pending.
      TheGame::ioc().Require<IHomeThreadHelper>().TickTack();
      return !task.isPending();
    });
    // An error that isn't turned into a result, such as one from a listener, is thrown here.
    const InstructionResult& result = task.Result();
    CHECK(result.isSuccess == result.error.empty());
    // A success raises onFilesLoaded exactly once, a failure not at all.
    CHECK(loaded == result.isSuccess);
    return result.error;
  }

  Names renewed;
  std::vector<float> progress;
  int loaded = 0;

 private:
  void OnFileSynced(const std::string& name) { renewed.push_back(name); }
  void OnFilesLoaded() { ++loaded; }
  void OnProgress(float done) { progress.push_back(done); }
};

// Calls from other threads aren't noted. It is null outside the one case that sets it, and the two
// functions below then just do their work.
thread_local Names* forced = nullptr;  // the files that fsync was called for; "all" for syncfs

}  // namespace

// A definition in the program takes the place of the C library's one, so calls of fsync arrive
// here; the system call then does the real work.
extern "C" int fsync(int file) {
  if (forced)
    forced->push_back(std::filesystem::read_symlink("/proc/self/fd/" + std::to_string(file)).filename());
  return int(syscall(SYS_fsync, file));
}
extern "C" int syncfs(int folder) {
  if (forced) forced->push_back("all");
  return int(syscall(SYS_syncfs, folder));
}

// The record is written under a temporary name twice, with the whole file system forced to disk in
// between. If the last record reached the disk before the files, a power cut could leave it naming
// files without their content.
TEST_CASE("new files are forced to disk before the record lists them") {
  Host host;
  host.files.Write("dict/classes.json", "{}");
  host.AddZip("tutorial/t.zip", {{"a.txt", "A"}});
  Client client(host);
  Names names;
  forced = &names;
  client.Sync();
  forced = nullptr;
  CHECK(names == Names{"file_sync.txt~", "all", "file_sync.txt~"});
}

TEST_CASE("while another game on the device uses the files, this one leaves them alone") {
  Host host;
  host.files.Write("dict/classes.json", "{}");
  Client client(host);
  // With the clock set by hand, the sync's wait for the folder's lock can end within one Step(),
  // without real waiting.
  TheClock().SetByHand();
  engine::FolderLock other(client.storage().writablePath());
  REQUIRE(other.Take());
  IBrambleTask<InstructionResult> task = client.sync().SynResourcesBetweenServerAndClientAsync("a");
  engine::TheFrameLoop().Step(11);
  CHECK((!task.Result().isSuccess && host.TakeAsked().empty()));
}

TEST_CASE("an error of a listener fails the sync") {
  Host host;
  host.files.Write("dict/classes.json", "{}");
  Client client(host);
  Subscription failing = client.sync().onFilesLoaded.Add([] { throw FormatError("no library"); });
  CHECK_THROWS_WITH(client.Sync(), "no library");
}

TEST_CASE("a file sync loads changed files, and each only once") {
  Host host;
  host.files.Write("dict/classes.json", "{}");
  host.files.Write("dict/quests.json", "[1]");
  host.AddZip("tutorial/t.zip", {{"a.txt", "A"}, {"sub/b.txt", "B"}});
  auto client = std::make_unique<Client>(host);

  CHECK(client->Sync() == "");
  CHECK(client->storage().readText("dict/quests.json") == "[1]");
  CHECK(client->storage().readText("tutorial/sub/b.txt") == "B");
  CHECK(client->storage().getDirectories("").size() == 2);  // no temporary folder is left
  // Names lose their folder and ending, and an archive is reported by its content:
  // tutorial/sub/b.txt is b.
  CHECK(client->renewed == Names{"classes", "quests", "a", "b"});
  CHECK(client->progress == std::vector<float>{0, 1 / 3.f, 2 / 3.f, 1});
  CHECK(host.TakeAsked() == Names{"dict/classes.json", "dict/quests.json", "tutorial/t.zip"});

  SUBCASE("after a restart as well") {
    // What the new client knows comes from the files on the disk, so these have to be enough to
    // avoid new requests.
    client.reset();
    ResetRun();
    TheConsole().HoldBack();
    client = std::make_unique<Client>(host);
  }
  SUBCASE("at once") {}
  std::optional<std::string> record = client->storage().readText("file_sync.txt");
  CHECK(client->Sync() == "");
  CHECK(host.TakeAsked() == Names{});
  CHECK(client->renewed == Names{});
  CHECK(client->progress == std::vector<float>{0, 1});
  CHECK(client->storage().readText("file_sync.txt") == record);

  // One file has changed on the host, one is missing there, and one is missing on the device.
  host.files.Write("dict/quests.json", "[2]");
  host.files.Remove("dict/classes.json");
  client->storage().removeFile("tutorial/a.txt");
  CHECK(client->Sync() == "");
  // One file from the archive is gone, so the whole archive is requested again.
  CHECK(host.TakeAsked() == Names{"dict/quests.json", "tutorial/t.zip"});
  CHECK(client->storage().readText("dict/quests.json") == "[2]");
  CHECK(client->storage().readText("tutorial/a.txt") == "A");
  CHECK(client->storage().fileExists("dict/classes.json"));
}

TEST_CASE("odd files on the server don't keep the player from starting") {
  Host host;
  // Strict JSON allows no comments, no raw tab inside a string and no empty file, but the sync has
  // to accept all three, and a path that is listed twice as well.
  host.files.Write("dict/classes.json", "{ // the new ones\n \"mage\": \"old\tand wise\" }");
  host.files.Write("dict/quests.json", "\n");
  host.alsoListed = "1 dict/twice.json dict 1\n1 dict/twice.json dict 1\n";
  host.wrong["dict/twice.json"] = {.body = "2"};
  Client client(host);
  CHECK(client.Sync() == "");
  CHECK(client.storage().fileExists("dict/classes.json"));
  CHECK(client.storage().readText("dict/twice.json") == "2");
}

TEST_CASE("if a file is missing, the sync fails and changes nothing; the next one loads only that file") {
  Host host;
  for (const char* name : {"dict/quests.json", "dict/zones.json"}) host.files.Write(name, "1");
  Client client(host);
  REQUIRE(client.Sync() == "");
  host.TakeAsked();
  std::optional<std::string> record = client.storage().readText("file_sync.txt");
  std::string name = "dict/quests.json";
  // Both files change, and one download of the next sync will fail. No file may then be put in
  // place, but the good downloads are kept for the sync after it.
  for (const char* file : {"dict/quests.json", "dict/zones.json"}) host.files.Write(file, "2");

  SUBCASE("missing") { host.wrong[name] = {.status = 404, .body = "no such file"}; }
  SUBCASE("incomplete") {
    // The length promises 1000 bytes and the body ends sooner, so what arrived mustn't pass for
    // the file.
    host.wrong[name] = {.headers = {{"Content-Length", "1000"}},
                        .then = [](engine::HttpPeer& peer) { peer.Write("2, but not all"); }};
  }
  SUBCASE("a path outside the storage") {
    name = "dict/escaped";
    host.alsoListed = "1 dict/escaped ../.. 1\n";
    host.wrong[name] = {.body = "x"};
  }
  CHECK(client.Sync() == "Files downloaded with 1 errors :: " + name + "; ");
  CHECK(client.renewed == Names{});
  CHECK(client.storage().readText("file_sync.txt") == record);
  for (const char* file : {"dict/quests.json", "dict/zones.json"})
    CHECK(client.storage().readText(file) == "1");
  for (const auto& entry :
       std::filesystem::recursive_directory_iterator(engine::TheDevice().persistentFolder))
    CHECK(entry.path().filename() != "escaped");

  host.wrong.clear();
  host.alsoListed.clear();
  host.TakeAsked();
  CHECK(client.Sync() == "");
  CHECK(client.renewed == Names{"quests", "zones"});
  // If the failed file was the escaped one, both others had already arrived, so nothing is
  // requested.
  CHECK(host.TakeAsked() == (name == "dict/quests.json" ? Names{name} : Names{}));
  for (const char* file : {"dict/quests.json", "dict/zones.json"})
    CHECK(client.storage().readText(file) == "2");
}

TEST_CASE("a damaged file is loaded again; until then the old one is used, or the start fails") {
  ExpectErrors expected("a downloaded archive");
  Host host;
  host.files.Write("dict/quests.json", "1");
  host.AddZip("tutorial/t.zip", {{"a.txt", "1"}});
  Client client(host);
  // name is the file on the host, place the file to look for on the device. They are equal for a
  // plain text and differ for an archive, which is how mend() chooses what to write.
  std::string name = "tutorial/t.zip", place = "tutorial/a.txt";

  SUBCASE("an incomplete text") {
    name = place = "dict/quests.json";
    host.files.Write(name, "{\"a\": [");
  }
  SUBCASE("a corrupt archive") { host.files.Write(name, "PK, and then nothing that is a zip file"); }
  SUBCASE("an archive with a path outside its folder") {
    host.AddZip(name, {{"a.txt", "2"}, {"../../../escaped", "x"}});
  }
  std::string damaged = host.files.Read(name).value();
  auto mend = [&] {
    name == place ? host.files.Write(name, "1") : host.AddZip(name, {{"a.txt", "1"}});
    CHECK(client.Sync() == "");
    CHECK(client.storage().readText(place) == "1");
  };
  // There is no earlier version to fall back on, so the start fails. After mend(), the same damage
  // just leaves the old file in use.
  CHECK(client.Sync() == "Files downloaded with 1 errors :: " + name + "; ");
  mend();
  host.files.Write(name, damaged);
  // Two rounds, as the damaged file must not be recorded as done: it is requested at both syncs.
  for (int i = 0; i < 2; ++i) {
    host.TakeAsked();
    CHECK(client.Sync() == "");
    CHECK(client.storage().readText(place) == "1");
    CHECK(host.TakeAsked() == Names{name});
  }
  for (const auto& entry :
       std::filesystem::recursive_directory_iterator(engine::TheDevice().persistentFolder))
    CHECK(entry.path().filename() != "escaped");

  // A file that is damaged on the device is requested again.
  mend();
  if (name != place) return;
  client.storage().writeText(place, "");
  mend();
}

TEST_CASE("a disk that can't be written is an error only if there is a new file") {
  Host host;
  host.files.Write("dict/quests.json", "1");
  Client client(host);
  client.Sync();
  // A file takes the name of the folder for downloads, so nothing can be fetched. Without changes
  // on the host, the sync doesn't need that folder.
  client.storage().writeText("file_sync", "in the way of what is fetched");
  CHECK(client.Sync() == "");

  for (const char* name : {"dict/quests.json", "dict/zones.json"}) host.files.Write(name, "2");
  CHECK(client.Sync() != "");
  CHECK(client.storage().readText("dict/quests.json") == "1");
}

TEST_CASE("on a full disk, loaded files are kept for the next attempt, and replaced ones are deleted") {
  ExpectErrors expected("a downloaded archive");
  Host host;
  host.AddZip("t.zip", {{"a.txt", "A"}});
  // The archive is built in files and then moved to a fixed reply, so that the list names it only
  // through the line added below. The first field of that line, new, is also the folder in
  // file_sync that holds its download.
  host.wrong["tutorial/t.zip"] = {.body = host.files.Read("t.zip").value()};
  host.files.Remove("t.zip");
  host.files.Write("dict/quests.json", "1");
  host.alsoListed = "new tutorial/t.zip tutorial 1\n";
  Client client(host);
  client.storage().writeText("file_sync/old/tutorial/t.zip", "1");  // left by an earlier start
  Names missing;
  SUBCASE("there is no room for a file") {
    // A file where that folder should be blocks the archive but not dict/quests.json, which
    // therefore isn't requested again.
    client.storage().writeText("file_sync/new", "in its way");
    missing = {"tutorial/t.zip"};
  }
  SUBCASE("there is no room for an archive's content") {
    client.storage().createDirectory("file_sync/new/tutorial/a.txt");
  }
  SUBCASE("there is no room for the record") { client.storage().createDirectory("file_sync.txt"); }
  CHECK(client.Sync() != "");
  CHECK_FALSE(client.storage().fileExists("file_sync/old/tutorial/t.zip"));
  host.TakeAsked();
  CHECK(client.Sync() != "");
  CHECK(host.TakeAsked() == missing);
}

TEST_CASE("after an incomplete update that is then withdrawn, the old files are restored") {
  Host host;
  host.files.Write("dict/quests.json", "1");
  Client client(host);
  client.Sync();
  for (const char* name : {"dict/quests.json", "dict/zones.json"}) host.files.Write(name, "2");
  // A folder is in the way of the second file.
  client.storage().createDirectory("dict/zones.json");
  // dict/quests.json is replaced before the second file fails, so the sync stops halfway.
  CHECK(client.Sync() != "");
  CHECK(client.storage().readText("dict/quests.json") == "2");
  // The host again offers the version of the first sync. If the record still claimed that the
  // device has it, the file would be skipped.
  host.files.Write("dict/quests.json", "1");
  host.files.Remove("dict/zones.json");
  CHECK(client.Sync() == "");
  CHECK(client.storage().readText("dict/quests.json") == "1");
}

TEST_CASE("if the server has listed a wrong file by mistake, the next sync restores the right one") {
  Host host;
  host.files.Write("dict/quests.json", "1");
  Client client(host);
  client.Sync();
  host.alsoListed = "1 other/quests.json dict 1\n";
  host.wrong["other/quests.json"] = {.body = "2"};
  // Two lines of the list now lead to dict/quests.json, and the added one, which comes last, wins.
  client.Sync();
  CHECK(client.storage().readText("dict/quests.json") == "2");
  host.alsoListed.clear();
  // The host's own file never changed; what differs is the copy on the device, so it has to be
  // replaced.
  CHECK(client.Sync() == "");
  CHECK(client.storage().readText("dict/quests.json") == "1");
}

TEST_CASE("optional files are loaded only if a filter selects them") {
  Host host;
  host.files.Write("dict/quests.json", "{}");
  for (const char* name : {"l10n/client.de_DE.loc", "l10n/client.en_US.loc", "tutorial/first.loc"})
    host.files.Write(name, "{}");
  Client client(host);
  // Rejects dict/quests.json too, which is loaded all the same, as it isn't an optional file.
  auto german = [](const std::string& name) { return name.find("de_DE.loc") != std::string::npos; };

  Names expected = {"dict/quests.json"};
  SUBCASE("no filter yet") {
    expected = {"dict/quests.json", "l10n/client.de_DE.loc", "l10n/client.en_US.loc", "tutorial/first.loc"};
  }
  SUBCASE("the player's language and the tutorial") {
    client.sync().AddOptionalFileNameFilterFromSync("required_locale", german);
    // The tutorial file is loaded because the settings name it, though the filter rejects it.
    host.tutorial = "tutorial/first.loc";
    expected = {"dict/quests.json", "l10n/client.de_DE.loc", "tutorial/first.loc"};
  }
  // Removing the last filter leaves the optional files out, unlike the state before the first
  // filter, in which they are all loaded.
  SUBCASE("no filter any more") {
    client.sync().AddOptionalFileNameFilterFromSync("required_locale", german);
    client.sync().RemoveOptionalFileNameFilterFromSync("required_locale");
  }
  CHECK(client.Sync() == "");
  CHECK(host.TakeAsked() == expected);
}

TEST_CASE("the list of files is requested three times at most") {
  Host host;
  host.files.Write("dict/quests.json", "{}");
  Client client(host);
  SUBCASE("the third attempt succeeds") {
    host.loginPages = 2;
    CHECK(client.Sync() == "");
  }
  SUBCASE("no attempt succeeds") {
    host.loginPages = 3;
    CHECK(client.Sync() == "Version list download failed!");
  }
  SUBCASE("the list is incomplete") {
    // This line has two of the four fields. A broken list throws, whereas three failed attempts
    // end in a result with an error text.
    host.alsoListed = "1 dict/zones.json";
    CHECK_THROWS_AS(client.Sync(), FormatError);
  }
}
