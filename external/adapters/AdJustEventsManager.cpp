/*
 * Turns two moments of the player's progress into events for the adjust bridge. The listeners hold
 * that bridge by reference, so it must outlive both subscriptions.
 */
#include "external/adapters/AdJustEventsManager.h"

#include "external/IAdjustBridge.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/markers/IPlayerMarkerService.h"

namespace external {

AdJustEventsManager::AdJustEventsManager(player::IPlayerMarkerService& markers,
                                         player::IPlayerManager& player, IAdjustBridge& adjust) {
  _onNewMarker = markers.onNewMarkerAdded.AddListener([this, &adjust](const std::string& marker) {
    if (marker != "tutorial_ended") return;
    adjust.SendTutorialCompleteEvent();
    _onNewMarker = {};
  });
  _onLevelUp = player.onPlayerLevelUp.Add([this, &adjust](player::PlayerModel& model) {
    // Only a level-up that ends at exactly 5 counts: with 4 or 6 the listener stays subscribed.
    if (model.level() != 5) return;
    adjust.SendPlayer5LevelEvent();
    _onLevelUp = {};
  });
}

}  // namespace external
