#pragma once

#include "core/storage/IStorage.h"

namespace core {

// Reads the text files that are packaged with the program.
class ResourceLoader final : public IStorage {
 public:
  std::optional<std::string> readFile(std::string_view fileName) const override { return readText(fileName); }
  std::optional<std::string> readText(std::string_view fileName) const override;
  bool fileExists(std::string_view fileName) const override;
};

}  // namespace core
