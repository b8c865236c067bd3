#pragma once

#include "demo/rules/Rules.h"

namespace demo {

int64_t PlayerId(RuleContext& context);
// The public profile of a shopkeeper (RKUserInfo).
Json UserInfo(RuleContext& context, const std::string& id);
// The bonus that the player's buildings give by a buff such as "hero_level_cap". Returns 0 if he doesn't have
// the buff.
int32_t BonusOf(RuleContext& context, const std::string& buff);
// When the current day of a battle pass or calendar began. `anyBefore` is the beginning of an earlier day,
// and `length` the seconds of a day. The result is a quarter to three quarters of a day before `now`, so that
// a player who comes every evening misses no day.
double BeginOfDay(double now, double anyBefore, double length);

}  // namespace demo
