/*
 * Shows a shot as a line, a trail or particles. Fire has the subclass set up the effect in ShotAt,
 * then starts the timer that releases it. Since pooled objects are used again, ShotAt must replace
 * what the last shot left, and ReleaseImpl ends tweens that could otherwise disturb the next one.
 */
#include "game/towndefence/field/ShotEffects.h"

#include "engine/motion/Effects.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "game/towndefence/field/Scatter.h"

namespace towndefence {

void TowerShotEffect::Fire(Transform& target, const Vector3& from) {
  ShotAt(target, from);
  if (despawn_time > 0) _timeOut = Sequence(this).AppendInterval(despawn_time).Append([this] { Release(); });
}

// Particles stop because Release deactivates the object.
void TowerShotEffect::ReleaseImpl() {
  _motion.Kill();
  _timeOut.Kill();
}

void LineShotEffect::ShotAt(Transform& target, const Vector3& from) {
  transform().SetPosition(from);
  Ref<LineRenderer> line = object().GetOrAdd<LineRenderer>();
  // Saved only once, because a fade changes the line's own colours and a later shot would start
  // from the faded ones.
  if (!_sourceColors) _sourceColors = {line->startColor, line->endColor};
  _trackOffset = targetOffset + (randomRadius > 0 ? Scatter(randomRadius) : Vector3());
  _trackTarget = trackTarget ? &target : nullptr;
  line->points = {from + spawnOffset, target.position() + _trackOffset};
  if (!fade) return;
  auto show = [this, line](float left) {
    line->startColor = _sourceColors->first * left;
    line->endColor = _sourceColors->second * left;
  };
  show(1);
  // The fade lasts as long as the timer in Fire.
  _motion = TweenValue(this, 1.0f, 0.0f, despawn_time, show).SetEase(Ease::inQuad);
}

void LineShotEffect::Frame() {
  if (_trackTarget) object().Get<LineRenderer>()->points.back() = _trackTarget->position() + _trackOffset;
}

void TrailShotEffect::ShotAt(Transform& target, const Vector3& from) {
  transform().SetPosition(from + spawnOffset);
  Ref<TrailRenderer> trail = object().GetOrAdd<TrailRenderer>();
  // Points of the previous shot would otherwise be joined to this one.
  trail->Clear();
  trail->AddPoint(target.position() + Scatter(1) + targetOffset);
}

void ParticleShotEffect::ShotAt(Transform& target, const Vector3& from) {
  const Vector3 way = target.position() - from, end = target.position() + targetOffset;
  // A zero vector gives no direction to face.
  if (rotateAtTarget && way != Vector3()) transform().SetForward(way);
  transform().SetPosition(dontMove || moveSpeed != 0 ? from + spawnOffset : end);
  // The offsets don't count for the duration: 20 units at a moveSpeed of 10 take 2 seconds.
  if (!dontMove && moveSpeed != 0)
    _motion = TweenMove(this, end, way.length() / moveSpeed).SetEase(Ease::linear);
  if (Ref<ParticleSystem> particles = object().Get<ParticleSystem>()) particles->Play();
}

}  // namespace towndefence
