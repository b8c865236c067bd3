#pragma once

#include <memory>

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace goals_gui {

// A marker lies over its button and takes the tap; this passes it on.
class ITutorialInteractiveElement {
 public:
  // For a ButtonProxy or a plain button. With neither, the tap on the marker is all there is to do.
  static std::shared_ptr<ITutorialInteractiveElement> For(SceneObject& target);
  virtual ~ITutorialInteractiveElement() = default;

  // `onComplete` is called when the button has taken the click, locked or not; for a button that springs
  // first, that is later. It may destroy this object.
  virtual void Interact(Delegate<> onComplete) = 0;
};

}  // namespace goals_gui
