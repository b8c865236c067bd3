#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace data {

// A record of a library. If it has a member `void AfterRead()`, the library calls that after reading the
// record and setting its name. If AfterRead throws, the record is left out.
struct LibraryEntry {
  std::string name;  // the record's key in the file
};

}  // namespace data
