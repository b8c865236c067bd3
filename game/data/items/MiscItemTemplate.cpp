/*
 * Parses a misc item's `extra` into the record for its type; a booster key gets neither.
 */
#include "game/data/items/MiscItemTemplate.h"

namespace data {

void MiscItemTemplate::AfterRead() {
  if (type == MiscType::consumable) consumableExtra = FromJson<ConsumableExtras>(extra);
  if (type == MiscType::booster) boosterExtra = FromJson<BoosterExtras>(extra);
}

}  // namespace data
