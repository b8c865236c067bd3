/*
 * Runs the global map: fills its window with way points, the current path and resource widgets,
 * and turns taps into commands. Show loads the window and subscribes to the managers, but the
 * content is set when OnShown is first called. New outposts go through the
 * UnlockedOutpostRewardService, which calls back OpenClouds; the end of that animation refreshes
 * the map. Later events from the managers refresh it too, always from their current data.
 */
#include "gui/town/map/GlobalMapPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/loop/ITickTackManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/ads/IAdManager.h"
#include "game/offers/OpenBank.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostCommands.h"
#include "game/outposts/OutpostTools.h"
#include "game/outposts/UnlockedOutpostRewardService.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/resources/IResourceService.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUILoader.h"
#include "gui/hud/resources/SmallResourceWidgetView.h"
#include "gui/localisation/Texts.h"
#include "gui/outposts/skip/SkipTimePresenters.h"
#include "gui/town/map/GlobalMapResourcesAnimationWidget.h"
#include "gui/town/map/GlobalMapWindow.h"

namespace town_gui {

using outposts::OutpostState;

void GlobalMap::Show() {
  _presenter = NewPresenter<GlobalMapPresenter>();
  _presenter->Show();
}

void GlobalMap::Close() {
  // The member is emptied first, so closing twice does nothing the second time.
  if (Ref<GlobalMapPresenter> presenter = std::exchange(_presenter, nullptr)) presenter->Close();
}

// ---- opening and closing

void GlobalMapPresenter::Show() {
  _window = LoadWindow<GlobalMapWindow>();
  _window->onShown.Add(this, &GlobalMapPresenter::OnShown);
  // OnClose stops the announcements of new outposts. It is called before the map has closed, because the next
  // screen may start them again.
  _window->onClosing.Add(this, &GlobalMapPresenter::OnClose);
  _window->onBankClicked.Add(this, [] { offers::OpenBank(); });
  _window->onPinClicked.Add(this, [this] { Navigate(NavigationAreaType::Runner); });
  _window->onAccelerationClicked.Add(
      this, [] { NewPresenter<outposts_gui::AllOutpostsSkipTimePresenter>()->ShowWindow(); });
  _outposts.onChangeResource.Add(_window.get(), &GlobalMapWindow::RefreshOutpostResources);
  _outposts.onStateUpdated.AddListener(this, &GlobalMapPresenter::OnOutpostsUpdated);
  _runGame.partyChanged.AddListener(this, &GlobalMapPresenter::OnPartyChanged);
  _runGame.meta().onProgressUpdated.AddListener(this, &GlobalMapPresenter::OnCurrentOutpostProgressUpdated);
  _window->Show();
  _window->SetAccelerationBtnActive(CountOpenedOutposts() > 0);
}

// Called when the map has opened, and again when a window above it has closed. Each call announces one new
// outpost, if there is any.
void GlobalMapPresenter::OnShown() {
  // The flag is set by the same expression that tests it, so the content is set up at the first
  // call and not again when the window reappears.
  if (!std::exchange(_hasOpened, true)) {
    UpdateNotActiveRunNotification();
    UpdateAdNotifications();
    _window->InitWaypoints(GetWayPoints());
    _window->ShowMapPaths(false);
    InitResourceWidget();
  }
  outposts::UnlockedOutpostRewardService& news = _outposts.unlockOutpostRewardService();
  // The callback must be in place before TryShowOpenedOutpost, which may lead to it. It is set at
  // every call because the end of the opening animation removes it.
  news.SetOnCompleteAction({this, &GlobalMapPresenter::OpenClouds});
  news.TryShowOpenedOutpost();
  news.EnableShow(true);
}

void GlobalMapPresenter::OpenClouds() {
  // The service can call this after the window has gone or while it is closing.
  if (!_window || _window->isClosing()) return;
  // An older animation must not reach its end, where it would remove the callback that was set for
  // the present one.
  _openAnimation.Kill();
  _openAnimation = _window->PlayOpenAnimation(
      CountOpenedOutposts(), {this, [this] {
                                // These updates wait for the end of the animation, so that the
                                // path, the pin and the way points change after it has played.
                                OnCurrentOutpostProgressUpdated();
                                OnPartyChanged();
                                _outposts.unlockOutpostRewardService().SetOnCompleteAction({});
                                _window->RefreshWayPoints(GetWayPoints());
                              }});
}

void GlobalMapPresenter::Close() {
  // The clean-up isn't done here but in OnClose, which the window's onClosing event calls, so it
  // also runs when the window is closed in another way.
  if (_window) _window->Close();
}

void GlobalMapPresenter::OnClose() {
  _outposts.unlockOutpostRewardService().EnableShow(false);
  // At its end, the animation would remove the UnlockedOutpostRewardService's callback, which may already
  // belong to a new map.
  _openAnimation.Kill();
}

// ---- the content of the map

std::vector<WayPoint> GlobalMapPresenter::GetWayPoints() {
  // The shop is the first way point and has no outpostState. The outposts follow it.
  std::vector<WayPoint> wayPoints{{.onClick = {this, [this] { Navigate(NavigationAreaType::Shop); }},
                                   .name = Localized("gui/global_map/shop/title")}};
  std::vector<OutpostState*> states = _outposts.GetOutpostStates();
  // Sorting by name keeps the order of the way points independent of the order in which the
  // manager returns the states.
  std::ranges::sort(states, {}, &OutpostState::name);
  // The click callbacks below keep this pointer, so the state must live as long as the way points
  // can be tapped.
  for (const OutpostState* state : states) {
    // An outpost without a name key gets an empty name instead of a lookup with an empty key.
    const std::string& nameKey = state->template_.client.outpost_name;
    wayPoints.push_back({.wayPointType = WayPointType::Outpost,
                         .onClick = {this, [this, state] { TryShowOutpost(*state); }},
                         .onResourcesClick = {this, [this, state] { ClaimResources(*state); }},
                         .name = nameKey.empty() ? "" : Localized(nameKey),
                         .outpostState = state});
  }
  return wayPoints;
}

size_t GlobalMapPresenter::CountOpenedOutposts() const {
  return size_t(std::ranges::count(_outposts.GetOutpostStates(), true, &OutpostState::isOpened));
}

void GlobalMapPresenter::InitResourceWidget() {
  // Collects what the opened outposts yield, except hard. A type is listed twice if two outposts
  // yield it.
  std::vector<ResourceType> types;
  for (const OutpostState* state : _outposts.GetOutpostStates())
    for (const auto& [key, info] : state->resources)
      if (state->isOpened && info.type != ResourceType::hard) types.push_back(info.type);
  _window->resourceParent()->SetActive(!types.empty());
  // The check covers widgets from earlier calls as well as those added in this loop. If a type is
  // listed twice, the second entry finds the widget that the first one added.
  for (ResourceType type : types)
    if (!std::ranges::count(_smallResourcePresenters, type, &SmallResourcePresenter::resourceType))
      AddResourceWidget(type);
}

void GlobalMapPresenter::AddResourceWidget(ResourceType type) {
  player::Resource& resource = _resources.GetResource(type);
  player::IResourceFactory* factory = _industries.GetFactory(type);
  // A resource without a factory counts as being produced.
  bool producing = true;
  if (factory) {
    Ref<ITownBuilding> building = _buildings.GetBuilding(factory->buildingIdent());
    bool working = building && building->state() == TownBuildingState::Working;
    // With no working building, the widget is left out if the stock is below 1. A stock of 40 is
    // still shown, but as not being produced. Since no presenter is stored when this returns, the
    // next update tries again.
    if (!working && resource.value() < 1) return;
    producing = working && factory->IsProductionAvailable();
  }
  auto view = TheTemplates().Copy<SmallResourceWidgetView>(SmallResourceWidgetView::TemplatePath,
                                                           _window->resourceParent());
  _smallResourcePresenters.emplace_back(view, producing, resource, factory, _ticks, false);
}

// ---- updates

void GlobalMapPresenter::OnOutpostsUpdated() {
  // The managers' events aren't tied to the window, so they may come when there is none.
  if (!_window) return;
  _window->RefreshWayPoints(GetWayPoints());
  _window->ShowMapPaths(true);
  // Adds widgets for types that are new since the last call and leaves the existing ones alone.
  InitResourceWidget();
  _window->SetAccelerationBtnActive(CountOpenedOutposts() > 0);
  UpdateAdNotifications();
}

void GlobalMapPresenter::OnCurrentOutpostProgressUpdated() {
  if (!_window) return;
  std::string id = _runGame.meta().GetFirstNonReachedOutpostId();
  // An empty id means that no outpost is left to reach, so the window gets an empty path with zero
  // progress.
  if (id.empty()) return _window->RefreshMapPath({}, 0, 0);
  const RKOutpostProgress* progress = _runGame.meta().GetProgress(id);
  // Without progress data for the outpost, the path stays as it was.
  if (progress) _window->RefreshMapPath(id, progress->current, progress->req.goal);
}

void GlobalMapPresenter::OnPartyChanged() {
  if (_window) _window->SetPinAnimationActive(_runGame.hasActiveRun());
  // The notification doesn't need the window, so it is updated even without one.
  UpdateNotActiveRunNotification();
}

void GlobalMapPresenter::UpdateNotActiveRunNotification() {
  // Keeps the notification in step with the run: it is removed while a run is active and added
  // while there is none.
  if (_runGame.hasActiveRun())
    _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = NotificationHelper::RUN_NOT_ACTIVE});
  else
    _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = NotificationHelper::RUN_NOT_ACTIVE,
                                                       .checkFunc = GameNotificationCheckFunc::DontLocalSave,
                                                       .forceAddingToActive = true});
}

