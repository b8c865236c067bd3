/*
 * Connects the shop's bubble interfaces with the bubbles of the GUI, so that shop code can work
 * with badges without knowing the widget classes. A level badge is created first and receives its
 * item through Initialize afterwards.
 */
#pragma once

#include "game/shop/scene/IMapItemBubbles.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace engine {
class Text;
}
namespace shop {
class IMapItemManager;
}

namespace gui {

class IBubbleManager;

// The level of a piece of furniture, and whether it can rise, is rising or has risen. It hides while the piece
// is selected.
class MapItemLevelBubble final : public UIBubble, public shop::IMapItemBubble {
 public:
  // Call it after the bubble has its parameters, because the scene in them selects the manager.
  // Until then UpdateData does nothing.
  void Initialize(shop::MapItemWrapperPtr mapItemWrapper);
  void UpdateData();
  void Select(bool selected) override { SetSuppressed(selected); }
  void Delete() override { Hide(); }

 protected:
  // Catches up on changes that reach the badge through no event, such as the start of an upgrade.
  void Enabled() override { UpdateData(); }
  using UIBubble::Enabled;

 private:
  void OnUpgradeComplete(const shop::MapItemWrapperPtr& completed);

  AUTHORED(Text, _level);
  AUTHORED(SceneObject, _levelUpBadgeRoot);
  AUTHORED(SceneObject, _levelUpProgressRoot);
  AUTHORED(SceneObject, _levelUpCompleteRoot);
  shop::MapItemWrapperPtr _mapItemWrapper;
  // Set after the item, so UpdateData needs to test only this one.
  Ref<shop::IMapItemManager> _mapItemManager;
};

class MapItemBubbles final : public shop::IMapItemBubbles {
 public:
  explicit MapItemBubbles(IBubbleManager& bubbles) : _bubbles(bubbles) {}

  Ref<shop::IMapItemBubble> AddLevelBadge(Transform& anchor, SceneType scene,
                                          const shop::MapItemWrapperPtr& item) override;
  Ref<shop::IMapItemUpgradeBubble> AddUpgradeTimer(Transform& anchor, SceneType scene) override;
  Ref<shop::IMapItemBubble> AddCompleteArrow(Transform& anchor, ShopItemType type,
                                             shop::IMapItemUpgradeBubble& target, Delegate<> onClick) override;

 private:
  // Not owned: the manager must outlive this object.
  IBubbleManager& _bubbles;
};

}  // namespace gui
