#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace core {

class IWritableStorage;

// Paths and addresses as texts. Both "/" and "\" stand between their parts.
struct FileUtility {
  // "a" and "b" make "a/b", "a\" and "b" make "a\b"; an empty part adds nothing.
  static std::string appendToPath(std::string_view source, std::string_view part);
  template <class... Parts>
  static std::string appendToPath(std::string_view source, std::string_view part, const Parts&... parts) {
    return appendToPath(appendToPath(source, part), parts...);
  }

  static std::string_view onlyFileName(std::string_view path);
  static std::string_view onlyFolderPath(std::string_view path);  // empty for a bare name
  // Cuts at the last dot, even if that belongs to a folder's name.
  static std::string_view withoutExtension(std::string_view path);
  static std::string ToUnixPath(std::string_view path);  // with "/" alone
  // What comes behind `base`; a path that doesn't begin with it stays as it is.
  static std::string_view pathRelativeTo(std::string_view path, std::string_view base);

  // The full paths of all files in a folder and those below it.
  static std::vector<std::string> filesTree(const IWritableStorage& storage, std::string_view path);

  // The digest in small hexadecimal digits; empty for no bytes.
  static std::string GetMD5HashSum(std::string_view bytes);
};

}  // namespace core
