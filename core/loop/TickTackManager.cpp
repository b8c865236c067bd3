#include "core/loop/TickTackManager.h"

#include <algorithm>

#include "libs/base/CatchAndLog.h"

namespace core {

void TickTackManager::Register(Ref<ITicktackable> ticktackable, bool isLateUpdate) {
  (isLateUpdate ? _lateUpdateItems : _items).push_back(std::move(ticktackable));
}

void TickTackManager::Unregister(Ref<ITicktackable> ticktackable) {
  for (Items* items : {&_items, &_lateUpdateItems}) {
    auto place = std::ranges::find(*items, ticktackable);
    if (place != items->end()) items->erase(place);
  }
}

void TickTackManager::Tick(Items& items) {
  // An object may register others during this loop. They are called in the same frame. If an object
  // unregisters itself, the next object is skipped in this frame.
  bool anyGone = false;
  for (size_t i = 0; i < items.size(); ++i) {
    if (ITicktackable* item = items[i].get())
      CatchAndLog("a tick", [item] { item->TickTack(); });
    else
      anyGone = true;
  }
  if (anyGone) std::erase(items, nullptr);
}

}  // namespace core
