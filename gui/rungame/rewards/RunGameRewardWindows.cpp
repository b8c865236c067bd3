/*
 * Fills the reward windows and turns their buttons into events, leaving the claiming and the ad
 * itself to the listeners. The offline window is filled by InitOffline before it starts, because
 * OnStarted measures the finished grid to decide whether to scroll. When the ad has been watched,
 * TransformRewards updates the grid and removes the ad button.
 */
#include "gui/rungame/rewards/RunGameRewardWindows.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/heroes/Hero.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/rungame/rewards/RunGameRewardGrid.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Text.h"

namespace rungame_gui {

// An override must call this one, or the claim button does nothing.
void RunGameRewardsWindow::OnCreated() { _claimButton->AddClickListener(this, onClaim); }

void RunGameOnlineRewardsWindow::Init(const std::vector<Reward>& rewards) { _rewardsList->Init(rewards); }

void RunGameOfflineRewardsHeroWidget::Init(const heroes::Hero& hero, int32_t deltaExp) {
  _heroIcon->Show(hero);
  _heroLevelText->SetText(std::to_string(hero.level()));
  _heroLevelText->SetColor(heroes_gui::LevelColor(hero));
  _experienceAmountText->SetText(Format("+{0}", deltaExp));
}

void RunGameOfflineRewardsHeroesWidget::Init(const std::vector<std::shared_ptr<heroes::Hero>>& heroes,
                                             int32_t deltaExp) {
  // Without heroes the whole section disappears, not just its entries.
  object().SetActive(!heroes.empty());
  for (const auto& hero : heroes) {
    const Ref<RunGameOfflineRewardsHeroWidget> entry = Copy(_heroWidget, _heroesPanel);
    SetShown(entry, true);
    entry->Init(*hero, deltaExp);
  }
}

void RunGameOfflineRewardsWindow::OnCreated() {
  RunGameRewardsWindow::OnCreated();
  _adsButton->onBuy.Add(this, [this](const PriceContainer&) { onAds.Raise(); });
  // A click on a locked reward doesn't start the ad; it only draws attention to the button that
  // does.
  _rewardsList->onAdditionalRewardClicked.Add(this, &RunGameOfflineRewardsWindow::PunchAdsButton);
}

void RunGameOfflineRewardsWindow::InitOffline(const RunGameOfflineRewardsWindowArgs& args) {
  constexpr double Minute = 60, Day = 86400;
  const RKOfflineStats& stats = args.offlineStats;
  // Times under a minute are raised to one, so 20 s is shown as 60 s.
  const double time = std::max(stats.time_pass, Minute);
  // Both numbers count from zero inside the game and from one on the screen: segment 2 and
  // encounter 4 give "3-5".
  _encounterCompletedText->SetText(Format("{0}-{1}", args.segmentPassed + 1, args.encounterCompleted + 1));
  _battlesText->SetText(Format("<color=#8EFF55>{0}</color>/{1}", stats.success, stats.count));
  // Exactly 86400 s still uses hours and minutes; only longer times switch to days.
  _offlineTimeText->SetText(time > Day ? TimeUtils::ToTimeStringDaysHours(time)
                                       : TimeUtils::ToTimeStringHoursMinutes(time));
  _heroes->Init(args.rewardedHeroes, args.deltaExp);
  _rewardsList->Init(args.commonRewards, args.additionalRewards, args.isAdvAvailable);
  SetShown(_adsButton, args.isAdvAvailable);
  if (args.isAdvAvailable)
    _adsButton->SetPrice(economy::AdsPriceContainer::FromIncreaseOfflineRewardByAds(),
                         BuyActionType::SkipTimeByAds);
}

// If the grid is too high, the window first scrolls to its end, where the rewards for watching an ad are.
void RunGameOfflineRewardsWindow::OnStarted() {
  constexpr float Slack = 48;
  // The player can't scroll while the animation moves the content. If everything fits, scrolling
  // stays off.
  _scrollRect->SetDirections(false, false);
  // The cells have just been added, so the layout must be rebuilt before the sizes below are read.
  RebuildLayout(object());
  // A small overflow is tolerated: with a viewport of 600, content of 640 stays still and content
  // of 650 scrolls.
  if (_scrollRect->content()->rect().size().y <= _scrollRect->viewport()->rect().size().y + Slack) return;
  TweenValue(this, 1.f, 0.f, _animationSettings.duration,
             [this](float position) { _scrollRect->SetVerticalNormalizedPosition(position); })
      .SetEase(_animationSettings.ease)
      .SetDelay(_animationSettings.delay)
      .OnComplete([this] { _scrollRect->SetDirections(false, true); });
}

void RunGameOfflineRewardsWindow::TransformRewards() {
  _rewardsList->TransformAdditionalRewards();
  SetShown(_adsButton, false);
}

void RunGameOfflineRewardsWindow::PunchAdsButton() {
  // Ending the running punch first returns the button to its normal scale; otherwise quick clicks
  // would start the next punch from a distorted one.
  _punch.Complete();
  _punch = Sequence(this)
               .Append(TweenPunchScale(_adsButton, Vector3::One() * 0.15f, 0.3f, 1, 1))
               .Append(TweenPunchScale(_adsButton, Vector3::One() * 0.1f, 0.3f, 1, 1));
}

}  // namespace rungame_gui
