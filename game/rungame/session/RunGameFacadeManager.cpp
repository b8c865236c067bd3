/*
 * Keeps the client's copy of the run session and turns the game's actions into commands for the
 * Runner server. The session opens when two messages have arrived, one with the team and one with
 * the road, in either order; onInited is raised on the second. After that the client changes its
 * own copy first and informs the server, without waiting for an answer. Battles lock the team:
 * ChangeParty refuses between StartEncounter and CompleteEncounter. Purchases and the offline
 * stash are left to the meta manager.
 */
#include "game/rungame/session/RunGameFacadeManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/server/ErrorCommands.h"
#include "core/debugmode/IDebugModeManager.h"
#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/CompleteEncounterResult.h"
#include "game/rungame/IRunGameManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/RunGameTimerComponent.h"
#include "game/rungame/RunGameViewCommands.h"
#include "game/rungame/RunnerStatFlow.h"
#include "game/rungame/session/RunGameMetaManger.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

using TimerAction = RKRunGameUpdateTimerCommand::Action;

RunGameFacadeManager::RunGameFacadeManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server)
    : _dispatcher(dispatcher), _server(server) {
  dispatcher.onPreConnect.Add(this, &RunGameFacadeManager::OnPreConnect);
}

void RunGameFacadeManager::BindHandlers(Handlers& on) {
  on(&RunGameFacadeManager::OnInit);
  on(&RunGameFacadeManager::OnSegmentReceived);
  on(&RunGameFacadeManager::OnPartyChanged);
  on(&RunGameFacadeManager::OnPartyChangedError);
}

// ---- the meta manager

void RunGameFacadeManager::OnCreated(IIoC& ioc) {
  // Other methods use `_meta` without a check, so it has to exist before the base class finishes
  // the setup and before they are called.
  _meta = IoCUtility::InstantiateWithDependencies<RunGameMetaManger>(ioc);
  BaseRKCommandSubscriber::OnCreated(ioc);
}

void RunGameFacadeManager::Dispose() {
  // `_meta` is null if OnCreated has never run.
  if (_meta) _meta->Dispose();
  BaseRKCommandSubscriber::Dispose();
}

IRunGameMetaManager& RunGameFacadeManager::meta() { return *_meta; }

void RunGameFacadeManager::ClaimRewardsStash() { _meta->ClaimStash(); }

bool RunGameFacadeManager::IsOfflineRewardAvailable() const {
  const RKOfflineStash* stash = _meta->offlineStash();
  // Experience alone is enough: an empty reward list with a hero_exp of 50 gives true. Without a
  // stash the result is false.
  return stash && (!stash->rewards.empty() || stash->hero_exp != 0);
}

// ---- the session

// If a lost connection interrupts a battle, CompleteEncounter isn't called. So `_isInBattle` is reset here.
void RunGameFacadeManager::OnPreConnect() { _initReady = _segmentsReady = _isInBattle = false; }

// After this call, isInited() is false until the server has sent the team and the road.
void RunGameFacadeManager::InitRunSession() {
  // Clears both arrival flags before the request, so that the answers count as new and onInited is
  // raised again.
  OnPreConnect();
  Send(RKRunGameInitRunSessionCommand());
}

void RunGameFacadeManager::OnInit(const RKRunGameInitedCommand& command) {
  CustomLog::Log("[RunGame] OnInit");
  _team = command.team;
  OrderedMap<uint32_t, AbilityTimer> timers;
  for (const auto& [uid, abilities] : command.abilities) {
    // Keeps the front() below from reading an empty list.
    if (abilities.empty()) continue;
    const auto& [ability, time] = abilities.front();
    // Stores the moment when the cooldown ends, for the hero's first ability. Started at 1000 with
    // a cooldown of 30, it ends at 1030.
    timers.Set(uid, {ability, time.started_at + time.cooldown});
  }
  // A message without timers leaves the earlier ones in place.
  if (!timers.empty()) _abilitiesTimers = std::move(timers);
  _currentFastTravelCount = command.fast_travel_charge;
  _segmentPassed = int32_t(command.segments_passed);
  _fastTravelBuff = command.fast_travel_data.buff;
  // Comes last, because it can raise onInited, and the listeners read the fields set above.
  NoteArrival(_initReady);
}

