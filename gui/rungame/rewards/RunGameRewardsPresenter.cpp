/*
 * Opens the online or offline reward window and claims the stash as soon as the window is shown.
 * Both paths keep the same order: fill the window, show it, then claim, since the grid compares
 * rewards with the storage as it was before. The ad runs separately, and its callback grants the
 * extra rewards and then updates the window if it still exists.
 */
#include "gui/rungame/rewards/RunGameRewardsPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/device/Digests.h"
#include "game/ads/AdActions.h"
#include "game/ads/IAdManager.h"
#include "game/data/games/Segment.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/rungame/RunnerStatFlow.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/WarningCode.h"
#include "gui/rungame/rewards/RunGameRewardWindows.h"
#include "libs/logging/CustomLog.h"

namespace rungame_gui {

void RunGameRewardsPresenter::TryShowRewardsWindow() {
  if (_facade.meta().stash().empty())
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::runner_has_no_rewards_yet));
  const auto window = _gui.LoadWindow<RunGameOnlineRewardsWindow>();
  window->onClaim.Add(window.get(), &GUIDialog::Close);
  // This must come before the claim. With a limit of 100 and 80 owned, a reward of 15 fits into
  // the room of 20; after claiming, the room would be 5 and the reward would wrongly show as full.
  window->Init(_facade.meta().stash());
  window->Show();
  ClaimStash(false);
}

void RunGameRewardsPresenter::TryShowOfflineRewardsWindow() {
  IRunGameMetaManager& meta = _facade.meta();
  if (!_facade.IsOfflineRewardAvailable()) return meta.ClearOfflineStash();
  const RKOfflineStash* stash = meta.offlineStash();
  if (!stash) return CustomLog::LogError("Offline stash is null!");

  const auto window = _gui.LoadWindow<RunGameOfflineRewardsWindow>();
  // The action is created first because its availability decides whether the window offers the ad.
  // It gets its own copy of the rewards, which doesn't depend on the stash cleared below.
  const std::shared_ptr<ads::AdAction> ad = NewAdAction(window, meta.adRewards());
  window->onClaim.Add(window.get(), &GUIDialog::Close);
  window->onAds.Add(this, [ad] {
    // Availability is checked again, since it may have changed while the window was open.
    if (!ad->IsAvailable()) return;
    RunnerStats().RewardAdStart();
    LazyInjection<ads::IAdManager>()->ShowAdForAction(ad);
  });
  const Segment* segment = _facade.currentSegment();
  window->InitOffline({.segmentPassed = _facade.segmentPassed(),
                       .encounterCompleted = segment ? int32_t(segment->GetEncounterIndex()) : 0,
                       .offlineStats = meta.offlineStats() ? *meta.offlineStats() : RKOfflineStats(),
                       .rewardedHeroes = _team.pendingTeam(),
                       .deltaExp = stash->hero_exp,
                       .commonRewards = stash->rewards,
                       .additionalRewards = meta.adRewards(),
                       .isAdvAvailable = ad->IsAvailable() && !meta.adRewards().empty()});
  window->Show();
  // Only now may the stash go: the window was filled through the pointer to it.
  meta.ClearOfflineStash();
  ClaimStash(true);
}

// The flag affects only the statistics: true for the offline window, false for the online one.
void RunGameRewardsPresenter::ClaimStash(bool fromStart) {
  _facade.ClaimRewardsStash();
  RunnerStats().RewardClaim(fromStart);
}

std::shared_ptr<ads::AdAction> RunGameRewardsPresenter::NewAdAction(
    const Ref<RunGameOfflineRewardsWindow>& window, std::vector<Reward> rewards) {
  auto onResult = [this, window, rewards = std::move(rewards)](bool isWatched) {
    if (!isWatched) return;
    _facade.meta().AddAdditionalRewards(rewards);
    RunnerStats().RewardAdAdd();
    if (window) window->TransformRewards();
  };
  return std::make_shared<ads::AdActionIncreaseRunGameReward>(
      NewGuid(), ads::AdAction::Callback(this, std::move(onResult)));
}

}  // namespace rungame_gui
