#pragma once

#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {

// The records of one data file, by their names. A record never changes and stays valid for as long as the
// library lives, so you may keep pointers to it; but when the file is renewed the library returns new ones.
// Without a readable file it is empty.
template <class T>
class ISimpleLibrary {
 public:
  using Entry = T;
  virtual ~ISimpleLibrary() = default;

  // In the order of the file.
  virtual const std::vector<const T*>& entries() const = 0;
  // Null, and an error in the log, when there is none. Case matters.
  virtual const T* GetEntryByName(std::string_view name) const = 0;
  const T* operator[](std::string_view name) const { return GetEntryByName(name); }
  // The same without an error in the log.
  virtual const T* TryGetValue(std::string_view name) const = 0;
  bool HasEntry(std::string_view name) const { return TryGetValue(name) != nullptr; }
};

}  // namespace data
