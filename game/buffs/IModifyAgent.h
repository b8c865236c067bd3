#pragma once

#include <string>

#include "game/data/ModFunction.h"
#include "game/data/heroes/HeroEnums.h"
#include "libs/base/OrderedMap.h"

namespace buffs {

struct BuffDataSum;

// An object whose numbers are changed by buffs and levels. ModFunctionUpdated marks a number as out of date.
// To calculate the number again, the object calls RequestBuffs, which calls the object's ModifyBuff.
class IModifyAgent {
 public:
  using Args = OrderedMap<std::string, std::string>;
  virtual ~IModifyAgent() = default;

  virtual ModTargetType modTargetType() const = 0;
  // Applies a permanent change that the object gets at a new level.
  virtual void ModifySelf(ModFunction function, int32_t value, const Args& args) = 0;
  virtual void ModifyBuff(ModFunction function, const BuffDataSum& sum) = 0;
  virtual void ModFunctionUpdated(ModFunction function) = 0;
};

}  // namespace buffs
