#pragma once

#include <vector>

#include "game/data/FeatureType.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// The conditions for unlocking a feature. The record has the feature's name.
struct FeatureUnlockTemplate : LibraryEntry {
  std::vector<std::vector<Requirement>> reqs;  // all requirements of at least one list must be met
  FIELDS(reqs)

  FeatureType type = FeatureType::unknown;
  void AfterRead();
};

}  // namespace data
