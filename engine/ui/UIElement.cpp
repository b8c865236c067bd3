#include "engine/ui/UIElement.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace engine {

Ref<Canvas> UIElement::canvas() const {
  for (SceneObject* above = &object(); above; above = above->parent().get())
    if (Ref<Canvas> found = above->Get<Canvas>(); found && found->isEnabled()) return found;
  return {};
}

}  // namespace engine
