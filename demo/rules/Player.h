#pragma once

#include "demo/rules/Rules.h"

namespace demo {

int64_t PlayerId(RuleContext& context);
// The public profile of a shopkeeper (RKUserInfo).
Json UserInfo(RuleContext& context, const std::string& id);
// What a buff of the player's buildings adds to a whole number; 0 if he doesn't have the buff.
int32_t BonusOf(RuleContext& context, const std::string& buff);
// When the current day of a battle pass or calendar began, for a player who is in the game `now`. Days begin
// at the hour of `anyBefore`. If that is less than a quarter of a day from `now`, the hour is moved, so that
// a player who comes every evening misses no day.
double BeginOfDay(double now, double anyBefore, double length);

}  // namespace demo
