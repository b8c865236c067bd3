#pragma once

#include "game/heroes/CharacterState.h"
#include "libs/base/Event.h"

namespace heroes {

// What a character is doing, and until when. The setters call the listeners; writing a member doesn't.
struct CharacterStatus {
  CharacterState state = CharacterState::Ready;
  double stateStartTime = 0, stateEndTime = 0;  // when the rest or run begins and ends, in the server's time
  uint32_t runId = 0;
  bool awaitSync = false;  // the run is over, and the server will send the character's state
  Event<> OnChangeStatus;

  void SetRestStatus(double startTime, double endTime, uint32_t run = 0) {
    Set(CharacterState::Resting, startTime, endTime, run);
  }
  void SetInDungeonStatus(uint32_t run, double startTime, double endTime) {
    Set(CharacterState::InDungeon, startTime, endTime, run);
  }
  void SetInRunnerGameState() { Set(CharacterState::InRunnerGame, 0, 0, 0); }
  void SetReadyState() {
    Set(CharacterState::Ready, 0, 0, 0);
    awaitSync = false;
  }
  void CallStateUpdate() { OnChangeStatus.Raise(); }

  // UpdateStateStartTime and AwaitSync call no listener. If the character isn't in the state `stateToUpdate`,
  // UpdateStateStartTime changes nothing and returns false.
  bool UpdateStateStartTime(CharacterState stateToUpdate, double startTime, double endTime) {
    if (state != stateToUpdate) return false;
    stateStartTime = startTime;
    stateEndTime = endTime;
    return true;
  }
  void AwaitSync() { awaitSync = true; }

 private:
  void Set(CharacterState newState, double startTime, double endTime, uint32_t run) {
    state = newState;
    UpdateStateStartTime(newState, startTime, endTime);
    runId = run;
    CallStateUpdate();
  }
};

}  // namespace heroes
