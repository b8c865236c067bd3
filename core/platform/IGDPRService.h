#pragma once

#include "libs/tasks/IBrambleTask.h"

namespace core {

struct GDPRResult {
  bool isAgreed = false;
};

// Whether the player allows his data to be used. The device remembers it for good, whoever plays on it.
class IGDPRService {
 public:
  virtual ~IGDPRService() = default;
  // Unless it is known already, asks the publisher's servers whether the law of the player's country requires
  // consent.
  virtual IBrambleTask<bool> NeedToAskGDPR() = 0;
  // Shows a dialog of the device that can only be closed by accepting. The task never fails: an error counts
  // as no consent.
  virtual IBrambleTask<GDPRResult> ShowGDPRCompliance() = 0;
  // Whether the player has agreed, or needn't.
  virtual bool CheckGDPRAgreed() const = 0;
};

}  // namespace core
