#pragma once

#include "libs/base/Namespaces.h"

namespace gui {

// The tooltip that is shown, for the window manager. The back key closes it before any window; a reconnect
// closes it, too.
class IActiveTooltip {
 public:
  virtual ~IActiveTooltip() = default;

  virtual bool hasActiveTooltip() const = 0;
  virtual void Clear() = 0;
};

}  // namespace gui
