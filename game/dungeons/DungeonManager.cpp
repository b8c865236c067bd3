/*
 * Keeps the player's dungeons and runs in step with the server. Offered runs sit in their rooms
 * until StartRun takes one and requests it; the server's answer reaches HandleRun, which adds the
 * run to _runs and sets a timer. When the timer ends or the rest of the time is bought, the run is
 * marked as finished, and FinishDungeonRun hands out its rewards and removes it. _waitingRuns
 * counts the requests without an answer, which take up slots like started runs. The dungeons must
 * exist before runs are handled, because offers are stored in their rooms.
 */
#include "game/dungeons/DungeonManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/goals/FinishDungeonRunTrigger.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/SchedulerConstants.h"
#include "game/data/dungeons/IDungeonLibrary.h"
#include "game/data/player/SlotTemplate.h"
#include "game/economy/ICounterService.h"
#include "game/economy/prices/Paying.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/rewards/RewardsCommonUtils.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/player/IPlayerManager.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

namespace {

std::string BadgeOfRun(uint32_t runId) {
  return NotificationHelper::GetNameForDungeonRun(std::to_string(runId));
}

// Returns copies in the map's order, so callers can filter the list without changing the map.
template <class Value>
std::vector<Value> ValuesOf(const OrderedMap<std::string, Value>& map) {
  std::vector<Value> values;
  for (const auto& [key, value] : map) values.push_back(value);
  return values;
}

// The key of a run in PendingPurchases.
std::string KeyOf(uint32_t runId) { return Format("run/{0}", runId); }

std::vector<RoomPtr> OpenRoomsOf(const Dungeon& dungeon) {
  std::vector<RoomPtr> rooms = ValuesOf(dungeon.rooms());
  std::erase_if(rooms, [](const RoomPtr& room) { return room->status() != LockStatus::open; });
  return rooms;
}

}  // namespace

DungeonManager::DungeonManager(IDungeonLibrary& library, economy::IRewardService& rewards,
                               player::IPlayerManager& player, ISchedulerService& scheduler,
                               IServerTimeModel& time, inventory::IConsumableService& consumables,
                               heroes::ICharacterManager& characters,
                               towndefence::ITownDefenceMetaManager& defence, IRKCommandServer& server,
                               IRKCommandDispatcher& dispatcher)
    : _library(library),
      _rewards(rewards),
      _player(player),
      _scheduler(scheduler),
      _time(time),
      _consumables(consumables),
      _characters(characters),
      _defence(defence),
      _server(server),
      _dispatcher(dispatcher) {
  BuildDungeons();
  // When the server sends the characters again, they all have the state "ready". `sendOut` then marks those
  // who are on a run.
  auto sendOut = [this](auto&&) {
    // The loop runs over a copy, so it stays valid if a handler of the command changes _runs.
    for (const RunPtr& run : std::vector(_runs))
      _dispatcher.DispatchCommand(CharacterRunStartedCommand::From(*run));
  };
  characters.onHeroesUnlocked.AddListener(this, sendOut, TavrekEventListenerStrategy::Persistent);
  characters.onChampionsUnlocked.AddListener(this, sendOut, TavrekEventListenerStrategy::Persistent);
}

void DungeonManager::BindHandlers(Handlers& on) {
  on(&DungeonManager::SyncDungeons);
  on(&DungeonManager::SyncDungeonRuns);
  on(&DungeonManager::OnDungeonRunStarted);
  on(&DungeonManager::OnDungeonRunNew);
  on(&DungeonManager::OnStartRandomRun);
  on(&DungeonManager::OnDungeonRunSkipTime);
}

void DungeonManager::OnReConnect() {
  // The offers are dropped together with the old rooms; SyncDungeons and SyncDungeonRuns fill the
  // new objects. StopTimer removes the entry that the loop below looks at, which is what ends the
  // loop.
  BuildDungeons();
  while (!_runTimers.empty()) StopTimer(_runTimers.front().key);
  _runs.clear();
}

// ---- dungeons

void DungeonManager::BuildDungeons() {
  _dungeons.Clear();
  for (const DungeonTemplate* template_ : _library.entries())
    _dungeons.Set(template_->name, std::make_shared<Dungeon>(*template_));
}

