/*
 * Keeps separate lists for the normal and the late tick, and runs both through the same loop.
 */
#pragma once

#include <vector>

#include "core/loop/ITickTackManager.h"

namespace core {

class TickTackManager final : public ITickTackManager {
 public:
  void Register(Ref<ITicktackable> ticktackable, bool isLateUpdate = false) override;
  void Unregister(Ref<ITicktackable> ticktackable) override;
  void TickTack() override { Tick(_items); }
  void LateTickTack() override { Tick(_lateUpdateItems); }

 private:
  using Items = std::vector<Ref<ITicktackable>>;
  // Goes by index, because a Register during a tick may reallocate the vector and invalidate
  // iterators. Destroyed objects show up as null and are erased after the loop.
  static void Tick(Items& items);

  Items _items, _lateUpdateItems;
};

}  // namespace core
