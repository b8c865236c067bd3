#pragma once

#include <cstdint>

#include "game/data/ModFunction.h"

namespace buffs {

struct Buff;

// Keeps the buffs of one kind of target, and tells the targets when theirs change.
class IAnyBuffStrategy {
 public:
  virtual ~IAnyBuffStrategy() = default;
  virtual void AddBuff(const Buff& buff) = 0;
  virtual void RemoveBuff(const Buff& buff) = 0;
  virtual void ClearForSource(int32_t sourceIdentCode) = 0;
  // Removes all buffs without telling the targets.
  virtual void Clear() = 0;
};

template <class T>
class IBuffStrategy : public IAnyBuffStrategy {
 public:
  // Sums the buffs of that function which apply to the item, and hands the sum to its ModifyBuff.
  virtual void UpdateModFunctionForItem(T& item, ModFunction buffFunction) = 0;
};

}  // namespace buffs
