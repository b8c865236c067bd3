#pragma once

#include <string>

#include "libs/base/Records.h"

namespace payloads {

struct HeroColorData {
  std::string main;  // the name of a colour
  FIELDS(main)
};

}  // namespace payloads
