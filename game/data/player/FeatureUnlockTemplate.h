#pragma once

#include <vector>

#include "game/data/FeatureType.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// The conditions for unlocking a feature. The record has the feature's name.
struct FeatureUnlockTemplate : LibraryEntry {
  // The player must meet all requirements in at least one of these lists.
  std::vector<std::vector<Requirement>> reqs;
  FIELDS(reqs)

  FeatureType type = FeatureType::unknown;
  void AfterRead();
};

}  // namespace data
