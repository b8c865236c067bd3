/*
 * Keeps one number, an event's id, as text in the device's preferences, so that it outlasts the
 * round.
 */
#include "game/wagon/simulation/WagonGameState.h"

#include "engine/device/Preferences.h"
#include "engine/scene/SceneObject.h"
#include "game/wagon/customers/WagonCustomerEntity.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/customers/WagonOrderEntity.h"
#include "game/wagon/furniture/WagonFurniture.h"
#include "game/wagon/player/WagonPlayer.h"
#include "libs/base/Text.h"

namespace wagon {

int64_t WagonGameState::lastShownWagonEventId() {
  // Text that doesn't parse as a number reads as -1.
  return ParseNumber<int64_t>(ThePreferences().GetText(LastShownWagonEventIdKeyName)).value_or(-1);
}

void WagonGameState::SetLastShownWagonEventId(int64_t id) {
  ThePreferences().SetText(LastShownWagonEventIdKeyName, std::to_string(id));
  ThePreferences().Save();
}

}  // namespace wagon
