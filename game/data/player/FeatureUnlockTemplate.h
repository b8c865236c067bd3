#pragma once

#include <vector>

#include "game/data/FeatureType.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// When a feature opens. The record's name is that of the feature.
struct FeatureUnlockTemplate : LibraryEntry {
  std::vector<std::vector<Requirement>> reqs;  // it opens once all requirements of any one list hold
  FIELDS(reqs)

  FeatureType type = FeatureType::unknown;
  void AfterRead();
};

}  // namespace data
