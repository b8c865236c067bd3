/*
 * Connects the town's GUI to the rest of the program through three registries: the container gets
 * services, the subscriber list gets a presenter, and the component list gets the classes of scene
 * objects and windows. The functions share no state and don't call one another, so the code that
 * sets up each registry can call its function separately. Nothing is built here directly; the
 * calls only name types.
 */
#include "gui/town/TownGuiServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/container/Injection.h"
#include "engine/scene/ComponentList.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/IUserInfoService.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "gui/town/bonuses/BonusWidgets.h"
#include "gui/town/bonuses/BuildingLevelsList.h"
#include "gui/town/bonuses/BuildingWindowBonusesView.h"
#include "gui/town/building/BuildingLevelUpWindow.h"
#include "gui/town/building/BuildingTypeWidgets.h"
#include "gui/town/building/BuildingWindow.h"
#include "gui/town/building/LevelUpPanel.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/BuildingViewService.h"
#include "gui/town/city/CityBubbles.h"
#include "gui/town/city/CityGuiWindow.h"
#include "gui/town/city/CityHubPresenter.h"
#include "gui/town/city/CityScene.h"
#include "gui/town/city/FactoryResourceView.h"
#include "gui/town/city/TownCelebration.h"
#include "gui/town/map/GlobalMapPathView.h"
#include "gui/town/map/GlobalMapPresenter.h"
#include "gui/town/map/GlobalMapResourcesAnimationWidget.h"
#include "gui/town/map/GlobalMapWindow.h"
#include "gui/town/map/MapOverlays.h"
#include "gui/town/map/WayPointView.h"
#include "gui/town/purchase/DescriptionWidgets.h"
#include "gui/town/purchase/PurchaseWindows.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace town_gui {

// Each pair binds an interface to its implementation, so code that asks the container for
// IBuildingViewService needn't know BuildingViewService. Replacing an implementation means
// changing only its pair here.
void TownGuiServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IBuildingViewService, BuildingViewService>();
  ioc.Register<IGlobalMap, GlobalMap>();
}

void RegisterTownGuiSubscribers(SubscriberList& list) { list.OnDemand<TownCelebrationPresenter>(); }

// The calls group the classes by area: city scene, city window and bubbles, global map, building
// windows, bonuses, level history, purchases, and the remaining building widgets. A new component
// class belongs in one of these groups.
void RegisterTownGuiComponents(ComponentList& list) {
  list.Add<TownScenery, CitySceneView, CityScreenManager, BuildingClickService, BuildingView,
           TownCelebrationView>();
  list.Add<CityGuiWindow, CityBuildingBubbleBase, CityBuildingBubble, CityUnlockBuildingBubble,
           CityGuildHelpBubble, FactoryResourceView>();
  list.Add<GlobalMapWindow, WayPointView, GlobalMapPathView, PinView, CloudsPackView,
           GlobalMapResourcesAnimationWidget>();
  list.Add<BuildingWindow, BuildingLevelUpWindow, BuildingUpgradeWidget, BuildingResourceToPayWidget,
           BuildingResourcesCounterWidget, BuildingResourceCounterWidget>();
  // Of the bonus widgets, only the final classes are listed. Their shared bases,
  // BuildingInfoWidget and DungeonBonusWidget, are left out because they serve only to be derived
  // from.
  list.Add<BuildingWindowBonusesView, BuildingFactoryWidget, BuildingAbsValueWidget, BuildingMasterWidget,
           BuildingDeltaWidget, CustomBuffSumBonusWidget, SubtypeWidget>();
  list.Add<BuildingBonusHistoryViewItem, FactoryBonusHistoryWidget, MasterBonusHistoryWidget,
           BootCampBonusHistoryWidget, ClanBonusHistoryWidget, DeltaValueBonusHistoryWidget>();
  list.Add<BuyBuildingWindow, UnlockBuildingWindow, CompleteBuyBuildingWindow, BuyBuildingWidget,
           FactoryDescriptionWidget, ResourceSlotItem, WorkerDescriptionWidget, SpecialDescriptionWidget>();
  list.Add<BuildingTypeWidget, WorkerWidget, InvestorsDataView>();
}

}  // namespace town_gui
