#pragma once

#include "engine/Math.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Knows how much of the upper end of the screen is lost to a notch or to rounded corners.
class IUISafeAreaManager {
 public:
  virtual ~IUISafeAreaManager() = default;

  // Minus the height of the unusable part at the top of the screen, in units of the canvas.
  virtual int Indent() const = 0;
  Event<int> IndentChange;

  // The lower left and upper right corner of the usable area, as fractions of the screen.
  virtual Vector2 anchorMin() const = 0;
  virtual Vector2 anchorMax() const = 0;
};

}  // namespace gui
