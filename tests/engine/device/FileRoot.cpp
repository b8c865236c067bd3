/*
 * Checks how files, preferences, locks, archives and digests behave, above all when something goes
 * wrong. The tests work on real files below the device's persistent folder and cause real
 * failures: a limit on file sizes, a killed process, damaged bytes. After a failure they look at
 * what is left on the disk, since old content must survive and half-written content must not
 * appear. ResetRun() plays the part of a new program start, so what is read after it comes from
 * storage.
 */
#include "engine/device/FileRoot.h"

#include <doctest/doctest.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>
#include <zip.h>
#include <zlib.h>

#include <csignal>
#include <filesystem>
#include <fstream>

#include "engine/device/Archive.h"
#include "engine/device/Device.h"
#include "engine/device/Digests.h"
#include "engine/device/FileReplacement.h"
#include "engine/device/FolderLock.h"
#include "engine/device/Preferences.h"
#include "engine/device/SafeName.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"

using namespace engine;

namespace {

FileRoot Root() { return FileRoot(TheDevice().persistentFolder + "/data"); }

// ZIP_TRUNCATE drops an earlier archive at this path, so a test can reuse one name. libzip doesn't
// copy the contents and reads them only in zip_close(), so `files` must stay alive until then.
void MakeZip(const std::string& path, std::initializer_list<std::pair<std::string, std::string>> files) {
  std::filesystem::create_directories(std::filesystem::path(path).parent_path());
  zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& [name, content] : files)
    zip_file_add(zip, name.c_str(), zip_source_buffer(zip, content.data(), content.size(), 0),
                 ZIP_FL_ENC_UTF_8);
  REQUIRE(zip_close(zip) == 0);
}

// Simulates a full disk: until the end of the scope no file can become longer than `size` bytes.
struct FullDisk {
  explicit FullDisk(rlim_t size) {
    // By default this signal ends the process when a file hits the limit. Ignored, it lets the
    // write fail with an error that the tested code can report.
    std::signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &before);
    // Only the soft limit is lowered. The hard limit stays, because without it the destructor
    // might not be allowed to raise the soft one again.
    rlimit limit{size, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &limit);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
  rlimit before;
};

}  // namespace

TEST_CASE("file names can't lead outside their root folder") {
  // An empty optional means that the name is refused. A part that is exactly ".." is refused even
  // where the path would stay inside, as in "a\..\b", while "a..b" and "..." are ordinary names.
  struct {
    const char* name;
    std::optional<std::string> safe;
  } const cases[] = {{"dict/items.json", "dict/items.json"},
                     {"dict\\a//b.json", "dict/a/b.json"},
                     {"./a/./b/", "a/b"},
                     {"a..b/...", "a..b/..."},
                     {"", ""},
                     {"../a", {}},
                     {"a/../../b", {}},
                     {"a\\..\\b", {}},
                     {"..", {}},
                     {"/etc/passwd", {}},
                     {"\\\\server\\share", {}},
                     {"C:\\a", {}},
                     {"c:a", {}},
                     {"a\nb", {}}};
  for (const auto& [name, safe] : cases) {
    CAPTURE(name);
    CHECK(SafeName(name) == safe);
  }
  // The length 3 keeps the zero byte in the string. Without it the text would end after "a", which
  // is a valid name.
  CHECK_FALSE(SafeName(std::string("a\0b", 3)));
}

TEST_CASE("files can be used by name or full path, but only inside the root folder") {
  FileRoot root = Root();
  CHECK_FALSE(root.Read("dict/a.json"));
  root.Write("dict/a.json", "longer than the next");
  // Names the same file with a backslash. The shorter text must replace the longer one without
  // leaving its tail.
  root.Write("dict\\a.json", "short");
  root.Write("dict/b.json", "");
  root.Write("dict/deep/c.json", "1234");
  CHECK(root.Read("dict/a.json") == "short");
  // An empty file gives an empty text, which differs from the missing value for a file that
  // doesn't exist.
  CHECK(root.Read("dict/b.json") == "");
  CHECK(root.Files("dict") == std::vector{root.folder() + "/dict/a.json", root.folder() + "/dict/b.json"});
  CHECK(root.Folders("dict") == std::vector{root.folder() + "/dict/deep"});
  CHECK(root.Exists(root.Files("dict/deep")[0]));
  CHECK(root.Size(root.folder() + "/dict/deep/c.json") == 4);

  // The last name begins with the root's path as text, but ".../data2/a" isn't inside ".../data".
  // Reading such names finds nothing, while writing and removing throw.
  for (const std::string& name : std::vector<std::string>{
           "../secret", "/etc/passwd", root.folder() + "/../secret", root.folder() + "2/a"}) {
    CAPTURE(name);
    CHECK_FALSE(root.Exists(name));
    CHECK_FALSE(root.Read(name));
    CHECK_THROWS_AS(root.Write(name, "x"), ArgumentError);
    CHECK_THROWS_AS(root.RemoveFolder(name), ArgumentError);
  }
  root.RemoveFolder("dict");
  CHECK_FALSE(root.FolderExists("dict"));
  CHECK_THROWS_AS(root.Files("dict"), IoError);
}

