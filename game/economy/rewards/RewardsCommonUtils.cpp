/*
 * Prepares lists of rewards for display. StackRewardsByVisual splits them by type, lets
 * ToStackedRewards merge those that VisualCompare finds alike, and finally sorts the misc items.
 * The kind of a misc item isn't in the reward, so it is looked up in the library through the
 * global container.
 */
#include "game/economy/rewards/RewardsCommonUtils.h"

#include <algorithm>
#include <map>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/data/items/IMiscItemsLibrary.h"

namespace economy {
namespace {

MiscType MiscTypeOf(const Reward& reward) {
  const MiscItemTemplate* item = TheGame::ioc().Require<IMiscItemsLibrary>()[reward.item];
  // An item that the library doesn't know counts as a consumable.
  return item ? item->type : MiscType::consumable;
}

}  // namespace

RewardsCommonUtils::Grouped RewardsCommonUtils::StackRewardsByVisual(std::span<const Reward> rewards) {
  std::map<RewardType, std::vector<Reward>> groups;
  for (const Reward& reward : rewards) groups[reward.type].push_back(reward);
  Grouped stacked;
  // The map is walked in ascending order of RewardType, so the input's order matters only within a
  // group.
  for (const auto& [type, group] : groups) stacked.Set(type, ToStackedRewards(group));
  if (std::vector<Reward>* miscs = stacked.Find(RewardType::inv_misc))
    std::ranges::stable_sort(*miscs, SortMisc);
  return stacked;
}

std::vector<Reward> RewardsCommonUtils::ToStackedRewards(std::span<const Reward> group) {
  std::vector<Reward> stacked;
  for (const Reward& reward : group) {
    // The first reward of each look is copied, and later ones only add their count: 5, then 3 of
    // the same item become one entry with 8.
    auto alike =
        std::ranges::find_if(stacked, [&](const Reward& other) { return VisualCompare(other, reward); });
    if (alike == stacked.end())
      stacked.push_back(reward);
    else
      alike->AddCount(reward.count);
  }
  return stacked;
}

bool RewardsCommonUtils::VisualCompare(const Reward& reward1, const Reward& reward2) {
  if (reward1.type != reward2.type || reward1.item != reward2.item) return false;
  if (reward1.type != RewardType::inv_item) return true;
  // The sizes are compared too, because the loop checks only the arguments of `reward1` and would
  // miss an extra one in `reward2`.
  return reward1.args.size() == reward2.args.size() &&
         std::ranges::all_of(reward1.args, [&](const auto& arg) {
           const std::string* other = reward2.args.Find(arg.key);
           return other && *other == arg.value;
         });
}

bool RewardsCommonUtils::SortMisc(const Reward& a, const Reward& b) { return MiscTypeOf(a) < MiscTypeOf(b); }

bool RewardsCommonUtils::HasKeysOrLootBox(const Grouped& grouped) {
  const std::vector<Reward>* miscs = grouped.Find(RewardType::inv_misc);
  return miscs && std::ranges::any_of(*miscs, [](const Reward& reward) {
           MiscType type = MiscTypeOf(reward);
           return type == MiscType::booster || type == MiscType::booster_key;
         });
}

}  // namespace economy
