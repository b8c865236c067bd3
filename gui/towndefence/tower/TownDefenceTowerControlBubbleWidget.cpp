/*
 * Switches the tower's panel between its two groups and closes it. A tapped slot leads to the
 * select group, and that group's onClose leads back. The close button, the back key and touches
 * elsewhere meet in OnBackClick, which tells the owner and then hides the panel.
 */
#include "gui/towndefence/tower/TownDefenceTowerControlBubbleWidget.h"

#include "core/container/LazyInjection.h"
#include "core/input/RaycastForwarder.h"
#include "core/utils/RectUtils.h"
#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/ui/ScreenPoint.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/IGUIManager.h"
#include "gui/towndefence/battle/TowerDefenceGuiWindow.h"
#include "gui/towndefence/tower/TowerControlGroups.h"

namespace towndefence_gui {

void TownDefenceTowerControlBubbleWidget::OnAwake() {
  _closeBackButton->AddClickListener(this, &TownDefenceTowerControlBubbleWidget::OnBackClick);
  _mainGroup->onSlotClick.Add(this, [this](const TowerControlSlotButton& slot) {
    _mainGroup->SetShown(false);
    // The select group is centred on the tapped slot before it appears.
    _selectGroup->transform().SetPosition(slot.transform().position());
    _selectGroup->Show(slot.defender());
  });
  _selectGroup->onClose.Add(this, &TownDefenceTowerControlBubbleWidget::ShowMainGroup);
  ShowMainGroup();
  // In another kind of window, the back key isn't connected.
  if (auto battle = LazyInjection<IGUIManager>()->currentWindow().As<TowerDefenceGuiWindow>())
    battle->onBackKey.Add(this, &TownDefenceTowerControlBubbleWidget::OnBackClick);

  Ref<RaycastForwarder> touches = RaycastForwarder::instance();
  if (!touches) return;
  touches->OnClickDown.Add(
      this, [this](Vector2 at, const Ref<SceneObject>& touched, RouterType) { OnTouch(at, touched); });
  // A drag that moves outside the panel closes it just like a tap.
  touches->OnDrag.Add(this,
                      [this](Vector2 at, Vector2, const Ref<SceneObject>& touched) { OnTouch(at, touched); });
}

void TownDefenceTowerControlBubbleWidget::ShowMainGroup() {
  _selectGroup->Hide();
  _mainGroup->SetShown(true);
}

// A tap outside the bubble closes it. This function ignores taps on the bubble's own parts, taps on a window
// above the bubble, and the second of two quick taps.
void TownDefenceTowerControlBubbleWidget::OnTouch(Vector2 screenPoint, const Ref<SceneObject>& touched) {
  if (IsInside(rectTransform(), screenPoint, scene::CameraManager::instance()->UICamera())) return;
  if (EventSystem::current()->currentInputModule()->IsNearTap(screenPoint)) return;
  // A touch that hit no object has no element, so it counts as outside and closes the panel.
  const RectTransform* element = touched ? touched->transform().rect() : nullptr;
  if (element && (touched->IsBelow(object()) || IsRenderingOver(*element, rectTransform(), true))) return;
  OnBackClick();
}

void TownDefenceTowerControlBubbleWidget::OnBackClick() {
  // While the panel is hiding, further input is ignored, so onClick isn't raised again. It comes
  // before Hide, so that the owner can let go of the panel first.
  if (state() == BubbleState::Hiding) return;
  onClick.Raise();
  Hide();
}

}  // namespace towndefence_gui
