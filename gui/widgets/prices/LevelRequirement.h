#pragma once

#include <span>

#include "engine/scene/SceneObject.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/player/SlotTemplate.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Text.h"

// Heroes and slots can be bought for coins only if the player has a certain level.

namespace gui {

// Returns the first requirement, or null if there is none. Raises an error if it isn't a level of the player.
inline const Requirement* LevelRequirementOf(std::span<const Requirement> reqs) {
  if (reqs.empty()) return nullptr;
  if (reqs.front().type != RequirementType::player_level)
    throw InvalidOperationError(Format("Can not implementation for {0}", reqs.front().type));
  return &reqs.front();
}

inline void SetSoftPrice(BuyButton& button, const PriceContainer* price, BuyActionType action, bool isMet,
                         const Requirement* requirement) {
  const BuyButton::Price asked = price ? BuyButton::Price(*price) : std::nullopt;
  if (isMet)
    button.SetPrice(asked, action);
  else
    button.SetLock(asked, "gui/general/button/loked_by_lvl", requirement,
                   ButtonLockReasons::requirement_not_met);
}

// The level is required only for the price in coins. The button for gems is shown if the slots have a price
// in gems.
inline void ShowSlotPrices(BuyButton& softBuy, BuyButton& hardBuy, const SlotLevel& level, bool isMet) {
  const PriceContainer* hard = level.firstHardPrice();
  hardBuy.object().SetActive(hard != nullptr);
  if (hard) hardBuy.SetPrice(*hard, BuyActionType::Unlock);
  SetSoftPrice(softBuy, level.firstPrice(), BuyActionType::Unlock, isMet, LevelRequirementOf(level.reqs));
}

}  // namespace gui
