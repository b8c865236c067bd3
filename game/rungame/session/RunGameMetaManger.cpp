/*
 * Keeps the player's lasting run data in step with the server. A sync command fills the whole
 * state, and later commands replace single parts, some of them with a signal to listeners. A claim
 * doesn't wait for the server: the player gets the stash at once, and stash messages that cross
 * with the claim are compared with what he already has. Outpost progress is searched to find the
 * next outpost and the current region.
 */
#include "game/rungame/session/RunGameMetaManger.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/RunnerStatFlow.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

namespace {

// The number in "3" or "outpost_3".
std::optional<int32_t> NumberOf(std::string_view outpost) {
  // Without an underscore, rfind gives npos, and npos + 1 wraps to 0, so the whole of "3" is
  // parsed. In "outpost_3" only the part after the last underscore is.
  return ParseNumber<int32_t>(outpost.substr(outpost.rfind('_') + 1));
}

// Rewards are matched by type and rarity, and the first match counts. A kind that isn't in the
// list counts as 0.
int32_t CountIn(const RunGameMetaManger::Rewards& rewards, const Reward& kind) {
  const auto same =
      std::ranges::find(rewards, kind.GetTypeAndRarityHashCode(), &Reward::GetTypeAndRarityHashCode);
  return same == rewards.end() ? 0 : same->count;
}

}  // namespace

RunGameMetaManger::RunGameMetaManger(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                                     IServerTimeModel& time, economy::IPriceService& prices,
                                     economy::IRewardTaskService& rewardTasks,
                                     economy::IRewardService& rewards, player::IFeatureManager& features)
    : _server(server),
      _time(time),
      _prices(prices),
      _rewardTasks(rewardTasks),
      _rewards(rewards),
      _features(features) {
  dispatcher.onPreConnect.Add(this, &RunGameMetaManger::OnPreConnect);
  dispatcher.onSyncReady.Add(this, &RunGameMetaManger::OnSyncReady);
  features.onFeatureStatusChanged.AddListener(this, &RunGameMetaManger::OnFeatureStatusChanged,
                                              TavrekEventListenerStrategy::Persistent);
}

void RunGameMetaManger::BindHandlers(Handlers& on) {
  on(&RunGameMetaManger::Sync);
  on(&RunGameMetaManger::OnMetaUpdateProgress);
  on(&RunGameMetaManger::OnMetaProgressionClaim);
  on(&RunGameMetaManger::OnRewardStash);
  on(&RunGameMetaManger::OnOfflineStatsChanged);
  on(&RunGameMetaManger::OnOfflineStashUpdate);
  on(&RunGameMetaManger::OnAdRewardsUpdate);
  on(&RunGameMetaManger::OnUpdateFastTravel);
}

// Replaces everything, including the finished counters that were incremented locally since the
// last sync.
void RunGameMetaManger::Sync(const RKRunGameSyncMetaCommand& command) {
  _stash = command.stash;
  _offlineStash = command.offline_stash;
  _offlineStats = command.offline_stats;
  _adRewards = command.offline_ad_rewards;
  _fastTravel = command.fast_travel.value_or(RKFastTravel());
  _progress = command.progress;
  _hasProgress = true;
  _finishedEncounters = command.encounters_finish;
  _finishedSegments = command.segments_finish;
  onStashChanged.Shoot(_stash);
}

// Without the reset of `_claimed`, a stash from the new connection would be taken for a late
// answer to the old claim, and paid out instead of stored.
void RunGameMetaManger::OnPreConnect() {
  _waitsForUnlock = false;
  _claimed.reset();
}

// If the runner is already unlocked at this point, no unlock is reported for this connection.
void RunGameMetaManger::OnSyncReady() {
  _waitsForUnlock = !_features.IsFeatureUnlockedForceImmediateCheck(FeatureType::runner);
}

void RunGameMetaManger::OnFeatureStatusChanged(const player::Feature& feature) {
  if (_waitsForUnlock && feature.type == FeatureType::runner && feature.status)
    RunnerStats().RunnerUnlocked();
}

// ---- rewards that the team has gathered

void RunGameMetaManger::OnRewardStash(const RKRunGameRewardsStash& command) {
  // While a claim is on its way, the message still contains the claimed rewards. Storing it would
  // offer them a second time.
  if (_claimed) return ClaimLate(command.data);
  _stash = command.data;
  onStashChanged.Shoot(_stash);
}

// The server sent `rewards` before it received the player's claim. He gets those that he hasn't got yet.
void RunGameMetaManger::ClaimLate(Rewards rewards) {
  // The message holds totals, so only the growth is paid. After a claim of 5, a message with 8
  // gives 3, and a later one with 10 gives 2. Kinds that haven't grown are erased below.
  const Rewards had = std::exchange(*_claimed, rewards);
  for (Reward& reward : rewards) reward.AddCount(-CountIn(had, reward));
  std::erase_if(rewards, [](const Reward& reward) { return reward.count <= 0; });
  _rewards.HandleReward(rewards);
}

