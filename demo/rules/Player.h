#pragma once

#include "demo/rules/Rules.h"

namespace demo {

int64_t PlayerId(Turn& turn);
// What everybody may know of a shopkeeper: an RKUserInfo.
Json UserInfo(Turn& turn, const std::string& id);
// What a buff of his buildings adds to a whole number; 0 without it.
int32_t BonusOf(Turn& turn, const std::string& buff);
// When the day began that it is now, for a player who is there. Days turn at the same hour as before, but
// hours away from now: who comes every evening meets each of them.
double BeginOfDay(double now, double anyBefore, double length);

}  // namespace demo
