#pragma once

#include <string>
#include <vector>

namespace utils {

// Rules for paths of files. Results have "/" between their parts.
class PathUtils {
 public:
  // Replaces backslashes, and several slashes in a row, by one "/".
  static std::string Normalize(std::string_view path);
  // `path` relative to the folder `root`, which must be absolute.
  static std::string MakeRelative(std::string_view root, std::string_view path);
  static std::string MakeFull(std::string_view root, std::string_view path);
  // An absolute part replaces those before it.
  static std::string Combine(const std::vector<std::string>& chunks);
  // `ext` may begin with a dot or not. If it is empty, the extension is removed.
  static std::string ReplaceExtension(std::string_view file, std::string_view ext);
  // The path if it is a folder that exists, or else the nearest such folder above it. May be empty.
  static std::string GetExistingDirectoryName(std::string_view path);
};

}  // namespace utils
