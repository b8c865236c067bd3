#pragma once

#include <string>

#include "engine/Math.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Event.h"

namespace customers {

// The arcades in the shop. Gamblers play there, and leave rewards for the player. `id` is the id of the
// arcade's furniture.
class IArcadeManager {
 public:
  virtual ~IArcadeManager() = default;
  Event<const std::string&, bool /*holdsReward*/> arcadeMachineStateChanged;

  virtual bool HasArcadesOnMap() const = 0;
  virtual shop::MapItemList GetArcadesOnMap() const = 0;
  virtual shop::MapItemList GetFreeArcadesOnMap() const = 0;

  virtual bool IsFree(const std::string& id) const = 0;
  virtual void Occupy(const std::string& id) = 0;
  virtual void Release(const std::string& id) = 0;

  virtual bool IsContainsReward(const std::string& id) const = 0;
  virtual bool RewardReachedLimit(const std::string& id) const = 0;
  // Called when a gambler has played. Adds a reward to the arcade if the arcade isn't full.
  virtual void Interact(const std::string& id) = 0;
  // Gives the player all rewards of the arcade. An animation shows the first reward rising from the position
  // `from`.
  virtual void DropReward(const Vector3& from, const std::string& id) = 0;
};

}  // namespace customers
