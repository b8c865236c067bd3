/*
 * Derives a record's feature type from its name. An unknown name is logged, but the record stays
 * in the library.
 */
#include "game/data/player/FeatureUnlockTemplate.h"

#include "core/utils/StringExtensions.h"
#include "libs/logging/CustomLog.h"

namespace data {

void FeatureUnlockTemplate::AfterRead() {
  if (!tryParseEnum(name, &type)) CustomLog::LogError("unknown feature type " + name);
}

}  // namespace data
