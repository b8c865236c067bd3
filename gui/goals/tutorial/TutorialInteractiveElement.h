#pragma once

#include <memory>

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace goals_gui {

// A marker covers its button and takes the tap. This class passes the tap on to the button.
class ITutorialInteractiveElement {
 public:
  // Works for a ButtonProxy or a plain Button. If the target has neither, Interact completes at once.
  static std::shared_ptr<ITutorialInteractiveElement> For(SceneObject& target);
  virtual ~ITutorialInteractiveElement() = default;

  // `onComplete` is called when the button takes the click, even if the button is locked. A ButtonProxy takes
  // the click after its animation, and calls `onComplete` before its own listener. `onComplete` may destroy
  // this object.
  virtual void Interact(Delegate<> onComplete) = 0;
};

}  // namespace goals_gui
