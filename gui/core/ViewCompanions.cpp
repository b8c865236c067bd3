/*
 * Shows and hides a small popup through a CanvasGroup, and lets its optional close button hide it.
 */
#include "gui/core/ViewCompanions.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"

namespace gui {

void BasePopup::Created() {
  if (_closeButton) _closeButton->AddClickListener(this, [this] { Show(false); });
}

void BasePopup::Show(bool show) {
  // Done for hiding, too: `show` reaches only the CanvasGroup.
  object().SetActive(true);
  CanvasGroupExtension::Show(_canvas ? _canvas : object().GetOrAdd<CanvasGroup>(), show);
}

}  // namespace gui
