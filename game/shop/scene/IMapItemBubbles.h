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

// The events of every timer's bubble: it was tapped, its time is over, its button for help came or went.
struct UpgradeTimerEvents {
  Event<> onOpenUpgrade, onTimerComplete, onVisualChanged;
};

// Counts an upgrade down, and then waits for a tap.
class IMapItemUpgradeBubble : public IMapItemBubble, public virtual UpgradeTimerEvents {
 public:
  virtual void ShowUpgrade(const std::string& timerName, bool isComplete, int32_t currentLevel) = 0;
};

// Makes the bubbles. Their tags and the kind of timer depend on the scene.
class IMapItemBubbles {
 public:
  virtual ~IMapItemBubbles() = default;
  virtual Ref<IMapItemBubble> AddLevelBadge(Transform& anchor, SceneType scene,
                                            const MapItemWrapperPtr& item) = 0;
  virtual Ref<IMapItemUpgradeBubble> AddUpgradeTimer(Transform& anchor, SceneType scene) = 0;
  // Adds an arrow that points at a finished upgrade: over the windows, unscaled, without offset, with
  // priority 2.
  virtual Ref<IMapItemBubble> AddCompleteArrow(Transform& anchor, ShopItemType type,
                                               IMapItemUpgradeBubble& target, Delegate<> onClick) = 0;
};

}  // namespace shop
