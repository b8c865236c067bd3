#pragma once

#include <vector>

#include "game/data/FeatureType.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// When the feature opens whose name the record has.
struct FeatureUnlockTemplate : LibraryEntry {
  std::vector<std::vector<Requirement>> reqs;  // once all of any one list hold
  FIELDS(reqs)

  FeatureType type = FeatureType::unknown;
  void AfterRead();
};

}  // namespace data
