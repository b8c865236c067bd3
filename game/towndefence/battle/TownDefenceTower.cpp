/*
 * Keeps supplies, characters and walls in one list sorted by `source`, and derives hit points,
 * strength, shot damage and production from it. A change to the list or to a defender's strength
 * must be followed by Recompute, because `stands()` and the other getters read stored results.
 * Update lets the defenders shoot at a shared list of hordes, nearest first. TakeDamage spends an
 * attack along the sorted list and ends in Destroy when the walls give out.
 */
#include "game/towndefence/battle/TownDefenceTower.h"

#include <algorithm>
#include <cmath>

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/Transform.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceFlow.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/field/HordeEntity.h"
#include "game/towndefence/field/TowerView.h"
#include "libs/base/Numbers.h"

namespace towndefence {

using Source = TowerDefender::SourceType;

TownDefenceTower::TownDefenceTower(const TowerTemplate& template_, TowerView& view,
                                   const TownDefenceTemplate& gameTemplate, float supplyCapKoef,
                                   IRKCommandDispatcher& dispatcher)
    : view(&view),
      ident(template_.position),
      buildingName(template_.building_name),
      baseProductionSpeed(template_.production_speed),
      positionCached(view.transform().position()),
      _dispatcher(dispatcher),
      _size(view.size),
      _maxHp(template_.hp * supplyCapKoef),
      _maxSupplies(template_.max_supplies * supplyCapKoef),
      _baseAttackDamage(gameTemplate.tower_attack_damage),
      _productionPerStrength(gameTemplate.production_speed_per_strength),
      _heroLimit(template_.hero_limit) {
  // The walls are a defender too, and their strength is the tower's hit points. Until Recompute
  // runs, `_hp` is 0 and the tower counts as fallen.
  Add(TowerDefender::CreateFromTower(_maxHp, gameTemplate.tower_attack_damage_per_strength,
                                     gameTemplate.tower_attack_radius, gameTemplate.tower_attack_speed));
  Recompute();
}

int32_t TownDefenceTower::heroCount() const {
  return int32_t(std::ranges::count(_defenders, Source::Hero, &TowerDefender::source));
}

bool TownDefenceTower::Reaches(const TownDefenceHorde& horde, float range) const {
  return SquaredDistanceTo(horde.positionCached) <= SquaredReach(range);
}

// ---- the tower's defenders

void TownDefenceTower::Add(DefenderPtr defender) {
  // `upper_bound` puts a newcomer behind the others of its source, so characters are hit in the
  // order in which they came.
  auto place = std::ranges::upper_bound(_defenders, defender->source, {}, &TowerDefender::source);
  _defenders.insert(place, std::move(defender));
}

// Only the removal of a character recomputes here; after removing supplies or walls, the caller
// must do it. Listeners of `onHeroRemoved` already see the new totals.
void TownDefenceTower::Remove(DefenderPtr defender) {
  std::erase(_defenders, defender);
  if (defender->source != Source::Hero) return;
  defender->townDefenceTowerAbility->Clear();
  Recompute();
  onHeroRemoved.Raise(defender);
}

// Supplies must come first in the list, as the later cases read them. With 10 supplies, a
// character of strength 5 and a `damage_per_strength` of 2, the character's shot does (10 + 5) * 2
// = 30 damage. The walls count supplies alone and add the base damage.
void TownDefenceTower::Recompute() {
  float supplies = 0;
  _hp = _strength = _searchRange = 0;
  for (const DefenderPtr& defender : _defenders) {
    switch (defender->source) {
      case Source::Supply:
        _strength += supplies = defender->strength;
        break;
      case Source::Hero:
        _strength += defender->strength;
        defender->attack_damage = (supplies + defender->strength) * defender->damage_per_strength;
        break;
      case Source::Tower:
        _hp += defender->strength;
        defender->attack_damage = supplies * defender->damage_per_strength + _baseAttackDamage;
    }
    _searchRange =
        std::max({_searchRange, defender->attack_radius, defender->townDefenceTowerAbility->range});
  }
  _productionSpeed = baseProductionSpeed;
  // A tower without base production gains none from its strength. A base of 2 with strength 15 and
  // 0.1 per strength gives 3.5.
  if (_strength > 0 && baseProductionSpeed > 0) _productionSpeed += _strength * _productionPerStrength;
}

int32_t TownDefenceTower::AddSupplies(int32_t count) {
  if (!stands()) return 0;
  if (_defenders.front()->source != Source::Supply) Add(TowerDefender::CreateFromSupplies(0));
  float& supplies = _defenders.front()->strength;
  // Comparing the supplies before and after would give a rounding error, which `ceil` would turn into an
  // additional supply.
  float gained = std::max(-supplies, std::min(float(count), _maxSupplies - supplies));
  // With 18.5 of 20 supplies and a `count` of 5, `gained` is 1.5 and the method returns 2. A
  // negative `count` takes supplies away, but not below 0.
  supplies = std::min(supplies + gained, _maxSupplies);
  Recompute();
  onAddSupplies.Raise();
  return ToInt32(std::ceil(gained));
}

bool TownDefenceTower::AddHero(const TowerHero& hero) {
  if (!stands() || heroCount() >= _heroLimit) return false;
  DefenderPtr defender = TowerDefender::CreateFromHero(hero);
  Add(defender);
  // The ability acts before Recompute, so that a change to `baseProductionSpeed` counts at once.
  defender->townDefenceTowerAbility->OnTowerEnter(*this);
  Recompute();
  onHeroAdd.Raise(defender);
  return true;
}

DefenderPtr TownDefenceTower::ExtractHero(uint32_t id, TownDefenderCharacterType characterType) {
  auto found = std::ranges::find_if(_defenders, [&](const DefenderPtr& defender) {
    return defender->source == Source::Hero && defender->Is(id, characterType);
  });
  if (!stands() || found == _defenders.end()) return nullptr;
  DefenderPtr defender = *found;
  Remove(defender);
  return defender;
}

// ---- taking damage

void TownDefenceTower::TakeDamage(float damage, const GameState& state) {
  if (!stands()) return;
  const float oldHp = _hp, oldStrength = _strength;
  std::optional<float> share;
  // Loops over a copy, since Remove changes `_defenders`.
  for (const DefenderPtr& defender : Defenders(_defenders)) {
    if (damage <= 0) break;
    const bool isCharacter = defender->source == Source::Hero;
    // The share is fixed at the first character, before deaths lower heroCount. If 18 damage is
    // left for three characters, each is dealt 6. What they don't use up goes on to the walls.
    if (isCharacter && !share) share = damage / float(heroCount());
    damage -= defender->TakeDamage(isCharacter ? *share : damage);
    if (defender->strength > 0) continue;
    Remove(defender);
    if (!isCharacter) continue;
    SiegeStats().SendHeroKilledByEnemy(*defender, state, *this);
    _dispatcher.DispatchCommand(RKDefenderKilledCommand{.defender = defender, .tower = this});
  }
  // Covers losses of supplies and walls, for which Remove doesn't recompute.
  Recompute();
  if (_hp == oldHp && _strength == oldStrength) return;
  onDamageTaken.Raise(_hp < oldHp);
  if (stands()) return;

  // TownDefenceTowerManager reads and resets this flag. `onDestroyed` must be raised before
  // Destroy, which clears its listeners.
  isDestroyedThatTick = true;
  if (view) view->Explode();
  onDestroyed.Raise();
  Destroy();
}

void TownDefenceTower::Destroy() {
  // The manager adds up the speeds of fallen towers too, so this one must be 0.
  _productionSpeed = 0;
  for (AnyEvent* event :
       std::initializer_list<AnyEvent*>{&onDestroyed, &onAddSupplies, &onHeroAdd, &onHeroRemoved})
    event->Clear();
  for (const DefenderPtr& defender : _defenders) defender->townDefenceTowerAbility->Clear();
  _targets.clear();
}

// ---- shooting

void TownDefenceTower::Update(const GameState& state) {
  if (!stands()) return;
  positionCached = view->transform().position();
  _hasSearched = false;
  for (const DefenderPtr& defender : _defenders) {
    if (defender->source == Source::Supply) continue;
    defender->attack_cooldown -= state.deltaTime;
    if (defender->attack_cooldown < 0 && defender->attack_damage > 0) Shoot(*defender, state);
    TownDefenceTowerAbility& ability = *defender->townDefenceTowerAbility;
    if (ability.NeedTargetUpdating(state, *this)) ability.SearchForTargets(TargetsOfThisTick(state), *this);
  }
}

void TownDefenceTower::Shoot(TowerDefender& defender, const GameState& state) {
  defender.attack_target = nullptr;
  for (TownDefenceHorde* horde : TargetsOfThisTick(state)) {
    // Another defender may have killed the horde since the list was built. The list also covers
    // the widest range in the tower, which can exceed this defender's.
    if (horde->hp <= 0 || !Reaches(*horde, defender.attack_radius)) continue;
    defender.attack_target = horde;
    horde->TakeDamage(defender.attack_damage);
    defender.attack_cooldown = defender.attack_speed;
    return view->ShootAt(horde->view->transform(), state.currentTime, defender.shotVisualEffect);
  }
}

const Targets& TownDefenceTower::TargetsOfThisTick(const GameState& state) {
  // The first call in a tick gets false and searches. Later calls reuse the list until Update
  // resets the flag.
  if (std::exchange(_hasSearched, true)) return _targets;
  _targets.clear();
  for (const auto& horde : state.hordes)
    if (horde->hp > 0 && Reaches(*horde, _searchRange)) _targets.push_back(horde.get());
  std::ranges::stable_sort(
      _targets, {}, [this](TownDefenceHorde* horde) { return SquaredDistanceTo(horde->positionCached); });
  return _targets;
}

}  // namespace towndefence
