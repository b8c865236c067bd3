/*
 * Walks up from the object anew at each call, so the result follows changes of parents and of
 * enabled canvases.
 */
#include "engine/ui/UIElement.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace engine {

Ref<Canvas> UIElement::canvas() const {
  for (SceneObject* at = &object(); at; at = at->above())
    if (Ref<Canvas> found = at->Get<Canvas>(); found && found->isEnabled()) return found;
  return {};
}

}  // namespace engine
