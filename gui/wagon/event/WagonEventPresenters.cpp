/*
 * Decides when the wagon in the shop scene and its side bar button are visible, and opens the
 * start window on a tap on either of them or on the bubble. The two views arrive by command and
 * are kept in fields; shop and event signals then lead to the refresh methods, which ask the
 * facade whether the event is available. The bubble has its own presenter, whose owner calls
 * CreateBubble and later Clear.
 */
#include "gui/wagon/event/WagonEventPresenters.h"

#include <utility>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/events/TavrekEventListenerStrategy.h"
#include "core/events/TavrekEventWrapper.h"
#include "core/input/RaycastForwarder.h"
#include "core/scenes/SceneType.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/IShopStateManager.h"
#include "game/wagon/IWagonGameFacade.h"
#include "gui/core/IGUIDialog.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/TopBarMode.h"
#include "gui/wagon/event/WagonEventCommands.h"
#include "gui/wagon/event/WagonEventViews.h"
#include "gui/wagon/start/WagonStartPresenters.h"
#include "gui/widgets/bubbles/BubbleParameters.h"
#include "gui/widgets/bubbles/BubbleTag.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace wagon_gui {
namespace {

void OpenBriefing() { NewPresenter<WagonGameStartWindowPresenter>()->RequestGameDataAndShowWindow(); }

}  // namespace

WagonGameEventWidgetPresenter::WagonGameEventWidgetPresenter(IWagonGameFacade& wagonGameFacade,
                                                             IGUIManager& guiManager,
                                                             IRKCommandDispatcher& commandDispatcher,
                                                             shop::IShopStateManager& shopStateManager)
    : _wagonGameFacade(wagonGameFacade), _guiManager(guiManager), _commandDispatcher(commandDispatcher) {
  shopStateManager.onStartLoadNeighbor.Add(this, &WagonGameEventWidgetPresenter::OnStartLoadNeighbor);
  shopStateManager.onReturnFromNeighbor.Add(this, &WagonGameEventWidgetPresenter::OnReturnFromNeighbor);
  // Start and finish share one handler, because Refresh asks the facade for the current state and
  // needn't know which of the two happened.
  for (TavrekEventWrapper<>* event : {&wagonGameFacade.onEventStarted(), &wagonGameFacade.onEventFinished()})
    event->AddListener(this, &WagonGameEventWidgetPresenter::Refresh,
                       TavrekEventListenerStrategy::Persistent);
}

void WagonGameEventWidgetPresenter::BindHandlers(Handlers& on) {
  on(&WagonGameEventWidgetPresenter::BindWagonView, CreateInstance);
  on(&WagonGameEventWidgetPresenter::BindWidget, CreateInstance);
}

void WagonGameEventWidgetPresenter::OnReConnect() {
  // A visit cut short by a reconnect must not leave the lock set, or the wagon would stay hidden.
  // The wagon comes back with the next RefreshWagonEventView that finds the event available.
  _lockedBuyNeighbor = false;
  if (_wagonView) _wagonView->Hide();
}

void WagonGameEventWidgetPresenter::BindWagonView(const BindWagonGameEventViewCommand& command) {
  if (_wagonView) return;
  _wagonView = command.wagonView;
  RaycastForwarder::instance()->OnClick.Add(this, &WagonGameEventWidgetPresenter::OnClick);
  // The event may have started before the view was there, so the current state is applied at once.
  RefreshWagonEventView();
}

void WagonGameEventWidgetPresenter::BindWidget(const BindWagonGameEventWidgetCommand& command) {
  if (_widget) return;
  _widget = command.widgetView;
  _widget->onClick.Add(this, &WagonGameEventWidgetPresenter::ShowWagonEventWindow);
  // Unlike the wagon, the button isn't refreshed here: it raises onTryShow when it becomes
  // visible, and that shows or hides it.
  _widget->onTryShow.Add(this, &WagonGameEventWidgetPresenter::RefreshWidget);
}

void WagonGameEventWidgetPresenter::OnClick(const Ref<SceneObject>& object, RouterType routerType) {
  if (routerType == RouterType::Object3d && object && object->Get<WagonGameEventView>())
    ShowWagonEventWindow();
}

void WagonGameEventWidgetPresenter::ShowWagonEventWindow() {
  // Checked again at the tap, because RefreshWidget can leave the button visible after the event
  // has ended, for example while a message is open.
  if (_wagonGameFacade.IsEventAvailable()) OpenBriefing();
}

void WagonGameEventWidgetPresenter::OnStartLoadNeighbor() {
  // The lock outlasts this call: an event that starts during the visit runs Refresh, and the wagon
  // still stays hidden. The side bar button doesn't depend on it.
  _lockedBuyNeighbor = true;
  RefreshWagonEventView();
}

void WagonGameEventWidgetPresenter::OnReturnFromNeighbor() {
  _lockedBuyNeighbor = false;
  RefreshWagonEventView();
}

void WagonGameEventWidgetPresenter::Refresh() {
  RefreshWidget();
  RefreshWagonEventView();
}

void WagonGameEventWidgetPresenter::RefreshWidget() {
  Ref<IGUIDialog> window = _guiManager.currentWindow();
  // Without a fitting window, or with a message open, the button stays as it is, neither shown nor
  // hidden.
  if (!_widget || !window || !HasFlag(window->uiTopBarMode(), TopBarMode::wagonGameEvent) ||
      _guiManager.currentMessage())
    return;
  if (_wagonGameFacade.IsEventAvailable())
    _widget->Show();
  else
    _widget->Hide();
}

void WagonGameEventWidgetPresenter::RefreshWagonEventView() {
  if (!_wagonView) return;
  if (!_wagonGameFacade.IsEventAvailable() || _lockedBuyNeighbor) return _wagonView->Hide();
  _wagonView->Show(_commandDispatcher.syncComplete());
}

// ---- the bubble

void WagonGameBubblePresenter::CreateBubble(const Ref<Transform>& focusPoint) {
  _bubble =
      _bubbleManager.AddNewBubble<WagonGameBubbleWidget>({.anchorTransform = focusPoint,
                                                          .sceneType = {SceneType::shopScene},
                                                          .bubbleTag = BubbleTag::WagonGameEvent,
                                                          .scaling = BubbleScalingParametrs::DontScale(),
                                                          .isOverWindows = true,
                                                          .bubbleGroup = BubbleGroup::OverWindows,
                                                          .bubblePriority = 1});
  LiveWith(_bubble);
  _bubble->onBubbleClick.Add(this, &WagonGameBubblePresenter::OnBubbleClick);
}

void WagonGameBubblePresenter::OnBubbleClick() {
  if (!_bubble) return;
  if (_bubble->IsCenterAtScreen()) return OpenBriefing();
  // The camera target has only x and z, so the height is dropped: (4, 1, 7) becomes {4, 7}. The
  // start window needs another tap once the wagon is on the screen.
  Vector3 focus = _bubble->worldTargetPosition();
  scene::CameraManager::instance()->MoveToPoint({focus.x, focus.z}, _bubble->cameraMoveDuration);
}

void WagonGameBubblePresenter::Clear() {
  if (!_bubble) return;
  _bubble->StopPunch();
  // The field is emptied before DeleteBubble runs, so a repeated Clear or a late click finds no
  // bubble and returns.
  _bubbleManager.DeleteBubble(std::exchange(_bubble, {}));
}

}  // namespace wagon_gui
