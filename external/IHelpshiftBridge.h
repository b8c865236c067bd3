#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace external {

struct Helpshift;

// The support desk. Its staff get the log, and some facts about the player and his device.
class IHelpshiftBridge {
 public:
  virtual ~IHelpshiftBridge() = default;
  virtual void Init(const Helpshift& settings) = 0;
  virtual void ShowFaq() = 0;
  virtual void ShowContactUs(const std::string& prefillMsg = {}) = 0;
};

}  // namespace external
