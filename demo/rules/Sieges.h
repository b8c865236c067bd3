#pragma once

#include "demo/rules/Rules.h"

namespace demo {

bool IsSiegeAhead(Turn& turn);  // announced, and not yet decided

// What a customer of this type pays while trade thrives after a siege, in thousandths; 0 when it doesn't.
int32_t SiegePriceFactor(Turn& turn, const std::string& customerType);

}  // namespace demo
