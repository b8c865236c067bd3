#pragma once

#include "libs/base/Namespaces.h"

namespace data {

// A data file that is one record. The record never changes and stays valid for as long as the dictionary
// lives; when the file is renewed the dictionary returns a new one. Without a readable file the record has
// its defaults.
template <class T>
class ISingleDict {
 public:
  using Template = T;
  virtual ~ISingleDict() = default;
  virtual const T& template_() const = 0;
};

}  // namespace data
