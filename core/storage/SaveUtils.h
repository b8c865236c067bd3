#pragma once

#include <functional>

#include "core/storage/IWritableStorage.h"
#include "libs/base/Records.h"

namespace core {

// Stores records as files on the device.
class SaveUtils {
 public:
  explicit SaveUtils(IWritableStorage& storage) : _storage(storage) {}

  // localSave and localLoad keep their files in the folder "localsave".
  template <class T>
  void localSave(const T& toSave, std::string_view fileName) {
    _storage.writeText(PathOf(fileName), ToJson(toSave));
  }
  template <class T>
  std::optional<T> localLoad(std::string_view fileName) const {
    return loadObjectFromFile<T>(PathOf(fileName));
  }
  // If the file is missing or can't be read, logs an error and returns none.
  template <class T>
  std::optional<T> loadObjectFromFile(std::string_view fileName) const {
    std::optional<T> object;
    Load(fileName, [&](const std::string& text) {
      object = FromJson<std::optional<T>>(text);
      return object.has_value();
    });
    return object;
  }

 private:
  static std::string PathOf(std::string_view fileName);
  void Load(std::string_view fileName, const std::function<bool(const std::string& text)>& read) const;

  IWritableStorage& _storage;
};

}  // namespace core