void RunGameMetaManger::ClaimStash() {
  // While a claim is under way, ClaimLate gives the player all new rewards. So a second claim isn't needed.
  if (_claimed) return;
  _server.SendCommandToServer(RKRunGameClaimStashCommand());
  _time.WhenHeard({this, [this] { _claimed.reset(); }});
  // The stash is emptied and `_claimed` is set before the rewards are handed out. So code that
  // runs during HandleReward finds an empty stash and can't start a second claim.
  const Rewards claimed = std::exchange(_stash, {});
  _claimed = claimed;
  _rewards.HandleReward(claimed);
  onStashChanged.Shoot(_stash);
}

// Leaves an empty stash instead of none, so offlineStash() still returns a pointer afterwards.
void RunGameMetaManger::ClearOfflineStash() {
  _offlineStash.emplace();
  _server.SendCommandToServer(RKRunGameClearOfflineStashCommand());
}

void RunGameMetaManger::AddAdditionalRewards(const Rewards& rewards) { _rewards.HandleReward(rewards); }

// ---- fast travel

void RunGameMetaManger::OnUpdateFastTravel(const RKRunUpdateFastTravelCommand& command) {
  CustomLog::Log("[RunGame] OnUpdateFastTravel");
  _fastTravel = command.fast_travel.value_or(RKFastTravel());
  onChangeFastTravelPrice.Shoot(fastTravelPrice());
}

bool RunGameMetaManger::CanBuyFastTravel() const { return _prices.CanPay(_fastTravel.current_price); }

void RunGameMetaManger::TryBuyFastTravel() {
  // The copy keeps the paid price for the statistics below, even if an update replaces
  // `_fastTravel` in the meantime.
  const std::vector<PriceContainer> price = _fastTravel.current_price;
  _prices.Pay(price);
  _server.SendCommandToServer(RKTryBuyFastTravelCommand());
  RunnerStats().SpeedUpUse(price.empty() || price.front().IsFree() ? "free" : price.front().item);
}

// ---- the way to the outposts

void RunGameMetaManger::OnMetaUpdateProgress(const RKRunnerGameMetaUpdateProgress& command) {
  _progress = command.progress;
  _hasProgress = true;
  onProgressUpdated.Shoot();
}

// An id that isn't in the progress list is logged and gives no reward.
void RunGameMetaManger::OnMetaProgressionClaim(const RKRunnerGameMetaProgressionClaim& command) {
  const RKOutpostProgress* reached = _progress.Find(command.id);
  if (!reached) return CustomLog::LogError("Progress with id " + command.id + " not found");
  _rewardTasks.HandleReward(reached->rewards, {.handleContext = economy::RewardHandleContext::ForceShow});
}

// Returns null for an unknown outpost. Before the first progress has arrived this is normal, so it
// is logged only afterwards.
const RKOutpostProgress* RunGameMetaManger::GetProgress(const std::string& outpost) const {
  const RKOutpostProgress* progress = _progress.Find(outpost);
  if (!progress && _hasProgress) CustomLog::LogError("No progress found for outpost " + outpost);
  return progress;
}

// Picks the smallest goal among the incomplete outposts, whatever their order in the map. With
// goals 10 (complete), 30 and 20, the outpost with 20 is chosen. An empty string means that none
// is left.
std::string RunGameMetaManger::GetFirstNonReachedOutpostId() const {
  const decltype(_progress)::Entry* nearest = nullptr;
  for (const auto& outpost : _progress)
    if (!outpost.value.complete && (!nearest || outpost.value.req.goal < nearest->value.req.goal))
      nearest = &outpost;
  return nearest ? nearest->key : "";
}

// A region's number is the number of the outpost at its end.
std::optional<int32_t> RunGameMetaManger::GetCurrentRegionId() const {
  // No value means that the progress is still unknown, while a received but empty list means
  // region 0.
  if (!_hasProgress) return std::nullopt;
  if (_progress.empty()) return 0;
  if (std::string next = GetFirstNonReachedOutpostId(); !next.empty()) return NumberOf(next);
  // All outposts are complete, so the player is beyond the farthest one. If that is "outpost_3",
  // the region is 4.
  const auto* farthest = &_progress.front();
  for (const auto& outpost : _progress)
    if (outpost.value.req.goal >= farthest->value.req.goal) farthest = &outpost;
  const std::optional<int32_t> last = NumberOf(farthest->key);
  return last ? std::optional(*last + 1) : std::nullopt;
}

}  // namespace rungame
