/*
 * Lets payment code wait for a moment or for a span of time, behind an interface that can be
 * replaced.
 */
#pragma once

#include "libs/base/Clock.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace social_sdk {

class IKinswayTimer {
 public:
  virtual ~IKinswayTimer() = default;
  // Waits until the device's clock has passed this Unix time.
  virtual IBrambleTask<> Wait(double time) = 0;
  virtual IBrambleTask<> Delay(int32_t seconds) = 0;
};

class KinswayTimer final : public IKinswayTimer {
 public:
  IBrambleTask<> Wait(double time) override {
    // The clock is read anew for each comparison, so setting it forward ends the wait early.
    return BrambleTasksUtilities::WaitWhile([time] { return TheClock().utcNow() <= time; });
  }
  IBrambleTask<> Delay(int32_t seconds) override { return BrambleTasksUtilities::Delay(TimeSpan(seconds)); }
};

}  // namespace social_sdk
