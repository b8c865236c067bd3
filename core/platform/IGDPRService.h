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
  // Unless it is settled, the makers' servers say whether the law of his country wants the question.
  virtual IBrambleTask<bool> NeedToAskGDPR() = 0;
  // A dialog of the device that he can only leave by accepting. It never fails: he hasn't agreed then.
  virtual IBrambleTask<GDPRResult> ShowGDPRCompliance() = 0;
  // He has agreed, or needn't.
  virtual bool CheckGDPRAgreed() const = 0;
};

}  // namespace core
