/*
 * Makes the unlock conditions available by feature name. SimpleLibrary reads them from
 * dict/feature_unlock.json, a path built from `dictName`.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/player/FeatureUnlockTemplate.h"

namespace data {

class IFeatureUnlockLibrary : public ISimpleLibrary<FeatureUnlockTemplate> {
 public:
  static constexpr std::string_view dictName = "feature_unlock";
};

}  // namespace data
