#pragma once

#include <string>

#include "game/data/ModFunction.h"
#include "game/data/heroes/HeroEnums.h"
#include "libs/base/OrderedMap.h"

namespace buffs {

struct BuffDataSum;

// Something whose numbers buffs and levels change. It hears ModFunctionUpdated and marks that number dirty;
// to work it out anew it asks the IBuffStrategy of its kind, which answers with ModifyBuff.
class IModifyAgent {
 public:
  using Args = OrderedMap<std::string, std::string>;
  virtual ~IModifyAgent() = default;

  virtual ModTargetType modTargetType() const = 0;
  // Applies a permanent change that comes with a level.
  virtual void ModifySelf(ModFunction function, int32_t value, const Args& args) = 0;
  virtual void ModifyBuff(ModFunction function, const BuffDataSum& sum) = 0;
  virtual void ModFunctionUpdated(ModFunction function) = 0;
};

}  // namespace buffs
