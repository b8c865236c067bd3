#pragma once

#include "libs/base/Namespaces.h"

namespace gui {

// The one tooltip as the windows see it: the back key closes it before any window, and so does a reconnect.
class IActiveTooltip {
 public:
  virtual ~IActiveTooltip() = default;

  virtual bool hasActiveTooltip() const = 0;
  virtual void Clear() = 0;
};

}  // namespace gui
