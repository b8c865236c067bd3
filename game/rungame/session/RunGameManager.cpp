/*
 * Runs at most one game loop and the scene that shows it, and lets the two live apart: a loop can
 * go on without a scene. For a visible run the scene loads first, and the loop starts or gets its
 * visuals back when loading ends. Closing the scene keeps the loop, while a new connection drops
 * both. The remaining methods pass requests for the boss, abilities and fast travel to the loop,
 * and most do nothing without one.
 */
#include "game/rungame/session/RunGameManager.h"

#include "core/audio/AudioHelper.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/pools/SimplePoolManager.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/Scenes.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/rungame/IRunGameScreens.h"
#include "game/rungame/simulation/RunGameEncounterSystem.h"
#include "game/rungame/simulation/RunGameLoop.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "libs/base/CatchAndLog.h"

namespace rungame {

RunGameManager::RunGameManager(ISceneController& scenes, IRKCommandDispatcher& dispatcher,
                               IRunGameFacadeManager& facade)
    : _sceneController(scenes), _dispatcher(dispatcher), _runGameFacade(facade) {
  dispatcher.onPreConnect.Add(this, &RunGameManager::Clear);
}

// ---- the run

void RunGameManager::StartGame(GameVisualMode mode) {
  if (mode == GameVisualMode::Visible) return LoadScene();
  if (mode != GameVisualMode::LogicOnly) return;
  // The loop is checked first, because IsVisualMode throws without one. A visible loop is kept,
  // and a loop without visuals is replaced by a new one.
  if (!_gameLoop || !IsVisualMode()) StartLoop(mode);
  ResumeFastTravel();
}

void RunGameManager::StartLoop(GameVisualMode mode) {
  DropLoop();
  // `_gameLoop` is set before Prepare, because the screens ask for the run's timers during that call.
  const auto loop = _gameLoop = std::make_shared<RunGameLoop>();
  if (loop->Prepare(mode))
    loop->Start();
  else
    DropLoop();
}

void RunGameManager::DropLoop() {
  // `_gameLoop` is emptied before Clear, so code that runs during Clear finds no loop, and a
  // nested DropLoop does nothing.
  if (const auto loop = std::exchange(_gameLoop, nullptr)) loop->Clear();
}

void RunGameManager::Clear() {
  DropLoop();
  UnloadScene();
}

Ref<RunGameLoop> RunGameManager::game() const { return _gameLoop.get(); }

bool RunGameManager::IsVisualMode() const {
  if (!_gameLoop) throw InvalidOperationError("Game loop isn't exist!");
  return _gameLoop->gameVisualMode() == GameVisualMode::Visible;
}

void RunGameManager::SetForcePause(bool isPause) {
  if (_gameLoop) _gameLoop->state().forcePause = isPause;
}

// ---- the run's scene

void RunGameManager::LoadScene() {
  // `_sceneWanted` tells what the player wants, `_sceneLoading` what is under way. If the scene is
  // closed and opened again during loading, the first load is still running, so no second one
  // starts, and OnSceneLoaded serves the new request.
  if (std::exchange(_sceneWanted, true)) return;
  AudioHelper::AddDisabledSoundTag(AudioHelper::SoundTag::shop_effect);
  if (!std::exchange(_sceneLoading, true)) {
    _dispatcher.DispatchCommand(gui::SplashScreenShowScreenBlockerOpaqueTrigger{.withAnimation = false});
    // Loading can outlast this object, so the callback checks `self` before using it.
    TheScenes().Load(LevelSceneName, SceneMode::additive, [self = Ref(this)](bool loaded) {
      if (self) self->OnSceneLoaded(loaded);
    });
  }
  // ChangeScene comes last, because it raises an error if one of its listeners fails.
  _sceneController.ChangeScene(SceneType::runScene);
}

void RunGameManager::OnSceneLoaded(bool loaded) {
  _sceneLoading = false;
  // Stored before the check below, because UnloadScene unloads only a scene that is marked as
  // loaded.
  _sceneLoaded = loaded;
  _dispatcher.DispatchCommand(gui::SplashScreenHideScreenBlockerOpaqueTrigger{.withAnimation = true});
  if (!_sceneWanted) return UnloadScene();
  // A failing screen is logged and doesn't keep the run from starting.
  CatchAndLog("the run's screens", [&] { ShowScreens(); });
  // Checked again, because the screens can close the scene while they are being shown.
  if (!_sceneWanted) return;
  if (_gameLoop)
    _gameLoop->ReturnToGameVisualized();
  else
    StartLoop(GameVisualMode::Visible);
  ResumeFastTravel();
}

void RunGameManager::ShowScreens() {
  // Added before the check below: if the data isn't there yet, its arrival reloads the scene, and
  // the windows are shown then.
  _runGameFacade.onInited.AddListener(this, &RunGameManager::ReloadScene,
                                      TavrekEventListenerStrategy::SessionOneShot);
  if (!_runGameFacade.isInited()) return;
  if (_hubPresenter) _hubPresenter->Initialize();
  if (_runGameRewardsPresenter) _runGameRewardsPresenter->TryShowOfflineRewardsWindow();
}

// Called when the server sends the team and the road while the scene is already open. Loads the scene again,
// and begins a new run with this data.
void RunGameManager::ReloadScene() {
  // Exit comes first, while the loop still exists, so that its visuals are unloaded. It also
  // resets `_sceneWanted`; otherwise LoadScene would return at once.
  Exit();
  DropLoop();
  LoadScene();
}

void RunGameManager::TryShowRewards() {
  if (_runGameRewardsPresenter) _runGameRewardsPresenter->TryShowRewardsWindow();
}

void RunGameManager::Exit() {
  if (Ref<IRunGameHubPresenter> hub = _hubPresenter.safeInstance()) hub->CloseWindow();
  UnloadVisual();
}

void RunGameManager::UnloadVisual() {
  // The loop itself stays, so the run can go on without visuals.
  if (_gameLoop && IsVisualMode()) _gameLoop->UnloadVisual();
  UnloadScene();
}

void RunGameManager::UnloadScene() {
  // Removes the sound tag only if LoadScene has added it, so the two calls stay paired.
  if (std::exchange(_sceneWanted, false))
    AudioHelper::RemoveDisabledSoundTag(AudioHelper::SoundTag::shop_effect);
  _runGameFacade.onInited.RemoveListener(this, &RunGameManager::ReloadScene);
  // While the scene is still loading there is nothing to unload. OnSceneLoaded then sees that it
  // isn't wanted and calls this method again.
  if (!std::exchange(_sceneLoaded, false)) return;
  TheScenes().Unload(LevelSceneName);
  if (Ref<SimplePoolManager> pools = SimplePoolManager::instance()) pools->ReleaseTag(PoolTag::Runner);
}

// ---- the boss and abilities

BossCall RunGameManager::bossCall() const {
  // The running encounter counts first, then the player's call, then the facade. A boss called but
  // not yet ready gives `awaited`. Without a loop, the facade alone decides.
  const RunGameState* run = _gameLoop ? &_gameLoop->state() : nullptr;
  if (run && run->isBossEncounter()) return BossCall::answered;
  if (run && run->bossForced)
    return RunGameEncounterSystem::ReadyToInstantBoss(*run) ? BossCall::answered : BossCall::awaited;
  return _runGameFacade.isBossAvailable() ? BossCall::possible : BossCall::impossible;
}

void RunGameManager::ActivateBoss() {
  if (!_gameLoop) return;
  _gameLoop->ActivateBoss();
  // Calling the boss cancels a request for fast travel.
  if (std::exchange(_gameLoop->state().fastTravelForced, false)) _gameLoop->AnnounceFastTravel();
}

bool RunGameManager::isBossBattle() const {
  return _gameLoop && _gameLoop->state().isBossEncounter() && _gameLoop->state().isFighting();
}

void RunGameManager::UseAbility(uint32_t uid, OnAbilityUse onUse) {
  if (_gameLoop) _gameLoop->UseAbility(uid, std::move(onUse));
}

Ref<RunGameTimerComponent> RunGameManager::GetAbilityCoolDownTimer(uint32_t uid) const {
  return _gameLoop ? _gameLoop->GetAbilityTimer(uid) : nullptr;
}

void RunGameManager::RequestUpdateTimer(const RKRunGameUpdateTimerCommand& cmd) {
  if (_gameLoop) _gameLoop->RequestUpdateTimer(cmd);
}

// ---- fast travel

bool RunGameManager::inFastTRavelMode() const { return _gameLoop && _gameLoop->IsInFastTravelMode(); }

void RunGameManager::ResumeFastTravel() {
  // These checks make the call harmless after every start: a fast travel already running in the
  // loop isn't activated twice.
  if (!_gameLoop || !_runGameFacade.HasActiveFastTravel() || inFastTRavelMode()) return;
  _runGameFacade.StartFastTravel(false);
  _gameLoop->ActivateFastTravel();
}

// Checks the price again: the player may have spent money since he requested fast travel.
void RunGameManager::ActivateFastTravelByUser() {
  if (!_gameLoop) return;
  // The request is used up whether or not the player can pay.
  _gameLoop->state().fastTravelForced = false;
  if (!_runGameFacade.meta().CanBuyFastTravel()) return _gameLoop->AnnounceFastTravel();
  // Comes before the loop's activation, so that the count and the buff are set when fast travel
  // begins.
  _runGameFacade.StartFastTravel(true);
  _gameLoop->ActivateFastTravelByUser();
}

void RunGameManager::RequestFastTravel() {
  // Leaves a request in the state and buys nothing. ActivateFastTravelByUser or a call for the
  // boss clears it.
  if (_gameLoop) _gameLoop->state().fastTravelForced = true;
}

}  // namespace rungame
