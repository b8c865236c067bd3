/*
 * Draws the expected reagent amount, single rewards, and the duration and team size of a run. The
 * widgets keep the values of their last call, so that a later call can count from the old number
 * to the new one or undo what the old reward left behind. The person icons are copied from an
 * image whose sprite loads asynchronously, so the counts are stored first and drawn when the load
 * ends.
 */
#include "gui/dungeons/prepare/DungeonRewardWidgets.h"

#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "game/craft/talents/SkillTreeHelper.h"
#include "game/data/ResourceType.h"
#include "game/data/RewardType.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/data/items/ItemEnums.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/data/items/ReagentTemplate.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "gui/widgets/tooltips/TooltipData.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace dungeons_gui {

// The animation works on whole seconds, so fractions are cut off.
void ScrollDuration(GUIAnimationSetter& setter, double from, double to) {
  setter.InitNumberScroll(int64_t(from), int64_t(to),
                          [](int64_t seconds) { return TimeUtils::ToTimeString(double(seconds), false); });
}

void DungeonReagentRewardWidget::Init(const std::string& reagent, int32_t min, int32_t max,
                                      BuffValueVisualState buffState, const Color& color) {
  using enum BuffValueVisualState;
  // The minimum stays fixed while the maximum counts. With a minimum of 7 and a maximum going from
  // 10 to 12, the label runs from the range 7 and 10 to the range 7 and 12.
  auto range = [least = std::to_string(min)](int64_t most) {
    return LocalizationUtils::GetDungeonReagentRewardValue(least, std::to_string(most));
  };
  GUIConstants::LoadReagentIcon(_reagentIcon, reagent);
  _upArrow->SetActive(buffState == buffed);
  _downArrow->SetActive(buffState == debuffed);
  // Stops the previous count before the final text is set, so it can't write an old number over
  // it.
  _countAnimation->Cancel();
  _count->SetText(range(max));
  _count->SetColor(color);
  // The previous state matters too, so that losing a buff is animated as well. As _prevBuffState
  // starts as buffed, the first call counts up from 0.
  if (buffState != normal || _prevBuffState != normal)
    _countAnimation->InitNumberScroll(_prevMax, max, range);
  _prevMax = max;
  _prevBuffState = buffState;
}

// ---- DungeonRewardItemWidget

void DungeonRewardItemWidget::Created() {
  _button->AddClickListener(this, &DungeonRewardItemWidget::ShowTooltip);
}

// Clears what the last reward left, lets one of the type-specific methods set the limit, the
// talent hint or the glow, and then derives the visible parts from those. The order matters,
// because the lines at the end read the results.
void DungeonRewardItemWidget::Init(const Reward& reward) {
  _reward = reward;
  _limitedCount.reset();
  _canLevelUpTalentsInfo = false;
  ReleaseParticle();
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item);
  // The default for all types; InitItem replaces it.
  _background->SetSprite(_reagentBackground);

  if (reward.type == RewardType::resource) InitResource();
  if (reward.type == RewardType::inv_item) InitItem();
  if (reward.type == RewardType::reagent) InitReagent();
  if (reward.type == RewardType::inv_misc) InitMisc();

  _countText->SetText(TextValueFormatter::FormatNumerical(reward.count));
  // A count of 1 isn't written out, and a limited reward shows _limitGroup instead.
  SetShown(_countText, reward.count > 1 && !_limitedCount);
  // The glow takes the place of the background. If no particle could be spawned, the background
  // stays.
  SetShown(_background, !_particle);
  _limitGroup->SetActive(_limitedCount.has_value());
  _talentCoinsEnough->SetActive(_canLevelUpTalentsInfo);
}

void DungeonRewardItemWidget::InitResource() {
  const std::optional<ResourceType> type = ParseEnum<ResourceType>(_reward.item);
  // A name that isn't a known resource gets neither a limit nor a hint.
  if (!type) return;
  LazyInjection<player::IResourceLimitService> limits;
  // With room for 200 and a reward of 500, _limitedCount becomes 200. If all of it fits, the value
  // stays empty.
  if (limits->isResourceLimited(*type) && limits->GetMaxValueToReachLimit(*type) < _reward.count)
    _limitedCount = limits->GetMaxValueToReachLimit(*type);
  // Adds the coins that the player already owns: if he has 3 and the reward is 2, the question is
  // whether 5 can unlock a talent.
  _canLevelUpTalentsInfo =
      type == ResourceType::bp_talent_coin &&
      craft::SkillTreeHelper::CanUnlockTalent(
          _reward.count + LazyInjection<player::IResourceService>()->GetResourceValue(*type));
}

void DungeonRewardItemWidget::InitItem() {
  using enum RarityImage::OutlineWeight;
  _icon->rectTransform().SetSize(_invItemIconSize);
  _background->SetSprite(_invItemsBackground);
  RarityImage::SetImageRarityMaterial(_icon, _reward.rarity(),
                                      _reward.args.Contains("rarity") ? large : thick);
}

