#pragma once

#include "demo/rules/Rules.h"

namespace demo {

// What a customer of this type pays while trade thrives after a siege, in thousandths; 0 when it doesn't.
int32_t SiegePriceFactor(Turn& turn, const std::string& customerType);

}  // namespace demo
