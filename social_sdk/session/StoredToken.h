#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace social_sdk {

// A secret that a provider keeps in the preferences for the next start, sealed by the device's key store.
class StoredToken {
 public:
  explicit constexpr StoredToken(const char* key) : _key(key) {}

  // Returns an empty text when there is no token. Deletes one that this device can't open.
  std::string Load() const;
  void Save(std::string_view token) const;
  void Delete() const;

 private:
  const char* _key;
};

}  // namespace social_sdk
