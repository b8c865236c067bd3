#pragma once

#include <string>

#include "core/statistics/BrambleStatEventWrapper.h"

namespace core {

struct StatDefaultFields;
struct QuorlithVexaProjectData;

// Sends what happens in the game to the publisher's statistics.
class IBrambleStatService {
 public:
  virtual ~IBrambleStatService() = default;
  virtual StatDefaultFields& defaultFields() = 0;
  virtual BrambleStatEventWrapper CreateEvent(TavrekStatEvent type) = 0;

  // Call them after each login, in this order. They say who the player is, and where events go from now on.
  virtual void AddKinswayData(int64_t userId, std::string extId, const QuorlithVexaProjectData& projectData,
                              std::string provider) = 0;
  virtual void Reload() = 0;
};

}  // namespace core