DungeonPtr DungeonManager::GetDungeon(std::string_view ident) const {
  const DungeonPtr* dungeon = _dungeons.Find(ident);
  return dungeon ? *dungeon : nullptr;
}

std::vector<DungeonPtr> DungeonManager::GetDungeons() const { return ValuesOf(_dungeons); }

std::vector<RoomPtr> DungeonManager::AllRooms() const {
  std::vector<RoomPtr> rooms;
  for (const auto& [ident, dungeon] : _dungeons)
    std::ranges::copy(ValuesOf(dungeon->rooms()), std::back_inserter(rooms));
  return rooms;
}

// Applies the server's records to the dungeons. The rooms are set after the level, so the status
// in the record replaces whatever the level-up did to a room. An unknown dungeon is logged and
// skipped, and the rest are still applied.
void DungeonManager::SyncDungeons(const RKSyncDungeonsCommand& command) {
  std::vector<DungeonPtr> opened;
  for (const auto& [ident, record] : command.data) {
    DungeonPtr dungeon = GetDungeon(ident);
    if (!dungeon) {
      CustomLog::LogError("Unknown dungeon name " + ident);
      continue;
    }
    dungeon->SetExp(record.exp);
    _levelProgressStrategy.ForceLevelUpToWithoutExpConsume(*dungeon, record.level);
    for (const auto& [name, room] : record.rooms) {
      dungeon->SetRoomStatus(name, room.status);
      dungeon->SetRoomFavoriteStatus(name, room.favorite.value_or(false));
    }
    // A closed dungeon keeps the experience, level and rooms set above, but isn't unlocked or
    // passed to the listeners. They get one event with all open dungeons.
    if (record.status != LockStatus::open) continue;
    dungeon->Unlock();
    opened.push_back(dungeon);
  }
  onDungeonUnlocked.Shoot(opened);
}

// Unlocks a single dungeon and, unlike SyncDungeons, also sets badges for its open rooms. A second
// call for the same dungeon is logged and fires no event.
void DungeonManager::DungeonUnlock(std::string_view ident) {
  DungeonPtr dungeon = GetDungeon(ident);
  if (!dungeon) return;
  if (dungeon->status() == LockStatus::open)
    return CustomLog::LogError(Format("dungeon {0} already opened", ident));
  dungeon->Unlock();
  onDungeonUnlocked.Shoot({dungeon});
  AnnounceRooms(*dungeon);
}

// Sets badges for rooms that aren't in `openBefore`. A group gets its badge when none of its rooms
// was open before. Example: if room 1 of a group was open and room 2 opens, room 2 gets a badge
// but the group doesn't.
void DungeonManager::AnnounceRooms(const Dungeon& dungeon, const std::vector<RoomPtr>& openBefore) {
  for (const RoomPtr& room : OpenRoomsOf(dungeon)) {
    if (std::ranges::count(openBefore, room->group(), &DungeonRoom::group) == 0)
      _dispatcher.DispatchCommand(NewNotificationCommand{
          .pattern = NotificationHelper::GetNameForDungeonRoomGroup(room->group(), dungeon.ident()),
          .checkFunc = GameNotificationCheckFunc::Dungeon});
    if (std::ranges::count(openBefore, room) == 0)
      _dispatcher.DispatchCommand(
          NewNotificationCommand{.pattern = NotificationHelper::GetNameForSpecificDungeonRoom(
                                     dungeon.ident(), room->group(), room->ident()),
                                 .checkFunc = GameNotificationCheckFunc::DungeonRoom});
  }
}

void DungeonManager::ToggleFavoriteRoom(const std::string& dungeonIdent,
                                        const std::string& dungeonRoomIdent) {
  DungeonPtr dungeon = GetDungeon(dungeonIdent);
  if (!dungeon) return CustomLog::LogError("can not find dungeon with ident " + dungeonIdent);
  RoomPtr room = dungeon->FindRoom(dungeonRoomIdent);
  if (!room)
    return CustomLog::LogError(
        Format("can not find dungeon room with ident {0} of dungeon {1}", dungeonRoomIdent, dungeonIdent));
  // The change shows at once, and the command is sent without a handler for a refusal.
  room->ToggleFavorite();
  _server.SendCommandToServer(
      RKDungeonFavoriteToggleCommand{.ident = dungeonIdent, .room = dungeonRoomIdent});
}

