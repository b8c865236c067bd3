#pragma once

#include "demo/rules/Rules.h"

namespace demo {

// The side bar has one place for a siege and the food wagon. The wagon waits until no siege is ahead, and
// makes way when one is due.
bool IsSiegeAhead(Turn& turn);   // announced, and not yet decided
bool SendWagonAway(Turn& turn);  // false while the player may be cooking in it

// What a customer of this type pays while trade thrives after a siege, in thousandths; 0 when it doesn't.
int32_t SiegePriceFactor(Turn& turn, const std::string& customerType);

}  // namespace demo