void RunGameFacadeManager::OnSegmentReceived(const RKRunGameSegmentCommand& command) {
  const Segment& current = command.current;
  CustomLog::Log(Format("[RunGame] Segment received Current id::{0} region::{1} biom::{2} boss_req::{3}",
                        current.id, current.region, current.biom, current.boss_req));
  // The order is replaced even if the current segment is kept below.
  _orderSegments.assign(command.order.begin(), command.order.end());
  // If the team is already in the next segment, the server didn't know that yet. The team stays where it is.
  const bool isPassed =
      _segmentsReady && !_orderSegments.empty() && _orderSegments.front().id == _currentSegment->id;
  // Example: the team is in segment 8, and the server sends 7 as current, followed by 8 and 9. The
  // first in order is the team's own segment, so 8 is removed, the team stays in 8, and 9 comes
  // next. `_segmentsReady` is checked first, because it guarantees that `_currentSegment` has a
  // value.
  if (isPassed) return _orderSegments.pop_front();
  _currentSegment = current;
  NoteArrival(_segmentsReady);
}

// `ready` is one of the two arrival flags. If the team comes first, its flag is set, but
// isInited() is still false. The road then sets the second flag and raises onInited. A repeated
// message finds its flag already set and raises nothing.
void RunGameFacadeManager::NoteArrival(bool& ready) {
  if (!std::exchange(ready, true) && isInited()) onInited.Shoot();
}

void RunGameFacadeManager::SwitchToNextSegment() {
  // At the end of the known road the team stays in its segment, and no event is raised.
  if (_orderSegments.empty()) return CustomLog::LogError("[RunGame] No segment follows the current one");
  _currentSegment = std::move(_orderSegments.front());
  _orderSegments.pop_front();
  CustomLog::Log(
      Format("[RunGame] Segment received Current {0} {1}", _currentSegment->id, _currentSegment->boss_req));
  // Counted here without the server, until the next OnInit brings the server's number.
  ++_segmentPassed;
  onCurrentSegmentChanged.Shoot();
}

// ---- the team of heroes

bool RunGameFacadeManager::ChangeParty(std::vector<uint32_t> team) {
  if (_isInBattle) {
    CustomLog::LogError("can not change team - in battle for now");
    return false;
  }
  // `team` is copied, because the loops and the command below still need it. Going from {1, 2} to
  // {2, 3}, hero 1 leaves and 3 joins, while 2 is in both lists and keeps his timer.
  const std::vector<uint32_t> before = std::exchange(_team, team);
  for (uint32_t uid : before)
    if (!std::ranges::count(team, uid)) OnHeroLeft(uid);
  for (uint32_t uid : team)
    if (!std::ranges::count(before, uid)) OnHeroJoined(uid);
  // Moves `team` away, so it has to follow the loops that read it.
  Send(RKRunGameChangePartyCommand{.team = std::move(team)});
  partyChanged.Shoot();
  return true;
}

void RunGameFacadeManager::OnHeroLeft(uint32_t uid) {
  // There is no timer if no run is going on.
  if (Ref<RunGameTimerComponent> timer = _runGameManager->GetAbilityCoolDownTimer(uid))
    _dispatcher.DispatchCommand(
        RKRunGameUpdateTimerCommand{.action = TimerAction::unregester, .ident = timer->ident});
  if (auto hero = LazyInjection<heroes::ICharacterManager>()->GetHero(uid))
    RunnerStats().RunnerRemoveHero(*hero);
}

void RunGameFacadeManager::OnHeroJoined(uint32_t uid) {
  const AbilityTemplate* ability = RunGameHelpers::GetAbility(uid);
  // A hero without an ability gets no cooldown timer and isn't reported to the statistics here.
  if (!ability) return;
  auto timer = std::make_shared<RunGameTimerComponent>();
  timer->SetTimer(RunGameHelpers::CreateAbilityCooldownTimerIdent(uid, ability->ident), ability->cooldown, 0);
  _dispatcher.DispatchCommand(
      RKRunGameUpdateTimerCommand{.action = TimerAction::update, .ident = timer->ident, .timer = timer});
  if (auto hero = LazyInjection<heroes::ICharacterManager>()->GetHero(uid))
    RunnerStats().RunnerAddHero(*hero);
}