TEST_CASE("if writing fails, the old file is kept") {
  FileRoot root = Root();
  root.Write("save.json", "old");
  {
    FullDisk disk(1000);
    CHECK_THROWS_AS(root.Write("save.json", std::string(5000, 'x')), IoError);
    CHECK_THROWS_AS(root.Write("save.json/below", "a file stands in the way"), IoError);
  }
  CHECK(root.Read("save.json") == "old");
  // One entry means that the failed writes have left no temporary file beside save.json.
  CHECK(std::distance(std::filesystem::directory_iterator(root.folder()), {}) == 1);

  // If two replace the same file at once, one fails and the other is written completely.
  FileReplacement first(root.PathOf("save.json")), second(root.PathOf("save.json"));
  first.Write("first");
  second.Write("the second");
  CHECK_THROWS_AS(first.Finish(), IoError);
  second.Finish();
  CHECK(root.Read("save.json") == "the second");
}

TEST_CASE("an unreadable settings file is set aside, not overwritten") {
  FileRoot folder(TheDevice().persistentFolder);
  // The text breaks off inside a string, so it can't be parsed. It has to be on the disk before
  // the preferences are first used here.
  folder.Write("preferences.json", "{\"token\": \"abc");
  ThePreferences().SetInt("count", 1);
  ThePreferences().Save();
  CHECK(folder.Read("preferences.old-1.json") == "{\"token\": \"abc");
  ResetRun();
  CHECK(ThePreferences().GetInt("count") == 1);
}

TEST_CASE("a folder has only one lock at a time") {
  std::string folder = TheDevice().persistentFolder;
  // Creates the root folder itself, so that the locks have a place.
  FileRoot(folder).CreateFolder("");
  auto first = std::make_unique<FolderLock>(folder);
  FolderLock second(folder);
  CHECK(first->Take());
  CHECK_FALSE(second.Take());
  first.reset();
  CHECK(second.Take());
}

