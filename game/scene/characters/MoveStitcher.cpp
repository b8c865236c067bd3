/*
 * Runs on real time: each tick places the slave for the time reached, then adds the time since the
 * previous tick. StartFollow must come first, as it takes the clock reading from which the first
 * tick measures.
 */
#include "game/scene/characters/MoveStitcher.h"

#include <algorithm>

#include "libs/base/Clock.h"

namespace scene {

void MoveStitcher::StartFollow(Ref<Transform> slaveTransform, Ref<Transform> leadingMoveTransform,
                               Ref<Transform> anchorMoveTransform, float duration,
                               const MoveStitcherProperties& animProp) {
  _slaveTransform = std::move(slaveTransform);
  _leadingMoveTransform = std::move(leadingMoveTransform);
  _anchorMoveTransform = std::move(anchorMoveTransform);
  _duration = duration;
  _animProp = animProp;
  _time = animProp.startTime;
  _lastTime = TheClock().realTime();
  _follow = true;
}

void MoveStitcher::StopFollow() {
  _follow = false;
  _time = 0;
}

void MoveStitcher::TickTack() {
  if (!_follow || IsPaused) return;
  if (_time != 0 && _slaveTransform && _leadingMoveTransform && _anchorMoveTransform) Place();
  double now = TheClock().realTime();
  _time += now - _lastTime;
  _lastTime = now;
}

void MoveStitcher::Place() {
  Transform &slave = *_slaveTransform, &leader = *_leadingMoveTransform, &anchor = *_anchorMoveTransform;
  if (_time > _duration) {
    slave.SetPose(anchor.position(), anchor.rotation());
    leader.SetPose(slave.position(), slave.rotation());
    return;
  }
  double blending = _duration * _animProp.transitionRatio;
  // With a duration of 4 and a ratio of 0.25, the glide lasts 1 second: at 3.5 the part is 0.5,
  // and before 3 it is held at 0, so the slave sits on the leader. A ratio of 0 skips the glide
  // and the division.
  float part = blending > 0 ? std::max(float(1 - (_duration - _time) / blending), 0.0f) : 0;
  slave.SetPose(leader.position() + anchor.localPosition() * part,
                Lerp(leader.rotation(), anchor.rotation(), part));
}

}  // namespace scene