// ---- levels

void DungeonManager::AddExperience(std::string_view id, int32_t exp) {
  if (DungeonPtr dungeon = GetDungeon(id)) _levelProgressStrategy.AddExperience(*dungeon, exp);
}

void DungeonManager::LevelUp(std::string_view id, int32_t level) {
  if (DungeonPtr dungeon = GetDungeon(id)) LevelupDungeon(dungeon, level);
}

// Raises the dungeon one level at a time, so listeners are told about each step. From level 3 to 5
// it makes at most two attempts, and stops after the first if a listener has already raised the
// dungeon to 5. A failed attempt is logged and doesn't end the loop.
void DungeonManager::LevelupDungeon(const DungeonPtr& dungeon, int32_t toLevel) {
  if (dungeon->status() != LockStatus::open)
    return CustomLog::LogError(
        Format("dungeon {0} cant upgrade since status: {1}", dungeon->ident(), dungeon->status()));
  const int32_t from = dungeon->level();
  // This list must be taken before the loop, because AnnounceRooms finds the new rooms by
  // comparing with it.
  const std::vector<RoomPtr> openBefore = OpenRoomsOf(*dungeon);
  // Listeners of onDungeonLevelChanged may raise the level further during this loop.
  for (int32_t step = from; step < toLevel && dungeon->level() < toLevel; ++step) {
    if (_levelProgressStrategy.TryLevelUp(*dungeon))
      onDungeonLevelChanged.Shoot(dungeon);
    else
      CustomLog::LogError(
          Format("dungeon {0} cant upgrade to level {1}", dungeon->ident(), dungeon->level()));
  }
  if (dungeon->level() > from) AnnounceRooms(*dungeon, openBefore);
}

// ---- runs from the server

void DungeonManager::SyncDungeonRuns(const RKSyncDungeonRunCommand& command) {
  // The command replaces all earlier runs and offers, so both are cleared before HandleRun fills
  // them again. A request that was still unanswered no longer takes up a slot.
  _waitingRuns = 0;
  _runs.clear();
  for (const RoomPtr& room : AllRooms()) room->SetOffer(nullptr);
  for (const auto& [runId, record] : command.data) HandleRun(record);
}

void DungeonManager::OnDungeonRunStarted(const RKDungeonRunStartedCommand& command) {
  // The number of unanswered requests may be 0 already: SyncDungeonRuns resets it.
  _waitingRuns = std::max(_waitingRuns - 1, 0);
  HandleRun(command.data);
}

// Sorts a run by its status: a pending one becomes the offer of its room, any other is kept in
// _runs as started. An offer for an unknown dungeon or room is logged and dropped.
void DungeonManager::HandleRun(const RKDungeonRun& record) {
  if (record.status == DungeonRunStatus::pending) {
    DungeonPtr dungeon = GetDungeon(record.dungeon);
    if (RoomPtr room = dungeon ? dungeon->FindRoom(record.room) : nullptr)
      return room->SetOffer(std::make_shared<RKDungeonRun>(record));
    return CustomLog::LogError(
        Format("A run is offered in the unknown room {0} of {1}", record.room, record.dungeon));
  }

  RunPtr run = GetStartedRun(record.ident);
  // A known run keeps its object and gets new contents, so holders of its RunPtr see the update
  // and _runs gets no duplicate.
  if (!run) run = _runs.emplace_back(std::make_shared<RKDungeonRun>());
  *run = record;
  // A run whose time has already passed is reported without a timer. For such a run,
  // onRunReadyToClaim fires before onRunStarted.
  if (run->status == DungeonRunStatus::finished || run->IsReady(_time.GetTime()))
    ReportReady(run);
  else
    StartTimer(*run);
  onRunStarted.Shoot(run);
  _dispatcher.DispatchCommand(CharacterRunStartedCommand::From(*run));
}

