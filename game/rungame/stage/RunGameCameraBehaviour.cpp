/*
 * Moves the camera, the car and the scenery to a named position, either at once or as a timed
 * flight. During a flight, tweens move an invisible object, and the stitcher leads the camera from
 * this object over to the target transform, one step in each LateFrame. InTransition reports
 * whether the tweens still play, and the auto pause waits for that while the run is visible.
 * `_lastCameraPosition` and the callbacks of a flight point into `_cameraPositions`, so that list
 * must not change while they are in use.
 */
#include "game/rungame/stage/RunGameCameraBehaviour.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Camera.h"
#include "game/rungame/stage/RunGameSound.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

void RunGameCameraBehaviour::SetCameraToPosition(RunGameCameraPositionName positionName,
                                                 const Ref<Camera>& camera, bool instant) {
  const auto found = std::ranges::find(_cameraPositions, positionName, &RunGameCameraPosition::name);
  if (found == _cameraPositions.end())
    return CustomLog::LogError(Format("[RunGame] No camera position {0}", positionName));
  const RunGameCameraPosition& target = *found;
  const RunGameCameraPosition* last = std::exchange(_lastCameraPosition, &target);
  // Has to be read before Release, which stops the stitcher.
  const bool isThere = last && last->transform == target.transform && _moveStitcher.IsIdlePeriod();
  const bool cuts = isThere || target.noTransfer || (last && last->noTransfer);

  Release();
  if (instant) {
    camera->transform().SetPose(target.transform->position(), target.transform->rotation());
    camera->SetFieldOfView(target.fov);
    _car->SetPosition(target.carPos->position());
    StartFollow(*camera, target, LongAgoTime);
  } else {
    Fly(target, camera, cuts ? LongAgoTime : 0);
  }
  SetDecor(target.decor);
  if (!target.sound.empty()) RunGameSoundManager::PlaySound(target.sound);
  RunGameSoundManager::PlayAmbient(target.ambient);
}

void RunGameCameraBehaviour::Fly(const RunGameCameraPosition& target, const Ref<Camera>& camera,
                                 float startTime) {
  Sequence flight(this);
  float arrival = 0;  // how long the camera needs for the additional anchors
  for (const auto& [seconds, stop] : target.additionalAnchors) {
    flight.Insert(arrival, TweenMove(camera, stop->position(), seconds).SetEase(Ease::inOutCubic))
        .Insert(arrival, TweenRotate(camera, stop->euler(), seconds).SetEase(Ease::inOutCubic));
    // Anchors with 1.5 and 0.5 seconds: the first flight starts at 0, the second at 3, and the
    // main flight at 4.
    arrival += 2 * seconds;  // the flight to the anchor, and the stay there
  }
  _pureFlyTransform->SetPose(camera->transform().position(), camera->transform().rotation());
  flight.Insert(arrival, [this, camera, &target, startTime] { StartFollow(*camera, target, startTime); });
  // This position is a stop on the way: once the jump has played, the camera goes on to
  // FastTravel. That call releases the current sequence, so tweens that would last longer than
  // `_jumpAnimTime` are cut off.
  if (target.name == RunGameCameraPositionName::RunOver)
    flight.Insert(arrival, [this] { _runOverAnimator->SetTrigger("jump"); })
        .Insert(arrival + _jumpAnimTime, [this, camera] {
          SetCameraToPosition(RunGameCameraPositionName::FastTravel, camera, false);
        });

  const Transform& goal = target.transform->object().parent()->transform();
  _animation =
      flight
          .Insert(arrival,
                  TweenMove(_pureFlyTransform, goal.position(), target.flyTime).SetEase(target.posCurve))
          .Insert(arrival,
                  TweenRotate(_pureFlyTransform, goal.euler(), target.flyTime).SetEase(target.rotCurve))
          .Insert(arrival, TweenFieldOfView(camera, target.fov, target.flyTime))
          .Insert(arrival, TweenMove(_car, target.carPos->position(), target.carTime));
}

void RunGameCameraBehaviour::StartFollow(Camera& camera, const RunGameCameraPosition& target,
                                         float startTime) {
  // Starts from the camera's present pose, because the anchors may have moved it since Fly began.
  _pureFlyTransform->SetPose(camera.transform().position(), camera.transform().rotation());
  _moveStitcher.StartFollow(&camera.transform(), _pureFlyTransform, target.transform, target.flyTime,
                            {.transitionRatio = _transitionRatio, .startTime = startTime});
}

void RunGameCameraBehaviour::SetCarWait(bool wait) { _carAnimator->SetBool("Move", !wait); }

void RunGameCameraBehaviour::SetDecor(const Ref<SceneObject>& decor) {
  // Positions can share a decor, which then stays on without being switched off and on again.
  if (decor == _activeDecor) return;
  if (_activeDecor) _activeDecor->SetActive(false);
  if ((_activeDecor = decor)) decor->SetActive(true);
}

// Tweens and stitcher both write to the camera, so both must stop before a new flight begins.
void RunGameCameraBehaviour::Release() {
  _animation.Kill();
  _moveStitcher.StopFollow();
}

// The ambient sound is played by the sound manager and not by this component, so it has to be
// stopped explicitly.
void RunGameCameraBehaviour::Destroyed() { RunGameSoundManager::StopAmbient(); }

}  // namespace rungame
