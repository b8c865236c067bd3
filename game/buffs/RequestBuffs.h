#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/buffs/BuffData.h"
#include "game/buffs/IBuffStrategy.h"

namespace buffs {

// How a target has one of its numbers worked out anew: its ModifyBuff is called before this returns. Where no
// strategy keeps buffs for its kind, it has none.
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