void GlobalMapPresenter::UpdateAdNotifications() {
  for (const OutpostState* state : _outposts.GetOutpostStates())
    outposts::OutpostTools::TrySetAdNotification(state->name, _outposts, _ads, _dispatcher);
}

// ---- taps on the map

void GlobalMapPresenter::ClaimResources(const OutpostState& state) {
  // The animation is created before the claim, while the state still holds the resources that it
  // is to show.
  GlobalMapResourcesAnimationWidget::CreateClaimAnimation(_window->GetOutpostRewardPositions(state.name),
                                                          state, _loader, _window->mapRect());
  _outposts.ClaimReward(state.name);
}

void GlobalMapPresenter::TryShowOutpost(const OutpostState& state) {
  // A tap on an outpost that isn't opened gives a warning, and the map stays open.
  if (!state.isOpened)
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::outpost_is_not_opened));
  // The map is told to close before the outpost's screen is requested, so that OnClose can't
  // disturb what that screen starts.
  Close();
  _dispatcher.DispatchCommand(outposts::ShowOutpostCommand{.outpost_id = state.name});
}

void GlobalMapPresenter::Navigate(NavigationAreaType area) {
  // This just sends the request; the map isn't closed here.
  _dispatcher.DispatchCommand(NavigationMenuNavigateTrigger{.toAreaType = area});
}

}  // namespace town_gui
