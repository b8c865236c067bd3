#pragma once

#include <string>
#include <vector>

namespace utils {

// Changes paths of files. The resulting paths have "/" between their parts.
class PathUtils {
 public:
  // Replaces each run of slashes and backslashes by a single "/".
  static std::string Normalize(std::string_view path);
  // `path` relative to the folder `root`, which must be absolute.
  static std::string MakeRelative(std::string_view root, std::string_view path);
  static std::string MakeFull(std::string_view root, std::string_view path);
  // Joins parts of a path. An absolute part replaces those before it.
  static std::string Combine(const std::vector<std::string>& chunks);
  // `ext` may begin with a dot or not. If it is empty, the extension is removed.
  static std::string ReplaceExtension(std::string_view file, std::string_view ext);
  // Returns `path` if it is an existing folder, or else the nearest one above it. Empty if there is none.
  static std::string GetExistingDirectoryName(std::string_view path);
};

}  // namespace utils
