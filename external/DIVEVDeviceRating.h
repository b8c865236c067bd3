#pragma once

#include "engine/device/services/DeviceRating.h"
#include "external/IDeviceRating.h"
#include "libs/logging/ILog.h"

namespace external {

// Turns the phone's performance score into a level of graphics quality.
class DIVEVDeviceRating final : public IDeviceRating {
 public:
  explicit DIVEVDeviceRating(ILog& log) : _log(log) {}

  Quality Run() override {
    float rating = MeasureDeviceRating();
    _log.Log("DIVEVDeviceRating",
             rating == 0 ? "Can't calculate Device Rating" : Format("Device Rating: {0}", rating));
    return rating <= 4.5f ? Quality::Low : rating < 5 ? Quality::Medium : Quality::High;
  }

 private:
  ILog& _log;
};

}  // namespace external
