#pragma once

#include "libs/tasks/IBrambleTask.h"

namespace core {

struct GDPRResult {
  bool isAgreed = false;
};

// Whether the player allows the use of his data. The answer is stored on the device, for everybody who plays
// on it.
class IGDPRService {
 public:
  virtual ~IGDPRService() = default;
  // Returns false if CheckGDPRAgreed() is true. Otherwise asks the publisher's servers whether the law of
  // his country requires his consent.
  virtual IBrambleTask<bool> NeedToAskGDPR() = 0;
  // Shows a dialog of the device that can only be closed by accepting. The task is never rejected: an error
  // counts as no consent.
  virtual IBrambleTask<GDPRResult> ShowGDPRCompliance() = 0;
  // Whether the player has agreed, or doesn't need to.
  virtual bool CheckGDPRAgreed() const = 0;
};

}  // namespace core
