/*
 * Turns ability templates into objects that change a battle, for defenders in towers and for
 * hordes. The factory at the end picks the class by type, and each constructor reads its numbers,
 * clips and sounds at once, so an incomplete template fails there and not in mid-battle. Defender
 * abilities start with OnTowerEnter or a search for targets, and Clear must undo what they changed
 * in towers, hordes and views. Horde abilities act through Update or Attack on the horde's target,
 * a chosen tower or the horde itself.
 */
#include "game/towndefence/battle/TownDefenceAbilities.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/SceneObject.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/scene/characters/VertexAnimator.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/ITownDefenceGameControls.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/field/HordeAgents.h"
#include "game/towndefence/field/HordeEntity.h"
#include "game/towndefence/field/TowerView.h"
#include "game/towndefence/field/TownDefenceSoundManager.h"
#include "libs/base/Errors.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/Collections.h"

namespace towndefence {

namespace {

using Template = TownDefenceAbilityTemplate;
using Sounds = TownDefenceSoundManager;

// Throws on a missing key, which the factory functions catch, so one bad template costs its owner
// the ability but does not stop the battle.
template <class Value>
const Value& Need(const OrderedMap<std::string, Value>& values, const std::string& key) {
  if (const Value* value = values.Find(key)) return *value;
  throw KeyNotFoundError(key);
}

int32_t NeedClip(const Template& it, const std::string& key) {
  return scene::VertexAnimator::GetAnimationCode(Need(it.animations, key));
}

// ---- defenders' abilities. They depend on the defender's strength at the start of the battle.

// A tower that produces supplies produces more of them.
class TownDefenceTowerProductionAbility final : public TownDefenceTowerAbility {
 public:
  // The bonus is fixed here and later losses of strength do not lower it: 0.1 per strength with an
  // initial strength of 50 adds 5. Clear relies on this to subtract exactly what was added.
  TownDefenceTowerProductionAbility(const Template& it, const TowerDefender& owner)
      : _value(Need(it.args, "production") * owner.initialStrength) {}

  void OnTowerEnter(TownDefenceTower& tower) override {
    // A tower that produces nothing gains nothing. `_tower` then stays null, and Clear has nothing
    // to take back.
    if (tower.baseProductionSpeed <= 0) return;
    tower.baseProductionSpeed += _value;
    _tower = &tower;
  }
  void Clear() override {
    // The exchange empties `_tower` first, so a second Clear cannot subtract the bonus again.
    if (Ref<TownDefenceTower> tower = std::exchange(_tower, nullptr)) tower->baseProductionSpeed -= _value;
  }

 private:
  const float _value;
  Ref<TownDefenceTower> _tower;
};

// Slows the hordes around the tower, and damages them at regular intervals.
class TownDefenceTowerMineFieldAbility final : public TownDefenceTowerAbility {
 public:
  // The owner's id serves as the token for the speed modifiers, so this ability can later withdraw
  // its own.
  TownDefenceTowerMineFieldAbility(const Template& it, const TowerDefender& owner)
      : _token(owner.id),
        _damage(Need(it.args, "damage") * owner.initialStrength),
        _speedMul(Need(it.args, "speed_mul")),
        _cooldown(Need(it.args, "cooldown")),
        _effect(it.effect_template),
        _sound(Need(it.sounds, "activate")) {
    range = owner.attack_radius;
  }

  void OnTowerEnter(TownDefenceTower& tower) override {
    // Kept so that Clear, which gets no tower, can remove the field again.
    _view = tower.view;
    _view->SpawnMineField(_effect);
    Sounds::PlaySound(_sound);
  }
  bool NeedTargetUpdating(const GameState& state, TownDefenceTower&) override {
    // The timer starts at 0, so the first update with a positive time step already asks for
    // targets. It goes on asking until SearchForTargets sets the timer back.
    return (_timer -= state.deltaTime) < 0;
  }
  void SearchForTargets(const Targets& possibleTargets, TownDefenceTower& tower) override {
    // Releases the hordes that left the range or died before new ones are added. A ref that has
    // become null is dropped from the list too, but there is no modifier left to remove.
    std::erase_if(_slowed, [&](const Ref<TownDefenceHorde>& horde) {
      bool isInside = horde && horde->hp > 0 && tower.Reaches(*horde, range);
      if (horde && !isInside) horde->RemoveSpeedMod(_token);
      return !isInside;
    });
    for (TownDefenceHorde* horde : possibleTargets) {
      if (!tower.Reaches(*horde, range)) continue;
      // Each pulse hurts every horde in range, including those already slowed.
      horde->TakeDamage(_damage);
      // A horde killed by this pulse needs no slowing, and one already listed must not get a
      // second modifier. `_slowed` thus holds each horde once.
      if (horde->hp <= 0 || std::count(_slowed.begin(), _slowed.end(), horde)) continue;
      _slowed.push_back(horde);
      horde->AddSpeedMod(_token, _speedMul);
    }
    _timer = _cooldown;
  }
  void Clear() override {
    // Hordes may still be inside the field when the defender leaves, so their speed must be given
    // back here.
    for (const Ref<TownDefenceHorde>& horde : std::exchange(_slowed, {}))
      if (horde) horde->RemoveSpeedMod(_token);
    if (Ref<TowerView> view = std::exchange(_view, nullptr)) view->DeSpawnMineField();
  }

