/*
 * Maps names to paths inside one folder and does the file work there. Every name goes through
 * Find, which either gives a path or none: the queries treat none as missing, while PathOf turns
 * it into an ArgumentError. Writing goes through FileReplacement, and OnDisk turns the exceptions
 * of std::filesystem into IoErrors.
 */
#include "engine/device/FileRoot.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/device/FileReplacement.h"
#include "engine/device/SafeName.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// Runs `work`, and turns errors of the file system into IoErrors.
template <class Work>
auto OnDisk(Work work) {
  try {
    return work();
  } catch (const std::filesystem::filesystem_error& error) {
    throw IoError(error.what());
  }
}

}  // namespace

// Find compares names with `_folder` and adds its own "/", so "/data/game/" is kept as
// "/data/game". The root "/" stays as it is.
FileRoot::FileRoot(std::string folder) : _folder(std::move(folder)) {
  while (_folder.size() > 1 && _folder.ends_with('/')) _folder.pop_back();
}

std::optional<std::string> FileRoot::Find(std::string_view name) const {
  if (name.starts_with(_folder)) {
    std::string_view rest = name.substr(_folder.size());
    // The prefix counts only if it ends at a separator. With the folder "/data/game",
    // "/data/game/save.json" becomes "save.json", but "/data/games/save.json" isn't shortened and
    // goes to SafeName whole.
    if (rest.empty() || rest[0] == '/' || rest[0] == '\\')
      name = rest.substr(std::min<size_t>(rest.size(), 1));
  }
  std::optional<std::string> safe = SafeName(name);
  if (!safe) return std::nullopt;
  // An empty safe name stands for the folder itself, so methods such as Files and RemoveFolder can
  // act on the whole root.
  return safe->empty() ? _folder : _folder + "/" + *safe;
}

std::string FileRoot::PathOf(std::string_view name) const {
  std::optional<std::string> path = Find(name);
  if (!path) throw ArgumentError(Format("{0} is not a valid file name", name), "name");
  return *path;
}

bool FileRoot::Exists(std::string_view name) const {
  std::error_code ignored;
  std::optional<std::string> path = Find(name);
  return path && std::filesystem::is_regular_file(*path, ignored);
}

std::optional<std::string> FileRoot::Read(std::string_view name) const {
  if (!Exists(name)) return std::nullopt;
  std::string path = PathOf(name);
  std::string bytes(OnDisk([&] { return std::filesystem::file_size(path); }), '\0');
  std::ifstream file(path, std::ios::binary);
  // Reading fewer bytes than the size found above is an error, as is a file that can't be opened.
  // An empty file gives an empty string, not none.
  if (!file.read(bytes.data(), std::streamsize(bytes.size()))) throw IoError("Cannot read " + path);
  return bytes;
}

void FileRoot::Write(std::string_view name, std::string_view bytes) const {
  FileReplacement file(PathOf(name));
  file.Write(bytes);
  file.Finish();
}

void FileRoot::Remove(std::string_view name) const {
  // Exists is true only for regular files, so folders and invalid names are passed over without an
  // error.
  if (Exists(name)) OnDisk([&] { return std::filesystem::remove(PathOf(name)); });
}

std::string FileRoot::FreeNameBeside(std::string_view name) const {
  std::filesystem::path path = PathOf(name), extension = path.extension(), aside;
  // The empty `aside` makes the loop run at least once. For "save.json" it tries
  // "save.old-1.json", then "save.old-2.json" and so on until a name is free; "notes" becomes
  // "notes.old-1".
  for (int number = 1; aside.empty() || std::filesystem::exists(aside); ++number)
    aside = std::filesystem::path(path).replace_extension(Format("old-{0}{1}", number, extension.string()));
  return aside;
}

std::string FileRoot::SetAside(std::string_view name) const {
  std::string aside = FreeNameBeside(name);
  OnDisk([&] { return std::filesystem::rename(PathOf(name), aside); });
  return aside;
}

std::string FileRoot::KeepCopy(std::string_view name) const {
  std::string copy = FreeNameBeside(name);
  // A hard link is enough, because Write replaces files instead of changing them.
  OnDisk([&] { return std::filesystem::create_hard_link(PathOf(name), copy); });
  return copy;
}

void FileRoot::Load(std::string_view name, const std::function<void(const std::string& bytes)>& take) const {
  try {
    // The bytes live only during the call, so `take` must copy what it wants to keep.
    if (std::optional<std::string> bytes = Read(name)) take(*bytes);
  } catch (const Error& error) {
    // SetAside runs while the message is put together, so the file is already renamed when the
    // message is written. If the renaming throws, this message isn't written.
    CatchAndLog("setting a damaged file aside", [&] {
      TheConsole().Write(ConsoleKind::error, Format("{0} can't be read ({1}). It is set aside as {2}.", name,
                                                    error.message(), SetAside(name)));
    });
  }
}

uint64_t FileRoot::Size(std::string_view name) const {
  // Unlike Read, this raises an IoError if the file is missing.
  return OnDisk([&] { return std::filesystem::file_size(PathOf(name)); });
}

void FileRoot::ForceToDisk() const {
  int folder = open(_folder.c_str(), O_RDONLY | O_CLOEXEC);
  // syncfs writes out the whole file system that holds the folder, which includes files finished
  // without their own sync, such as those from Unzip.
  bool done = folder >= 0 && syncfs(folder) == 0;
  if (folder >= 0) close(folder);
  if (!done) throw IoError("Cannot write to " + _folder);
}

bool FileRoot::FolderExists(std::string_view name) const {
  std::error_code ignored;
  std::optional<std::string> path = Find(name);
  return path && std::filesystem::is_directory(*path, ignored);
}

void FileRoot::CreateFolder(std::string_view name) const {
  // Creates missing parent folders too, and accepts a folder that exists already.
  OnDisk([&] { return std::filesystem::create_directories(PathOf(name)); });
}

void FileRoot::RemoveFolder(std::string_view name) const {
  // The check is needed because remove_all doesn't treat a missing path as an error. For an
  // invalid name, PathOf raises its ArgumentError here instead.
  if (!FolderExists(name)) throw IoError("There is no folder " + PathOf(name));
  OnDisk([&] { return std::filesystem::remove_all(PathOf(name)); });
}

std::vector<std::string> FileRoot::Files(std::string_view folder) const { return List(folder, false); }
std::vector<std::string> FileRoot::Folders(std::string_view folder) const { return List(folder, true); }

std::vector<std::string> FileRoot::List(std::string_view folder, bool folders) const {
  std::vector<std::string> paths;
  OnDisk([&] {
    for (const auto& entry : std::filesystem::directory_iterator(PathOf(folder))) {
      std::string path = entry.path();
      // Leaves out the temporary files of replacements that are in progress or were cut short.
      if (entry.is_directory() == folders && !path.ends_with(FileReplacement::Unfinished))
        paths.push_back(path);
    }
  });
  // A directory_iterator gives the entries in no particular order, so sorting makes the result
  // repeatable.
  std::ranges::sort(paths);
  return paths;
}

}  // namespace engine
