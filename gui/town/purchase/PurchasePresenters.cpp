/*
 * Leads a player through the purchase of a building, each step handing the building's ident to the
 * next. ShowWindow makes the offer, and Buy carries out the deal, closes the offer and goes on if
 * the building is now owned. UnlockBuildingWindowPresenter then presents the building in the town,
 * or skips to the thanks when its view isn't active. ShowCompleteWindow gives the thanks and can
 * lead to the building's own window. Both presenters here look the building up again by its ident,
 * so each step starts from the service's present state.
 */
#include "gui/town/purchase/PurchasePresenters.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/SceneObject.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/resources/IResourceService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/localisation/Texts.h"
#include "gui/town/building/BuildingWindowPresenter.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/IBuildingViewService.h"
#include "gui/town/purchase/PurchaseWindows.h"

namespace town_gui {

// Common part of the offer and the thanks. Returns null if the building doesn't exist, and the
// callers then add no handler.
template <class Window>
Ref<Window> BuyBuildingWindowPresenter::Open(const std::string& buildingIdent) {
  Ref<ITownBuilding> building = _buildings.GetBuilding(buildingIdent);
  if (!building) return {};
  // The window and the preview work on this copy, so replacing fields in the service's building
  // doesn't alter it. Being shallow, it still shares what the original points to.
  _building = building->ShallowCopy();
  Ref<Window> window = LoadWindow<Window>();
  _window = window;
  // Added before Show, so that the first onShow isn't missed.
  window->onShow.Add(this, [this] {
    PlayBuildingSound(_building->ident());
    _preview.Show(*_building);
  });
  // Hides the preview on either event, so Hide can run twice for one window.
  for (Event<>* gone : {&window->onHide, &window->onClosing}) gone->Add(this, [this] { _preview.Hide(); });
  window->Init(*_building);
  window->Show();
  return window;
}

void BuyBuildingWindowPresenter::ShowWindow(const std::string& buildingIdent) {
  if (auto window = Open<BuyBuildingWindow>(buildingIdent))
    window->onBuy.Add(this, &BuyBuildingWindowPresenter::Buy);
}

void BuyBuildingWindowPresenter::Buy(DealType dealType) {
  const std::string& ident = _building->ident();
  _buildings.BuildingPurchase(ident, dealType);
  // Fetched again, because _building is a copy from before the purchase and can't tell whether it
  // succeeded. If it failed, the offer is closed all the same and no further window opens.
  Ref<ITownBuilding> building = _buildings.GetBuilding(ident);
  if (_window) _window->Close();
  if (building && building->purchased()) NewPresenter<UnlockBuildingWindowPresenter>()->ShowWindow(ident);
}

void BuyBuildingWindowPresenter::ShowCompleteWindow(const std::string& buildingIdent) {
  if (auto window = Open<CompleteBuyBuildingWindow>(buildingIdent))
    window->onOpenBuilding.Add(this, [this] {
      _window->Close();
      NewPresenter<BuildingWindowPresenter>()->ShowWindow(_building->ident());
    });
}

void UnlockBuildingWindowPresenter::ShowWindow(const std::string& buildingIdent) {
  Ref<ITownBuilding> building = _buildings.GetBuilding(buildingIdent);
  if (!building) return;
  const std::string ident = buildingIdent;
  Ref<BuildingView> view = _views.GetBuildingView(ident);
  if (!view || !view->object().isActiveInHierarchy()) {  // bought from the shop: the building isn't visible
    // Without a presentation there is no closing handler to synchronise the view models, so it is
    // done here, before the thanks appear.
    _dispatcher.DispatchCommand(SyncTownViewModelsCommand{.registerNotifications = false});
    return NewPresenter<BuyBuildingWindowPresenter>()->ShowCompleteWindow(ident);
  }
  Ref<UnlockBuildingWindow> window = LoadWindow<UnlockBuildingWindow>();
  scene::CameraManager::instance()->SetTouchable(false);
  window->onShow.Add(this, [ident] { PlayBuildingSound(ident); });
  window->onClick.Add(this, [window, ident] {
    window->Close();
    NewPresenter<BuyBuildingWindowPresenter>()->ShowCompleteWindow(ident);
  });
  // Tied to the closing and not to the click, so that the presentation ends and the view models
  // are synchronised even if the player doesn't go on to the thanks.
  window->onClosing.Add(this, [this, ident] {
    _views.EndBuildingPresentation(ident);
    _dispatcher.DispatchCommand(SyncTownViewModelsCommand{.registerNotifications = false});
  });
  window->Init(Localized(LocalizationUtils::GetBuildingTitleKey(ident)));
  _views.PrepareBuildingPresentation(ident, building->level(), true);
  window->Show();
}

}  // namespace town_gui
