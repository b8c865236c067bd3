/*
 * Splits, joins and lists paths as plain text, accepting both slashes as separators. Functions
 * that return a string_view mostly return a part of their argument, so that text must outlive the
 * result.
 */
#include "core/storage/FileUtility.h"

#include "core/storage/IWritableStorage.h"
#include "engine/device/Digests.h"
#include "libs/base/Text.h"

namespace core {
namespace {

constexpr std::string_view Separators = "/\\";

bool EndsWithSeparator(std::string_view path) {
  return !path.empty() && Separators.find(path.back()) != std::string_view::npos;
}

}  // namespace

std::string FileUtility::appendToPath(std::string_view source, std::string_view part) {
  std::string path(source);
  // Adds a slash only between two parts that aren't empty: "a" and "b" give "a/b", and so do "a/"
  // and "b".
  if (!source.empty() && !part.empty() && !EndsWithSeparator(source)) path += '/';
  return path.append(part);
}

std::string_view FileUtility::onlyFileName(std::string_view path) {
  // Without a separator, npos + 1 wraps to 0 and the whole path is returned.
  return path.substr(path.find_last_of(Separators) + 1);
}

std::string_view FileUtility::onlyFolderPath(std::string_view path) {
  size_t separator = path.find_last_of(Separators);
  return separator == std::string_view::npos ? "" : path.substr(0, separator);
}

std::string_view FileUtility::withoutExtension(std::string_view path) {
  return path.substr(0, path.rfind('.'));
}

std::string FileUtility::ToUnixPath(std::string_view path) { return ReplaceAll(path, "\\", "/"); }

std::string_view FileUtility::pathRelativeTo(std::string_view path, std::string_view base) {
  if (base.empty() || !path.starts_with(base)) return path;
  std::string_view rest = path.substr(base.size());
  // Drops the separator that follows the base: "a/b/c" relative to "a/b" leaves "/c" and then "c".
  // If nothing is left, there is no character to remove.
  if (!rest.empty() && !EndsWithSeparator(base)) rest.remove_prefix(1);
  return rest;
}

std::vector<std::string> FileUtility::filesTree(const IWritableStorage& storage, std::string_view path) {
  std::vector<std::string> files = storage.getFiles(path);
  for (const std::string& folder : storage.getDirectories(path)) {
    // Passes each folder back as a path, so getDirectories must return paths that the storage
    // accepts.
    std::vector<std::string> below = filesTree(storage, folder);
    files.insert(files.end(), below.begin(), below.end());
  }
  return files;
}

std::string FileUtility::GetMD5HashSum(std::string_view bytes) {
  return bytes.empty() ? "" : engine::Md5(bytes);
}

}  // namespace core
