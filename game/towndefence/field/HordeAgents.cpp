/*
 * Moves a horde in two ways: over the ground with a navigation agent, and through the air with a
 * tween. HordeNavAgent::Init must come first, since the other methods, apart from SetSpeed, use
 * the agent without a check. For a jump, FindJumpLandingPoint gives a point that can be passed to
 * Jump, and inJump stays true until the tween completes.
 */
#include "game/towndefence/field/HordeAgents.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/SceneObject.h"
#include "game/towndefence/Ratio.h"
#include "game/towndefence/field/TowerView.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

void HordeNavAgent::Init(const Vector3& position, float speed) {
  _navAgent = object().GetOrAdd<NavigationAgent>();
  transform().SetPosition(position);
  _navAgent->speed = speed;
  _navAgent->avoidance = Avoidance::none;
  EnableAgent();
  // With its own position as the destination, the horde stays put until SetTarget.
  _navAgent->SetDestination(position);
}

void HordeNavAgent::SetSpeed(float speed) {
  if (_navAgent) _navAgent->speed = speed;
}

void HordeNavAgent::SetTarget(const Vector3& target) {
  // The search starts at height 0, whatever the target's height. If it finds no ground, the old
  // destination stays, but the agent is still told to continue.
  if (std::optional<Vector3> ground = FindGround({target.x, 0, target.z}, sampleDistance))
    _navAgent->SetDestination(*ground);
  Continue();
}

void HordeNavAgent::SetStopped(bool isStopped) { _navAgent->SetStopped(isStopped); }
void HordeNavAgent::DisableAgent() { _navAgent->SetEnabled(false); }
void HordeNavAgent::EnableAgent() { _navAgent->SetEnabled(true); }
void HordeNavAgent::Warp(const Vector3& position) { _navAgent->Warp(position); }
bool HordeNavAgent::hasPath() const { return _navAgent->hasPath(); }
std::vector<Vector3> HordeNavAgent::path() const { return _navAgent->corners(); }
int HordeNavAgent::areaMask() const { return _navAgent->areaMask; }

// ---- HordeJumpAgent

// Looks for ground at the tower's edge: at its centre, the horde would land inside the tower.
Vector3 HordeJumpAgent::FindJumpLandingPoint(const TowerView& tower) const {
  const Vector3 centre = tower.transform().position();
  // A tower of size 3 and a sample distance of 1 give a point 4 units from the centre, on the
  // horde's side. A horde that is closer than that gets its own position, as MoveTowards doesn't
  // overshoot.
  const Vector3 edge = MoveTowards(centre, transform().position(), tower.size + jumpLandingSampleDistance);
  if (std::optional<Vector3> ground = FindGround({edge.x, 0, edge.z}, jumpLandingSampleDistance))
    return *ground;
  CustomLog::LogError("Unable to jump to tower view " + tower.object().name());
  return centre;
}

void HordeJumpAgent::Jump(const Vector3& landingPoint) {
  _jumpTween.Kill();
  inJump = true;
  // A jump over 15 units at a jumpSpeed of 30 takes half a second.
  _jumpTween = TweenJump(this, landingPoint, jumpHeight,
                         Ratio(Distance(transform().position(), landingPoint), jumpSpeed))
                   .EndWith(this)
                   .OnComplete([this] { inJump = false; });
}

}  // namespace towndefence