void DungeonManager::OnDungeonRunSkipTime(const RKDungeonRunSkipTimeCommand& command) {
  RunPtr run = GetStartedRun(command.id);
  if (!run) return CustomLog::LogError(Format("Run with id {0} is not found", command.id));
  // Times of a run that is already finished must stay as they are, or its timer could be set
  // again.
  if (run->status != DungeonRunStatus::in_battle) return;
  CustomLog::LogDebug(Format("Delta {0}", run->started_at.value_or(0) - command.started_at));
  // Both fields are set before endTime() is read for the timer and before the characters are
  // updated from the run.
  run->started_at = command.started_at;
  run->duration = command.duration;
  // The copied pointer keeps the timer alive during the call, even if its callback reaches
  // StopTimer, which removes it from _runTimers.
  if (const auto* timer = _runTimers.Find(run->ident))
    std::shared_ptr(*timer)->UpdateStartTime(command.started_at, run->endTime());
  _dispatcher.DispatchCommand(CharacterRunTimeUpdatedCommand::From(*run));
}

// ---- starting a run

std::vector<RunPtr> DungeonManager::possibleRuns() const {
  std::vector<RunPtr> runs;
  for (const RoomPtr& room : AllRooms())
    if (const RunPtr& run = room->GetCurrentRunData()) runs.push_back(run);
  return runs;
}

// Finished runs still count until they are collected, because they stay in _runs. With 3 slots,
// one run in _runs and one unanswered request, 1 slot is free. Without slot data the result is 0,
// so StartRun refuses.
int32_t DungeonManager::GetFreeRunSlotCount() const {
  const SlotLevel* slots = _player.dungeonSlot();
  return slots ? slots->size - int32_t(_runs.size()) - _waitingRuns : 0;
}

void DungeonManager::OnStartRandomRun(const RKDungeonRunStartRandomCommand& command) {
  // A random run goes through the same checks as a chosen one, but without a consumable or a
  // client payload.
  StartRun(command.data, "", command.runId, std::nullopt);
}

// Requests an offered run from the server. All checks come before the first change, so a refusal
// with false leaves offers, slots and characters as they were. True means that the request is on
// its way, not that the server has accepted it; a later refusal is handled by `undo`.
bool DungeonManager::StartRun(Team charactersAndChecks, std::string consumable, uint32_t runId,
                              std::optional<ClientPayload> clientPayload) {
  auto refuse = [](const std::string& why) {
    CustomLog::LogError(why);
    return false;
  };
  if (GetFreeRunSlotCount() < 1) return refuse("Dungeon run failed:: Need more dungeon slots");
  if (charactersAndChecks.empty()) return refuse("Dungeon run failed:: Room needs 1 characters min");
  const std::vector<RunPtr> offers = possibleRuns();
  auto offer = std::ranges::find(offers, runId, &RKDungeonRun::ident);
  if (offer == offers.end()) return refuse(Format("Run with id {0} is not found in possible runs", runId));
  const RunPtr run = *offer;
  // Neither lookup needs a check for null: HandleRun stores an offer in a room that it found by
  // these same two names.
  const RoomPtr room = GetDungeon(run->dungeon)->FindRoom(run->room);
  // The offer and the slot are taken before the answer arrives, so a second call can't use them
  // again.
  room->SetOffer(nullptr);
  ++_waitingRuns;

  // The team is copied, not moved, because the characters are marked from it after the command is
  // sent.
  RKStartDungeonRunCommand command{
      .ident = runId, .team = charactersAndChecks, .client_payload = std::move(clientPayload)};
  if (!consumable.empty()) command.AddConsumable(std::move(consumable));
  // This may change the command, so it has to come before the command is moved into Send.
  UseFreeSkip(command, run->dungeon);
  // Reverses the steps of StartRun after a refusal: it frees the slot, restores the offer, gives
  // back one of each consumable listed in the command, and makes the characters ready again. The
  // count stops at 0 because SyncDungeonRuns may have reset it in the meantime.
  auto undo = [this, room, run](const RKStartDungeonRunCommand& refused) {
    _waitingRuns = std::max(_waitingRuns - 1, 0);
    if (!room->GetCurrentRunData()) room->SetOffer(run);  // otherwise the server has sent a newer offer
    for (const std::string& item : refused.consumable.value_or(std::vector<std::string>()))
      LazyInjection<inventory::IMiscItemsManager>()->AddItems(item, 1, inventory::ItemSource::Used);
    for (const auto& member : refused.team)
      if (heroes::CharacterPtr character = _characters.GetCharacter(member.uid, member.type)) {
        character->status().SetReadyState();
        _characters.onCharacterChanged.Shoot(character);
      }
    onRunRequested.Shoot(nullptr);  // so that listeners update the number of free slots
  };
  _purchases->Send(KeyOf(runId), {}, std::move(command),
                   {.onRollback = {this, undo}, .result = RKDungeonRunStartedCommand::COMMAND_NAME});
  // The characters are marked as being on a run now, without waiting for the answer; `undo` makes
  // them ready again.
  _dispatcher.DispatchCommand(CharacterRunStartedCommand::From(charactersAndChecks, _time.GetTime()));
  onRunRequested.Shoot(nullptr);
  return true;
}

