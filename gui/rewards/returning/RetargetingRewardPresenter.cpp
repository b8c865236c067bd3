/*
 * Turns a list of rewards into slots that the window can draw, and tells the rewards manager to
 * collect them when the player presses the button. Show builds the slots in the same order as the
 * rewards, because the window finds the reward of a clicked slot by its index. OnCollect relies on
 * the window that Show has loaded.
 */
#include "gui/rewards/returning/RetargetingRewardPresenter.h"

#include "core/container/LazyInjection.h"
#include "game/data/heroes/IChampionLibrary.h"
#include "game/economy/rewards/ISpecialRewardsManager.h"
#include "gui/localisation/Texts.h"
#include "gui/rewards/returning/RetargetingRewardWindow.h"
#include "libs/base/Text.h"

namespace rewards_gui {

void RetargetingRewardPresenter::Show(const std::vector<Reward>& rewards) {
  std::vector<SpecialOfferMetaType::RewardSlot> slots;
  std::string mainRewardName, mainRewardType;
  for (const Reward& reward : rewards) {
    SpecialOfferMetaType::RewardSlot& slot = slots.emplace_back();
    slot.reward_item = reward.item;
    slot.reward_type = NameOf(reward.type);
    if (reward.type != RewardType::champion_rank) {
      // A champion rank doesn't get here: it has an icon path instead of a count.
      slot.count = "x" + TextValueFormatter::FormatNumerical(reward.count);
      continue;
    }
    slot.icon = FormatLoosely(CHAMP_REWARD_ICON_ROOT, reward.item);
    // If several champions are found, the last one gives the name and class. Without one, both
    // strings stay empty and the window hides their labels.
    if (const ChampionTemplate* champion = LazyInjection<IChampionLibrary>()->TryGetValue(reward.item)) {
      mainRewardName = champion->client.title;
      mainRewardType = LocalizationUtils::GetChampionClassKey(champion->class_);
    }
  }
  _window = LoadWindow<RetargetingRewardWindow>();
  _window->Init(slots, rewards, mainRewardName, mainRewardType);
  _window->onCollect.Add(this, &RetargetingRewardPresenter::OnCollect);
  _window->Show();
}

void RetargetingRewardPresenter::OnCollect() {
  _specialRewardsManager.CollectRewardType(economy::SpecialRewardType::Retargeting);
  _window->Close();
}

}  // namespace rewards_gui
