#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace data {

// A record of a library. A record that computes something from what was read has a member `void AfterRead()`,
// which the library calls once the record has its name; an error that it raises leaves the record out.
struct LibraryEntry {
  std::string name;  // under which it stands in its file
};

}  // namespace data
