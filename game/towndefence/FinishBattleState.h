#pragma once

#include <string>

#include "libs/base/Namespaces.h"
#include "libs/base/OrderedMap.h"

namespace towndefence {

struct FinishBattleState {
  OrderedMap<std::string, int32_t> towersState;  // by tower: 1 if it stands, 0 if it has fallen
  int32_t aliveChampions = 0, aliveHeroes = 0;
};

}  // namespace towndefence
