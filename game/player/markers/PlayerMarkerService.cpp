/*
 * Mirrors the player's markers from server commands in two stores: one by group, and one flat set
 * for lookups without a group. Sync and add commands fill both, a reconnect empties both, and
 * removing a group leaves the flat set as it is.
 */
#include "game/player/markers/PlayerMarkerService.h"

#include "core/commands/Handlers.h"
#include "core/commands/payloads/player/PlayerPayloads.h"
#include "libs/logging/CustomLog.h"

namespace player {

void PlayerMarkerService::BindHandlers(Handlers& on) {
  on(&PlayerMarkerService::OnSync);
  on(&PlayerMarkerService::OnAddMarker);
  on(&PlayerMarkerService::OnRemoveMarker);
  on(&PlayerMarkerService::OnRemoveGroup);
}

bool PlayerMarkerService::HasMarker(std::string_view group, std::string_view marker) const {
  const Markers* markers = _groups.Find(group);
  return markers && markers->contains(marker);
}

void PlayerMarkerService::OnReConnect() {
  _markers.clear();
  _groups.Clear();
}

void PlayerMarkerService::OnSync(const RKPlayerMarkersSyncCommand& command) {
  for (const auto& [name, group] : command.data) {
    if (group.markers.empty()) continue;
    _groups.Set(name, Markers(group.markers.begin(), group.markers.end()));
    _markers.insert(group.markers.begin(), group.markers.end());
  }
}

void PlayerMarkerService::OnAddMarker(const RKPlayerMarkerAdd& command) {
  _groups[command.group].insert(command.marker);
  _markers.insert(command.marker);
  // Raised after both stores are updated, so that listeners find the marker either way. It's
  // raised even if the marker was already there.
  onNewMarkerAdded.Shoot(command.marker);
}

void PlayerMarkerService::OnRemoveMarker(const RKPlayerMarkerRemove& command) {
  Markers* group = _groups.Find(command.group);
  // Without the group, the flat set isn't changed either.
  if (!group) return CustomLog::LogError("No player marker group found " + command.group);
  group->erase(command.marker);
  _markers.erase(command.marker);
}

void PlayerMarkerService::OnRemoveGroup(const RKPlayerMarkerRemoveGroup& command) {
  _groups.Remove(command.group);
}

}  // namespace player
