#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Reads and writes the files of one folder. A file's `name` is its path relative to the folder, with "/" or
// "\"; its full path works too. Names that lead out of the folder are treated as missing files, and writing
// to them raises an ArgumentError. Disk errors raise an IoError.
class FileRoot {
 public:
  explicit FileRoot(std::string folder);

  const std::string& folder() const { return _folder; }
  // Returns the full path of a file. The file needn't exist.
  std::string PathOf(std::string_view name) const;

  bool Exists(std::string_view name) const;  // false for folders
  // Returns none if there is no such file.
  std::optional<std::string> Read(std::string_view name) const;
  // Replaces the file's content, or creates the file and its folders. If writing fails, the old content
  // stays.
  void Write(std::string_view name, std::string_view bytes) const;
  void Remove(std::string_view name) const;  // does nothing if the file is missing
  // Renames "save.json" to "save.old-1.json", for instance, and returns the new path.
  std::string SetAside(std::string_view name) const;
  // Copies "save.json" to "save.old-1.json", for instance, and returns the copy's path.
  std::string KeepCopy(std::string_view name) const;
  // Passes the file's content to `take`, or does nothing if the file is missing. If reading or `take` fails,
  // the error is logged, and SetAside renames the file, so that the next Write doesn't destroy it.
  void Load(std::string_view name, const std::function<void(const std::string& bytes)>& take) const;
  uint64_t Size(std::string_view name) const;
  // Makes sure that all files written so far survive a power failure.
  void ForceToDisk() const;

  bool FolderExists(std::string_view name) const;
  void CreateFolder(std::string_view name) const;
  // Removes the folder with its contents. Raises an IoError if it is missing.
  void RemoveFolder(std::string_view name) const;
  // Return the full paths in `folder`, sorted. Raise an IoError if it is missing.
  std::vector<std::string> Files(std::string_view folder) const;
  std::vector<std::string> Folders(std::string_view folder) const;

 private:
  std::optional<std::string> Find(std::string_view name) const;
  std::string FreeNameBeside(std::string_view name) const;
  std::vector<std::string> List(std::string_view folder, bool folders) const;

  std::string _folder;
};

}  // namespace engine
