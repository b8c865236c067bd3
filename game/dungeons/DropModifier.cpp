/*
 * Applies dungeon buffs to the base value of an item's drop. The modifier's callback requests the
 * buffs for this object, and ModifyBuff takes their sum and stores the result.
 */
#include "game/dungeons/DropModifier.h"

#include "game/buffs/RequestBuffs.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

namespace {

constexpr ModFunction Drop = ModFunction::buff_dungeon_reagent_modifier;

bool IsImplemented(ModFunction function) {
  if (function != Drop) CustomLog::LogError(Format("Buff {0} is not implemented", function));
  return function == Drop;
}

}  // namespace

// The callback captures `this`, so the object must stay at its address while `_modifier` can call
// it.
DropModifier::DropModifier(std::string dungeon, std::string item, double baseValue)
    : dungeon(std::move(dungeon)),
      item(std::move(item)),
      _modifier([this] { buffs::RequestBuffs(*this, Drop); }, baseValue) {}

void DropModifier::ModifySelf(ModFunction function, int32_t, const Args&) {
  throw NotImplementedError(Format("A drop modifier has no levels that change {0}", function));
}

void DropModifier::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  // Starts from the source value, not the current one, so repeated updates don't add up.
  if (IsImplemented(function))
    _modifier.SetValue(economy::LogicCalculator::CalculateValue(_modifier.sourceValue(), sum));
}

void DropModifier::ModFunctionUpdated(ModFunction function) {
  if (IsImplemented(function)) _modifier.SetDirty();
}

}  // namespace dungeons
