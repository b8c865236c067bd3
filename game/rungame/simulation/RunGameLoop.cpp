/*
 * Owns the state of a run and the two groups of systems that work on it, and drives them from the
 * session tick. Prepare attaches the core systems and, for a visible run, the visual ones; Start
 * then subscribes Tick, and Clear undoes both. Showing and hiding the run attaches or clears the
 * visual systems while the core systems keep running on the same state. Requests from outside,
 * such as abilities, timers, the boss and fast travel, are checked here or passed on to the core
 * systems.
 */
#include "game/rungame/simulation/RunGameLoop.h"

#include "core/commands/IRKCommandServer.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/scene/SceneObject.h"
#include "game/data/games/IRunGameSettingsLibrary.h"
#include "game/rungame/Announce.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/RunnerStatFlow.h"
#include "game/rungame/simulation/RunGameSystems.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

// The systems are built with a reference to _gameState. It is declared before them, so it is
// constructed earlier and destroyed later than they are.
RunGameLoop::RunGameLoop()
    : _template(LazyInjection<IRunGameSettingsLibrary>()->template_()),
      _coreSystems(std::make_unique<RunGameCoreSystems>(_gameState)),
      _visualSystems(std::make_unique<RunGameVisualSystems>(_gameState)) {}

// Defined here because the unique_ptrs need the complete system classes to delete them, and the
// header only declares those.
RunGameLoop::~RunGameLoop() = default;

// ---- starting, updating, ending

bool RunGameLoop::Prepare(GameVisualMode visualMode) {
  // Checked before anything is attached, so a failed Prepare leaves no systems to clear.
  if (visualMode == GameVisualMode::Visible && !FindRoot()) return false;
  _gameState.baseSpeed = _template.settings.client.speed;
  // Has to come before RestoreAbilityTimers, which registers the cooldowns with the timer system.
  _coreSystems->Attach(*_visualSystems, _template);
  RestoreAbilityTimers();
  ShowAs(visualMode);
  RunnerStats().GamePrepare(_gameState);
  CustomLog::Log("Prepare()");
  return true;
}

void RunGameLoop::Start() { LazyInjection<IHomeThreadHelper>()->OnSessionTick.Add(this, &RunGameLoop::Tick); }

void RunGameLoop::Tick() {
  // If something in this tick drops the last outside reference, the loop still lives until Tick
  // returns. The loop must be owned by a shared_ptr, otherwise shared_from_this throws.
  const auto keptForThisTick = shared_from_this();
  // Without the server, the result of a battle would be lost. So the run stops while the run game's server is
  // unavailable. Afterwards, a new run replaces it.
  if (!LazyInjection<IRunGameFacadeManager>()->isInited()) {
    if (_gameState.isVisible()) LazyInjection<IRKCommandServer>()->TellIfClosed(BackName::Runner, 30);
    return;
  }
  // Written before the updates, because the systems read these values from the state. The core
  // systems run first, so the visual ones show the result of the same tick.
  _gameState.deltaTime = TheClock().deltaTime();
  _gameState.isPausedDebug = LazyInjection<IRunGameFacadeManager>()->IsPausedDebug();
  _coreSystems->Update();
  _visualSystems->Update();
}

void RunGameLoop::Clear() {
  // Unsubscribed first, so no later tick reaches systems that have been cleared.
  LazyInjection<IHomeThreadHelper>()->OnSessionTick.Remove(this, &RunGameLoop::Tick);
  _visualSystems->Clear();
  _coreSystems->Clear();
}

// ---- showing and hiding the run

bool RunGameLoop::FindRoot() {
  Ref<SceneObject> root = SceneObject::FindByTag("RunGameRoot");
  if (root)
    _gameState.root = &root->transform();
  else
    CustomLog::LogError("Game root not found. Scene not loaded? No object with 'RunGameRoot' tag in scene?");
  return bool(root);
}

void RunGameLoop::ShowAs(GameVisualMode mode) {
  // The visual systems are attached before the core systems hear of the new mode. UnloadVisual
  // goes the other way round: it announces the mode, then clears them.
  if (mode == GameVisualMode::Visible) _visualSystems->Attach(*_coreSystems, _template);
  Announce(RKRunGameSetHeroesTeam{.heroes = LazyInjection<IRunGameCharacterManager>()->pendingTeam()});
  ChangeVisualMode(mode);
}

void RunGameLoop::ChangeVisualMode(GameVisualMode mode) {
  // Set before the notification, because systems ask state.isVisible() in their
  // OnVisualModeChanged.
  _gameState.visualMode = mode;
  _coreSystems->OnVisualModeChanged();
}

void RunGameLoop::ReturnToGameVisualized() {
  if (!FindRoot()) return;
  ShowAs(GameVisualMode::Visible);
  CustomLog::Log("ReturnToGame()");
}

