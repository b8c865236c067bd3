#pragma once

#include "demo/rules/Rules.h"

namespace demo {

int64_t PlayerId(Turn& turn);
// What everybody may know of a shopkeeper: an RKUserInfo.
Json UserInfo(Turn& turn, const std::string& id);

}  // namespace demo