// Nothing to apply: ChangeParty has already stored the team before sending it.
void RunGameFacadeManager::OnPartyChanged(const RKRunGamePartyChangedCommand&) {
  CustomLog::Log("[RunGame] OnPartyChanged");
}

// Raises an error that makes the client reconnect. Then the server sends the valid team.
void RunGameFacadeManager::OnPartyChangedError(const RKRunGamePartyChangedErrorCommand& command) {
  CustomLog::LogError("[RunGame] OnPartyChangedError");
  RKCommonErrorCommand error;
  error.message = command.msg;
  _dispatcher.DispatchCommand(std::move(error));
}

// ---- battles

void RunGameFacadeManager::StartEncounter(bool isBoss) {
  CustomLog::Log(Format("[RunGame] StartEncounter Boss={0}", isBoss));
  // Set before the event, so that a listener that tries to change the team is refused.
  _isInBattle = true;
  Send(RKRunGameStartEncounterCommand{.is_boss = isBoss});
  battleStatusChanged.Shoot(true);
}

void RunGameFacadeManager::CompleteEncounter(const CompleteEncounterResult& result) {
  CustomLog::Log(Format("[RunGame] CompleteEncounter Victory={0} Killed={1} fastTravel={2}", result.isVictory,
                        result.killedEnemies.size(), result.inFastTravelMode));
  Send(RKRunGameFinishEncounterCommand{.result = result.isVictory,
                                       .killed_enemies = result.killedEnemies,
                                       .in_fast_travel_mode = result.inFastTravelMode,
                                       .characters_died = result.diedHeroes});
  // Reset before the event, so that listeners can already change the team. The finish command has
  // gone out by then, so the server gets it ahead of such a change.
  _isInBattle = false;
  battleStatusChanged.Shoot(false);
}

void RunGameFacadeManager::UseAbility(uint32_t uid, const std::string& ability) {
  CustomLog::Log("[RunGame] UseAbility");
  Send(RKRunGameUseAbility{.hero_id = uid, .ability = ability});
  RunnerStats().UseAbility(ability);
}

// ---- fast travel

void RunGameFacadeManager::StartFastTravel(bool byUser) {
  CustomLog::Log("[RunGame] StartFastTravel");
  // A call not made by the user resumes a fast travel that is already active. Its count and buff
  // came with OnInit, so nothing is bought or sent.
  if (!byUser) return;
  // The count and the buff are set at once from the meta manager's values, without waiting for the
  // server.
  _currentFastTravelCount = _meta->fasTravelMaxEncountersCount();
  _fastTravelBuff = _meta->fastTravelBuff();
  // The purchase goes before the start command.
  _meta->TryBuyFastTravel();
  Send(RKStartFastTravelCommand());
}

void RunGameFacadeManager::FinishFastTravel() {
  CustomLog::Log("[RunGame] FinishFastTravel");
  _currentFastTravelCount = 0;
  Send(RKFinishFastTravelCommand());
}

int32_t RunGameFacadeManager::GetFastTravelEncountersMax() const {
  return _meta->fasTravelMaxEncountersCount();
}

// ---- for developers

std::optional<RunGameDebugManager> RunGameFacadeManager::debugManager() const {
  LazyInjection<IDebugModeManager> debugMode;
  // Outside debug mode, or without a debug manager, the result is empty, and the debug methods
  // that ask for it do nothing.
  return debugMode && debugMode->isDebugMode() ? std::optional(RunGameDebugManager(_server)) : std::nullopt;
}

void RunGameFacadeManager::SimulateOfflineDebug(int32_t seconds, std::optional<int32_t> teamPower) {
  Send(RK_DEV_RunGameOfflineModeSimulateCommand{.pass = seconds, .team_power = teamPower});
}

void RunGameFacadeManager::RunResetDebug() {
  if (auto debug = debugManager()) debug->RunResetDebug();
}

void RunGameFacadeManager::RunSetProgressDebug(std::optional<uint32_t> segment,
                                               std::optional<uint32_t> encounter, bool noSync) {
  if (auto debug = debugManager()) debug->RunSetProgressDebug(segment, encounter, noSync);
}

void RunGameFacadeManager::SetGlobalMapRunnerProgressDebug(std::string outpostId, uint32_t progress) {
  if (auto debug = debugManager()) debug->SetGlobalMapRunnerProgress(std::move(outpostId), progress);
}

}  // namespace rungame
