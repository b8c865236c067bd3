#pragma once

#include <memory>

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace goals_gui {

// The tutorial's marker covers a button and receives the player's tap. This class passes the tap on to the
// button.
class ITutorialInteractiveElement {
 public:
  // `target` should have a ButtonProxy or a Button. If it has neither, Interact only calls `onComplete`.
  static std::shared_ptr<ITutorialInteractiveElement> For(SceneObject& target);
  virtual ~ITutorialInteractiveElement() = default;

  // Clicks the button, and then calls `onComplete`, even if the button is locked. If the button is a
  // ButtonProxy, its animation comes before `onComplete`. `onComplete` may destroy this object.
  virtual void Interact(Delegate<> onComplete) = 0;

  // Whether the button accepts clicks. A ButtonProxy that is locked only shows the reason.
  virtual bool acceptsClicks() const { return true; }
};

}  // namespace goals_gui
