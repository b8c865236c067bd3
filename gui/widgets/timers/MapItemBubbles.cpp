/*
 * Creates the bubbles that accompany furniture and keeps the level badge up to date. The factory
 * methods ask the bubble manager for a bubble tied to an anchor and a scene, then hand it over
 * through an interface. The badge picks the item manager of its own scene, listens for completed
 * upgrades and redraws itself from the item's wrapper.
 */
#include "gui/widgets/timers/MapItemBubbles.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/widgets/bubbles/BubbleTagHelper.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "gui/widgets/bubbles/UpgradeCompleteArrowIndicator.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"

namespace gui {

using namespace shop;

void MapItemLevelBubble::Initialize(MapItemWrapperPtr mapItemWrapper) {
  _mapItemWrapper = std::move(mapItemWrapper);
  bool isInShop = parameters().sceneType.at(0) == SceneType::shopScene;
  // The shop and the outposts have separate containers, and the badge must listen to the manager
  // of the scene it was created for. AddLevelBadge passes exactly one scene, so the first entry
  // decides.
  _mapItemManager = (isInShop ? TheGame::ioc() : TheGame::outpostIoC()).TryGetClass<IMapItemManager>();
  _mapItemManager->onUpgradeMapItemComplete.Add(this, &MapItemLevelBubble::OnUpgradeComplete);
  UpdateData();
}

void MapItemLevelBubble::OnUpgradeComplete(const MapItemWrapperPtr& completed) {
  // The event may bring a different wrapper object for the same piece, so pieces are compared by
  // id and the new wrapper is kept. The redraw happens after upgrades of other pieces as well.
  if (completed->id == _mapItemWrapper->id) _mapItemWrapper = completed;
  UpdateData();
}

void MapItemLevelBubble::UpdateData() {
  // The bubble can be enabled before Initialize has run, when there is neither a manager nor an
  // item to read.
  if (!_mapItemManager) return;
  const MapItemWrapper& item = *_mapItemWrapper;
  _level->SetText(std::to_string(item.currentLvl()));
  // The badge offering an upgrade gives way to the other two signs, so it never appears beside
  // them.
  _levelUpBadgeRoot->SetActive(!item.upgComplete() && !item.upgInProgress() &&
                               _mapItemManager->CanUpgradeBySoft(_mapItemWrapper));
  _levelUpProgressRoot->SetActive(item.upgInProgress());
  _levelUpCompleteRoot->SetActive(item.upgComplete());
}

Ref<IMapItemBubble> MapItemBubbles::AddLevelBadge(Transform& anchor, SceneType scene,
                                                  const MapItemWrapperPtr& item) {
  Ref<MapItemLevelBubble> badge = _bubbles.AddNewBubble<MapItemLevelBubble>(
      {.anchorTransform = &anchor, .sceneType = {scene}, .bubbleTag = BubbleTagHelper::GetMapItemLevelTag(scene)});
  badge->Initialize(item);
  return badge;
}

Ref<IMapItemUpgradeBubble> MapItemBubbles::AddUpgradeTimer(Transform& anchor, SceneType scene) {
  return _bubbles.AddNewBubble<MapItemUpgradeTimerBubble>(
      {.anchorTransform = &anchor, .sceneType = {scene}, .bubbleTag = BubbleTagHelper::GetMapItemUpgradeTag(scene)});
}

Ref<IMapItemBubble> MapItemBubbles::AddCompleteArrow(Transform& anchor, ShopItemType type,
                                                     IMapItemUpgradeBubble& target, Delegate<> onClick) {
  Ref<UpgradeCompleteArrowIndicator> arrow =
      _bubbles.AddNewBubble<UpgradeCompleteArrowIndicator>({.anchorTransform = &anchor,
                                                            .sceneType = {SceneType::shopScene},
                                                            .bubbleTag = BubbleTag::UpgradeComplete,
                                                            .isOverWindows = true,
                                                            .bubbleGroup = BubbleGroup::OverWindows,
                                                            .bubblePriority = 2});
  // The target must also be a UIBubble, because the arrow points at its rectangle; for any other
  // implementation the cast throws std::bad_cast.
  arrow->Init(type, &dynamic_cast<UIBubble&>(target).rectTransform(), std::move(onClick));
  return arrow;
}

}  // namespace gui
