#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/towndefence/battle/TowerDefender.h"
#include "libs/base/Event.h"

namespace towndefence {

// A tower or building that the player defends. Attacks first use up its supplies, then hurt the characters in
// it, and finally damage its walls. Supplies also make the tower's shots stronger.
class TownDefenceTower final : public Tracked {
 public:
  TownDefenceTower(const TowerTemplate& template_, TowerView& view, const TownDefenceTemplate& gameTemplate,
                   float supplyCapKoef, IRKCommandDispatcher& dispatcher);

  Event<bool> onDamageTaken;  // true if the walls were damaged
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
  const Defenders& defenders() const { return _defenders; }  // sorted by `source`
  int32_t heroCount() const;
  int32_t heroLimit() const { return _heroLimit; }

  float SquaredDistanceTo(const Vector3& point) const { return (point - positionCached).squaredLength(); }
  // The squared distance from the tower's centre, for a range from its edge.
  float SquaredReach(float range) const { return (_size + range) * (_size + range); }
  bool Reaches(const TownDefenceHorde& horde, float range) const;

  // Returns how many supplies the tower had room for, rounded up.
  int32_t AddSupplies(int32_t count);
  bool AddHero(const TowerHero& hero);
  // Null if the tower has fallen or the character isn't in it.
  DefenderPtr ExtractHero(uint32_t id, TownDefenderCharacterType characterType);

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
