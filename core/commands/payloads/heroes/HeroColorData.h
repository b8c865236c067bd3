#pragma once

#include <string>

#include "libs/base/Records.h"

namespace payloads {

struct HeroColorData {
  std::string main;  // the colour of the hero's gear; empty if the gear isn't dyed
  FIELDS(main)
};

}  // namespace payloads
