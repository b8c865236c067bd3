#pragma once

#include <string>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace goals {

// The tutorial's pointers, which lead the player from one control to the next.
class ITutorialMarkerService {
 public:
  virtual ~ITutorialMarkerService() = default;

  virtual bool hasActiveMarkers() const = 0;
  Event<> OnCompleteMarkers;

  // Shows the markers one after the other.
  virtual void PlayMarkers(const std::vector<std::string>& markersId) = 0;
  // Removes the markers without reporting them as complete.
  virtual void Clear() = 0;
};

}  // namespace goals
