#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace core {

// Reads files by name, with "/" between folders. The result is none if a file is missing.
//
// The container's IStorage has the files that are packaged with the program, by names without extensions.
// Files that the game has written or downloaded are in the IWritableStorage.
class IStorage {
 public:
  virtual ~IStorage() = default;
  virtual std::optional<std::string> readFile(std::string_view fileName) const = 0;
  virtual std::optional<std::string> readText(std::string_view fileName) const = 0;
  virtual bool fileExists(std::string_view fileName) const = 0;
};

}  // namespace core
