/*
 * Declares the owner of a run. The loop and the scene are handled by separate private steps, and
 * other code starts, leaves and queries the run through the overridden methods. Three flags record
 * whether the scene is wanted, being loaded or there, because loading ends later, in a callback.
 */
#pragma once

#include <memory>

#include "core/container/LazyInjection.h"
#include "game/rungame/IRunGameManager.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class ISceneController;
}

namespace rungame {

class IRunGameFacadeManager;
class IRunGameHubPresenter;
class IRunGameRewardsPresenter;

// Owns the run and its scene. There is never more than one run.
class RunGameManager final : public IRunGameManager, public Tracked {
 public:
  static constexpr const char* LevelSceneName = "run_0";
  // All three references are kept for the manager's whole life, so the objects behind them must
  // outlive it.
  RunGameManager(ISceneController& scenes, IRKCommandDispatcher& dispatcher, IRunGameFacadeManager& facade);

  void StartGame(GameVisualMode mode) override;
  void Exit() override;
  void UnloadVisual() override;
  void Clear() override;

  Ref<RunGameLoop> game() const override;
  // Depends on the loop alone: it is true as soon as a loop exists, whatever the state of the
  // scene.
  bool RunStarted() const override { return _gameLoop != nullptr; }
  bool IsVisualMode() const override;
  void SetForcePause(bool isPause) override;
  void TryShowRewards() override;

  BossCall bossCall() const override;
  void ActivateBoss() override;
  bool isBossBattle() const override;

  void UseAbility(uint32_t uid, OnAbilityUse onUse) override;
  Ref<RunGameTimerComponent> GetAbilityCoolDownTimer(uint32_t uid) const override;
  void RequestUpdateTimer(const RKRunGameUpdateTimerCommand& cmd) override;

  bool inFastTRavelMode() const override;
  void ActivateFastTravelByUser() override;
  void RequestFastTravel() override;

 private:
  void StartLoop(GameVisualMode mode);
  void DropLoop();
  void ResumeFastTravel();

  void LoadScene();
  void OnSceneLoaded(bool loaded);
  void ShowScreens();
  void ReloadScene();
  void UnloadScene();

  // These three are bound once and can't be exchanged later. The two presenters below are not
  // constructor parameters.
  ISceneController& _sceneController;
  IRKCommandDispatcher& _dispatcher;
  IRunGameFacadeManager& _runGameFacade;
  LazyInjection<IRunGameHubPresenter> _hubPresenter;
  LazyInjection<IRunGameRewardsPresenter> _runGameRewardsPresenter;

  std::shared_ptr<RunGameLoop> _gameLoop;
  // If the player leaves during loading, `_sceneWanted` becomes false, and the scene is unloaded again.
  bool _sceneWanted = false, _sceneLoading = false, _sceneLoaded = false;
};

}  // namespace rungame
