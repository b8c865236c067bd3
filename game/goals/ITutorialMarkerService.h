#pragma once

#include <string>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace goals {

// Shows the tutorial's markers, which point to the controls that the player should tap.
class ITutorialMarkerService {
 public:
  virtual ~ITutorialMarkerService() = default;

  virtual bool hasActiveMarkers() const = 0;
  Event<> OnCompleteMarkers;

  // Shows these markers one after the other.
  virtual void PlayMarkers(const std::vector<std::string>& markersId) = 0;
  // Removes the markers without raising OnCompleteMarkers.
  virtual void Clear() = 0;
};

}  // namespace goals
