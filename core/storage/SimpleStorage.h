#pragma once

#include "core/storage/IWritableStorage.h"
#include "libs/base/Records.h"

namespace core {

// Reads JSON files that the caller can do without: what is missing or broken is logged and reads as none.
class SimpleStorage {
 public:
  explicit SimpleStorage(const IStorage& storage) : _storage(storage) {}

  std::optional<Json::Object> readJson(std::string_view fileName) const;
  // The same as a record or map; an object of another form raises a JsonError.
  template <class T>
  std::optional<T> readObject(std::string_view fileName) const {
    std::optional<Json::Object> members = readJson(fileName);
    return members ? std::optional(FromJson<T>(Json(std::move(*members)))) : std::nullopt;
  }

 private:
  const IStorage& _storage;
};

// The first reads the game's files on the device, the second those that the program brings along.
class SimpleDiskStorage final : public SimpleStorage {
 public:
  explicit SimpleDiskStorage(IWritableStorage& storage) : SimpleStorage(storage) {}
};
class SimpleResourcesStorage final : public SimpleStorage {
 public:
  explicit SimpleResourcesStorage(IStorage& storage) : SimpleStorage(storage) {}
};

}  // namespace core