void DungeonRewardItemWidget::InitReagent() {
  // Without a stack of this reagent no limit is set.
  const auto stack = LazyInjection<inventory::IReagentManager>()->GetStackFor(_reward.item);
  LazyInjection<inventory::IStashLimitService<ReagentTemplate>> limits;
  // With a limit of 100, a stack of 95 and a reward of 20, the result is 5. A stack that is
  // already over the limit gives 0, not a negative number.
  if (stack && !limits->HasPlaceFor(stack->item->template_(), _reward.count))
    _limitedCount = std::max(0, limits->GetLimitsFor(stack->item->template_()) - stack->count);
}

void DungeonRewardItemWidget::InitMisc() {
  const MiscItemTemplate* misc = LazyInjection<IMiscItemsLibrary>()->TryGetValue(_reward.item);
  // Of the misc items, only boosters and booster keys get the glow.
  if (!misc || (misc->type != MiscType::booster && misc->type != MiscType::booster_key)) return;
  _particle = SimplePoolManager::Spawn(Particle, &object());
  if (!_particle) return;
  _particle->object().SetAsFirstSibling();
  _particle->transform().SetLocalScale(_particleScale);
}

void DungeonRewardItemWidget::ReleaseParticle() {
  // The member is emptied before the release, so a second call, such as Destroyed after Init,
  // finds nothing to release.
  if (Ref<PoolObject> particle = std::exchange(_particle, {})) particle->Release();
}

void DungeonRewardItemWidget::ShowTooltip() {
  // The limit goes first: a reward that is both limited and enough for a talent shows the limit's
  // tooltip.
  if (_limitedCount) return TooltipLibrary::ShowOverLimitedTooltip(&object(), *_limitedCount, _reward.count);
  if (!_canLevelUpTalentsInfo) return TooltipLibrary::ShowRewardTooltip(&object(), _reward);
  Tooltip::ShowTooltip(&object(),
                       {TooltipTextData(Localized("tooltip/reward_talent_upgrade_available/title")),
                        TooltipTextData(TooltipLibrary::Gray(
                            Localized("tooltip/reward_talent_upgrade_available/description")))});
}

// ---- DungeonRoomCustomInfoWidget

void DungeonRoomCustomInfoWidget::SetDuration(double duration) {
  _dungeonTime->SetText(TimeUtils::ToTimeString(duration, false));
}

// Counts from the old duration only if the buff has appeared or gone; otherwise the text is
// replaced at once. The overload without a colour doesn't update _prevDuration, so the next count
// doesn't start from its value.
void DungeonRoomCustomInfoWidget::SetDuration(double duration, const Color& color, bool buffed) {
  _dungeonTime->SetColor(color);
  SetShown(_buffedTimeIcon, buffed);
  _timeAnimation->Cancel();
  if (buffed == _prevBuffed)
    SetDuration(duration);
  else
    ScrollDuration(*_timeAnimation, _prevDuration, duration);
  _prevDuration = duration;
  _prevBuffed = buffed;
}

void DungeonRoomCustomInfoWidget::ShowDuration(bool isShown) { SetShown(_dungeonTime, isShown); }

// The counts are stored before the early return, so a call during the load isn't lost: ShowPersons
// reads the latest ones when the sprite arrives. Once icons exist, they are redrawn without
// loading again.
void DungeonRoomCustomInfoWidget::SetPersonsCount(int32_t maxCount, int32_t currentCount) {
  _maxCount = maxCount;
  _currentCount = currentCount;
  ShowDuration(currentCount > 0);
  if (_isLoading) return;
  if (!_persons.empty()) return ShowPersons();
  _isLoading = true;
  // A failed load calls ShowPersons as well, which resets _isLoading and still shows the icons.
  GOUtils::LoadAddressableIcon(_person, GUIConstants::MAIN_MENU_PATH, PersonSprite,
                               {.onComplete = {this, [this](Ref<Sprite>) { ShowPersons(); }},
                                .onError = {this, &DungeonRoomCustomInfoWidget::ShowPersons}});
}

// Adds copies until there are enough and hides surplus ones instead of deleting them. With four
// icons, a maximum of 3 and 1 current member, icon 0 is opaque, icons 1 and 2 have VacantAlpha,
// and icon 3 is hidden.
void DungeonRoomCustomInfoWidget::ShowPersons() {
  _isLoading = false;
  while (std::ssize(_persons) < _maxCount) _persons.push_back(Copy(_person, _personRect));
  for (int32_t i = 0; const Ref<Image>& person : _persons) {
    if (Ref<GUIAnimationSetter> animation = person->object().Get<GUIAnimationSetter>()) animation->Cancel();
    SetShown(person, i < _maxCount);
    // The index advances here, after SetShown above has used it.
    person->SetColor(_defaultColor.WithAlpha(i++ < _currentCount ? 1 : VacantAlpha));
  }
}

// Hidden icons and those already playing are skipped, so repeated calls don't restart an
// animation.
void DungeonRoomCustomInfoWidget::ShowFullAnimations() {
  for (const Ref<Image>& person : _persons)
    if (auto animation = person->object().Get<GUIAnimationSetter>();
        animation && person->object().isActive() && !animation->isPlaying())
      animation->Init();
}

}  // namespace dungeons_gui
