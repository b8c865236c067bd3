#pragma once

#include <vector>

#include "core/input/RouterType.h"
#include "engine/Math.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/SiegeForward.h"
#include "libs/base/Enums.h"

namespace towndefence {

// The undead who wander outside the city, and the guards who shoot them. They are scenery, and have nothing
// to do with sieges.

class TavrekAICollection;
class TavrekAIShot;

// One of the undead. He wanders as the settings of his group say, and turns round when he walks into
// something.
class TavrekAI final : public Component {
 public:
  MEMBER_ENUM(State, int32_t, Idle = 0, Walk, Die, Collide)

  void Init(const TavrekAICollection& group);
  void Kill();
  State state() const { return _state; }

 private:
  void Frame() override;
  void LookOut();
  void StateUpdate();
  void Become(State state, float speed);

  Ref<const TavrekAICollection> _group;
  State _state = State::Walk;
  float _speed = 0.5f;
  double _killTime = 0, _nextDecisionTime = 0;
};

// A group of undead and the guards who shoot them, all children of this object. Shot undead don't come back.
class TavrekAICollection final : public Component {
 public:
  Ref<TavrekAI> GetRandomTavrekTarget() const;  // null if all were shot
  void Kill(TavrekAI& target);
  void Enable();

  // Limits for random whole numbers. The maximum itself is never chosen.
  SETTING(int32_t, update_range_min, 5);  // seconds between two decisions
  SETTING(int32_t, update_range_max, 15);
  SETTING(int32_t, update_angle_min, -180);  // degrees of a turn
  SETTING(int32_t, update_angle_max, 180);
  SETTING(float, speedMin, 0.4f);
  SETTING(float, speedMax, 2.4f);
  SETTING(float, idleProbability, 0.1f);

 private:
  void Created() override;

  std::vector<Ref<TavrekAI>> _children;
  std::vector<Ref<TavrekAIShot>> _towers;
};

// A guard who regularly shoots a random creature of his group. If he is tapped about halfway between two
// shots, he fires an additional one.
class TavrekAIShot final : public Component {
 public:
  void MakeShot();
  void TryMakeManualShot();
  void LastShotReset();

  SETTING(float, shotCooldown, 5);
  SETTING(float, manualShotWidth, 3);  // seconds in the middle of the cooldown, during which a tap counts

 private:
  void Started() override;
  void Frame() override;

  Ref<TavrekAICollection> _controller;
  Ref<TrailRenderer> _tracer;
  Ref<ParticleSystem> _flash, _hit;
  double _lastShot = 0;
  bool _manualShotLocked = true;
};

// Makes a guard shoot when the player taps this object.
class TowerShotClickService final : public Component {
 private:
  void Started() override;
  void ClickDownImpl(Vector2, const Ref<SceneObject>& router, RouterType routerType);

  AUTHORED(TavrekAIShot, _towerShotController);
};

}  // namespace towndefence
