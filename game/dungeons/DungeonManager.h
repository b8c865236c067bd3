/*
 * Keeps the client's dungeons and started runs, and connects the game with the server's commands
 * about them. The game calls the methods of IDungeonManager, while the server's messages arrive in
 * the private handlers that take a command. Both sides share the same state: the dungeons, the
 * started runs, the timers and the number of requests still waiting for an answer. A run's id
 * links its record to its timer and to the calls that skip or finish it. Other code follows the
 * progress through the events inherited from IDungeonManager.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/dungeons/FinishDungeonRunTriggerProduceService.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/levels/EntityLevelProgressStrategy.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
class Timer;
}  // namespace commands
namespace data {
class IDungeonLibrary;
}
namespace economy {
class IRewardService;
class PendingPurchases;
}  // namespace economy
namespace inventory {
class IConsumableService;
}
namespace player {
class IPlayerManager;
}
namespace towndefence {
class ITownDefenceMetaManager;
}

namespace dungeons {

// If the server refuses to start a run or to skip its time, this is undone. If it refuses to finish a run,
// the client reconnects.
class DungeonManager final : public IDungeonManager, public BaseRKCommandSubscriber {
 public:
  DungeonManager(IDungeonLibrary& library, economy::IRewardService& rewards, player::IPlayerManager& player,
                 ISchedulerService& scheduler, IServerTimeModel& time,
                 inventory::IConsumableService& consumables, heroes::ICharacterManager& characters,
                 towndefence::ITownDefenceMetaManager& defence, IRKCommandServer& server,
                 IRKCommandDispatcher& dispatcher);
  // Static, because it only fills the table of handlers that it is given and needs no manager for
  // that.
  static void BindHandlers(Handlers& on);
  // A reconnect replaces the room objects. A RoomPtr that was kept from before stays valid memory,
  // but it no longer shows the state of the current room, so fetch rooms again afterwards.
  void OnReConnect() override;

  DungeonPtr GetDungeon(std::string_view ident) const override;
  std::vector<DungeonPtr> GetDungeons() const override;
  void DungeonUnlock(std::string_view ident) override;
  void ToggleFavoriteRoom(const std::string& dungeonIdent, const std::string& dungeonRoomIdent) override;
  void AddExperience(std::string_view id, int32_t exp) override;
  void LevelUp(std::string_view id, int32_t level) override;

  std::vector<RunPtr> possibleRuns() const override;
  bool StartRun(Team charactersAndChecks, std::string consumable, uint32_t runId,
                std::optional<ClientPayload> clientPayload) override;

  // Returns the live list and not a copy. Adding or removing a run while a caller loops over it
  // would invalidate the loop's iterators, so copy the list first if the loop's body can change
  // it.
  const std::vector<RunPtr>& runs() const override { return _runs; }
  RunPtr GetStartedRun(uint32_t runId) const override;
  int32_t GetFreeRunSlotCount() const override;
  bool SkipRunTimeByPrice(uint32_t runId) override;
  std::vector<Reward> RewardsOf(const RKDungeonRun& run) const override;
  void FinishDungeonRun(uint32_t runId) override;

 private:
  void SyncDungeons(const RKSyncDungeonsCommand& command);
  void SyncDungeonRuns(const RKSyncDungeonRunCommand& command);
  void OnDungeonRunStarted(const RKDungeonRunStartedCommand& command);
  void OnDungeonRunNew(const RKDungeonRunNewCommand& command) { HandleRun(command.data); }
  void OnStartRandomRun(const RKDungeonRunStartRandomCommand& command);
  void OnDungeonRunSkipTime(const RKDungeonRunSkipTimeCommand& command);

  void BuildDungeons();
  std::vector<RoomPtr> AllRooms() const;
  void LevelupDungeon(const DungeonPtr& dungeon, int32_t toLevel);
  // Shows badges for the dungeon's open rooms and their groups, except for those in `openBefore`.
  void AnnounceRooms(const Dungeon& dungeon, const std::vector<RoomPtr>& openBefore = {});

  void HandleRun(const RKDungeonRun& record);
  void UseFreeSkip(RKStartDungeonRunCommand& command, const std::string& dungeon);
  void StartTimer(const RKDungeonRun& run);
  void StopTimer(uint32_t runId);
  void OnRunOver(uint32_t runId);
  void ReportReady(const RunPtr& run);

  // These references are not owned, so the services behind them must outlive the manager.
  IDungeonLibrary& _library;
  economy::IRewardService& _rewards;
  player::IPlayerManager& _player;
  ISchedulerService& _scheduler;
  IServerTimeModel& _time;
  inventory::IConsumableService& _consumables;
  heroes::ICharacterManager& _characters;
  towndefence::ITownDefenceMetaManager& _defence;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;

  LazyInjection<economy::PendingPurchases> _purchases;

  OrderedMap<std::string, DungeonPtr> _dungeons;
  economy::DefaultEntityLevelProgressStrategy _levelProgressStrategy{true};

  // The run records are shared with callers, who see later updates through the RunPtr they hold.
  std::vector<RunPtr> _runs;
  // Timers are keyed by run id, like the arguments of StopTimer and OnRunOver, so a timer can be
  // found without its run's record.
  OrderedMap<uint32_t, std::shared_ptr<Timer>> _runTimers;
  int32_t _waitingRuns = 0;  // runs that were requested, but not yet confirmed by the server
  // Looks up IDungeonManager through a LazyInjection of its own, so it reads dungeons through the
  // public interface and needs no pointer to this object.
  FinishDungeonRunTriggerProduceService _finishDungeonRunTriggerProduceService;
};

}  // namespace dungeons
