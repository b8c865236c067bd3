/*
 * Declares the client's store of run data that comes from the server: reward stashes, offline
 * results, fast travel terms, outpost progress and counters. Private handlers write this state
 * when commands arrive, and the public getters read it without asking the server. Getters that
 * return references or pointers expose the live members, so what they show can change with the
 * next command.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/rungame/IRunGameMetaManager.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace economy {
class IPriceService;
class IRewardService;
class IRewardTaskService;
}  // namespace economy
namespace player {
class IFeatureManager;
struct Feature;
}  // namespace player

namespace rungame {

// RunGameFacadeManager creates and owns this manager.
class RunGameMetaManger final : public IRunGameMetaManager, public BaseRKCommandSubscriber {
 public:
  RunGameMetaManger(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, IServerTimeModel& time,
                    economy::IPriceService& prices, economy::IRewardTaskService& rewardTasks,
                    economy::IRewardService& rewards, player::IFeatureManager& features);
  static void BindHandlers(Handlers& on);

  // Copy the rewards to keep them: a claim empties this list, and a sync replaces it.
  const Rewards& stash() const override { return _stash; }
  void ClaimStash() override;

  // Null while there is no offline stash. Don't keep the pointer, because a later command may
  // replace the object.
  const RKOfflineStash* offlineStash() const override { return _offlineStash ? &*_offlineStash : nullptr; }
  const RKOfflineStats* offlineStats() const override { return _offlineStats ? &*_offlineStats : nullptr; }
  void ClearOfflineStash() override;
  const Rewards& adRewards() const override { return _adRewards; }
  void AddAdditionalRewards(const Rewards& rewards) override;

  // Shows one price only, while CanBuyFastTravel and TryBuyFastTravel work with the whole list.
  const PriceContainer* fastTravelPrice() const override { return FirstPrice(_fastTravel.current_price); }
  int32_t fasTravelMaxEncountersCount() const override { return _fastTravel.encounters_count; }
  float fastTravelBuff() const override { return _fastTravel.current_buff; }
  bool CanBuyFastTravel() const override;
  void TryBuyFastTravel() override;

  const OrderedMap<std::string, RKOutpostProgress>& outpostsProgress() const override { return _progress; }
  const RKOutpostProgress* GetProgress(const std::string& outpost) const override;
  std::string GetFirstNonReachedOutpostId() const override;
  // Has no value before the progress has arrived, or if the id of the outpost that decides the
  // region doesn't end in a number.
  std::optional<int32_t> GetCurrentRegionId() const override;

  int32_t globalFinishedEncounters() const override { return _finishedEncounters; }
  int32_t globalFinishedSegments() const override { return _finishedSegments; }
  // Counts locally between syncs. The next sync overwrites the counter with the server's number.
  void IncrementFinishedEncounters() override { ++_finishedEncounters; }
  void IncrementFinishedSegments() override { ++_finishedSegments; }

 private:
  void Sync(const RKRunGameSyncMetaCommand& command);
  void OnMetaUpdateProgress(const RKRunnerGameMetaUpdateProgress& command);
  void OnMetaProgressionClaim(const RKRunnerGameMetaProgressionClaim& command);
  void OnRewardStash(const RKRunGameRewardsStash& command);
  // Takes its own copy, because it reduces the counts to what the player is still owed.
  void ClaimLate(Rewards rewards);
  void OnOfflineStatsChanged(const RKRunGameOfflineStatsMetaCommand& command) {
    _offlineStats = command.offline_stats;
  }
  void OnOfflineStashUpdate(const RKRunGameOfflineStashCommand& command) {
    _offlineStash = command.offline_stash;
  }
  void OnAdRewardsUpdate(const RKUpdateAdRewardsCommand& command) { _adRewards = command.offline_ad_rewards; }
  void OnUpdateFastTravel(const RKRunUpdateFastTravelCommand& command);

  void OnPreConnect();
  void OnSyncReady();
  void OnFeatureStatusChanged(const player::Feature& feature);

  // The services are held by reference, so they must outlive this manager.
  IRKCommandServer& _server;
  IServerTimeModel& _time;
  economy::IPriceService& _prices;
  economy::IRewardTaskService& _rewardTasks;
  economy::IRewardService& _rewards;
  player::IFeatureManager& _features;

  Rewards _stash, _adRewards;
  // The rewards of the last claim, until the server has received it.
  std::optional<Rewards> _claimed;
  std::optional<RKOfflineStash> _offlineStash;
  std::optional<RKOfflineStats> _offlineStats;
  RKFastTravel _fastTravel;
  OrderedMap<std::string, RKOutpostProgress> _progress;
  // Tells a received but empty progress list from one that hasn't arrived yet.
  bool _hasProgress = false;
  int32_t _finishedEncounters = 0, _finishedSegments = 0;
  // True if the runner was still locked when the sync finished. An unlock is reported only while
  // this is set, and a new connection clears it.
  bool _waitsForUnlock = false;
};

}  // namespace rungame
