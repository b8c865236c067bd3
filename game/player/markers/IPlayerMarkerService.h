#pragma once

#include <string>
#include <string_view>

#include "core/events/TavrekEventWrapper.h"

namespace player {

// Markers are words with which the server records facts about the player. They are divided into groups.
class IPlayerMarkerService {
 public:
  virtual ~IPlayerMarkerService() = default;
  TavrekEventWrapper<const std::string&> onNewMarkerAdded;  // not raised for the markers of a sync

  // Looks in all groups, also in those that the server has removed since the last connect.
  virtual bool HasMarker(std::string_view marker) const = 0;
  virtual bool HasMarker(std::string_view group, std::string_view marker) const = 0;
};

}  // namespace player
