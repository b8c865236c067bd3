#pragma once

#include "gui/widgets/prices/SlotOffer.h"
#include "libs/base/Namespaces.h"

namespace data {
struct SlotLevel;
}

namespace gui {

class BuyButton;

// Puts the prices of more slots on the two buttons that sell them. Only the soft one asks for a level.
void OfferSlotLevel(BuyButton& softBuy, BuyButton& hardBuy, const SlotLevel& level, bool isRequirementMet);

}  // namespace gui