void RunGameLoop::UnloadVisual() {
  _gameState.fastTravelForced = false;  // cancels the player's request for fast travel
  ChangeVisualMode(GameVisualMode::LogicOnly);
  _visualSystems->Clear();
}

// ---- abilities

Ref<RunGameTimerComponent> RunGameLoop::StartCooldown(const std::string& ident, float seconds,
                                                      bool ignoreTimeScale) {
  auto timer = std::make_shared<RunGameTimerComponent>();
  timer->SetTimer(ident, seconds, 0);
  _coreSystems->timerSystem.RegisterTimer(ident, timer, ignoreTimeScale);
  return timer.get();
}

void RunGameLoop::RestoreAbilityTimers() {
  const double now = LazyInjection<IServerTimeModel>()->GetTime();
  // Saved cooldowns hold an end in server time: with an end of 1030 at time 1000, 30 seconds
  // remain. The difference is taken in double and only then narrowed, since a float would lose the
  // seconds of a large timestamp. Cooldowns that have already ended are skipped.
  for (const auto& [uid, timer] : LazyInjection<IRunGameFacadeManager>()->abilitiesTimers())
    if (timer.endTime > now)
      StartCooldown(RunGameHelpers::CreateAbilityCooldownTimerIdent(uid, timer.ability),
                    float(timer.endTime - now), true);
}

void RunGameLoop::UseAbility(uint32_t uid, IRunGameManager::OnAbilityUse onUse) {
  // This isn't an error: the player can press an ability's button shortly before and after the fight.
  if (!_gameState.isFighting()) return CustomLog::LogWarning("not ready - not in battle");
  if (_gameState.heroes.empty()) return CustomLog::LogError("can not use ability - team empty");
  const auto found = std::ranges::find(_gameState.heroes, uid, &HeroRunGameUnitEntity::uid);
  if (found == _gameState.heroes.end())
    return CustomLog::LogError(Format("no hero in battle with ident: {0}", uid));
  HeroRunGameUnitEntity& hero = **found;
  const AbilityTemplate& ability = hero.ability;
  if (!hero.canUseAbility()) return CustomLog::LogError(Format("Unexpected state:: {0}", ability.type));
  const std::string ident = RunGameHelpers::CreateAbilityCooldownTimerIdent(uid, ability.ident);
  // A registered timer under this ident means that the ability is still cooling down.
  if (_coreSystems->timerSystem.FindTimer(ident)) return CustomLog::LogError("ability not ready");

  // This only makes the request. The cooldown starts, and the facade and the caller are told, when
  // the hero runs the callback. It holds a reference to the ability, which must stay alive until
  // then.
  hero.RequestUseAbility({this, [this, uid, ident, &ability, onUse] {
                            Ref<RunGameTimerComponent> timer = StartCooldown(ident, ability.cooldown, false);
                            LazyInjection<IRunGameFacadeManager>()->UseAbility(uid, ability.ident);
                            onUse(timer);
                          }});
}

Ref<RunGameTimerComponent> RunGameLoop::GetAbilityTimer(uint32_t uid) const {
  const std::optional<std::string> ident = RunGameHelpers::CreateAbilityCooldownTimerIdent(uid);
  return ident ? _coreSystems->timerSystem.FindTimer(*ident) : nullptr;
}

void RunGameLoop::RequestUpdateTimer(const RKRunGameUpdateTimerCommand& cmd) {
  using enum RKRunGameUpdateTimerCommand::Action;
  RunGameTimerSystem& timers = _coreSystems->timerSystem;
  // Handled before the null check, because unregistering needs only the ident.
  if (cmd.action == unregester) return timers.UnRegisterTimer(cmd.ident);
  if (cmd.action != register_ && cmd.action != update)
    return CustomLog::LogError(Format("unexpected action:: {0}", cmd.action));
  if (!cmd.timer) return CustomLog::LogError("unexpected timer is null");
  // An update replaces the timer, so the old one under this ident goes first. If there is none, an
  // update works like a registration.
  if (cmd.action == update && timers.FindTimer(cmd.ident)) timers.UnRegisterTimer(cmd.ident);
  timers.RegisterTimer(cmd.ident, cmd.timer, false);
}

// ---- the boss, and fast travel

void RunGameLoop::ActivateBoss() { _coreSystems->encounterSystem.ReplaceNextEncounterWithBoss(_gameState); }

void RunGameLoop::ActivateFastTravel() { _coreSystems->fastTravelSystem.SetFastMode(_gameState, true); }

void RunGameLoop::ActivateFastTravelByUser() {
  ActivateFastTravel();
  _visualSystems->cameraSystem.SetCameraToPosition(RunGameCameraPositionName::FastTravel, _gameState, false);
}

// Repeats the current state without changing it, for listeners that need it again.
void RunGameLoop::AnnounceFastTravel() { RunGameFastTravelSystem::DispatchFastBattleUpdate(_gameState); }

}  // namespace rungame
