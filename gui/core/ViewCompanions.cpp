#include "gui/core/ViewCompanions.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/Shown.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"

namespace gui {

void BasePopup::Created() {
  if (_closeButton) _closeButton->AddClickListener(this, [this] { Show(false); });
}

void BasePopup::Show(bool show) {
  object().SetActive(true);
  CanvasGroupExtension::Show(_canvas ? _canvas : object().GetOrAdd<CanvasGroup>(), show);
}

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

// A state that was set by hand holds until the sight changes.
void VisibilityStateComponent::SetInSight(bool inSight) {
  if (std::exchange(_isInSight, inSight) != inSight) ChangeVisibilityState(inSight);
}

}  // namespace gui
