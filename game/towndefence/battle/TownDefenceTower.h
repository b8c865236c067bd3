#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/towndefence/battle/TowerDefender.h"
#include "libs/base/Event.h"

namespace towndefence {

// A place of the town that is defended. Its supplies shield everybody in it and make them hit harder. The
// characters share the damage that gets through; the rest hits the walls. A fallen tower does nothing and
// takes no damage.
class TownDefenceTower final : public Tracked {
 public:
  TownDefenceTower(const TowerTemplate& template_, TowerView& view, const TownDefenceTemplate& gameTemplate,
                   float supplyCapKoef, IRKCommandDispatcher& dispatcher);

  Event<bool> onDamageTaken;  // true: the walls were hit
  Event<> onDestroyed, onAddSupplies;
  Event<const DefenderPtr&> onHeroAdd, onHeroRemoved;

  const Ref<TowerView> view;
  const std::string ident, buildingName;
  float baseProductionSpeed;  // abilities can raise it
  Vector3 positionCached;
  bool isDestroyedThatTick = false;

  bool bindedToRealBuilding() const { return !buildingName.empty(); }
  bool stands() const { return _hp > 0; }
  float hp() const { return _hp; }
  float maxHp() const { return _maxHp; }
  float strength() const { return _strength; }  // supplies and characters together
  float productionSpeed() const { return _productionSpeed; }
  float maxSupplies() const { return _maxSupplies; }
  const Defenders& defenders() const { return _defenders; }  // sorted by their source
  int32_t heroCount() const;
  int32_t heroLimit() const { return _heroLimit; }

  float SquaredDistanceTo(const Vector3& point) const { return (point - positionCached).squaredLength(); }
  // The square of a range that is measured from the tower's edge.
  float SquaredReach(float range) const { return (_size + range) * (_size + range); }
  bool Reaches(const TownDefenceHorde& horde, float range) const;

  // Returns how many supplies there was room for, rounded up.
  int32_t AddSupplies(int32_t count);
  bool AddHero(const TowerHero& hero);
  DefenderPtr ExtractHero(uint32_t id, TownDefenderCharacterType characterType);  // or null

  void Update(const GameState& state);
  void TakeDamage(float damage, const GameState& state);
  void Destroy();

 private:
  void Add(DefenderPtr defender);
  void Remove(DefenderPtr defender);
  void Recompute();
  void Shoot(TowerDefender& defender, const GameState& state);
  const Targets& TargetsOfThisTick(const GameState& state);

  IRKCommandDispatcher& _dispatcher;
  const float _size, _maxHp, _maxSupplies, _baseAttackDamage, _productionPerStrength;
  const int32_t _heroLimit;
  float _hp = 0, _strength = 0, _productionSpeed = 0, _searchRange = 0;
  Defenders _defenders;
  Targets _targets;
  bool _hasSearched = false;
};

}  // namespace towndefence
