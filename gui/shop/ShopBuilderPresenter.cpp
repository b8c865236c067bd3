/*
 * Keeps the drawn building, the screen's mode and the expansion windows in step with the shop's
 * layout. Layout events redraw the building or refresh its sectors, and view events open the
 * window for the chosen sector. Instant purchases, skips and finished waits end in
 * CompleteExpandFinish, which informs the layout manager before it presents the sector. The
 * current mode is shared state: ReInitExpandRegions refreshes the sectors only in Expand mode, so
 * the mode has to be set first.
 */
#include "gui/shop/ShopBuilderPresenter.h"

#include <algorithm>

#include "engine/ui/Text.h"
#include "game/ads/AdActions.h"
#include "game/customers/services/ICustomersHideService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "gui/core/IGUIManager.h"
#include "gui/localisation/Texts.h"
#include "gui/shop/design/ConfirmWindows.h"
#include "gui/shop/design/Hurrying.h"
#include "gui/shop/expansion/ExtensionRegion.h"
#include "gui/shop/expansion/RegionInfoWindow.h"
#include "gui/widgets/effects/ParticleService.h"
#include "gui/widgets/timers/CompleteWindows.h"
#include "gui/widgets/timers/UpgradeTimerWindow.h"

namespace shop_gui {

ShopBuilderPresenter::ShopBuilderPresenter(IIoC& ioc, Ref<IShopBuilderManager> layout,
                                           Ref<IShopBuilderScreenView> view,
                                           Ref<IMapItemsInteractiveService> interactiveService)
    : _shopBuilderManager(layout),
      _shopView(view),
      _interactiveService(std::move(interactiveService)),
      _customersHideService(ioc),
      _drawing(ioc, view) {
  layout->onChangeMapData.Add(this, &ShopBuilderPresenter::InitShop);
  layout->onAddShopRegion.Add(this, &ShopBuilderPresenter::AddRegion);
  layout->onUpdExtendedRegions.Add(this, &ShopBuilderPresenter::ReInitExpandRegions);
  layout->onUpdExtendedRegion.Add(this, &ShopBuilderPresenter::UpdateExpandRegion);
  view->onOpenInfoRegion.Add(this, &ShopBuilderPresenter::OpenInfoRegionWindow);
  view->onOpenUpgradeRegion.Add(this, &ShopBuilderPresenter::OpenUpgradeRegionWindow);
  // Without a camera manager nothing is subscribed here, and ChangeCameraTransform then runs only
  // at the end of InitShop.
  if (Ref<scene::CameraManager> camera = scene::CameraManager::instance())
    camera->onCameraChangeTransform.Add(this, &ShopBuilderPresenter::ChangeCameraTransform);
}

// ---- the building

void ShopBuilderPresenter::InitShop() {
  // When the drawing returns false, the moved item, the expansion's progress and the screen's mode
  // all stay as they were.
  if (!_drawing.InitShop()) return;
  _interactiveService->ClearMovedItem();
  _shopView->AddAreaExpandProgress(_shopBuilderManager->currentExtensionInProgress());
  ChangeCameraTransform();
  ChangeScreenMode(ShopScreenMode::Shop);
}

void ShopBuilderPresenter::AddRegion(const ExtensionRegionPtr& area) {
  _drawing.AddRegion(area->index);
  UpdateExpandRegion(area);
}

void ShopBuilderPresenter::ChangeCameraTransform() { _shopView->HideBuildingObjects(); }

void ShopBuilderPresenter::ChangeScreenMode(ShopScreenMode mode) {
  using enum ShopScreenMode;
  // The old mode is stored without a comparison, so setting the same mode twice makes both fields
  // equal. Example: Build, Expand, then OnCancelExpand leaves _currentScreenMode at Build and
  // _lastScreenMode at Expand.
  _lastScreenMode = std::exchange(_currentScreenMode, mode);
  _interactiveService->ChangeScreenMode(mode);
  _shopView->ChangeScreenMode(mode);
  if (mode == Build || mode == Expand)
    _customersHideService->Hide();
  else
    _customersHideService->Show();
  // The lock names its exceptions, while the hiding of customers names its modes. A mode newly
  // added to the enum would therefore lock the effects but keep the customers visible.
  ParticleService::instance()->SetLockResourceFx(mode != None && mode != Shop && mode != Customer);
}

// ---- the sectors around the shop

void ShopBuilderPresenter::ExpandShop() {
  Ref<ShopExpandWindow> window = _guiManager->LoadWindow<ShopExpandWindow>();
  window->onCancelExpand.Add(this, &ShopBuilderPresenter::OnCancelExpand);
  window->Show();
  // Has to come before ReInitExpandRegions, which skips the sectors in any other mode. The window
  // is loaded earlier still, so that it can receive the text for a fully expanded shop.
  ChangeScreenMode(ShopScreenMode::Expand);
  ReInitExpandRegions();
}

void ShopBuilderPresenter::OnCancelExpand() {
  _shopView->HideExtensionRegions();
  ChangeScreenMode(ShopScreenMode::Build);
}

void ShopBuilderPresenter::ReInitExpandRegions() {
  // The loop runs over a copy of the list, so a change to the grid during an update can't
  // invalidate the iteration.
  if (_currentScreenMode == ShopScreenMode::Expand)
    for (const ExtensionRegionPtr& area : std::vector(_shopBuilderManager->extensionGrid().GetItems()))
      if (!area->currentRegion) UpdateExpandRegion(area);
  _shopView->AddAreaExpandProgress(_shopBuilderManager->currentExtensionInProgress());
  const auto isOpen = [](const ExtensionRegionPtr& area) { return area->currentRegion; };
  // One sector without a region is enough to keep the window's question unchanged. For an empty
  // grid all_of is true, so the text is replaced there too.
  if (std::ranges::all_of(_shopBuilderManager->extensionGrid().GetItems(), isOpen))
    for (const Ref<ShopExpandWindow>& window : _guiManager->GetAllWindows<ShopExpandWindow>())
      window->question->SetText(LocalizationUtils::GetMaxLevelText());
}

void ShopBuilderPresenter::UpdateExpandRegion(const ExtensionRegionPtr& area) {
  _shopView->UpdateExtensionRegion(area);
}

// ---- windows for expansions

void ShopBuilderPresenter::OpenInfoRegionWindow(const ExtensionRegionPtr& area) {
  Ref<ExtensionRegion> marker = _shopView->GetExtensionRegion(area->index);
  Ref<RegionInfoWindow> window = _guiManager->LoadWindow<RegionInfoWindow>();
  window->Init(*area, marker ? marker->GetExpandBubblePosition() : Vector2());
  window->onExpandSoft.Add(this, [this, area] { TryExpandSoft(area); });
  window->onExpandHard.Add(this, [this, area] { TryUpdateHard(area); });
  window->Show();
}

// Only one expansion can be in progress at a time.
void ShopBuilderPresenter::TryExpandSoft(ExtensionRegionPtr area) {
  ExtensionRegionPtr other = _shopBuilderManager->currentExtensionInProgress();
  // With nothing in progress, the expansion starts at once. Otherwise the window deals only with
  // the running one: neither handler starts `area`, so the player has to choose it again
  // afterwards.
  if (!other) return _shopBuilderManager->ExpandMapSoft(area);
  auto window = _guiManager->LoadWindow<ConfirmMapItemUpgradeWindow>();
  window->Init(*other);
  window->onSkipAnotherUpgrade.Add(this, [this](const PriceContainer& price) {
    // Asked again at the moment of the click, because the expansion found earlier may have ended
    // while the window was open. In that case nothing happens.
    if (ExtensionRegionPtr running = _shopBuilderManager->currentExtensionInProgress())
      TrySkip(running, price);
  });
  window->onCompleteAnotherUpgrade.Add(this, [this] {
    if (ExtensionRegionPtr running = _shopBuilderManager->currentExtensionInProgress())
      CompleteExpandFinish(running, false);
  });
  window->Show();
}

void ShopBuilderPresenter::OpenUpgradeRegionWindow(const ExtensionRegionPtr& area) {
  if (area->expandTimeComplete) return CompleteExpandFinish(area, false);
  Ref<UpgradeTimerWindow> window = _guiManager->LoadWindow<UpgradeTimerWindow>();
  window->Show();
  window->InitRegion();
  OfferGems(*window, ExpansionTimerName(*area), area->instant_price);
  OfferVideo(*window, std::make_shared<ads::AdActionSkipExtentTime>(_shopBuilderManager->GetMapName(),
                                                                    area->index, Delegate<bool>()));
  window->onComplete.Add(this, [this, window, area] {
    window->CloseWith({.withAnimation = false});
    CompleteExpandFinish(area, false);
  });
  window->onHardSpeedUp.Add(this, [this, area](const PriceContainer& price) {
    if (CanPayOrWarn(price)) TrySkip(area, price);
  });
}

void ShopBuilderPresenter::TryUpdateHard(ExtensionRegionPtr area) {
  // If the manager returns false, the sector isn't completed and no window opens. TrySkip follows
  // the same rule.
  if (_shopBuilderManager->ExpandMapHard(area)) CompleteExpandFinish(area, true);
}

void ShopBuilderPresenter::TrySkip(ExtensionRegionPtr area, const PriceContainer& price) {
  if (_shopBuilderManager->ExpandMapSkip(area, price)) CompleteExpandFinish(area, true);
}

void ShopBuilderPresenter::CompleteExpandFinish(ExtensionRegionPtr area, bool isHardExtend) {
  // Completion comes first, so the window is filled from the sector as it is afterwards. The
  // manager's UpdateExpandRegion waits until the window raises onCompleteUpgrade.
  _shopBuilderManager->ExpandMapComplete(area, isHardExtend);
  Ref<ExpandCompleteWindow> window = _guiManager->LoadWindow<ExpandCompleteWindow>();
  window->InitRegionFinish(*area);
  window->onCompleteUpgrade.Add(this, [this, area] { _shopBuilderManager->UpdateExpandRegion(area); });
  window->Show();
}

}  // namespace shop_gui
