#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace social_sdk {

// A secret that a provider stores in the preferences for the next start, encrypted by the device's key store.
class StoredToken {
 public:
  explicit constexpr StoredToken(const char* key) : _key(key) {}

  // Returns an empty text if there is no token. A token that this device can't decrypt is deleted.
  std::string Load() const;
  void Save(std::string_view token) const;
  void Delete() const;

 private:
  const char* _key;
};

}  // namespace social_sdk
