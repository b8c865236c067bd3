#pragma once

#include "engine/Math.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Knows how far a notch or a round edge reaches into the top of the screen.
class IUISafeAreaManager {
 public:
  virtual ~IUISafeAreaManager() = default;

  // 0 or less, in units of the canvas.
  virtual int Indent() const = 0;
  Event<int> IndentChange;

  // The safe area in parts of the screen.
  virtual Vector2 anchorMin() const = 0;
  virtual Vector2 anchorMax() const = 0;
};

}  // namespace gui
