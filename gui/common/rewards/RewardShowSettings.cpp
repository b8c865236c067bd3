/*
 * Looks up the reward_preview entry for a type and applies its filter, where a missing entry hides
 * a reward but shows an inventory item.
 */
#include "gui/common/rewards/RewardShowSettings.h"

#include <algorithm>

#include "game/data/settings/ISettingsDict.h"
#include "game/inventory/goods/InventoryItem.h"

namespace gui {

RewardShowSettings::RewardShowSettings(const ISettingsDict& settings)
    : _showSettings(settings.template_().reward_preview) {}

const SettingsTemplate::RewardPreviewSettings* RewardShowSettings::Find(RewardType type) const {
  auto found = std::ranges::find(_showSettings, type, &SettingsTemplate::RewardPreviewSettings::type);
  // Points into _showSettings, so it's valid only while the vector is unchanged.
  return found == _showSettings.end() ? nullptr : &*found;
}

bool RewardShowSettings::NeedToShow(const Reward& reward) const {
  using enum RewardType;
  const auto* entry = Find(reward.type);
  if (!entry || reward.type == inv_item || reward.type == reagent || reward.type == unlock_dungeon)
    return false;
  // An absent items list lets every item through, while an empty one lets none through;
  // outpost_open ignores the list.
  return reward.type == outpost_open || !entry->items || std::ranges::count(*entry->items, reward.item) > 0;
}

bool RewardShowSettings::NeedToShow(const inventory::InventoryItem& item) const {
  const auto* entry = Find(RewardType::inv_item);
  return !entry || !entry->rarities || std::ranges::count(*entry->rarities, item.rarity()) > 0;
}

}  // namespace gui
