#pragma once

#include <span>

#include "engine/scene/SceneObject.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/player/SlotTemplate.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Text.h"

// ---- the level that the player may need to buy a hero or a slot for coins

namespace gui {

// The requirement for the player's level, or null. Raises an error if the first one is of another type.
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

// `softBuy`, the button for coins, is locked unless the player has the required level (`isMet`). `hardBuy`,
// the button for gems, is hidden if there is no price in gems.
inline void ShowSlotPrices(BuyButton& softBuy, BuyButton& hardBuy, const SlotLevel& level, bool isMet) {
  const PriceContainer* hard = level.firstHardPrice();
  hardBuy.object().SetActive(hard != nullptr);
  if (hard) hardBuy.SetPrice(*hard, BuyActionType::Unlock);
  SetSoftPrice(softBuy, level.firstPrice(), BuyActionType::Unlock, isMet, LevelRequirementOf(level.reqs));
}

}  // namespace gui
