#pragma once

#include "demo/rules/Rules.h"

namespace demo {

// The food wagon leaves when a siege is due. If the player ignores the siege for longer than its preparation
// takes, the wagon comes back from time to time.
bool IsSiegeAhead(RuleContext& context);   // whether a siege is announced and not yet decided
bool IsSiegesTurn(RuleContext& context);   // whether the player still has time to prepare or to fight
bool SendWagonAway(RuleContext& context);  // returns false if the player may be playing in the wagon

// While a siege's results last, customers of some types pay more. Returns the factor for this type in
// thousandths, or 0 if its prices are normal.
int32_t SiegePriceFactor(RuleContext& context, const std::string& customerType);

}  // namespace demo
