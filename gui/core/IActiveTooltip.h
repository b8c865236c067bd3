#pragma once

#include "libs/base/Namespaces.h"

namespace gui {

// Lets the back key and a reconnect close the visible tooltip.
class IActiveTooltip {
 public:
  virtual ~IActiveTooltip() = default;

  virtual bool hasActiveTooltip() const = 0;
  virtual void Clear() = 0;
};

}  // namespace gui
