/*
 * Checks the helpers that build paths and the storages that keep files and JSON on the device. The
 * file tests write to the persistent folder of PlatformStuff through WritableStorage, which
 * SaveUtils and SimpleDiskStorage use in turn. A missing or damaged file is expected to give an
 * empty result, not an exception.
 */
#include <doctest/doctest.h>

#include <filesystem>

#include "core/json/JsonFiles.h"
#include "core/platform/PlatformStuff.h"
#include "core/storage/FileUtility.h"
#include "core/storage/SaveUtils.h"
#include "core/storage/SimpleStorage.h"
#include "core/storage/WritableStorage.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"

using namespace core;

TEST_CASE("paths are joined and taken apart") {
  // A separator is added only between two parts that aren't empty, and only if the left one
  // doesn't already end with a slash or backslash.
  struct {
    const char *left, *right, *path;
  } const joined[] = {
      {"a", "b", "a/b"}, {"a/", "b", "a/b"}, {"a\\", "b", "a\\b"}, {"", "b", "b"}, {"a", "", "a"}};
  for (const auto& [left, right, path] : joined) CHECK(FileUtility::appendToPath(left, right) == path);
  CHECK(FileUtility::appendToPath("a", "b", std::string("c")) == "a/b/c");

  // A backslash separates folders just as a slash does, and the last of either kind counts.
  struct {
    const char *path, *folder, *name, *withoutExtension;
  } const taken[] = {
      {"a/b\\c.txt", "a/b", "c.txt", "a/b\\c"}, {"c", "", "c", "c"}, {"a.b/c", "a.b", "c", "a"}};
  for (const auto& [path, folder, name, withoutExtension] : taken) {
    CHECK(FileUtility::onlyFolderPath(path) == folder);
    CHECK(FileUtility::onlyFileName(path) == name);
    CHECK(FileUtility::withoutExtension(path) == withoutExtension);
  }
  for (const char* base : {"root", "root/"}) CHECK(FileUtility::pathRelativeTo("root/x/y", base) == "x/y");
  CHECK(FileUtility::pathRelativeTo("other/x", "root") == "other/x");
  CHECK(FileUtility::ToUnixPath("a\\b/c") == "a/b/c");
  CHECK(FileUtility::GetMD5HashSum("abc") == "900150983cd24fb0d6963f7d28e17f72");
  // Empty input gives an empty string instead of a hash.
  CHECK(FileUtility::GetMD5HashSum("") == "");
}

TEST_CASE("files on the device can be written, listed and removed") {
  std::vector<std::string> errors;
  Subscription listening = TheConsole().onLine.Add([&](const ConsoleLine& line) {
    if (line.kind == ConsoleKind::error) errors.push_back(line.text);
  });
  PlatformStuff platform;
  WritableStorage storage(platform);
  std::string root = platform.persistentPath();

  CHECK(storage.writeFile("a/b/ten", "0123456789"));
  // The text is a byte order mark and "12". The literal is split because \xBF followed directly by
  // 12 would be read as one longer hex number. readText drops the mark, while readFile returns all
  // 3 + 2 = 5 bytes.
  CHECK(storage.writeText("a/b/deep/five",
                          "\xEF\xBB\xBF"
                          "12"));
  CHECK(storage.readText("a/b/deep/five") == "12");
  CHECK(storage.readFile("a/b/deep/five")->size() == 5);
  // Subfolders count too: 10 + 5 bytes.
  CHECK(storage.directorySize("a") == 15);
  CHECK(FileUtility::filesTree(storage, "a") == std::vector{root + "/a/b/ten", root + "/a/b/deep/five"});
  CHECK(storage.fileSize(storage.getFiles("a/b")[0]) == 10);

  CHECK_FALSE(storage.readFile("missing"));
  // readFile is silent about a missing file, whereas readText logs an error, as the next lines
  // show.
  CHECK(errors.empty());
  CHECK_FALSE(storage.readText("missing"));
  REQUIRE(errors.size() == 1);
  CHECK(errors[0].ends_with("readFile. File " + root + "/missing doesn't exist!"));
  CHECK_FALSE(storage.writeText("a/b/ten/below", "a file stands in the way"));
  REQUIRE(errors.size() == 2);
  CHECK(errors[1].find("Local storage writing error: ") != std::string::npos);

  // removeFileDirectory deletes the folder that contains the file, but never the storage's own folder.
  storage.writeText("lonely", "x");
  storage.removeFileDirectory("lonely");
  CHECK(storage.fileExists("a/b/ten"));
  // Takes deep/five along with ten, because the whole folder a/b is deleted.
  storage.removeFileDirectory("a/b/ten");
  CHECK_FALSE(storage.directoryExists("a/b"));
  CHECK(storage.directoryExists("a"));
}

TEST_CASE("JSON files may be missing or damaged") {
  PlatformStuff platform;
  WritableStorage storage(platform);
  SaveUtils saved(storage);
  SimpleDiskStorage disk(storage);
  using Counts = OrderedMap<std::string, int32_t>;

  saved.localSave(Counts{{"b", 2}, {"a", 1}}, "counts.json");
  // localSave puts its files below localsave/, so the readers that work on the storage directly
  // need that prefix. The keys keep the order in which they were added.
  CHECK(storage.readText("localsave/counts.json") == R"({"b":2,"a":1})");
  CHECK(saved.localLoad<Counts>("counts.json")->At("a") == 1);
  CHECK(disk.readJson("localsave/counts.json")->At("b") == Json(2));
  CHECK(readJSONCurried<Counts>("localsave/counts.json", storage)()->At("a") == 1);
  // The first two can't be parsed; the others are valid JSON but not objects. Each counts as no
  // data, like a missing file.
  for (const char* broken : {"", "{", "[1]", "null"}) {
    CAPTURE(broken);
    storage.writeText("localsave/broken.json", broken);
    CHECK_FALSE(disk.readJson("localsave/broken.json"));
    CHECK_FALSE(saved.localLoad<Counts>("broken.json"));
  }
  CHECK_FALSE(saved.localLoad<Counts>("missing.json"));
  CHECK(disk.readObject<Counts>("localsave/counts.json")->At("b") == 2);
}
