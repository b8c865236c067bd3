#pragma once

#include "engine/scene/Transform.h"
#include "libs/base/Records.h"

namespace scene {

struct MoveStitcherProperties {
  float transitionRatio = 1;  // at the end, the slave blends onto the anchor for this share of the move
  float startTime = 0;        // seconds of the move that are skipped at its start
  FIELDS(transitionRatio, startTime)
};

// Makes a camera follow a leading object, and glide onto an anchor at the end. Then the leader is put onto
// the anchor, too. Uses the device's time, not the game's.
class MoveStitcher {
 public:
  // While this is set, the camera stands still. Afterwards it jumps ahead by the time that has passed.
  bool IsPaused = false;

  // The anchor's local position is where the slave ends, seen from the leader.
  void StartFollow(Ref<Transform> slaveTransform, Ref<Transform> leadingMoveTransform,
                   Ref<Transform> anchorMoveTransform, float duration,
                   const MoveStitcherProperties& animProp);
  void StopFollow();
  // Whether the move is over.
  bool IsIdlePeriod() const { return _duration != 0 && _time / _duration >= 1; }
  // The owner must call this once a frame.
  void TickTack();

 private:
  void Place();

  Ref<Transform> _slaveTransform, _leadingMoveTransform, _anchorMoveTransform;
  float _duration = 0;
  MoveStitcherProperties _animProp;
  double _time = 0, _lastTime = 0;
  bool _follow = false;
};

}  // namespace scene
