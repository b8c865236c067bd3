#pragma once

#include <string>

#include "core/scenes/SceneType.h"
#include "game/data/shop/ShopEnums.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Event.h"

namespace engine {
class Transform;
}

// Interfaces of the bubbles that are shown over furniture.
namespace shop {

class IMapItemBubble {
 public:
  virtual ~IMapItemBubble() = default;
  virtual void Select(bool) {}
  virtual void Delete() = 0;
};

// The events of a countdown's bubble. `onVisualChanged`: it appears, or the player asks the guild for help.
struct UpgradeTimerEvents {
  Event<> onOpenUpgrade, onTimerComplete, onVisualChanged;
};

// Shows how long an upgrade still takes, and later that it is complete.
class IMapItemUpgradeBubble : public IMapItemBubble, public virtual UpgradeTimerEvents {
 public:
  virtual void ShowUpgrade(const std::string& timerName, bool isComplete, int32_t currentLevel) = 0;
};

// Creates the bubbles over furniture.
class IMapItemBubbles {
 public:
  virtual ~IMapItemBubbles() = default;
  virtual Ref<IMapItemBubble> AddLevelBadge(Transform& anchor, SceneType scene,
                                            const MapItemWrapperPtr& item) = 0;
  virtual Ref<IMapItemUpgradeBubble> AddUpgradeTimer(Transform& anchor, SceneType scene) = 0;
  // Adds an arrow that points at `target`, the bubble of a complete upgrade.
  virtual Ref<IMapItemBubble> AddCompleteArrow(Transform& anchor, ShopItemType type,
                                               IMapItemUpgradeBubble& target, Delegate<> onClick) = 0;
};

}  // namespace shop
