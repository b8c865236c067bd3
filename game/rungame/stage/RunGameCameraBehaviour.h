#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/rungame/RunGameEnums.h"
#include "game/scene/characters/MoveStitcher.h"

namespace engine {
class Animator;
class Camera;
}  // namespace engine

namespace rungame {

// A stop on the camera's way to a position. The camera flies there for `flyTime` seconds, and then waits for
// the same time.
struct AdditionalAnchorInfo {
  float flyTime = 0;
  Ref<Transform> anchor;
  FIELDS(flyTime, anchor)
};

// One position of the camera, and how to get there.
struct RunGameCameraPosition {
  RunGameCameraPositionName name = RunGameCameraPositionName::Travel;
  Ref<Transform> transform;  // the camera's place at the end of the flight
  float fov = 60, flyTime = 1;
  Easing posCurve = Ease::inOutQuad, rotCurve = Ease::inOutQuad;
  bool noTransfer = false;  // the camera jumps to and from this position instead of flying
  std::vector<AdditionalAnchorInfo> additionalAnchors;
  Ref<Transform> carPos;
  float carTime = 1;
  Ref<SceneObject> decor;  // shown while the camera is at this position
  std::string sound, ambient;
  FIELDS(name, transform, fov, flyTime, posCurve, rotCurve, noTransfer, additionalAnchors, carPos, carTime,
         decor, sound, ambient)
};

// Flies the camera to one of its positions, and moves the car to the place that belongs to this position. A
// new flight replaces the one before.
class RunGameCameraBehaviour final : public Component {
 public:
  void SetCameraToPosition(RunGameCameraPositionName positionName, const Ref<Camera>& camera, bool instant);
  void SetCarWait(bool wait);
  bool InTransition() const { return _animation.isPlaying(); }
  void Release();  // stops moving the camera

 protected:
  void LateFrame() override { _moveStitcher.TickTack(); }
  void Destroyed() override;

 private:
  // If `startTime` has this value, the camera jumps to its target at once.
  static constexpr float LongAgoTime = 100;

  void Fly(const RunGameCameraPosition& target, const Ref<Camera>& camera, float startTime);
  void StartFollow(Camera& camera, const RunGameCameraPosition& target, float startTime);
  void SetDecor(const Ref<SceneObject>& decor);

  SETTING(std::vector<RunGameCameraPosition>, _cameraPositions);
  AUTHORED(Transform, _car);
  AUTHORED(Animator, _carAnimator);
  AUTHORED(Animator, _runOverAnimator);
  AUTHORED(Transform, _pureFlyTransform);  // an invisible object that the camera follows
  SETTING(float, _transitionRatio, 0.5f);
  SETTING(float, _jumpAnimTime, 0);  // seconds of the animation "jump" before the camera flies on

  scene::MoveStitcher _moveStitcher;
  Tween _animation;
  Ref<SceneObject> _activeDecor;
  const RunGameCameraPosition* _lastCameraPosition = nullptr;
};

}  // namespace rungame
