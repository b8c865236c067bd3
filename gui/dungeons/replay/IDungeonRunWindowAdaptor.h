#pragma once

#include <functional>
#include <span>

#include "gui/dungeons/DungeonForward.h"
namespace core {
class PoolObject;
}

namespace dungeons_gui {

class DungeonRunCheckRewardAnimation;

// The functions by which a replay changes the window around its map. Positions are in world space.
class IDungeonRunWindowAdaptor {
 public:
  // ---- rewards
  virtual void TakeRewardFromWidget(DungeonRunCheckRewardAnimation& rewardWidget) = 0;
  virtual Ref<SceneObject> GetRewardRoot() const = 0;

  // ---- hazards
  virtual void SetEffects(std::span<const HazardTemplate* const> hazards,
                          const std::function<bool(const HazardTemplate&)>& hasHazardFunc) = 0;
  virtual void DisableEffect(const HazardTemplate& hazard) = 0;
  virtual int32_t GetActiveHazardCount() const = 0;

  // ---- the consumable
  virtual Ref<Image> GetConsumableIcon() const = 0;
  virtual Vector3 GetBonusReagentsSpawn() const = 0;
  // The position for the icon of a hazard that the consumable destroys. Each call returns another position.
  virtual Vector3 GetConsumableHazardDeactivatePosition() = 0;

  // When the window closes, the object returns to its pool, unless it has already returned.
  virtual void RegisterUsedPoolObject(const Ref<PoolObject>& poolObject) = 0;

 protected:
  ~IDungeonRunWindowAdaptor() = default;
};

}  // namespace dungeons_gui
