#pragma once

#include <string>

#include "engine/Math.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Event.h"

namespace customers {

// The arcades in the shop, by their ids. Gamblers play at them, and leave something there for the player.
class IArcadeManager {
 public:
  virtual ~IArcadeManager() = default;
  Event<const std::string&, bool /*holdsReward*/> arcadeMachineStateChanged;

  virtual bool HasArcadesOnMap() const = 0;
  virtual shop::MapItemList GetArcadesOnMap() const = 0;  // nothing here calls it
  virtual shop::MapItemList GetFreeArcadesOnMap() const = 0;

  virtual bool IsFree(const std::string& id) const = 0;
  virtual void Occupy(const std::string& id) = 0;
  virtual void Release(const std::string& id) = 0;

  virtual bool IsContainsReward(const std::string& id) const = 0;
  virtual bool RewardReachedLimit(const std::string& id) const = 0;
  // A gambler has played.
  virtual void Interact(const std::string& id) = 0;
  // Gives the player all that the arcade holds; the first reward is seen rising from `from`.
  virtual void DropReward(const Vector3& from, const std::string& id) = 0;
};

}  // namespace customers
