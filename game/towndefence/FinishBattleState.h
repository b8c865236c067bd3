#pragma once

#include <string>

#include "libs/base/Namespaces.h"
#include "libs/base/OrderedMap.h"

namespace towndefence {

// What is left when a battle has ended.
struct FinishBattleState {
  OrderedMap<std::string, int32_t> towersState;  // 1: it stands; 0: it fell
  int32_t aliveChampions = 0, aliveHeroes = 0;
};

}  // namespace towndefence
