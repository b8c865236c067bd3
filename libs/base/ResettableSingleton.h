#pragma once

#include <atomic>
#include <memory>

#include "libs/base/Namespaces.h"

namespace base {

namespace detail {
// Creates the object under a lock, once, and remembers it for ResetRun.
void* CreateResettableSingleton(std::atomic<void*>& slot, std::shared_ptr<void> (*create)());
}  // namespace detail

// The only T, created at the first use and destroyed by ResetRun. The game's static state is stored in such
// objects. So after ResetRun, a test or another player begins as after a fresh start of the program.
template <class T>
T& ResettableSingleton() {
  static std::atomic<void*> slot{nullptr};
  void* object = slot.load(std::memory_order_acquire);
  if (!object)
    object =
        detail::CreateResettableSingleton(slot, [] { return std::shared_ptr<void>(std::make_shared<T>()); });
  return *static_cast<T*>(object);
}

// Destroys all resettable singletons, the newest first. Called in tests, and when a run of the game ends.
void ResetRun();

}  // namespace base