// Applies the first matching item that the player has in stock, and then returns, so one run uses
// up at most one free skip. Without such an item the command stays unchanged.
void DungeonManager::UseFreeSkip(RKStartDungeonRunCommand& command, const std::string& dungeon) {
  using namespace inventory;
  Ref<ConsumptionAction> skip =
      _consumables.GetConsumptionActionContext(ConsumptionActionType::FreeSkipForRun);
  for (const ConsumableWrapper& item : skip->GetItemsFor({.IsAutoApply = true, .TargetName = dungeon}))
    if (auto stack = _consumables.GetItem(item.ident()); stack && stack->count > 0)
      return void(skip->Use(*item.template_, &command));
}

// ---- started runs

RunPtr DungeonManager::GetStartedRun(uint32_t runId) const {
  // Searches just the runs in _runs; an offered run isn't found here and gives null.
  auto run = std::ranges::find(_runs, runId, &RKDungeonRun::ident);
  return run == _runs.end() ? nullptr : *run;
}

// Keeps one timer per run: a further call for the same run moves the end of the existing timer.
// The callback holds the id and not the run, so OnRunOver looks the run up again and does nothing
// if it has been collected.
void DungeonManager::StartTimer(const RKDungeonRun& run) {
  const uint32_t runId = run.ident;
  if (const auto* timer = _runTimers.Find(runId))
    (*timer)->ExpiredTime = run.endTime();
  else
    _runTimers.Set(runId,
                   _scheduler.Register(SchedulerConstants::GetRunTimerName(runId), run.endTime(),
                                       run.started_at.value_or(0),
                                       {this, [this, runId](const std::string&) { OnRunOver(runId); }}));
}

// The scheduler is called just when an entry was removed, so stopping a run without a timer does
// nothing.
void DungeonManager::StopTimer(uint32_t runId) {
  if (_runTimers.Remove(runId)) _scheduler.ForceKillTimer(SchedulerConstants::GetRunTimerName(runId));
}

// Called when the timer ends or the player skips the rest of the time.
void DungeonManager::OnRunOver(uint32_t runId) {
  StopTimer(runId);
  // The timer may end while a paid skip is still on its way. The check of the status keeps the run
  // from being reported twice.
  if (RunPtr run = GetStartedRun(runId); run && run->status != DungeonRunStatus::finished) ReportReady(run);
}

// The status changes before the event, so listeners see a finished run, and a later OnRunOver
// skips it.
void DungeonManager::ReportReady(const RunPtr& run) {
  run->status = DungeonRunStatus::finished;
  StopTimer(run->ident);
  onRunReadyToClaim.Shoot(run);
  _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = BadgeOfRun(run->ident),
                                                     .checkFunc = GameNotificationCheckFunc::Run,
                                                     .forceAddingToActive = true});
}

// Buys the rest of a run's time. The key in _purchases blocks a second payment while one for the
// same run is under way. The price is paid before the command is sent, and `refund` goes along
// with the purchase. The run is reported as ready after the server's commit; until then its timer
// goes on.
bool DungeonManager::SkipRunTimeByPrice(uint32_t runId) {
  RunPtr run = GetStartedRun(runId);
  if (!run || run->status == DungeonRunStatus::finished || _purchases->isUnderWay(KeyOf(runId))) return false;
  const PriceContainer price = economy::PriceFactories::FromSkipRun(*run);
  auto refund = economy::PayOrShowError(price);
  if (!refund) return false;
  RKSkipRunCommand command{.ident = runId, .dealType = DealType::deal_hard};
  command.AddPrice(price);
  _purchases->Send(KeyOf(runId), refund, std::move(command),
                   {.onCommit = {this, [this](const RKSkipRunCommand& sent) { OnRunOver(sent.ident); }}});
  return true;
}

