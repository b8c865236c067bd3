#pragma once

#include "libs/base/Namespaces.h"

namespace data {

// A data file with a single record. After an update of the file, the dictionary returns a new record, but
// pointers to the old one stay valid. If the file could never be read, the record has its default values.
template <class T>
class ISingleDict {
 public:
  using Template = T;
  virtual ~ISingleDict() = default;
  virtual const T& template_() const = 0;
};

}  // namespace data
