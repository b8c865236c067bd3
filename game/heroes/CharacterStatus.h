#pragma once

#include "game/heroes/CharacterState.h"
#include "libs/base/Event.h"

namespace heroes {

// What a character is doing, and until when. The functions Set… raise OnChangeStatus; writing a member
// doesn't.
struct CharacterStatus {
  CharacterState state = CharacterState::Ready;
  double stateStartTime = 0, stateEndTime = 0;  // of the rest or dungeon run, in the server's time
  uint32_t runId = 0;
  // True from the end of a dungeon run until the character is ready again.
  bool awaitSync = false;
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

  // Sets the times if the character is in the state `stateToUpdate`, and otherwise returns false. Doesn't
  // raise OnChangeStatus.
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
