#pragma once

#include "game/rungame/RunGameEnums.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"

namespace rungame {

class RunGameLoop;
class RunGameTimerComponent;
struct RKRunGameUpdateTimerCommand;

// Simulates the run on this device: in the background, or visibly in the run's scene. Each connect ends the
// run. Functions that need a run do nothing without one.
class IRunGameManager {
 public:
  using OnAbilityUse = Delegate<const Ref<RunGameTimerComponent>&>;  // with the ability's cooldown timer
  virtual ~IRunGameManager() = default;

  virtual void StartGame(GameVisualMode mode) = 0;
  virtual void Exit() = 0;          // closes the run's screen and unloads its scene
  virtual void UnloadVisual() = 0;  // the run goes on in the background
  virtual void Clear() = 0;

  virtual Ref<RunGameLoop> game() const = 0;
  virtual bool RunStarted() const = 0;
  virtual bool IsVisualMode() const = 0;  // raises an error without a run
  virtual void SetForcePause(bool isPause) = 0;
  virtual void TryShowRewards() = 0;

  // ---- the boss
  virtual BossCall bossCall() const = 0;
  virtual void ActivateBoss() = 0;
  virtual bool isBossBattle() const = 0;  // the boss is being fought

  // ---- abilities. `onUse` is called when the hero begins to use it.
  virtual void UseAbility(uint32_t uid, OnAbilityUse onUse) = 0;
  virtual Ref<RunGameTimerComponent> GetAbilityCoolDownTimer(uint32_t uid) const = 0;  // empty unless it runs
  virtual void RequestUpdateTimer(const RKRunGameUpdateTimerCommand& cmd) = 0;

  // ---- fast travel
  virtual bool inFastTRavelMode() const = 0;
  // If the player can't pay, RKRunGameSetFastTravelState reports that fast travel is off.
  virtual void ActivateFastTravelByUser() = 0;
  // Starts fast travel once the next enemies are known, unless the player leaves or calls the boss before.
  virtual void RequestFastTravel() = 0;
};

}  // namespace rungame
