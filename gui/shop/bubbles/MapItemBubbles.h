/*
 * Declares the maker of furniture bubbles behind IMapItemBubbles; it keeps no list of what it
 * creates, so callers must hold on to a bubble they want to change or delete later.
 */
#pragma once

#include "game/shop/scene/IMapItemBubbles.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace shop_gui {

class MapItemBubbles final : public IMapItemBubbles {
 public:
  explicit MapItemBubbles(IBubbleManager& bubbles) : _bubbles(bubbles) {}

  Ref<IMapItemBubble> AddLevelBadge(Transform& anchor, SceneType scene,
                                    const MapItemWrapperPtr& item) override;
  Ref<IMapItemUpgradeBubble> AddUpgradeTimer(Transform& anchor, SceneType scene) override;
  Ref<IMapItemBubble> AddCompleteArrow(Transform& anchor, ShopItemType type, IMapItemUpgradeBubble& target,
                                       Delegate<> onClick) override;

 private:
  // Not owned, so the manager must outlive this object.
  IBubbleManager& _bubbles;
};

}  // namespace shop_gui
