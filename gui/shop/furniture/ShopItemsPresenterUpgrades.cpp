/*
 * Leads a piece of furniture through its upgrade, from the offer to the finished level.
 * TryUpgradeMapItem shows the offer for an idle piece and passes a busy one to
 * OpenUpgradeMapItemWindow, which shows the timer or, if the time is up, goes on to
 * TryCompleteUpgrade. The offer window is kept in _upgradeWindow, because OfferNeighbour fills the
 * same window again when the player browses to another piece.
 */
#include <algorithm>

#include "core/commands/time/SchedulerConstants.h"
#include "game/ads/AdActions.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/WarningCode.h"
#include "gui/shop/ShopItemsPresenter.h"
#include "gui/shop/design/ConfirmWindows.h"
#include "gui/shop/design/Hurrying.h"
#include "gui/shop/furniture/ShopItemsUpgradeWindow.h"
#include "gui/widgets/timers/CompleteWindows.h"
#include "gui/widgets/timers/UpgradeTimerWindow.h"

namespace shop_gui {
namespace {

// A finished upgrade that hasn't been completed yet still counts as busy, so it also blocks a new
// one in Upgrade.
bool IsBusy(const MapItemOnGridPtr& item) {
  return item->wrapper->upgInProgress() || item->wrapper->upgComplete();
}

}  // namespace

Ref<IShopItemsUpgradeWindow> ShopItemsPresenter::LoadUpgradeShopItem() {
  return _guiManager->LoadWindow<ShopItemsUpgradeWindow>();
}

Ref<UpgradeTimerWindow> ShopItemsPresenter::LoadUpgradeTimerWindow() {
  return _guiManager->LoadWindow<UpgradeTimerWindow>();
}

// ---- offering an upgrade

void ShopItemsPresenter::TryUpgradeMapItem(MapItemWrapperPtr item) {
  if (item->upgInProgress() || item->upgComplete()) return OpenUpgradeMapItemWindow(item);
  _upgradeWindow = LoadUpgradeShopItem();
  _upgradeWindow->onUpgrade.Add(this, &ShopItemsPresenter::Upgrade);
  // An instant upgrade goes straight to the manager and, unlike Upgrade, doesn't look for another
  // busy piece.
  _upgradeWindow->onUpgradeInstant.Add(
      this, [this](const MapItemWrapperPtr& shown) { _shopItemsManager->UpgradeShopItem(shown->id, true); });
  _upgradeWindow->onChangeItem.Add(this, &ShopItemsPresenter::OfferNeighbour);
  OfferUpgrade(item);
  _upgradeWindow->Show();
}

// Normally includes the piece itself. The stable sort by ident and level keeps equal pieces in the
// manager's order, so that browsing doesn't jump between them.
std::vector<MapItemWrapperPtr> ShopItemsPresenter::UpgradableLike(const MapItemWrapper& item) const {
  std::vector<MapItemWrapperPtr> alike;
  for (const MapItemOnGridPtr& other : _items->GetActiveMapItemByTag(NameOf(item.template_().type)))
    if (!IsBusy(other) && other->wrapper->nextLvlTemplate()) alike.push_back(other->wrapper);
  std::ranges::stable_sort(
      alike, {}, [](const MapItemWrapperPtr& it) { return std::pair(it->ident(), it->currentLvl()); });
  return alike;
}

void ShopItemsPresenter::OfferUpgrade(const MapItemWrapperPtr& item) {
  // The piece itself is normally in the list, so browsing makes sense only from two entries on.
  _upgradeWindow->Init(item, UpgradableLike(*item).size() > 1, item->template_().client.unique_type == 1);
}

void ShopItemsPresenter::OfferNeighbour(const MapItemWrapperPtr& current, int32_t direction) {
  std::vector<MapItemWrapperPtr> alike = UpgradableLike(*current);
  if (alike.empty()) return;
  auto found = std::ranges::find(alike, current->id, &MapItemWrapper::id);
  // Browsing wraps around at both ends. With 3 pieces, index 2 + 1 = 3 gives 3 % 3 = 0, the first,
  // and 0 - 1 = -1 gives the last. The negative case is handled before the cast to size_t, which
  // would turn it into a huge number. A piece that is no longer listed starts from -1, so a step
  // forward leads to the first.
  auto index = (found == alike.end() ? -1 : found - alike.begin()) + direction;
  const MapItemWrapperPtr& next = index < 0 ? alike.back() : alike[size_t(index) % alike.size()];
  InitPreview(_shopView->GetVisualShopItem(next->id));
  RefreshPreview();
  OfferUpgrade(next);
}

// Only one upgrade can be in progress at a time.
void ShopItemsPresenter::Upgrade(const MapItemWrapperPtr& item) {
  MapItemList standing = _items->GetActiveShopItems();
  auto busy = std::ranges::find_if(standing, IsBusy);
  if (busy == standing.end()) return _shopItemsManager->UpgradeShopItem(item->id, false);
  MapItemWrapperPtr other = (*busy)->wrapper;
  auto window = _guiManager->LoadWindow<ConfirmMapItemUpgradeWindow>();
  // Both handlers act on the other piece only. The upgrade of `item` isn't remembered, so the
  // player has to ask for it again.
  window->Init(*other);
  window->onSkipAnotherUpgrade.Add(this,
                                   [this, other](const PriceContainer& price) { HardFinish(other, price); });
  window->onCompleteAnotherUpgrade.Add(this, [this, other] { TryCompleteUpgrade(other); });
  window->Show();
}

// ---- upgrades in progress

void ShopItemsPresenter::OpenUpgradeMapItemWindow(const MapItemWrapperPtr& item) {
  if (item->upgComplete()) return TryCompleteUpgrade(item);
  const MapItemLevel* next = item->nextLvlTemplate();
  if (!next) return;
  Ref<UpgradeTimerWindow> window = LoadUpgradeTimerWindow();
  window->Show();
  window->InitItem(item->template_().client.title, next->icon_name, item->currentLvl(), item->nextLvl());
  OfferGems(*window, SchedulerConstants::GetRunTimerName(item->id), next->instant_upgrade_price);
  OfferVideo(*window, std::make_shared<ads::AdActionSkipUpgradeMapItemTime>(item->id, Delegate<bool>()));
  window->onComplete.Add(this, [this, window, item] {
    window->CloseWith({.withAnimation = false});
    TryCompleteUpgrade(item);
  });
  window->onHardSpeedUp.Add(this, [this, item](const PriceContainer& price) { HardFinish(item, price); });
}

void ShopItemsPresenter::HardFinish(const MapItemWrapperPtr& item, const PriceContainer& price) {
  if (CanPayOrWarn(price)) _shopItemsManager->UpgradeMapItemSkip(item->id, price);
}

void ShopItemsPresenter::TryCompleteUpgrade(MapItemWrapperPtr item) {
  // A move that hasn't been sent yet must go out before the completion. If the piece doesn't fit
  // at its new place, it is put back and the upgrade stays uncompleted for now.
  if (HasMoved(*item)) {
    if (!Fits(item)) return RevertLastChanges(_shopView->GetVisualShopItem(item->id));
    SendMove(*item);
  }
  // On refusal the piece is selected, if it is in the scene, so that the player can move it to a
  // place with enough room.
  if (!_shopItemsManager->CompleteUpgradeShopItem(item->id)) {
    if (Piece piece = _shopView->GetVisualShopItem(item->id)) {
      ClickShopItem(piece);
      _interactiveService->ChangeSelectedItem(piece);
    }
    return Warn(WarningCode::upgrade_not_fit);
  }
  Ref<UpgradeCompleteWindow> window = _guiManager->LoadWindow<UpgradeCompleteWindow>();
  window->InitMapItemFinish(*item);
  window->onCompleteUpgrade.Add(this,
                                [this, item] { _shopItemsManager->UpdateShopItemAfterComplete(item->id); });
  window->Show();
}

}  // namespace shop_gui
