/*
 * Fills the cells of a reward grid and updates them after the player has watched an ad. The list
 * copies a template cell for each reward, and each cell works out once, in Init, whether the
 * reward fills the player's storage; later clicks and additions rely on that result. Locked cells
 * pass clicks up through the list's event, while other cells answer with tooltips. After the ad, a
 * locked cell is either merged into a common cell with the same item or unlocked in place.
 */
#include "gui/rungame/rewards/RunGameRewardGrid.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/resources/IResourceLimitService.h"
#include "gui/common/rewards/RewardShowSettings.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace rungame_gui {

namespace {

bool NeedsHalo(const Reward& reward) {
  return RewardShowSettings(*LazyInjection<ISettingsDict>()).NeedToShow(reward);
}

// Returns how much more of this reward the player can store, or none if there is no limit.
std::optional<int64_t> RoomFor(const Reward& reward) {
  // Each reagent's own count is compared with the one overall limit. The result doesn't go below
  // 0: with a limit of 100 and 120 owned, the room is 0, not -20.
  if (reward.type == RewardType::reagent)
    return std::max(0, LazyInjection<inventory::IStashLimitService<ReagentTemplate>>()->overallLimit() -
                           LazyInjection<inventory::IReagentManager>()->GetCount(reward.item));
  if (reward.type != RewardType::resource) return {};
  LazyInjection<player::IResourceLimitService> limits;
  const std::optional<ResourceType> type = ParseEnum<ResourceType>(reward.item);
  // A resource name that can't be parsed counts as unlimited.
  if (!type || !limits->isResourceLimited(*type)) return {};
  return limits->GetMaxValueToReachLimit(*type);
}

}  // namespace

void RunGameOfflineRewardsListItemWidget::Created() {
  _button->AddClickListener(this, &RunGameOfflineRewardsListItemWidget::OnClicked);
}

void RunGameOfflineRewardsListItemWidget::Init(const Reward& reward, bool isAdditional) {
  _reward = reward;
  _isLocked = isAdditional;
  _needHalo = NeedsHalo(reward);
  GUIConstants::LoadRewardSprite(_rewardIconImage, reward.type, reward.item);
  SetShown(_lockIcon, isAdditional);
  // A locked cell hides its halo but remembers in _needHalo that it needs one, so that unlocking
  // can show it.
  _halo->SetActive(_needHalo && !isAdditional);
  _fadeGroup->SetAlpha(isAdditional ? _fadeAlpha : 1);

  const std::optional<int64_t> room = RoomFor(reward);
  _reagentBackImage->SetActive(room.has_value());
  // An exact fit counts as full too: with room for 30, a reward of 30 or 50 shows the "full"
  // panel, and one of 29 shows its amount. Locked rewards skip this test and keep their whole
  // count.
  _isOverLimited = room && !isAdditional && reward.count >= *room;
  _limitedCount = _isOverLimited ? *room : reward.count;
  SetAmount(_limitedCount);
  ShowLimit(_isOverLimited);
}

void RunGameOfflineRewardsListItemWidget::SetAmount(int64_t count) {
  constexpr NumberStyle brief{.shortValue = true, .superShort = true, .adaptiveFraction = true};
  // A single item shows no number, only its icon.
  _rewardAmountText->SetText(count < 2 ? "" : TextValueFormatter::FormatNumerical(count, brief));
}

void RunGameOfflineRewardsListItemWidget::ShowLimit(bool isReached) {
  _reagentMaxPanel->SetActive(isReached);
  SetShown(_rewardAmountText, !isReached);
}

void RunGameOfflineRewardsListItemWidget::OnClicked() {
  if (_isLocked) return onClick.Raise();
  if (_reward.type != RewardType::resource && _reward.type != RewardType::reagent) return;
  if (_isOverLimited)
    TooltipLibrary::ShowOverLimitedTooltip(&object(), _limitedCount, _reward.count);
  else
    TooltipLibrary::ShowRewardTooltip(&object(), _reward);
}

