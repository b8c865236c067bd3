#pragma once

#include "demo/rules/Rules.h"

namespace demo {

// The game shows either a siege or the food wagon. The wagon makes way when a siege is due. If the player
// leaves the siege alone for longer than the preparation takes, the two take turns.
bool IsSiegeAhead(RuleContext& context);   // announced, and not yet decided
bool IsSiegesTurn(RuleContext& context);   // there is still time to prepare, or to fight
bool SendWagonAway(RuleContext& context);  // false while the player may be cooking in it

// The factor on what a customer of this type pays while trade thrives after a siege, in thousandths; 0 when
// it doesn't.
int32_t SiegePriceFactor(RuleContext& context, const std::string& customerType);

}  // namespace demo