TEST_CASE("preferences survive the program, even if it is killed while saving") {
  ThePreferences().SetText("name", "Ünal \"x\"");
  ThePreferences().SetInt("count", -7);
  ThePreferences().SetFloat("share", 2);
  ThePreferences().SetInt("gone", 1);
  ThePreferences().Delete("gone");
  ResetRun();
  CHECK(ThePreferences().GetText("name") == "Ünal \"x\"");
  CHECK(ThePreferences().GetInt("count") == -7);
  CHECK(ThePreferences().GetFloat("share") == 2);
  // The type counts as well as the name: "share" was set as a float, so asking for an int gives
  // the fallback 5, not 2.
  CHECK(ThePreferences().GetInt("share", 5) == 5);
  CHECK_FALSE(ThePreferences().Has("gone"));
  struct stat file;
  REQUIRE(stat((TheDevice().persistentFolder + "/preferences.json").c_str(), &file) == 0);
  // Neither the group nor others may have any right to the file.
  CHECK((file.st_mode & 077) == 0);

  // The child sends one byte through this pipe after each finished Save(). Five bytes therefore
  // prove five saves, and the kill can strike in the middle of a later one.
  int saved[2];
  REQUIRE(pipe(saved) == 0);
  pid_t child = fork();
  if (child == 0) {
    for (int i = 1;; ++i) {
      ThePreferences().SetInt("a", i);
      // Makes the file large, so that a save takes longer and the kill is more likely to interrupt
      // it. `a` and `b` get the same number before each save, so unequal values would reveal a
      // mixed file.
      ThePreferences().SetText("long", std::string(200'000, 'x'));
      ThePreferences().SetInt("b", i);
      ThePreferences().Save();
      // The child must not run on into the rest of the test. _exit() also skips the exit handlers
      // it has inherited from the parent.
      if (write(saved[1], "", 1) != 1) _exit(1);
    }
  }
  char done[5];
  for (int i = 0; i < 5; ++i) REQUIRE(read(saved[0], done, 1) == 1);
  kill(child, SIGKILL);
  waitpid(child, nullptr, 0);
  close(saved[0]);
  close(saved[1]);
  // A new object has to read the file, while ThePreferences() in this process still holds its own
  // values from before the fork.
  Preferences after;
  CHECK(after.GetInt("a") >= 5);
  CHECK(after.GetInt("a") == after.GetInt("b"));
  CHECK(after.GetText("name") == "Ünal \"x\"");
}

TEST_CASE("archives are unpacked only inside their folder") {
  FileRoot root = Root();
  std::string archive = root.PathOf("files.zip"), folder = root.PathOf("out");
  std::string large(1'000'000, 'x');
  // The backslash counts as a separator, the empty folder is created but not listed in the result,
  // and the entry ending in "~" isn't listed either.
  MakeZip(archive, {{"a.txt", "one"}, {"sub\\b.txt", large}, {"sub/empty/", ""}, {"a.txt~", "older"}});
  CHECK(Unzip(archive, folder) == std::vector{folder + "/a.txt", folder + "/sub/b.txt"});
  CHECK(root.Read("out/a.txt") == "one");
  CHECK(root.Read("out/sub/b.txt") == large);
  CHECK(root.FolderExists("out/sub/empty"));

  for (const char* name :
       {"../outside.txt", "/tmp/outside.txt", "sub/../../outside.txt", "..\\outside.txt", "C:\\x"}) {
    CAPTURE(name);
    root.RemoveFolder("out");
    MakeZip(archive, {{"a.txt", "one"}, {name, "bad"}});
    CHECK_THROWS_AS(Unzip(archive, folder), FormatError);
    // The harmless a.txt comes first in the archive, so a missing folder shows that all names are
    // checked before anything is written.
    CHECK_FALSE(root.FolderExists("out"));
    root.CreateFolder("out");
  }
  CHECK_FALSE(root.Exists("outside.txt"));

  MakeZip(archive, {{"a.txt", std::string(10'000, 'a') + "b"}});
  std::string bytes = *root.Read("files.zip");
  // In a streamed archive, checksums and packed sizes are only in the directory at the end.
  std::string streamed = bytes;
  // In a ZIP file's local header, bit 3 of the flags at byte 6 announces that sizes follow later.
  // Bytes 14 to 21 hold the checksum and the packed size.
  streamed[6] |= 8;
  streamed.replace(14, 8, 8, '\0');
  root.Write("files.zip", streamed);
  CHECK(Unzip(archive, folder).size() == 1);
  root.RemoveFolder("out");
  root.CreateFolder("out");
  // Half a file lacks the directory at its end.
  root.Write("files.zip", bytes.substr(0, bytes.size() / 2));
  CHECK_THROWS_AS(Unzip(archive, folder), FormatError);
  bytes[40] ^= 1;  // damages the packed data
  root.Write("files.zip", bytes);
  CHECK_THROWS_AS(Unzip(archive, folder), FormatError);
  CHECK_FALSE(root.Exists("out/a.txt"));

  MakeZip(archive, {{"a.txt", large}});
  // Starts only after the archive is written. The archive itself is sound, so the error must be
  // IoError and not FormatError.
  FullDisk disk(5000);
  CHECK_THROWS_AS(Unzip(archive, folder), IoError);
}

TEST_CASE("packed data is unpacked completely, or refused") {
  const std::string content(300'000, 'x');
  uLongf size = compressBound(content.size());
  std::string packed(size, '\0');
  compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(content.data()),
           content.size());
  // compress() has replaced the upper bound in `size` with the real length, and the unused rest is
  // cut off.
  packed.resize(size);
  CHECK(Inflate(packed) == content);
  for (const std::string& damaged :
       {packed.substr(0, size / 2), std::string(), std::string("no packed data")})
    CHECK_THROWS_AS(Inflate(damaged), FormatError);
}

TEST_CASE("digests match known values, and new ids differ") {
  CHECK(Md5("abc") == "900150983cd24fb0d6963f7d28e17f72");
  CHECK(Sha256("") == "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
  CHECK(StableHash("abc") == 0x1A47E90B);
  std::string guid = NewGuid();
  CHECK(guid.size() == 36);
  // In the usual form of 8-4-4 digits with hyphens, index 14 is the version digit, and 4 stands
  // for random ids.
  CHECK(guid[14] == '4');
  CHECK(guid != NewGuid());

  std::string id = TheDevice().deviceId;
  CHECK(id != "");
  // The id must come back although the whole folder is gone.
  std::filesystem::remove_all(TheDevice().persistentFolder);
  ResetRun();
  CHECK(TheDevice().deviceId == id);
}
