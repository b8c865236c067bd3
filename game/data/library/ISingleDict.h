#pragma once

#include "libs/base/Namespaces.h"

namespace data {

// A data file with a single record. The record never changes and stays valid as long as the dictionary
// exists. After an update of the file the dictionary returns a new record. If the file could never be read,
// the record has its default values.
template <class T>
class ISingleDict {
 public:
  using Template = T;
  virtual ~ISingleDict() = default;
  virtual const T& template_() const = 0;
};

}  // namespace data
