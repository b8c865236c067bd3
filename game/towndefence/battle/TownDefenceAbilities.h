#pragma once

#include <memory>
#include <vector>

#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// The hordes near a tower, the nearest first. The pointers are valid for one tick.
using Targets = std::vector<TownDefenceHorde*>;

// What a character does in a tower besides shooting. This base class does nothing.
class TownDefenceTowerAbility {
 public:
  virtual ~TownDefenceTowerAbility() = default;

  virtual void OnTowerEnter(TownDefenceTower& tower) {}
  // Called in every tick. Returns whether SearchForTargets should be called.
  virtual bool NeedTargetUpdating(const GameState& state, TownDefenceTower& tower) { return false; }
  virtual void SearchForTargets(const Targets& possibleTargets, TownDefenceTower& tower) {}
  // Called when the character leaves or dies, or when the tower falls.
  virtual void Clear() {}

  // SearchForTargets gets all hordes up to this distance from the tower's edge, and perhaps others.
  float range = 0;
};

// What a horde does besides walking and hitting.
class TownDefenceHordeAbility {
 public:
  virtual ~TownDefenceHordeAbility() = default;

  // Returns true if the horde should do nothing else in this tick.
  virtual bool Update(const GameState& state) { return false; }
};

// An ability that acts after each of the horde's hits in melee.
class TownDefenceAttackAbility : public TownDefenceHordeAbility {
 public:
  virtual void Attack(TownDefenceTower& target) = 0;
};

// Creates abilities from the game's data. If a template lacks a value, that is logged as an error.
class TownDefenceAbilityFactory {
 public:
  static std::unique_ptr<TownDefenceTowerAbility> CreateEmpty() {
    return std::make_unique<TownDefenceTowerAbility>();
  }
  // Without a valid ability in the template, returns one that does nothing.
  static std::unique_ptr<TownDefenceTowerAbility> CreateFrom(const TownDefenceAbilityTemplate& template_,
                                                             const TowerDefender& owner);
  // Returns null if the template has no valid ability.
  static std::unique_ptr<TownDefenceHordeAbility> CreateFrom(const TownDefenceAbilityTemplate& template_,
                                                             TownDefenceHorde& owner,
                                                             ITownDefenceGameControls& controls,
                                                             IRKCommandDispatcher& dispatcher);
};

}  // namespace towndefence
