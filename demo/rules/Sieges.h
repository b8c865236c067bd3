#pragma once

#include "demo/rules/Rules.h"

// Sieges and visits of the food wagon take turns. The wagon leaves when a siege is due. If the player doesn't
// fight in time, the wagon comes again now and then.
namespace demo {

// Whether a siege is announced and not yet decided.
bool IsSiegeAhead(RuleContext& context);
// Whether a siege is ahead and the player still has time to prepare or to fight. The food wagon doesn't come
// then.
bool IsSiegesTurn(RuleContext& context);
// Ends the visit of the food wagon. If the player may be in the middle of the wagon's minigame, returns
// false, and the wagon stays.
bool SendWagonAway(RuleContext& context);

// While a siege's results last, customers of some types pay more. Returns the factor for this type in
// thousandths, or 0 if its prices are normal.
int32_t SiegePriceFactor(RuleContext& context, const std::string& customerType);

}  // namespace demo
