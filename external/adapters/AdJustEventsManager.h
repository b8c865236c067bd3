#pragma once

#include <string>

#include "libs/base/Event.h"

namespace player {
class IPlayerManager;
class IPlayerMarkerService;
}  // namespace player

namespace external {

class IAdjustBridge;

// Reports the tutorial's end and level 5 to IAdjustBridge, each at most once per start of the client.
class AdJustEventsManager final {
 public:
  AdJustEventsManager(player::IPlayerMarkerService& markers, player::IPlayerManager& player,
                      IAdjustBridge& adjust);

 private:
  Subscription _onNewMarker, _onLevelUp;
};

}  // namespace external
