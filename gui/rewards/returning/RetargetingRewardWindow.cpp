/*
 * Fills a row of slots with rewards, hides the slots and labels that have nothing to show, and
 * opens a tooltip for the slot that the player clicks. Init keeps the raw rewards because
 * ShowTooltip gets only a slot, whose index leads back to the reward.
 */
#include "gui/rewards/returning/RetargetingRewardWindow.h"

#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/offers/slots/RewardSlots.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace rewards_gui {

void RetargetingRewardWindow::OnCreated() { _collectButton->AddClickListener(this, onCollect); }

void RetargetingRewardWindow::Init(const std::vector<SpecialOfferMetaType::RewardSlot>& rewards,
                                   std::vector<Reward> rawRewards, const std::string& mainRewardName,
                                   const std::string& mainRewardType) {
  _rawRewards = std::move(rawRewards);
  MakeAsMany(_slots, rewards.size());
  for (size_t index = 0; index < _slots.size(); ++index) {
    offers_gui::CompactOfferRewardSlot& slot = *_slots[index];
    // If there are more slots than rewards, such as 4 slots for 3 rewards, the ones left over are
    // switched off and get no click listener.
    slot.object().SetActive(index < rewards.size());
    if (index >= rewards.size()) continue;
    slot.index = int32_t(index);
    slot.Init(rewards[index]);
    slot.onClick.Add(this, &RetargetingRewardWindow::ShowTooltip);
  }
  auto show = [](Text& label, const std::string& key) {
    label.object().SetActive(!key.empty());
    if (!key.empty()) label.SetText(Localized(key));
  };
  show(*_title, _titleKey);
  show(*_subTitle, _subtitleKey);
  show(*_mainRewardName, mainRewardName);
  show(*_mainRewardType, mainRewardType);
}

void RetargetingRewardWindow::ShowTooltip(offers_gui::CompactOfferRewardSlot& slot) {
  // Both lists given to Init must have the same order and length: at() throws if the raw rewards
  // are fewer.
  TooltipLibrary::ShowRewardTooltip(slot.GetTooltipTarget(), _rawRewards.at(slot.index));
}

}  // namespace rewards_gui
