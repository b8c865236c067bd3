#pragma once

#include <cstdint>

#include "game/data/ModFunction.h"

namespace buffs {

struct Buff;

// Keeps the buffs for one kind of target, and notifies the targets when these buffs change.
class IAnyBuffStrategy {
 public:
  virtual ~IAnyBuffStrategy() = default;
  virtual void AddBuff(const Buff& buff) = 0;
  virtual void RemoveBuff(const Buff& buff) = 0;
  virtual void ClearForSource(int32_t sourceIdentCode) = 0;
  // Removes all buffs without notifying the targets.
  virtual void Clear() = 0;
};

template <class T>
class IBuffStrategy : public IAnyBuffStrategy {
 public:
  // Adds up the buffs for `buffFunction` that apply to the item. Passes the sum to the item's ModifyBuff.
  virtual void UpdateModFunctionForItem(T& item, ModFunction buffFunction) = 0;
};

}  // namespace buffs
