/*
 * Declares the marker store and the command handlers that keep it up to date.
 */
#pragma once

#include <set>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "libs/base/OrderedMap.h"

namespace payloads {
struct RKPlayerMarkerAdd;
struct RKPlayerMarkerRemove;
struct RKPlayerMarkerRemoveGroup;
struct RKPlayerMarkersSyncCommand;
}  // namespace payloads

namespace player {

class PlayerMarkerService final : public IPlayerMarkerService, public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

  bool HasMarker(std::string_view marker) const override { return _markers.contains(marker); }
  bool HasMarker(std::string_view group, std::string_view marker) const override;

  // Drops the markers of the old connection, which is needed because OnSync adds to `_markers` but
  // doesn't remove from it.
  void OnReConnect() override;

 private:
  using Markers = std::set<std::string, std::less<>>;

  void OnSync(const RKPlayerMarkersSyncCommand& command);
  void OnAddMarker(const RKPlayerMarkerAdd& command);
  void OnRemoveMarker(const RKPlayerMarkerRemove& command);
  void OnRemoveGroup(const RKPlayerMarkerRemoveGroup& command);

  // Holds the markers without their groups. One that occurs in two groups is here once.
  Markers _markers;
  OrderedMap<std::string, Markers> _groups;
};

}  // namespace player
