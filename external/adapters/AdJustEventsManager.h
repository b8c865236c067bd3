#pragma once

#include <string>

#include "libs/base/Event.h"

namespace player {
class IPlayerManager;
class IPlayerMarkerService;
}  // namespace player

namespace external {

class IAdjustBridge;

// Reports the tutorial's end and level 5 to the attribution SDK, each at most once in a run.
class AdJustEventsManager final {
 public:
  AdJustEventsManager(player::IPlayerMarkerService& markers, player::IPlayerManager& player,
                      IAdjustBridge& adjust);

 private:
  Subscription _onNewMarker, _onLevelUp;
};

}  // namespace external
