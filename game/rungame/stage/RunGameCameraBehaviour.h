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

// A stop on the way to a framing. The camera stays there for as long as it took to come.
struct AdditionalAnchorInfo {
  float flyTime = 0;
  Ref<Transform> anchor;
  FIELDS(flyTime, anchor)
};

// One way to look at the run.
struct RunGameCameraPosition {
  RunGameCameraPositionName name = RunGameCameraPositionName::Travel;
  Ref<Transform> transform;  // where the camera ends; it flies towards the parent
  float fov = 60, flyTime = 1;
  Easing posCurve = Ease::inOutQuad, rotCurve = Ease::inOutQuad;
  bool noTransfer = false;  // a cut leads to it, and away
  std::vector<AdditionalAnchorInfo> additionalAnchors;
  Ref<Transform> carPos;
  float carTime = 1;
  Ref<SceneObject> decor;  // shown with it
  std::string sound, ambient;
  FIELDS(name, transform, fov, flyTime, posCurve, rotCurve, noTransfer, additionalAnchors, carPos, carTime,
         decor, sound, ambient)
};

// Flies the camera from one framing of the scene to the next, and moves the car to its place in each. The
// latest request wins.
class RunGameCameraBehaviour final : public Component {
 public:
  void SetCameraToPosition(RunGameCameraPositionName positionName, const Ref<Camera>& camera, bool instant);
  void SetCarWait(bool wait);
  bool InTransition() const { return _animation.isPlaying(); }
  void Release();  // it leaves the camera alone

 protected:
  void LateFrame() override { _moveStitcher.TickTack(); }
  void Destroyed() override;

 private:
  static constexpr float LongAgoTime = 100;  // a move that began then is over

  void Fly(const RunGameCameraPosition& target, const Ref<Camera>& camera, float startTime);
  void StartFollow(Camera& camera, const RunGameCameraPosition& target, float startTime);
  void SetDecor(const Ref<SceneObject>& decor);

  SETTING(std::vector<RunGameCameraPosition>, _cameraPositions);
  AUTHORED(Transform, _car);
  AUTHORED(Animator, _carAnimator);
  AUTHORED(Animator, _runOverAnimator);
  AUTHORED(Transform, _pureFlyTransform);  // the guide that the camera follows
  SETTING(float, _transitionRatio, 0.5f);
  SETTING(float, _jumpAnimTime, 0);  // from the jump over the enemies until it flies on

  scene::MoveStitcher _moveStitcher;
  Tween _animation;
  Ref<SceneObject> _activeDecor;
  const RunGameCameraPosition* _lastCameraPosition = nullptr;
};

}  // namespace rungame