// The amount jumps up, and changes its colour on the way down.
Sequence RunGameOfflineRewardsListItemWidget::Hop() {
  // The previous hop must be finished first, so that the text is back at its resting height. If y
  // were read halfway up, say 12 above the rest, the text would settle 12 too high.
  _sequence.Complete(true);
  RectTransform* amount = &_rewardAmountText->rectTransform();
  const float y = amount->anchoredPosition().y, half = _fadeDuration / 2;
  Sequence hop(this);
  _sequence = hop.Append(TweenAnchored(amount, Axis::y, y + 20, half).SetEase(Ease::linear))
                  .Append(TweenAnchored(amount, Axis::y, y, half).SetEase(Ease::linear))
                  .Join(TweenColor(_rewardAmountText, _receivedAdditionalRewardColorAmount, half)
                            .SetEase(Ease::linear));
  // Callers insert their own steps into the same sequence that _sequence holds, so the next hop
  // completes those steps as well.
  return hop;
}

void RunGameOfflineRewardsListItemWidget::TransformAdditionalReward() {
  // From now on a click opens a tooltip instead of asking for the ad.
  _isLocked = false;
  Sequence unlocking = Hop();
  unlocking.Insert(0, TweenAlpha(_fadeGroup, 1, _fadeDuration).SetEase(Ease::linear))
      .Insert(0, TweenAlpha(_lockIcon, 0, _fadeDuration).SetEase(Ease::linear))
      .OnComplete([this] { SetShown(_lockIcon, false); });
  if (!_needHalo) return;
  _halo->transform().SetLocalScale({});
  _halo->SetActive(true);
  // The halo grows from zero, starting halfway through the fade. With the default duration of 1 s
  // it runs from 0.5 s to 1.5 s, and the lock is switched off only when the whole sequence ends.
  unlocking.Insert(_fadeDuration / 2, TweenScale(_halo, 1, _fadeDuration).SetEase(Ease::outBack));
}

void RunGameOfflineRewardsListItemWidget::AddAdditionalReward(int32_t amount) {
  if (_isOverLimited) return;  // the player's storage is already full
  _addedCount += amount;
  ShowLimit(false);
  // The number changes at the top of the jump. The sum is read when the step runs, so several
  // additions end in the right total: 10, then 5 and 3 more, gives 18.
  Hop().Insert(_fadeDuration / 2, [this] { SetAmount(_limitedCount + _addedCount); });
}

void RunGameOfflineRewardsListWidget::Init(const std::vector<Reward>& common,
                                           const std::vector<Reward>& additional, bool isAdvAvailable) {
  if (common.empty() && !isAdvAvailable) object().SetActive(false);
  for (const Reward& reward : common) _commonItems.push_back(AddItem(reward, false));
  if (isAdvAvailable)
    for (const Reward& reward : additional) _additionalItems.push_back(AddItem(reward, true));
}

Ref<RunGameOfflineRewardsListItemWidget> RunGameOfflineRewardsListWidget::AddItem(const Reward& reward,
                                                                                  bool isAdditional) {
  const Ref<RunGameOfflineRewardsListItemWidget> item = Copy(_rewardItemWidget, _rewardsPanel);
  // The copy is shown explicitly, so it doesn't matter whether the template is hidden.
  SetShown(item, true);
  item->Init(reward, isAdditional);
  item->onClick.Add(this, [this] { onAdditionalRewardClicked.Raise(); });
  return item;
}

void RunGameOfflineRewardsListWidget::TransformAdditionalRewards() {
  // The list is emptied before the loop, so a second call finds nothing to unlock or add again.
  for (const Ref<RunGameOfflineRewardsListItemWidget>& extra : std::exchange(_additionalItems, {})) {
    auto same =
        std::ranges::find_if(_commonItems, [&](const Ref<RunGameOfflineRewardsListItemWidget>& common) {
          return common->reward().item == extra->reward().item;
        });
    if (same == _commonItems.end()) {
      extra->TransformAdditionalReward();
    } else {
      // The player sees one cell per item: 100 in a common cell and 50 in a locked one become 150
      // in the common cell, and the locked one disappears.
      extra->Hide();
      (*same)->AddAdditionalReward(extra->reward().count);
    }
  }
}

void RunGameRewardWidget::Init(const Reward& reward) {
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item);
  _count->SetText(reward.count < 2 ? "" : TextValueFormatter::FormatNumerical(reward.count));
  _halo->SetActive(NeedsHalo(reward));
}

}  // namespace rungame_gui
