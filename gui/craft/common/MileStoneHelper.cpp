/*
 * Turns a milestone's data into what a level row shows: an icon address and a short value text.
 * The icon comes from the visual data stored under the milestone's name or, for some names, from
 * the crafted product or the blueprint that the milestone unlocks. The methods keep no state.
 */
#include "gui/craft/common/MileStoneHelper.h"

#include "core/container/LazyInjection.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/craft/IBlueprintMilestoneVisual.h"
#include "game/data/items/CraftableProductTemplate.h"
#include "gui/controls/GUIConstants.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

auto MileStoneHelper::GetMilestoneIcon(const MilestoneData& data, const std::string& itemId, bool isSmall)
    -> Icon {
  const std::string& name = data.milestone_info;
  const BlueprintVisualTemplate* visual = LazyInjection<IBlueprintMilestoneVisual>()->TryGetValue(name);
  if (!visual) {
    CustomLog::LogError("Cant find mileston visual data " + name);
    return {};
  }
  // An icon in the visual data wins over the special names below, and leaves isUnlockBp false even
  // for ms_bp_unlock.
  if (!visual->icon.empty()) return {GUIConstants::ValidatePath(visual->icon, isSmall)};
  if (name == "ms_bp_unlock")
    return {GUIConstants::LoadInventoryItemIcon.Address(GetUnlockBlueprintSprite(data)), true};
  if (name == "ms_multicraft_chance_30" || name == "ms_multicraft_chance_20" ||
      name == "ms_multicraft_chance_10")
    return {GUIConstants::LoadInventoryItemIcon.Address(itemId)};
  return {};
}

std::string MileStoneHelper::GetMilestoneStringValue(const MilestoneData& data) {
  if (data.update_self.empty()) return "";
  // Only the first function and its first change are read, so further ones don't reach the text.
  const auto& [function, changes] = *data.update_self.begin();
  if (function != ModFunction::action_blueprint_craft_price || changes.empty()) return "";
  return std::to_string(changes.front().value);
}

std::string MileStoneHelper::GetUnlockBlueprintSprite(const MilestoneData& data) {
  // The first unlock_blueprint reward decides. Without one, or if its blueprint or product
  // template is missing, the sprite name is empty.
  auto reward = std::ranges::find(data.rewards, RewardType::unlock_blueprint, &Reward::type);
  if (reward == data.rewards.end()) return "";
  const BlueprintTemplate* blueprint = LazyInjection<IBlueprintLibrary>()->GetEntryByName(reward->item);
  return blueprint && blueprint->productTemplate ? blueprint->productTemplate->sprite : "";
}

}  // namespace craft_gui
