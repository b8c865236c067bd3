#pragma once

#include "engine/scene/Transform.h"
#include "libs/base/Records.h"

namespace scene {

struct MoveStitcherProperties {
  // The last part of the move, as a share of the whole, in which the camera glides to the anchor.
  float transitionRatio = 1;
  float startTime = 0;  // seconds that are skipped at the start of the move
  FIELDS(transitionRatio, startTime)
};

// Makes a camera, the "slave", follow a leading object. At the end, the camera glides to an anchor, and the
// leading object is put there too. Ignores the game's time scale.
class MoveStitcher {
 public:
  // While this is true, the slave stands still. Afterwards it jumps ahead by the length of the pause.
  bool IsPaused = false;

  // The anchor's local position must be its offset from the leading object.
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
