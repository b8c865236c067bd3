#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A folder of the device whose files are reached by names inside it, written with "/" or "\". A full path
// inside the folder names the same file. For a name that leads out of it nothing exists, and a change raises
// an ArgumentError. What the disk refuses raises an IoError.
class FileRoot {
 public:
  explicit FileRoot(std::string folder);

  const std::string& folder() const { return _folder; }
  // The full path of a name; it needn't exist.
  std::string PathOf(std::string_view name) const;

  // Files. A missing one reads as none.
  bool Exists(std::string_view name) const;
  std::optional<std::string> Read(std::string_view name) const;
  // Makes missing folders. The file holds either its old or its new content, whole, whatever happens.
  void Write(std::string_view name, std::string_view bytes) const;
  void Remove(std::string_view name) const;  // a missing file is fine
  // Renames a file, to "save.old-1.json" for instance, and returns the new path.
  std::string SetAside(std::string_view name) const;
  // The same, but the file also keeps its name; the next Write doesn't change the copy.
  std::string KeepCopy(std::string_view name) const;
  // Hands over what a file holds, if there is one. When that can't be read, or `take` raises an error, it is
  // logged, and the file set aside: the next Write must not destroy what can still be saved of it.
  void Load(std::string_view name, const std::function<void(const std::string& bytes)>& take) const;
  uint64_t Size(std::string_view name) const;
  // Makes sure that all that was written here survives a power cut. For many files that takes a tenth of the
  // time that it takes one by one.
  void ForceToDisk() const;

  // Folders. The lists hold full paths, sorted. A missing folder raises an IoError, except in the first two.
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
