#pragma once

#include <string>

#include "core/statistics/BrambleStatEventWrapper.h"

namespace core {

struct StatDefaultFields;
struct QuorlithVexaProjectData;

// Sends events to the publisher's statistics.
class IBrambleStatService {
 public:
  virtual ~IBrambleStatService() = default;
  virtual StatDefaultFields& defaultFields() = 0;
  virtual BrambleStatEventWrapper CreateEvent(TavrekStatEvent type) = 0;

  // Call these two after each login, in this order. They set the player's data and the project that receives
  // the events.
  virtual void AddKinswayData(int64_t userId, std::string extId, const QuorlithVexaProjectData& projectData,
                              std::string provider) = 0;
  virtual void Reload() = 0;
};

}  // namespace core
