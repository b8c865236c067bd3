#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A folder of the device whose files are reached by names inside it, written with "/" or "\". A full path
// inside the folder names the same file. A name that leads out of the folder reads as missing, and writing to
// it raises an ArgumentError. Disk errors raise an IoError.
class FileRoot {
 public:
  explicit FileRoot(std::string folder);

  const std::string& folder() const { return _folder; }
  // The full path of a name. The file needn't exist.
  std::string PathOf(std::string_view name) const;

  // Files. A missing one reads as none.
  bool Exists(std::string_view name) const;
  std::optional<std::string> Read(std::string_view name) const;
  // Makes missing folders. Whatever happens, the file holds either its whole old or its whole new content.
  void Write(std::string_view name, std::string_view bytes) const;
  void Remove(std::string_view name) const;  // a missing file is fine
  // Renames a file, to "save.old-1.json" for instance, and returns the new path.
  std::string SetAside(std::string_view name) const;
  // Makes a copy beside the file, named as by SetAside, and returns its path. The next Write doesn't change
  // the copy.
  std::string KeepCopy(std::string_view name) const;
  // Passes a file's content to `take`, if there is such a file. If it can't be read, or `take` raises an
  // error, this is logged, and the file is set aside, so that the next Write doesn't destroy it.
  void Load(std::string_view name, const std::function<void(const std::string& bytes)>& take) const;
  uint64_t Size(std::string_view name) const;
  // Makes everything written here survive a power failure. For many files this is much faster than doing it
  // one by one.
  void ForceToDisk() const;

  // Folders. The lists hold full paths, sorted. RemoveFolder, Files and Folders raise an IoError when the
  // folder is missing.
  bool FolderExists(std::string_view name) const;
  void CreateFolder(std::string_view name) const;
  void RemoveFolder(std::string_view name) const;  // with all it holds
  std::vector<std::string> Files(std::string_view folder) const;
  std::vector<std::string> Folders(std::string_view folder) const;

 private:
  std::optional<std::string> Find(std::string_view name) const;
  std::string FreeNameBeside(std::string_view name) const;
  std::vector<std::string> List(std::string_view folder, bool folders) const;

  std::string _folder;
};

}  // namespace engine
