#pragma once

#include "libs/base/Namespaces.h"

namespace gui {

// Lets the window manager close the tooltip that is shown. The back key closes the tooltip before any window.
// A reconnect closes it, too.
class IActiveTooltip {
 public:
  virtual ~IActiveTooltip() = default;

  virtual bool hasActiveTooltip() const = 0;
  virtual void Clear() = 0;
};

}  // namespace gui
