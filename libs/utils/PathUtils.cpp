/*
 * Edits paths mostly as text and brings both kinds of slashes to one form first, so that
 * std::filesystem splits them alike on each platform. Only the search for an existing folder looks
 * at the disk.
 */
#include "libs/utils/PathUtils.h"

#include <filesystem>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace utils {

using std::filesystem::path;

std::string PathUtils::Normalize(std::string_view file) {
  if (Trim(file).empty()) return "";
  std::string result;
  for (char c : file) {
    // Backslashes are converted before the test for repeats, so a mixed run such as "\/" also
    // shrinks to one "/".
    if (c == '\\') c = '/';
    if (c != '/' || !result.ends_with('/')) result += c;
  }
  return result;
}

std::string PathUtils::MakeRelative(std::string_view root, std::string_view file) {
  path folder = Normalize(root), full = Normalize(file);
  if (!folder.is_absolute()) throw ArgumentError(Format("root path is not absolute : '{0}'", root), "root");
  // Works on the text alone: root "/a/b" and file "/a/c/x" give "../c/x". A relative file is
  // returned just normalized.
  return full.is_absolute() ? full.lexically_relative(folder).string() : full.string();
}

std::string PathUtils::MakeFull(std::string_view root, std::string_view file) {
  // An absolute `file` replaces the root.
  return (path(Normalize(root)) / Normalize(file)).string();
}

std::string PathUtils::Combine(const std::vector<std::string>& chunks) {
  path result;
  for (const std::string& chunk : chunks)
    if (!chunk.empty()) result /= chunk;
  return Normalize(result.string());
}

std::string PathUtils::ReplaceExtension(std::string_view file, std::string_view ext) {
  // Without a slash, npos + 1 wraps to 0, the start of the name. In "a.b/c" the dot at 1 lies
  // before the name at 4, so it belongs to a folder and isn't cut.
  size_t name = file.find_last_of("/\\") + 1, dot = file.rfind('.');
  std::string result(dot != file.npos && dot >= name ? file.substr(0, dot) : file);
  ext.remove_prefix(std::min(ext.find_first_not_of('.'), ext.size()));
  return Trim(ext).empty() ? result : result + "." + std::string(ext);
}

std::string PathUtils::GetExistingDirectoryName(std::string_view file) {
  path folder = file;
  // The parent of a root is the root itself, so the path is emptied there to end the loop.
  while (!folder.empty() && !is_directory(folder))
    folder = folder == folder.root_path() ? path() : folder.parent_path();
  return folder.string();
}

}  // namespace utils
