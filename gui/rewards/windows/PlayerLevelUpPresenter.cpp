/*
 * Gathers what a new level brings, shows it in a queued window with an animated avatar, and may
 * offer a video for more gems. CollectRewards fills _model first, because the window, the offer
 * and the later grant all read it. After a successful video the reward service gets the gem amount
 * once more, and the window shows twice the amount.
 */
#include "gui/rewards/windows/PlayerLevelUpPresenter.h"

#include <algorithm>

#include "game/ads/AdActions.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/player/IPlayerLevelsDict.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/economy/rewards/IRewardService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {
namespace {

bool OpensAt(const std::vector<Requirement>& reqs, int32_t level) {
  // Only the first player_level requirement counts, and its goal must be exactly this level. With
  // a goal of 5 the result is true at level 5 but false at 6, so things opened earlier are not
  // announced again. Without such a requirement the result is false.
  auto first = std::ranges::find(reqs, RequirementType::player_level, &Requirement::type);
  return first != reqs.end() && first->goal == level && first->Compare(level);
}

}  // namespace

void PlayerLevelUpPresenter::EnqueueToShow(int32_t level, MessagePriority priority) {
  CollectRewards(level);
  _window = EnqueueMessageWindow<PlayerLevelupRewardWindow>(priority);
  _window->onCommit.Add(_window.get(), &GUIDialog::Close);
  _window->Init(_model);

  OfferVideo();
  _window->onAds.Add(this, &PlayerLevelUpPresenter::OnTryShowAds);
  _window->onShow.Add(this, &PlayerLevelUpPresenter::OnShow);
  _window->onHide.Add(this, &PlayerLevelUpPresenter::HideAvatar);
  _window->onClosing.Add(this, &PlayerLevelUpPresenter::HideAvatar);
}

void PlayerLevelUpPresenter::CollectRewards(int32_t level) {
  _model.level = level;
  // Without a milestone or a gem reward in it, hard keeps its value, which starts at 0.
  if (const MilestoneData* milestone = _playerLevels.GetMileStone(level)) {
    auto hard = std::ranges::find_if(milestone->rewards, [](const Reward& reward) {
      return reward.type == RewardType::resource && reward.item == "hard";
    });
    if (hard != milestone->rewards.end()) _model.hard = hard->count;
  }
  // A piece counts as new when its level 1 opens; the requirements of its higher levels are
  // ignored.
  for (const MapItemTemplate* piece : _mapItems.entries())
    if (const MapItemLevel* first = piece->GetByLevel(1); first && OpensAt(first->reqs, level))
      _model.furniture.push_back(piece->name);
  for (const SurfaceKitTemplate* kit : _surfaceKits.entries())
    if (OpensAt(kit->reqs, level)) _model.kits.push_back(kit->name);
}

void PlayerLevelUpPresenter::OfferVideo() {
  _adAction = std::make_shared<ads::AdActionPlayerLevelUp>(uint32_t(_model.level), ads::AdAction::Callback());
  // With no gems there is nothing to double, so no video is offered.
  const bool offersAd = _model.hard > 0 && _adAction->IsAvailable();
  _window->SetAdsButtonVisible(offersAd);
  if (offersAd) _adAction->SendSuggestAdEvent();
}

void PlayerLevelUpPresenter::OnShow() {
  PreviewCharacterPresenter& avatar =
      _stage.Show(scene::CharacterPreviewViewModel(_customisation.avatarItems()),
                  scene::EquipFlow::ResolveMergeConflicts);
  avatar.SetCameraPosition(_window->cameraPosition);
  avatar.SetAnimationKey("rejoice", true);
}

// The action's `callBacks` keep this presenter alive. It must release the action, or neither is destroyed.
void PlayerLevelUpPresenter::OnTryShowAds() {
  _window->SetAdsButtonVisible(false);
  // A second tap finds null here and returns, so one offer starts at most one video.
  std::shared_ptr<ads::AdAction> action = std::exchange(_adAction, nullptr);
  // Checked again, since the video may have become unavailable after it was offered.
  if (!action || !action->IsAvailable()) return;
  action->callBacks = StayingFor(&PlayerLevelUpPresenter::OnAdsComplete);
  _adManager.ShowAdForAction(action);
}

void PlayerLevelUpPresenter::OnAdsComplete(bool success) {
  if (!success) return CustomLog::LogError(Format("failed to grant hard reward: {0}", _model.hard));
  _rewardService.HandleReward(Reward{.type = RewardType::resource, .item = "hard", .count = _model.hard});
  // The window may be gone when the video ends, but the grant above doesn't depend on it. With 50
  // gems, 50 more are granted and the window shows 100.
  if (_window) _window->UpdateHardReward(2 * _model.hard);
}

}  // namespace rewards_gui
