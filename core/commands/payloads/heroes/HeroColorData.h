#pragma once

#include <string>

#include "libs/base/Records.h"

namespace payloads {

struct HeroColorData {
  std::string main;  // the colour of the hero's gear; empty: not dyed
  FIELDS(main)
};

}  // namespace payloads
