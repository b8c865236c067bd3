#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/buffs/BuffData.h"
#include "game/buffs/IBuffStrategy.h"

namespace buffs {

// Makes the target calculate one of its numbers again: calls the target's ModifyBuff with the sum of the
// buffs for `function`. The sum is empty if no IBuffStrategy is registered for the target's class.
//
//   ModValue<double> _expBonus{[this] { RequestBuffs(*this, ModFunction::buff_exp_gain); }, 1};
template <class T>
void RequestBuffs(T& target, ModFunction function) {
  if (Ref<IBuffStrategy<T>> strategy = TheGame::ioc().TryGetClass<IBuffStrategy<T>>())
    strategy->UpdateModFunctionForItem(target, function);
  else
    target.ModifyBuff(function, BuffDataSum());
}

}  // namespace buffs
