/*
 * Fills the cards of the daily bonus calendar with a reward, its glow, the marks for claimed and
 * current, and a page's progress bar. Both card types pass the reward to DailyRewardItem and the
 * state to the shared SetState, then set their own parts. The glow is a pooled object: it stays on
 * the card while the halo type is unchanged, and goes back when the type changes, the reward is
 * claimed or the item is destroyed.
 */
#include "gui/rewards/daily/DailyBonusCards.h"

#include <algorithm>

#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/RarityImage.h"
#include "gui/localisation/Texts.h"

namespace rewards_gui {

void DailyRewardItem::Init(const DailyBonusInfo& info) {
  // A day without data and a day with an empty reward list both hide the content, so front() below
  // has at least one reward to return.
  if (!info.dailyBonus || info.dailyBonus->rewards.empty()) return SetEmpty(true);
  Init(info.dailyBonus->rewards.front(), info.isClaimed());
}

void DailyRewardItem::Init(const Reward& reward, bool claimed) {
  SetEmpty(false);
  ShowReward(reward);
  _count->SetText(TextValueFormatter::FormatNumerical(reward.count));
  if (reward.count == 1) _count->object().SetActive(false);
  // Cleared first because a reward without a rarity sets no material, and a refilled card would
  // keep the one from its previous reward.
  RarityImage::ClearRarity(_icon);
  if (std::optional<Rarity> rarity = reward.itemRarity())
    RarityImage::SetImageRarityMaterial(_icon, *rarity, RarityImage::OutlineWeight::thick);
  _particleRoot->SetActive(!claimed);
  if (claimed)
    ReleaseGlow();
  else
    ShowGlow(reward);
}

void DailyRewardItem::ShowGlow(const Reward& reward) {
  HaloType halo = RewardHaloHelper::GetHaloType(reward);
  // Stores the new halo type and compares it with the old one. A refill with the same type keeps
  // the spawned effect; another type releases it, so that the next lines spawn a new one.
  if (std::exchange(_haloColor, halo) != halo) ReleaseGlow();
  if (!_poolParticleGO)
    _poolParticleGO =
        SimplePoolManager::Spawn(std::string(RewardHaloHelper::GetEffectName(halo)), _particleRoot);
  if (!_poolParticleGO) return;
  _poolParticleGO->object().SetAsFirstSibling();
  _poolParticleGO->transform().SetLocalScale(_particleScale);
}

void DailyRewardItem::ReleaseGlow() {
  // The member is emptied before the release, so a second call, such as the one from Destroyed(),
  // finds nothing to release.
  if (Ref<PoolObject> glow = std::exchange(_poolParticleGO, nullptr)) glow->Release();
}

void DailyBonusProgressBar::Init(int32_t value, int32_t maxValue) {
  constexpr int32_t MaxDays = 14, MaxDaysUnsqueezed = 10;
  int32_t all = std::clamp(maxValue, 0, MaxDays), done = std::clamp(value, 0, MaxDays);
  // The full bar stands for 14 days. With 5 of 7 days done, the background fills 7/14 = 0.5 and
  // the value 5/14, about 0.36.
  float length = float(all) / MaxDays, filled = float(done) / MaxDays;
  _backgroundImage->SetFillAmount(length);
  _valueImage->SetFillAmount(filled);
  // Maps the range 0 to 1 onto 0.05 to 1, so the line keeps a short stub at zero days. Seven days
  // give 0.525.
  _strikethroughImageLight->SetFillAmount(length * 0.95f + 0.05f);
  _strikethroughImageDark->SetFillAmount(filled * 0.95f + 0.05f);
  _strikethroughImageLight->object().SetActive(done < all);
  _strikethroughImageDark->object().SetActive(done == all);
  // The width must be set before the position, which reads it back. With the default widths, a
  // page of 7 days gives x = 140 - 0.5 * 280 / 2 = 70, and a page of 14 days gives 140 - 200 / 2 =
  // 40.
  _root->SetWidth(float(all <= MaxDaysUnsqueezed ? _normalWidth : _squeezedWidth));
  _root->SetAnchoredPosition(
      {float(_normalWidth / 2) - length * _root->width() / 2, _root->anchoredPosition().y});
}

// ---- cards

void DailyRewardCarouselItem::OnCreated() { _button->AddClickListener(this, onClick); }

void DailyRewardCarouselItem::SetState(bool isCurrent, bool isClaimed) {
  _check->SetActive(isClaimed);
  _shadow->SetActive(!isClaimed && !isCurrent);
  _shadowCurrent->object().SetActive(isCurrent);
  _shadowCurrent->SetColor(isClaimed ? _shadowColorLocked : _shadowColorNormal);
  // The position is remembered before the first shift, and later shifts start from it. Otherwise a
  // card refilled as current would climb by _currentDayShift again.
  if (!_defaultRootPos) _defaultRootPos = _root->anchoredPosition();
  _root->SetAnchoredPosition(*_defaultRootPos + Vector2(0, isCurrent ? _currentDayShift : 0));
}

void NormalDailyRewardCarouselItem::Init(const DailyBonusInfo& info, int32_t currentDay,
                                         bool currentDayNotClaimed) {
  // A day without data counts as neither special nor current, even if it is today.
  bool isLoaded = info.dailyBonus.has_value(), isSpecial = isLoaded && info.dailyBonus->is_special == 1;
  bool isClaimed = info.isClaimed(), isCurrent = isLoaded && info.day == currentDay;
  _dayLabel->SetText(Localized(NormalDayKey, info.day));
  _reward->Init(info);
  SetState(isCurrent, isClaimed);
  _normalBg->SetActive(!isSpecial);
  _eliteBg->SetActive(isSpecial);
  _isCurrentMark->SetActive(isCurrent && !isClaimed);

  // While today's bonus is unclaimed, the other loaded days are locked too. If today is day 3, day
  // 4 has the future colour until day 3 is claimed, and then loses its lock.
  bool isLocked = isClaimed || (isLoaded && currentDayNotClaimed && !isCurrent);
  _normalLocked->object().SetActive(isLocked && !isSpecial);
  _eliteLocked->object().SetActive(isLocked && isSpecial);
  (isSpecial ? _eliteLocked : _normalLocked)->SetColor(isClaimed ? _lockedClaimed : _lockedFuture);
}

// `dailyBonusInfo` must not be null. The check mark follows the page's last day, while the
// progress bar shows the counts for the whole page.
void EliteDailyRewardCarouselItem::SetModel(const EliteDailyRewardModel& model) {
  _reward->Init(*model.dailyBonusInfo);
  SetState(model.selected, model.dailyBonusInfo->isClaimed());
  _dailyProgress->Init(model.daysPassed, model.daysInPeriod);
}

}  // namespace rewards_gui
