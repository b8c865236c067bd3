#pragma once

#include "core/storage/IWritableStorage.h"
#include "libs/base/Records.h"

namespace core {

// Reads JSON files. If a file is missing or contains no JSON object, logs an error and returns none.
class SimpleStorage {
 public:
  explicit SimpleStorage(const IStorage& storage) : _storage(storage) {}

  std::optional<Json::Object> readJson(std::string_view fileName) const;
  // Reads a JSON file as a record or a map. Raises a JsonError if the object doesn't fit T.
  template <class T>
  std::optional<T> readObject(std::string_view fileName) const {
    std::optional<Json::Object> members = readJson(fileName);
    return members ? std::optional(FromJson<T>(Json(std::move(*members)))) : std::nullopt;
  }

 private:
  const IStorage& _storage;
};

// Reads files that the game has stored on the device.
class SimpleDiskStorage final : public SimpleStorage {
 public:
  explicit SimpleDiskStorage(IWritableStorage& storage) : SimpleStorage(storage) {}
};
// Reads files that are packaged with the program.
class SimpleResourcesStorage final : public SimpleStorage {
 public:
  explicit SimpleResourcesStorage(IStorage& storage) : SimpleStorage(storage) {}
};

}  // namespace core
