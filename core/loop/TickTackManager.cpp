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
  // An object may register others, which are called in the same frame. It may also unregister itself: then
  // the object after it moves up and isn't called until the next frame.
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
