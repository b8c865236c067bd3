#pragma once

#include "demo/rules/Rules.h"

namespace demo {

int64_t PlayerId(RuleContext& context);
// What everybody may know of a shopkeeper: an RKUserInfo.
Json UserInfo(RuleContext& context, const std::string& id);
// What a buff of his buildings adds to a whole number; 0 without it.
int32_t BonusOf(RuleContext& context, const std::string& buff);
// When the current day began, for a player who is in the game now. Days keep beginning at the same hour,
// unless that is too near to now: it is moved away by some hours, so that a player who comes every evening
// misses no day.
double BeginOfDay(double now, double anyBefore, double length);

}  // namespace demo
