/*
 * Turns a failed purchase or a tap on something locked into an event for listeners and, on
 * request, a warning for the player. The two are independent: events are raised even if
 * `showWarning` is false, and the furniture limit has a warning but no event. Where both occur,
 * the event comes first.
 */
#include "game/economy/NotEnoughResourceService.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "gui/core/GUITriggers.h"

namespace economy {

namespace {
// The resources for which onResourceNotEnough is raised.
constexpr ResourceType Watched[] = {
    ResourceType::energy,         ResourceType::soft,          ResourceType::guildcoin, ResourceType::scroll,
    ResourceType::bp_talent_coin, ResourceType::golden_scroll, ResourceType::vipcoin};
}  // namespace

// A resource that isn't in Watched raises no event, but can still cause a warning.
void NotEnoughResourceService::NotEnoughResource(ResourceType type, bool showWarning) {
  if (std::ranges::count(Watched, type) > 0) onResourceNotEnough.Raise(type);
  if (showWarning) Warn(gui::GetWarningForResource(type));
}

void NotEnoughResourceService::NotEnoughResource(const PriceContainer& price, bool showWarning) {
  // The price names its resource as text; an item that doesn't parse as a ResourceType ends here.
  if (std::optional<ResourceType> type = ParseEnum<ResourceType>(price.item))
    NotEnoughResource(*type, showWarning);
}

void NotEnoughResourceService::FurnitureLimitReached(bool showWarning) {
  if (showWarning) Warn(gui::WarningCode::furniture_max_limit);
}

void NotEnoughResourceService::ShopItemsLimitReached(bool showWarning) {
  onShopSpaceNotEnough.Raise();
  if (showWarning) Warn(gui::WarningCode::map_item_limit_reached);
}

void NotEnoughResourceService::LockedButtonClick(gui::ButtonLockReasons reason, const std::any& context) {
  // The pointer form of any_cast gives null instead of throwing if `context` is empty or holds
  // another type. The caller must store a Requirement by value, not a pointer to one.
  const auto* requirement = std::any_cast<Requirement>(&context);
  if (reason == gui::ButtonLockReasons::requirement_not_met && requirement &&
      requirement->type == RequirementType::player_level)
    onPlayerLevelRequirement.Raise();
}

void NotEnoughResourceService::Warn(gui::WarningCode code) {
  _dispatcher.DispatchCommand(gui::ShowWarningTrigger::Of(code));
}

}  // namespace economy