 private:
  const uint32_t _token;
  const float _damage, _speedMul, _cooldown;
  const std::string _effect, _sound;
  float _timer = 0;
  Ref<TowerView> _view;
  std::vector<Ref<TownDefenceHorde>> _slowed;
};

// The nearest horde takes more damage from every attack, until it dies or leaves the defender's range.
class TowerDefenderDamageToTargetTowerAbility final : public TownDefenceTowerAbility {
 public:
  // The bonus is added to the horde's factor, not multiplied with it: 0.002 per strength with an
  // initial strength of 100 raises a factor of 1 to 1.2.
  TowerDefenderDamageToTargetTowerAbility(const Template& it, const TowerDefender& owner)
      : _value(Need(it.args, "income_damage_mul") * owner.initialStrength),
        _effect(it.effect_template),
        _sound(Need(it.sounds, "target_changed")) {
    range = owner.attack_radius;
  }

  // Keeps the mark while its horde lives and stays in range, even if another comes nearer.
  // Otherwise Clear takes the bonus back before a new search, which needs `_marked` to be null.
  bool NeedTargetUpdating(const GameState&, TownDefenceTower& tower) override {
    if (_marked && _marked->hp > 0 && tower.Reaches(*_marked, range)) return false;
    Clear();
    return true;
  }
  void SearchForTargets(const Targets& possibleTargets, TownDefenceTower& tower) override {
    // Looks only at the first target, so the list must have the nearest horde in front. If that
    // one is out of range nothing is marked, and the next update searches again.
    if (_marked || possibleTargets.empty() || !tower.Reaches(*possibleTargets.front(), range)) return;
    _marked = possibleTargets.front();
    _marked->incoming_damage_mul += _value;
    _view = tower.view;
    _view->SetMarkTo(&_marked->view->transform(), _effect);
    Sounds::PlaySound(_sound);
  }
  void Clear() override {
    if (Ref<TownDefenceHorde> horde = std::exchange(_marked, nullptr)) horde->incoming_damage_mul -= _value;
    // Tested apart from the horde: if the marked horde no longer exists, its ref is null but the
    // mark must still be taken off the view.
    if (Ref<TowerView> view = std::exchange(_view, nullptr)) view->SetMarkTo(nullptr, _effect);
  }

 private:
  const float _value;
  const std::string _effect, _sound;
  Ref<TownDefenceHorde> _marked;
  Ref<TowerView> _view;  // null if no horde is marked
};

// ---- hordes' abilities. Their damage grows with the horde's remaining hit points.

class RangedAbility : public TownDefenceHordeAbility {
 protected:
  // Keeps a reference to the horde, which must therefore outlive its ability.
  RangedAbility(const Template& it, TownDefenceHorde& horde)
      : _horde(horde), _range(Need(it.args, "range")), _effect(it.effect_template) {}

  bool isTargetInRange() const { return _horde.target && _horde.InRange(*_horde.target, _range); }
  // Clears the override only if it is still this clip, so an animation set by something else goes
  // on playing.
  void EndClip(int32_t clip) {
    if (_horde.view->animationOverride() == clip) _horde.view->ClearAnimationOverride();
  }

  TownDefenceHorde& _horde;
  const float _range;
  const std::string _effect;
};

// The horde shoots until its magazine is empty, and reloads some time after the last shot.
class TownDefenceShootAbility final : public RangedAbility {
 public:
  TownDefenceShootAbility(const Template& it, TownDefenceHorde& horde)
      : RangedAbility(it, horde),
        _damagePerHp(Need(it.args, "damage_per_hp")),
        _cooldown(Need(it.args, "cooldown")),
        _reload(Need(it.args, "reload")),
        _magazine(ToInt32(Need(it.args, "ammo"))),
        _clip(NeedClip(it, "shot")),
        _sound(Need(it.sounds, "shoot")) {}