// ---- collecting a run

std::vector<Reward> DungeonManager::RewardsOf(const RKDungeonRun& run) const {
  // The list is a copy, so the supply rewards added below don't end up in the run itself. They are
  // added while the town defence is in its prepare state, so the result depends on when this is
  // called.
  std::vector<Reward> rewards = run.rewards;
  DungeonPtr dungeon = GetDungeon(run.dungeon);
  RoomPtr room = dungeon ? dungeon->FindRoom(run.room) : nullptr;
  if (room && _defence.defenceStatus() == DefenceStatus::prepare)
    std::ranges::copy(room->template_().supply_rewards, std::back_inserter(rewards));
  return rewards;
}

// Collects a run: it notes the state before, tells the server, removes the run, hands out rewards
// and experience, and then sends a trigger with both states. The order matters, because the levels
// must be read once before and once after the experience is given.
void DungeonManager::FinishDungeonRun(uint32_t runId) {
  // The badge is removed even if the run isn't found, so it can't remain for a run that is gone.
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = BadgeOfRun(runId)});
  RunPtr run = GetStartedRun(runId);
  if (!run) return CustomLog::LogError(Format("Run with id {0} not found", runId));
  FinishDungeonRunTrigger trigger;
  // This has to come before any experience is given: the levels stored here are compared with the
  // new ones below.
  _finishDungeonRunTriggerProduceService.ConstructPreFinishRunData(*run, trigger);

  run->status = DungeonRunStatus::finished;
  const auto passed =
      int32_t(std::ranges::count_if(run->result, [](const auto& check) { return check.value; }));
  // The counter and its trigger wait for the server's commit, while the rest of this method runs
  // at once. A refusal isn't undone step by step; it leads to a new connection.
  auto onCommit = [this, passed](const RKFinishDungeonRunCommand&) {
    LazyInjection<economy::ICounterService>()->AddCounter(economy::CounterConstants::DungeonsCheckPass,
                                                          passed);
    _dispatcher.DispatchCommand(DungeonsCheckPassTrigger{.count = passed});
  };
  _server.SendTransactionToServer(RKFinishDungeonRunCommand{.ident = runId},
                                  {.onCommit = {this, onCommit}, .ifRefused = IfRefused::connectAnew});
  // This frees the slot. The local `run` keeps the object alive for the steps below.
  std::erase(_runs, run);
  StopTimer(runId);

  // The rewards are stacked in the same way as in CreateViewModel, so the window and the payout
  // group them alike.
  for (const auto& [type, rewards] : economy::RewardsCommonUtils::StackRewardsByVisual(RewardsOf(*run)))
    _rewards.HandleReward(rewards);
  for (const auto& [key, member] : run->team.characters) {
    _dispatcher.DispatchCommand(
        CharacterExpTrigger{.uid = member.uid, .characterType = member.type, .expCount = member.exp});
    _characters.AwaitSync(member.uid);
    // Characters with a new level needn't rest, but the server doesn't always send an update for them.
    const auto* before = trigger.characterLevelUpProgressDatas.Find(member.uid);
    // The character is read after its experience trigger was sent, so a rise from level 4 to 5
    // shows here as 5 > 4. Without an entry in `before` or without the character, the state is
    // left alone.
    heroes::CharacterPtr character = _characters.GetCharacter(member.uid, member.type);
    if (before && character && character->level() > before->fromLevel) character->status().SetReadyState();
  }
  _dispatcher.DispatchCommand(DungeonExpTrigger{.dungeon = run->dungeon, .expCount = run->dungeon_exp});
  onRunFinished.Shoot(run);

  // The second half of the trigger is built after the experience and onRunFinished have been
  // handled. The trigger is moved away in the next step, so nothing may read it after that.
  _finishDungeonRunTriggerProduceService.ConstructPostFinishData(*run, trigger);
  _dispatcher.DispatchCommand(std::move(trigger));
}

}  // namespace dungeons
