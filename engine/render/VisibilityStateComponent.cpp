#include "engine/render/VisibilityStateComponent.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/Shown.h"
#include "engine/scene/SceneObject.h"

namespace engine {

void VisibilityStateComponent::ChangeVisibilityState(bool newState) {
  if (std::exchange(_isVisible, newState) != newState) onChangeState.Raise(newState);
}

void VisibilityStateComponent::LateFrame() {
  Ref<Renderer> renderer = object().Get<Renderer>();
  auto sees = [&](const Camera* camera) {
    return (camera->cullingMask() >> object().layer() & 1) && camera->Sees(renderer->bounds());
  };
  SetInSight(renderer && renderer->isWorking() && std::ranges::any_of(TheShown().cameras, sees));
}

// Only a change of `inSight` may overwrite a state that other code has set with ChangeVisibilityState.
void VisibilityStateComponent::SetInSight(bool inSight) {
  if (std::exchange(_isInSight, inSight) != inSight) ChangeVisibilityState(inSight);
}

}  // namespace engine
