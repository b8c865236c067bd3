/*
 * Gives both buttons the prices of one slot level. A price that the level lacks is passed on as an
 * empty Price, which means free of charge.
 */
#include "gui/widgets/prices/SlotOffer.h"

#include "game/data/PriceContainer.h"
#include "game/data/player/SlotTemplate.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/widgets/prices/BuyActionType.h"
#include "gui/widgets/prices/BuyButton.h"

namespace gui {

void OfferSlotLevel(BuyButton& softBuy, BuyButton& hardBuy, const SlotLevel& level, bool isRequirementMet) {
  auto orFree = [](const PriceContainer* price) { return price ? BuyButton::Price(*price) : std::nullopt; };
  hardBuy.SetPrice(orFree(level.firstHardPrice()), BuyActionType::Unlock);
  if (isRequirementMet) return softBuy.SetPrice(orFree(level.firstPrice()), BuyActionType::Unlock);
  // The lock shows only the first requirement, or gets null if the level has none.
  softBuy.SetLock(orFree(level.firstPrice()), "gui/general/button/loked_by_lvl",
                  level.reqs.empty() ? nullptr : &level.reqs.front(), ButtonLockReasons::requirement_not_met);
}

}  // namespace gui
