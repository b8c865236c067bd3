/*
 * Connects the town's buildings to their views in the scene: it picks the 3D model for a
 * building's level, keeps bubbles over the views and decides what a tap opens. Views register
 * themselves first, and OnSceneActive then creates the bubbles, or refreshes them if they already
 * exist. In the city, taps on a building's model and on its bubble both end in TryShowBuilding,
 * which chooses a window from the building's state. A change of state replaces the bubble, because
 * its type depends on that state. Changes that arrive while the list of bubbles is empty are left
 * for OnSceneActive to pick up.
 */
#include "gui/town/city/BuildingViewService.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "game/data/town/ITownDefenceLibrary.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/player/IFeatureManager.h"
#include "game/scene/camera/CameraControll.h"
#include "game/scene/camera/CameraManager.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/guild/help/HelpBoardPresenter.h"
#include "gui/town/building/BuildingLevelUpWindow.h"
#include "gui/town/building/BuildingWindowPresenter.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/CityBubbles.h"
#include "gui/town/purchase/PurchasePresenters.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

using scene::CameraManager;

BuildingViewService::BuildingViewService(ITownBuildingsService& town, IBubbleManager& bubbleManager,
                                         IRKCommandDispatcher& dispatcher,
                                         ITownBuildingViewModelsService& viewModels,
                                         player::IFeatureManager& features,
                                         guild::IGuildHelpManager& guildHelp)
    : _town(town),
      _bubbleManager(bubbleManager),
      _dispatcher(dispatcher),
      _viewModels(viewModels),
      _features(features),
      _guildHelp(guildHelp) {
  town.buildingChangeState.Add(this, &BuildingViewService::OnBuildingChangeState);
  guildHelp.onHelpRequestsChanged.Add(this, &BuildingViewService::OnHelpRequestsChanged);
}

// ---- views and their 3D models

void BuildingViewService::AddBuildingView(BuildingView& view) {
  _buildingView.Set(view.buildingIdent(), &view);
  view.OnBuildingClick.AddListener(this, &BuildingViewService::BuildingClick);
}

Ref<BuildingView> BuildingViewService::GetBuildingView(const std::string& ident) const {
  const Ref<BuildingView>* view = _buildingView.Find(ident);
  return view ? *view : nullptr;
}

void BuildingViewService::UpdateBuildingStages() {
  _dispatcher.DispatchCommand(SyncTownViewModelsCommand());
  for (const auto& [ident, view] : _buildingView)
    if (view) UpdateBuildingStage(*view);
}

void BuildingViewService::UpdateBuildingStage(BuildingView& view) {
  Ref<ITownBuilding> building = _town.TryGetBuilding(view.buildingIdent());
  // Level 0 stands for a building that is unknown or not working, so a view without a building
  // still gets a stage.
  view.SetStage(building && building->state() == TownBuildingState::Working ? building->level() : 0);
}

// Shows the given level instead of asking the building for its own, so the caller decides which
// model is seen. EndBuildingPresentation must follow, because this can leave the effects active
// and the camera locked.
void BuildingViewService::PrepareBuildingPresentation(const std::string& ident, int32_t level,
                                                      bool showEffect) {
  Ref<BuildingView> view = GetBuildingView(ident);
  if (!view) return;
  if (showEffect && view->UnlockEffects) view->UnlockEffects->SetActive(true);
  // If the upgrade was started from the shop, the town is hidden, and its camera would show nothing.
  if (view->CameraAnimation && view->object().isActiveInHierarchy()) {
    CameraManager::instance()->ChangeCameraState(scene::CameraStateFlag::Locked, true);
    CameraManager::instance()->PlayAnimation(&view->object(), *view->CameraAnimation);
  }
  view->SetStage(level);
}

void BuildingViewService::EndBuildingPresentation(const std::string& ident) {
  Ref<CameraManager> cameras = CameraManager::instance();
  Ref<BuildingView> view = GetBuildingView(ident);
  if (view && view->UnlockEffects) view->UnlockEffects->SetActive(false);
  // Unlike the start, this does not ask whether the object is active: the town may have been
  // hidden since, and the camera lock must still be removed.
  if (view && view->CameraAnimation) {
    cameras->StopAnimation();
    cameras->ChangeCameraState(scene::CameraStateFlag::Locked, false);
  }
  cameras->SetTouchable(true);
}

