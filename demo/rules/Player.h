#pragma once

#include "demo/rules/Rules.h"

namespace demo {

int64_t PlayerId(RuleContext& context);
// The public profile of a shopkeeper (RKUserInfo).
Json UserInfo(RuleContext& context, const std::string& id);
// The bonus that the player's buildings give by a buff such as "hero_level_cap". Returns 0 if he doesn't have
// the buff.
int32_t BonusOf(RuleContext& context, const std::string& buff);
// Returns when the current day of a battle pass or calendar began. Each day has `length` seconds, and
// `anyBefore` is the beginning of an earlier day. The result is at least a quarter and at most three quarters
// of a day before `now`. So a player who comes every evening, a little earlier or later, misses no day.
double BeginOfDay(double now, double anyBefore, double length);

}  // namespace demo
