/*
 * Turns two commands into short-lived widgets. An amount widget is loaded, started and kept in
 * `_currentWidgets`; its place in the world is projected onto the canvas again in each update,
 * until its completion signal destroys it. The list drops it at the next update, when its
 * reference reads as null. A reconnect destroys the listed widgets early. Talent bubbles are
 * started here and not tracked afterwards.
 */
#include "gui/widgets/feedback/ScreenAnimationsPresenter.h"

#include "core/commands/SubscriberList.h"
#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/hud/resources/ChangeResourceAnimationWidget.h"
#include "libs/logging/CustomLog.h"

namespace gui {

using scene::CameraManager;

// UpdatePositions runs after everything that moves the camera. Otherwise the widgets would lag one frame
// behind.
ScreenAnimationsPresenter::ScreenAnimationsPresenter(IGUILoader& guiLoader) : _guiLoader(guiLoader) {
  TheFrameLoop().at(FramePhase::portraits).Add(this, &ScreenAnimationsPresenter::UpdatePositions);
}

void ScreenAnimationsPresenter::BindHandlers(Handlers& on) {
  on(&ScreenAnimationsPresenter::ShowScreenConsumeAnimation, CreateInstance);
  on(&ScreenAnimationsPresenter::ShowMenuBubbleAnimation, CreateInstance);
}

void ScreenAnimationsPresenter::ShowScreenConsumeAnimation(const ScreenConsumeAnimationCommand& command) {
  auto widget =
      _guiLoader.LoadWidget<ChangeResourceAnimationWidget>(GUICanvasGlobalContainer::screenAnimationLayer());
  if (!widget) return;
  // With both anchors at zero, the anchored position counts from the lower left corner of the
  // layer, as the screen coordinates in UpdatePositions do.
  widget->rectTransform().SetAnchors({}, {});
  widget->onComplete.Add(this, &ScreenAnimationsPresenter::OnAnimationComplete);
  widget->Init(command.icon, command.iconPath, command.count,
               command.wPosition.value_or(CameraManager::instance()->centerCameraTransformWorld()),
               command.delay, command.hideAction);
  _currentWidgets.push_back(widget);
}

void ScreenAnimationsPresenter::UpdatePositions() {
  std::erase(_currentWidgets, nullptr);
  if (_currentWidgets.empty()) return;
  const Camera& camera = *CameraManager::instance()->MainCamera();
  // WorldToScreen gives screen pixels, but the canvas counts in its own units: at a scale factor
  // of 1.5, pixel 960 becomes 640.
  float scaleFactor = GUICanvasGlobalContainer::canvas()->scaleFactor();
  for (const Ref<ChangeResourceAnimationWidget>& widget : _currentWidgets)
    widget->rectTransform().SetAnchoredPosition(Vector2(camera.WorldToScreen(widget->wPosition)) /
                                                scaleFactor);
}

void ScreenAnimationsPresenter::OnAnimationComplete(ChangeResourceAnimationWidget& widget) {
  widget.object().Destroy();
}

void ScreenAnimationsPresenter::OnReConnect() {
  // The list is emptied before the first Destroy, so nothing that runs during destruction can
  // change the list being walked.
  for (const Ref<ChangeResourceAnimationWidget>& widget : std::exchange(_currentWidgets, {}))
    if (widget) widget->object().Destroy();
}

void ScreenAnimationsPresenter::ShowMenuBubbleAnimation(const RKShowMenuBubbleAnimation& command) {
  Ref<SceneObject> layer = GUICanvasGlobalContainer::screenOverlapAnimationLayer();
  layer->SetAsLastSibling();
  std::string name = command.widgetName.empty() ? "TalentMechanicBubble" : command.widgetName;
  Ref<SceneObject> loaded = _guiLoader.Load(name, UIType::Widget, layer);
  Ref<ITalentMechanicBubble> bubble = loaded ? loaded->Get<ITalentMechanicBubble>() : nullptr;
  if (!bubble) {
    // An object without the bubble interface would otherwise stay on the layer, since nothing here
    // keeps a reference to it.
    if (loaded) loaded->DestroyNow();
    return CustomLog::LogError(name + " isn't the bubble of a talent");
  }
  bubble->Init(command.title, command.mainIcon, command.contentIcon, command.subContentIcon,
               command.startPosition, command.offset);
  bubble->Show();
}

}  // namespace gui
