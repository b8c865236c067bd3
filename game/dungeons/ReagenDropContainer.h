#pragma once

#include <string>

#include "game/data/RewardType.h"
#include "libs/base/Text.h"

namespace dungeons {

// How much of a reagent heroes can find at one check of a run.
struct ReagenDropContainer {
  RewardType type = RewardType::reagent;
  std::string item;
  double min = 0, max = 0;

  ReagenDropContainer Copy() const { return *this; }
  ReagenDropContainer& Multiply(double multiplier) {
    min *= multiplier;
    max *= multiplier;
    return *this;
  }
  std::string ToString() const { return Format("{0}: {1} - {2}", item, min, max); }
};

}  // namespace dungeons
