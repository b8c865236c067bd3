#pragma once

#include "game/goals/ITutorialElementsWrapper.h"

namespace goals {

// A window with tabs to which the tutorial can point. The tabs' names are their positions: "0", "1", …
class ITutorialTabWrapper {
 public:
  virtual ITutorialElementsWrapper::Elements GetTabs() const = 0;

 protected:
  ~ITutorialTabWrapper() = default;
};

}  // namespace goals