// ---- taps

void BuildingViewService::BuildingClick(const std::string& ident, SceneType sceneContext) {
  // Taps from any other scene type are ignored.
  if (sceneContext == SceneType::towerDefenceScene) TryShowTDControl(ident);
  if (sceneContext == SceneType::cityScene) TryShowBuilding(ident);
}

void BuildingViewService::TryShowTDControl(const std::string& ident) {
  if (!_town.TryGetBuilding(ident)) return;
  const std::vector<data::TowerTemplate>& towers =
      LazyInjection<data::ITownDefenceLibrary>()->template_().towers;
  const auto tower = std::ranges::find(towers, ident, &data::TowerTemplate::building_name);
  // The bubble is looked up by the tower's position, not by its building. A building without a
  // tower entry is looked up by its own ident.
  const std::string& place = tower == towers.end() ? ident : tower->position;
  for (const Ref<ITowerBubble>& bubble :
       GUICanvasGlobalContainer::bubbleRoot()->GetAllInChildren<ITowerBubble>())
    if (bubble->Ident() == place) {
      // The first bubble with this place ends the search, even if it is not working and gets no
      // click.
      if (bubble.As<Component>()->isWorking()) bubble->InvokeClick();
      return;
    }
}

void BuildingViewService::TryShowBuilding(const std::string& ident) {
  Ref<BuildingView> view = GetBuildingView(ident);
  // The feature lock is checked first, so a locked view gives no window, no warning and no shaking
  // bubble.
  if (view && view->featureLock != FeatureType::unknown && !_features.IsFeatureUnlocked(view->featureLock))
    return;

  Ref<ITownBuilding> building = _town.GetBuilding(ident);
  if (building && building->state() == TownBuildingState::Working) {
    const LocalStorageData* news = _viewModels.notClaimedNotifications().Find(ident);
    // The level-up window replaces the normal one only if the level differs from the one in the
    // notification and is above the building's first level. With first level 1, news from level 2
    // and current level 3, it shows 2 to 3; a building still at level 1 opens the normal window.
    if (news && news->fromLevel != building->level() && building->template_().first_level < building->level())
      return NewPresenter<BuildingLevelUpWindowPresenter>()->Show(ident, news->fromLevel, building->level());
    CustomLog::Log("Click building with ident " + ident);
    // Listeners hear only of taps that open the normal window of a working building.
    OnBuildingClick.Raise(*building);
    return NewPresenter<BuildingWindowPresenter>()->ShowWindow(ident);
  }
  if (building && !_town.IsBuildingLockedByReqs(ident))
    return NewPresenter<BuyBuildingWindowPresenter>()->ShowWindow(ident);

  // Reached if the building is unknown, or if it is not working and its requirements are not met.
  _dispatcher.DispatchCommand(ShowWarningTrigger{
      .code = NameOf(building ? WarningCode::building_req_lock : WarningCode::unknown_buiding),
      .injection = {ident}});
  if (Ref<CityBuildingBubbleBase> bubble = FindBubble(ident)) bubble->SharkLock();
}

// ---- bubbles

void BuildingViewService::OnSceneActive() {
  _dispatcher.DispatchCommand(SyncTownViewModelsCommand());
  // An empty list means that the bubbles were not made yet or were dropped by OnSceneResync, so
  // they are built from the current state.
  if (_bubbles.empty()) {
    for (const auto& [ident, view] : _buildingView)
      if (view) {
        if (ident == GUILD_HELP_VIEW_ID)
          UpdateGuildHelpBubble();
        else
          PlaceBubble(*view);
      }
    return;
  }
  for (const Ref<CityBuildingBubbleBase>& bubble : _bubbles) {
    // The guild help bubble has no building behind it, so it is skipped here;
    // OnHelpRequestsChanged keeps it up to date.
    if (!bubble || !_town.TryGetBuilding(bubble->buildingIdent())) continue;
    if (auto model = _viewModels.GetBuildingViewModel(bubble->buildingIdent()))
      bubble->Init(bubble->buildingIdent(), model);
  }
}

