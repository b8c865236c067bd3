#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace core {

class IWritableStorage;

// Functions for paths and web addresses. Both "/" and "\" are separators.
struct FileUtility {
  // Joins "a" and "b" to "a/b", and "a\" and "b" to "a\b". An empty part adds nothing.
  static std::string appendToPath(std::string_view source, std::string_view part);
  template <class... Parts>
  static std::string appendToPath(std::string_view source, std::string_view part, const Parts&... parts) {
    return appendToPath(appendToPath(source, part), parts...);
  }

  static std::string_view onlyFileName(std::string_view path);
  static std::string_view onlyFolderPath(std::string_view path);  // empty if there is no folder
  // Removes everything from the last dot on, even if that dot is in a folder's name.
  static std::string_view withoutExtension(std::string_view path);
  static std::string ToUnixPath(std::string_view path);  // replaces "\" by "/"
  // Removes `base` from the beginning of a path. Other paths aren't changed.
  static std::string_view pathRelativeTo(std::string_view path, std::string_view base);

  // The full paths of all files in a folder and its subfolders.
  static std::vector<std::string> filesTree(const IWritableStorage& storage, std::string_view path);

  // Returns the MD5 sum in lowercase hexadecimal digits, or an empty text if there are no bytes.
  static std::string GetMD5HashSum(std::string_view bytes);
};

}  // namespace core
