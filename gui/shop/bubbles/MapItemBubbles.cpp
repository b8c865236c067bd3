/*
 * Creates the bubbles over pieces of furniture through one bubble manager and returns them as
 * interfaces. The level badge and the upgrade timer take their scene from the caller and derive
 * their tag from it, while the arrow belongs to the shop scene and has a fixed tag. The badge and
 * the arrow need a second step after creation, because the manager is told only where and how to
 * place them.
 */
#include "gui/shop/bubbles/MapItemBubbles.h"

#include "gui/shop/bubbles/MapItemLevelBubble.h"
#include "gui/widgets/bubbles/BubbleTagHelper.h"
#include "gui/widgets/bubbles/UpgradeCompleteArrowIndicator.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"

namespace shop_gui {

Ref<IMapItemBubble> MapItemBubbles::AddLevelBadge(Transform& anchor, SceneType scene,
                                                  const MapItemWrapperPtr& item) {
  Ref<MapItemLevelBubble> badge =
      _bubbles.AddNewBubble<MapItemLevelBubble>({.anchorTransform = &anchor,
                                                 .sceneType = {scene},
                                                 .bubbleTag = BubbleTagHelper::GetMapItemLevelTag(scene)});
  // The scene is passed again because the badge uses it to choose the container of its item
  // manager.
  badge->Initialize(item, scene);
  return badge;
}

Ref<IMapItemUpgradeBubble> MapItemBubbles::AddUpgradeTimer(Transform& anchor, SceneType scene) {
  return _bubbles.AddNewBubble<MapItemUpgradeTimerBubble>(
      {.anchorTransform = &anchor,
       .sceneType = {scene},
       .bubbleTag = BubbleTagHelper::GetMapItemUpgradeTag(scene)});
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
  // This casts a reference, so a target that isn't a UIBubble throws std::bad_cast instead of
  // giving null.
  arrow->Init(NameOf(type), &dynamic_cast<UIBubble&>(target).rectTransform(), std::move(onClick));
  return arrow;
}

}  // namespace shop_gui
