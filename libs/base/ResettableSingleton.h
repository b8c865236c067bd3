#pragma once

#include <atomic>
#include <memory>

#include "libs/base/Namespaces.h"

namespace base {

namespace detail {
// Creates the object under a lock, once, and remembers it for ResetRun.
void* CreateResettableSingleton(std::atomic<void*>& slot, std::shared_ptr<void> (*create)());
}  // namespace detail

// Returns the only object of type T. It is created at the first use and destroyed by ResetRun. The game's
// static state is stored in such objects. So after ResetRun, the game begins as after a fresh start of the
// program: for the next test, or for another player on this device.
template <class T>
T& ResettableSingleton() {
  static std::atomic<void*> slot{nullptr};
  void* object = slot.load(std::memory_order_acquire);
  if (!object)
    object =
        detail::CreateResettableSingleton(slot, [] { return std::shared_ptr<void>(std::make_shared<T>()); });
  return *static_cast<T*>(object);
}

// Destroys all resettable singletons, the newest first. Call it when the program ends, when the game starts
// again for another player, and in tests.
void ResetRun();

}  // namespace base
