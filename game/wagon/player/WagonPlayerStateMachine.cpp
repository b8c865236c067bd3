/*
 * Runs the player's round: idle, walk, interact, rotate, and back to idle. The states hand the
 * tapped piece on through WagonPlayer: it waits as unprocessedInput, is walked to as the walking
 * state's _target, is used as currentUsingEntity, and is turned towards as lastUsedEntity. Taps
 * are polled, so one made during a walk waits until the idle or rotating state picks it up.
 */
#include "game/wagon/player/WagonPlayerStateMachine.h"

#include <cmath>
#include <utility>

#include "engine/scene/SceneObject.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/furniture/WagonEntity.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "game/wagon/player/WagonPlayer.h"
#include "game/wagon/player/WagonPlayerView.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace wagon {
namespace {

using PlayerState = fsm::State<WagonPlayerStateMachine>;

class WagonPlayerIdleState final : public PlayerState {
  void OnEnter() override { owner().Log("WagonPlayerIdleState"); }

  void Update() override {
    if (owner().player->unprocessedInput()) ChangeTo(owner().walk);
  }
};

class WagonPlayerWalkState final : public PlayerState {
  void OnEnter() override {
    owner().Log("WagonPlayerWalkState");
    WagonPlayer& player = *owner().player;
    // Copied before SetInputHandled empties the player's slot. The free slot can then take the
    // next tap during this walk.
    _target = player.unprocessedInput();
    player.SetInputHandled();
    owner().Log("Go to " + _target->points().object().name());
    Vector3 goal = _target->points().GetInteractionPointForPlayer(owner().view.position()).position;
    owner().view.SetDestination(goal);
    player.SetMainTargetPosition(goal, _target);
  }

  void Update() override {
    WagonPlayer& player = *owner().player;
    // The second tap that raised this flag left its piece in unprocessedInput, so the idle state's
    // next update sets out for it.
    if (player.interruptPath()) {
      player.ResetMainTargetPosition();
      return ChangeTo(owner().idle);
    }
    if (!owner().view.hasArrived()) return;
    player.ResetMainTargetPosition();
    WagonStats().PlayerMoveFinish(player.statisticMoveCounter(), _target->furnitureId());
    // Comes after the report, which still needs _target. The exchange also keeps this state from
    // holding on to the piece after the walk.
    player.SetUsingEntity(std::exchange(_target, {}));
    ChangeTo(owner().interact);
  }

  Ref<WagonInteractableEntity> _target;
};

class WagonPlayerInteractState final : public PlayerState {
  void OnEnter() override {
    owner().Log("WagonPlayerInteractState");
    WagonPlayer& player = *owner().player;
    // The walking state must have set this piece; it is not checked here.
    WagonInteractableEntity& piece = *player.currentUsingEntity();
    owner().Log("player used entity " + NameOfType(typeid(piece)));
    // The player must leave this state even after an error.
    CatchAndLog("a wagon entity's use", [&] { piece.Use(player); });
    // Moves the piece to lastUsedEntity, which the rotating state reads on entry, so this must
    // precede the change of state.
    player.CancelUsingEntity();
    ChangeTo(owner().rotateState);
  }

  // Nothing to do: OnEnter does all the work and already asks for the next state.
  void Update() override {}
};

class WagonPlayerRotateState final : public PlayerState {
  static constexpr float RotateAngularSpeed = 720;

  void OnEnter() override {
    owner().Log("WagonPlayerRotateState");
    Vector3 way = owner().player->lastUsedEntity()->GetUsePosition() - owner().view.position();
    _from = owner().view.transform().rotation();
    // Height is left out, so the player turns on the spot and does not tilt towards a higher or
    // lower piece.
    _to = Quaternion::Looking({way.x, 0, way.z});
    // The state object is used again for every turn, so the progress of the last one must be
    // wiped.
    _rotateProgress = 0;
    // Makes the time fit the angle: yaws of 0 and 90 give 90 / 720 = 0.125.
    _rotateDuration = std::abs(_from.euler().y - _to.euler().y) / RotateAngularSpeed;
  }

  void Update() override {
    // A waiting tap cuts the turn short, and the player walks off from whatever rotation he has
    // reached.
    if (owner().player->unprocessedInput()) return ChangeTo(owner().walk);
    // Without a turn to make, the duration is 0; progress then jumps to 1 instead of being divided
    // by zero. With a duration of 0.125 and frames of 0.05, it goes 0.4, 0.8, 1.2, and the third
    // update sets _to exactly.
    _rotateProgress += _rotateDuration > 0 ? TheClock().deltaTime() / _rotateDuration : 1;
    owner().view.transform().SetRotation(_rotateProgress < 1 ? Lerp(_from, _to, _rotateProgress) : _to);
    if (_rotateProgress >= 1) ChangeTo(owner().idle);
  }

  Quaternion _from, _to;
  float _rotateProgress = 0, _rotateDuration = 0;
};

}  // namespace

// The four states are made once and live as long as the machine, so what they keep in fields must
// be set anew on entry.
WagonPlayerStateMachine::WagonPlayerStateMachine(WagonPlayer& player, WagonPlayerView& view)
    : SceneObjectStateMachine(&view.object(), "WagonPlayerStateMachine"),
      player(&player),
      view(view),
      idle(Make<WagonPlayerIdleState>()),
      walk(Make<WagonPlayerWalkState>()),
      interact(Make<WagonPlayerInteractState>()),
      rotateState(Make<WagonPlayerRotateState>()) {}

void WagonPlayerStateMachine::Start() {
  SceneObjectStateMachine::Start();
  StartIn(idle);
}

void WagonPlayerStateMachine::Log(const std::string& str) const {
  view.Journal(str);
  CustomLog::LogWarning(str);
}

}  // namespace wagon
