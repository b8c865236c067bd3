/*
 * Keeps a level badge in step with its piece of furniture. Initialize stores the piece and
 * subscribes to its manager; after that, UpdateData redraws the badge whenever an upgrade
 * completes or the bubble is enabled. Visibility is handled apart from this, by two flags that are
 * combined on each change.
 */
#include "gui/shop/bubbles/MapItemLevelBubble.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace shop_gui {

void MapItemLevelBubble::Initialize(MapItemWrapperPtr mapItemWrapper, SceneType ownerSceneType) {
  _mapItemWrapper = std::move(mapItemWrapper);
  // Every scene other than shopScene gets the outpost's manager.
  IIoC& ioc = ownerSceneType == SceneType::shopScene ? TheGame::ioc() : TheGame::outpostIoC();
  _mapItemManager = ioc.GetClass<IMapItemManager>();
  _mapItemManager->onUpgradeMapItemComplete.Add(this, &MapItemLevelBubble::OnUpgradeComplete);
  UpdateData();
}

// Called when any piece of furniture has reached its next level. This may change whether the player can
// upgrade the piece of this bubble.
void MapItemLevelBubble::OnUpgradeComplete(const MapItemWrapperPtr& completed) {
  if (completed->id == _mapItemWrapper->id) _mapItemWrapper = completed;
  UpdateData();
}

void MapItemLevelBubble::UpdateData() {
  // The bubble may be enabled before Initialize has run, and then there is nothing to draw.
  if (!_mapItemWrapper || !_mapItemManager) return;
  const MapItemWrapper& item = *_mapItemWrapper;
  _level->SetText(std::to_string(item.currentLvl()));
  _levelUpBadgeRoot->SetActive(!item.upgInProgress() && !item.upgComplete() &&
                               _mapItemManager->CanUpgradeBySoft(_mapItemWrapper));
  _levelUpProgressRoot->SetActive(item.upgInProgress());
  _levelUpCompleteRoot->SetActive(item.upgComplete());
}

void MapItemLevelBubble::Select(bool selected) {
  _selected = selected;
  UIBubble::Enabled(_enabled && !_selected);
}

void MapItemLevelBubble::Enabled(bool enable) {
  // The wish is stored even while the piece is selected, so deselecting it later restores the
  // right state.
  _enabled = enable;
  UIBubble::Enabled(_enabled && !_selected);
}

void MapItemLevelBubble::Delete() {
  if (LazyInjection<IBubbleManager> manager; manager) manager->DeleteBubble(this, true);
}

}  // namespace shop_gui