// Picks the bubble's type from the state: owned, ready to be bought, or neither, which also covers
// a view with no building. The caller must have removed an earlier bubble of this view, since
// nothing here looks for one.
void BuildingViewService::PlaceBubble(BuildingView& view) {
  const std::string& ident = view.buildingIdent();
  Ref<ITownBuilding> building = _town.TryGetBuilding(ident);
  Ref<CityBuildingBubbleBase> bubble;
  if (building && building->state() == TownBuildingState::Working) {
    bubble = CreateBubble<CityBuildingBubble>(view);
    bubble->SetFeatureLock(view.featureLock);
  } else if (building && !_town.IsBuildingLockedByReqs(ident)) {
    bubble = CreateBubble<CityUnlockBuildingBubble>(view);
  } else {
    bubble = CreateBubble<CityBuildingBubbleBase>(view);
  }
  bubble->Init(ident, building ? _viewModels.GetBuildingViewModel(ident) : nullptr);
  // The lambda holds its own copy of the ident, so it does not depend on the reference above.
  bubble->onClick.Add(this, [this, ident] { TryShowBuilding(ident); });
  UpdateBuildingStage(view);
}

// The new bubble is in the list at once but has no ident until the caller runs Init, so FindBubble
// cannot find it before that.
template <class Bubble>
Ref<Bubble> BuildingViewService::CreateBubble(BuildingView& view) {
  Ref<Bubble> bubble = _bubbleManager.AddNewBubble<Bubble>({.anchorTransform = view.IconPosition(),
                                                            .sceneType = {SceneType::cityScene},
                                                            .bubbleTag = BubbleTag::CityBuilding,
                                                            .scaling = BubbleScalingParametrs::DontScale()});
  _bubbles.push_back(bubble);
  return bubble;
}

Ref<CityBuildingBubbleBase> BuildingViewService::FindBubble(const std::string& ident) const {
  for (const Ref<CityBuildingBubbleBase>& bubble : _bubbles)
    if (bubble && bubble->buildingIdent() == ident) return bubble;
  return {};
}

void BuildingViewService::OnBuildingChangeState(const std::string& ident) {
  Ref<BuildingView> view = GetBuildingView(ident);
  if (_bubbles.empty() || !view) return;
  // The old bubble leaves the list before the new one is made, so that FindBubble cannot return
  // the old one for this ident.
  if (Ref<CityBuildingBubbleBase> old = FindBubble(ident)) {
    std::erase(_bubbles, old);
    _bubbleManager.DeleteBubble(old, true);
  }
  PlaceBubble(*view);
}

void BuildingViewService::OnHelpRequestsChanged() {
  // If the help bubble were made first, the list would no longer be empty, and OnSceneActive would
  // refresh it instead of placing the bubbles of the buildings.
  if (!_bubbles.empty()) UpdateGuildHelpBubble();
}

// Compares what is wanted with what is shown, so repeated calls neither add a second bubble nor
// hide one twice.
void BuildingViewService::UpdateGuildHelpBubble() {
  const bool isWanted = !_guildHelp.RequestsOfMates().empty();
  Ref<CityBuildingBubbleBase> bubble = FindBubble(GUILD_HELP_VIEW_ID);
  Ref<BuildingView> view = GetBuildingView(GUILD_HELP_VIEW_ID);
  if (isWanted && !bubble && view) {
    bubble = CreateBubble<CityGuildHelpBubble>(*view);
    // Init gives the bubble the ident by which the next call finds it. There is no building here,
    // so there is no model either.
    bubble->Init(GUILD_HELP_VIEW_ID, nullptr);
    bubble->onClick.Add(this, [] { NewPresenter<guild_gui::HelpBoardPresenter>()->ShowWindow(); });
  } else if (!isWanted && bubble) {
    std::erase(_bubbles, bubble);
    bubble->Hide();
  }
}

}  // namespace town_gui
