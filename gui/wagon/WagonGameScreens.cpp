/*
 * Opens and closes the wagon game's screens for callers that know only the interface. The hub and
 * the event bubble are held in members, so each is cleared before a new one takes its place. The
 * tutorial and countdown presenters aren't kept, and their callers learn of the closing through
 * the delegate.
 */
#include "gui/wagon/WagonGameScreens.h"

#include <utility>
#include <vector>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/container/IIoC.h"
#include "core/container/IoCUtility.h"
#include "engine/scene/SceneObject.h"
#include "game/wagon/IWagonGameFacade.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/Presenter.h"
#include "gui/wagon/event/WagonEventPresenters.h"
#include "gui/wagon/event/WagonEventViews.h"
#include "gui/wagon/round/WagonGameHubPresenter.h"
#include "gui/wagon/start/WagonStartPresenters.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace wagon_gui {

void WagonGameScreens::OpenHub() {
  CloseHub();
  _hubPresenter = IoCUtility::InstantiateWithDependencies<WagonGameHubPresenter>(_ioc);
  _hubPresenter->Initialize();
}

void WagonGameScreens::CloseHub() {
  // The member is emptied before Clear runs, so a nested call finds null and does nothing, as does
  // closing without a hub.
  if (auto presenter = std::exchange(_hubPresenter, nullptr)) presenter->Clear();
}

void WagonGameScreens::ShowTutorial(Delegate<> onWindowClosed) {
  NewPresenter<WagonTutorialPresenter>()->ShowWindow(std::move(onWindowClosed));
}

void WagonGameScreens::ShowCountdown(Delegate<> onWindowClosed) {
  NewPresenter<WagonPreviewPresenter>()->ShowWindow(std::move(onWindowClosed));
}

bool WagonGameScreens::ShowEventBubble() {
  std::vector<Ref<WagonGameEventView>> views = SceneObject::FindAll<WagonGameEventView>();
  // Without an event view in the scene there is nothing to attach to, and a bubble shown earlier
  // stays.
  if (views.empty()) return false;
  ClearEventBubble();
  _bubblePresenter = NewPresenter<WagonGameBubblePresenter>();
  _bubblePresenter->CreateBubble(views.front()->tooltipAnchor);
  return true;
}

void WagonGameScreens::ClearEventBubble() {
  if (auto presenter = std::exchange(_bubblePresenter, {})) presenter->Clear();
}

}  // namespace wagon_gui
