#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace core {

// Files by their names, with "/" between folders. A missing one reads as none.
//
// Whoever asks the container for an IStorage gets the files that the program brings along, whose names have
// no ending. What the game has written itself and what it has downloaded lies in the IWritableStorage.
class IStorage {
 public:
  virtual ~IStorage() = default;
  virtual std::optional<std::string> readFile(std::string_view fileName) const = 0;
  virtual std::optional<std::string> readText(std::string_view fileName) const = 0;
  virtual bool fileExists(std::string_view fileName) const = 0;
};

}  // namespace core