  bool Update(const GameState& state) override {
    // Each shot restarts this timer. With 3 rounds, a cooldown of 1 and a reload of 5, shots fall
    // at 0, 1 and 2 seconds and the magazine is full again at 7. A pause of that length also
    // refills a half-used magazine.
    if (_reloadTimer > 0 && (_reloadTimer -= state.deltaTime) <= 0) _ammo = _magazine;
    // Runs on without a target, so a horde that has waited long enough fires as soon as one comes
    // into range.
    _shotTimer -= state.deltaTime;
    if (_ammo <= 0 || !isTargetInRange()) {
      EndClip(_clip);
      return false;
    }
    _horde.view->OverrideAnimation(_clip);
    // Between shots the horde keeps its shooting pose and still reports the ability as active.
    if (_shotTimer > 0) return true;

    // Uses the hit points of this moment: 200 at 0.05 per point deal 10, and after the horde has
    // lost half of them only 5.
    _horde.target->TakeDamage(_horde.hp * _damagePerHp, state);
    --_ammo;
    _shotTimer = _cooldown;
    _reloadTimer = _reload;
    _horde.view->Attack(_horde.target->view->transform(), state.currentTime, _effect);
    Sounds::PlaySound3D(_sound, _horde.positionCached);
    return true;
  }

 private:
  const float _damagePerHp, _cooldown, _reload;
  const int32_t _magazine, _clip;
  const std::string _sound;
  // Members are initialised in the order of their declaration, so `_magazine` must stay above this
  // line.
  int32_t _ammo = _magazine;
  float _shotTimer = 0, _reloadTimer = 0;
};

// The horde blows itself up when its target is in range.
class TownDefenceKamikazeAbility final : public RangedAbility {
 public:
  TownDefenceKamikazeAbility(const Template& it, TownDefenceHorde& horde)
      : RangedAbility(it, horde),
        _damagePerHp(Need(it.args, "damage_per_hp")),
        _sound(Need(it.sounds, "explode")) {}

  bool Update(const GameState& state) override {
    if (!isTargetInRange()) return false;
    // Must come before the horde's own death, since the damage is taken from its remaining hit
    // points.
    _horde.target->TakeDamage(_horde.hp * _damagePerHp, state);
    // The effect appears at the horde itself, not at the tower it hits.
    _horde.view->Attack(_horde.view->transform(), 0, _effect);
    Sounds::PlaySound3D(_sound, _horde.positionCached);
    // One point more than it has left, so that the horde does not survive its explosion.
    _horde.TakeDamage(_horde.hp + 1);
    return true;
  }

 private:
  const float _damagePerHp;
  const std::string _sound;
};

// The horde walks for a while, crouches, and leaps at a tower, once. It prefers towers that produce supplies.
class TownDefenceHordeJumpAbility final : public RangedAbility {
 public:
  // The horde must already have its view, because the jump agent is fetched from the view's object
  // or added to it.
  TownDefenceHordeJumpAbility(const Template& it, TownDefenceHorde& horde)
      : RangedAbility(it, horde),
        _holdTimer(Need(it.args, "hold_time")),
        _prepareTimer(Need(it.args, "prepare_time")),
        _prepareClip(NeedClip(it, "prepare")),
        _jumpClip(NeedClip(it, "jump")),
        _sound(Need(it.sounds, "landing_sound")),
        _agent(horde.view->object().GetOrAdd<HordeJumpAgent>()) {}

  // The phases run in one direction only, which is why the horde leaps no more than once. Here
  // `_range` limits the choice of a tower, and the horde's current target plays no part.
  bool Update(const GameState& state) override {
    switch (_phase) {
      case Phase::walking:
        if (_holdTimer > 0) {
          _holdTimer -= state.deltaTime;
          return false;
        }
        if (const TownDefenceTower* tower = ChooseTower(state)) Crouch(*tower);
        return true;
      case Phase::crouching:
        if ((_prepareTimer -= state.deltaTime) <= 0) Leap();
        return true;
      case Phase::flying:
        // The agent moves the horde during the flight. The first update after it has finished
        // lands the horde and returns false at once.
        if (!_agent->inJump) Land();
        return _agent->inJump;
      case Phase::landed:
        break;
    }
    return false;
  }

 private:
  enum class Phase { walking, crouching, flying, landed };

