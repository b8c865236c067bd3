#pragma once

#include "game/rungame/RunGameEnums.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"

namespace rungame {

class RunGameLoop;
class RunGameTimerComponent;
struct RKRunGameUpdateTimerCommand;

// Controls the run, in which a team of heroes drives along a road and fights enemies. This device simulates
// it: in the background, or visibly in a scene. A reconnect ends the run.
class IRunGameManager {
 public:
  using OnAbilityUse = Delegate<const Ref<RunGameTimerComponent>&>;  // with the ability's cooldown timer
  virtual ~IRunGameManager() = default;

  virtual void StartGame(GameVisualMode mode) = 0;
  // Exit and UnloadVisual unload the scene, but the run goes on. Exit also closes the run's screen.
  virtual void Exit() = 0;
  virtual void UnloadVisual() = 0;
  virtual void Clear() = 0;

  virtual Ref<RunGameLoop> game() const = 0;
  virtual bool RunStarted() const = 0;
  virtual bool IsVisualMode() const = 0;  // raises an error if there is no run
  virtual void SetForcePause(bool isPause) = 0;
  virtual void TryShowRewards() = 0;

  // ---- the boss
  virtual BossCall bossCall() const = 0;
  virtual void ActivateBoss() = 0;
  virtual bool isBossBattle() const = 0;  // the boss is being fought

  // ---- abilities

  // `onUse` is called when the hero begins to use his ability.
  virtual void UseAbility(uint32_t uid, OnAbilityUse onUse) = 0;
  // Null if the hero's ability isn't cooling down.
  virtual Ref<RunGameTimerComponent> GetAbilityCoolDownTimer(uint32_t uid) const = 0;
  virtual void RequestUpdateTimer(const RKRunGameUpdateTimerCommand& cmd) = 0;

  // ---- fast travel: the car runs over weak enemies
  virtual bool inFastTRavelMode() const = 0;
  // Buys and starts fast travel. If the player can't pay, RKRunGameSetFastTravelState reports that it is off.
  virtual void ActivateFastTravelByUser() = 0;
  // Calls ActivateFastTravelByUser as soon as the team is on its way to its next enemies, unless the player
  // leaves the run's scene or calls the boss before.
  virtual void RequestFastTravel() = 0;
};

}  // namespace rungame
