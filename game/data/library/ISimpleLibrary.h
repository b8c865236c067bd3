#pragma once

#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {

// The records of one data file, by their names. After an update of the file, the library returns new records.
// Pointers to the old records stay valid as long as the library exists. If the file could never be read, the
// library is empty.
template <class T>
class ISimpleLibrary {
 public:
  using Entry = T;
  virtual ~ISimpleLibrary() = default;

  // All records in the order of the file.
  virtual const std::vector<const T*>& entries() const = 0;
  // Finds a record by its exact name. If there is none, logs an error and returns null.
  virtual const T* GetEntryByName(std::string_view name) const = 0;
  const T* operator[](std::string_view name) const { return GetEntryByName(name); }
  // Finds a record by its exact name, or returns null. Doesn't log an error.
  virtual const T* TryGetValue(std::string_view name) const = 0;
  bool HasEntry(std::string_view name) const { return TryGetValue(name) != nullptr; }
};

}  // namespace data