  // Compares squares, so a range of 5 admits squared distances below 25. Fallen towers remain in
  // the state's list and must be skipped. Among producing towers the choice is random; without
  // any, it is the first match in list order, which need not be the nearest. Null if no tower is
  // in range.
  const TownDefenceTower* ChooseTower(const GameState& state) const {
    std::vector<const TownDefenceTower*> near, producing;
    for (const auto& tower : state.towers) {
      if (!tower->stands() || tower->SquaredDistanceTo(_horde.positionCached) >= _range * _range) continue;
      near.push_back(tower.get());
      if (tower->baseProductionSpeed > 0) producing.push_back(tower.get());
    }
    if (!producing.empty()) return utils::GetRandomElement(producing);
    return near.empty() ? nullptr : near.front();
  }
  // Fixes the landing point before the leap, so the horde still jumps there if the tower falls
  // meanwhile. Navigation stays off until Land.
  void Crouch(const TownDefenceTower& tower) {
    _phase = Phase::crouching;
    _horde.view->OverrideAnimation(_prepareClip);
    _landingPoint = _agent->FindJumpLandingPoint(*tower.view);
    _horde.navAgent->DisableAgent();
  }
  void Leap() {
    _phase = Phase::flying;
    _agent->Jump(_landingPoint);
    // Stays blocked throughout the flight; Land must lift it again.
    _horde.view->SetFormationUpdateBlock(true);
    _horde.view->OverrideAnimation(_jumpClip);
  }
  // Undoes what Crouch and Leap switched off. Navigation comes back on before the horde's position
  // is moved to the landing point.
  void Land() {
    _phase = Phase::landed;
    _horde.navAgent->EnableAgent();
    _horde.WarpPosition(_landingPoint);
    _horde.view->SetFormationUpdateBlock(false);
    EndClip(_jumpClip);
    Sounds::PlaySound3D(_sound, _horde.positionCached);
  }

  float _holdTimer, _prepareTimer;
  const int32_t _prepareClip, _jumpClip;
  const std::string _sound;
  const Ref<HordeJumpAgent> _agent;
  Phase _phase = Phase::walking;
  Vector3 _landingPoint;
};

// Each hit of the horde throws a character out of the tower.
class TownDefenceEjectHeroAbility final : public TownDefenceAttackAbility {
 public:
  TownDefenceEjectHeroAbility(ITownDefenceGameControls& controls, IRKCommandDispatcher& dispatcher)
      : _controls(controls), _dispatcher(dispatcher) {}

  void Attack(TownDefenceTower& target) override {
    // Supplies and the tower's own defender have other sources, so they cannot be thrown out. The
    // first character in the list goes.
    auto found =
        std::ranges::find(target.defenders(), TowerDefender::SourceType::Hero, &TowerDefender::source);
    if (!target.stands() || found == target.defenders().end()) return;
    // A copy of the pointer, because extracting the hero may change the list and invalidate
    // `found`. The command below still needs him.
    DefenderPtr defender = *found;
    // `false` tells the controls that the player did not order this.
    _controls.ExtractHero(defender->id, defender->characterType, target, false);
    _dispatcher.DispatchCommand(RKAbilityDefenderEjectedCommand{.defender = defender, .tower = &target});
  }

 private:
  ITownDefenceGameControls& _controls;
  IRKCommandDispatcher& _dispatcher;
};

void LogMissing(const Template& it, const KeyNotFoundError& error) {
  CustomLog::LogError(Format("The ability {0} lacks a value: {1}", it.type, error.what()));
}

}  // namespace

// Never returns null: an unknown type or an incomplete template gives the empty ability, so
// defenders can call theirs without a check.
std::unique_ptr<TownDefenceTowerAbility> TownDefenceAbilityFactory::CreateFrom(const Template& template_,
                                                                               const TowerDefender& owner) {
  using enum TownDefenceAbilityType;
  try {
    if (template_.type == production_bonus)
      return std::make_unique<TownDefenceTowerProductionAbility>(template_, owner);
    if (template_.type == spike_field)
      return std::make_unique<TownDefenceTowerMineFieldAbility>(template_, owner);
    if (template_.type == damage_to_target)
      return std::make_unique<TowerDefenderDamageToTargetTowerAbility>(template_, owner);
  } catch (const KeyNotFoundError& error) {
    LogMissing(template_, error);
  }
  return CreateEmpty();
}

// Unlike the version for defenders, this returns null for an unknown type or an incomplete
// template, so the caller must check the result.
std::unique_ptr<TownDefenceHordeAbility> TownDefenceAbilityFactory::CreateFrom(
    const Template& template_, TownDefenceHorde& owner, ITownDefenceGameControls& controls,
    IRKCommandDispatcher& dispatcher) {
  using enum TownDefenceAbilityType;
  try {
    if (template_.type == shooter) return std::make_unique<TownDefenceShootAbility>(template_, owner);
    if (template_.type == kamikaze) return std::make_unique<TownDefenceKamikazeAbility>(template_, owner);
    if (template_.type == jumper) return std::make_unique<TownDefenceHordeJumpAbility>(template_, owner);
    // Reads nothing from the template, so missing values cannot make this one fail.
    if (template_.type == eject_hero)
      return std::make_unique<TownDefenceEjectHeroAbility>(controls, dispatcher);
  } catch (const KeyNotFoundError& error) {
    LogMissing(template_, error);
  }
  return nullptr;
}

}  // namespace towndefence
