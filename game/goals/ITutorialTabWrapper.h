#pragma once

#include "game/goals/ITutorialElementsWrapper.h"

namespace goals {

// A window whose tabs the tutorial points at by their places: "0", "1", …
class ITutorialTabWrapper {
 public:
  virtual ITutorialElementsWrapper::Elements GetTabs() const = 0;

 protected:
  ~ITutorialTabWrapper() = default;
};

}  // namespace goals
