#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// Moves a horde over the ground. Stop and Continue also take effect while the agent is disabled.
class HordeNavAgent final : public Component {
 public:
  void Init(const Vector3& position, float speed);
  void SetSpeed(float speed);
  void SetTarget(const Vector3& target);
  void Stop() { SetStopped(true); }
  void Continue() { SetStopped(false); }
  void DisableAgent();
  void EnableAgent();
  void Warp(const Vector3& position);

  bool hasPath() const;
  bool pathComplete() const { return hasPath(); }
  std::vector<Vector3> path() const;  // the path's corners; empty without a path
  int areaMask() const;

  SETTING(float, sampleDistance, 10);  // how far from a target the agent looks for ground

 private:
  void SetStopped(bool isStopped);

  Ref<NavigationAgent> _navAgent;
};

// Moves a horde while it jumps.
class HordeJumpAgent final : public Component {
 public:
  void PrepareToJump() { inJump = false; }
  Vector3 FindJumpLandingPoint(const TowerView& tower) const;
  void Jump(const Vector3& landingPoint);

  bool inJump = false;
  SETTING(float, jumpLandingSampleDistance, 1);
  SETTING(float, jumpSpeed, 30);
  SETTING(float, jumpHeight, 10);

 private:
  Tween _jumpTween;
};

}  // namespace towndefence
