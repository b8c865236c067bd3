#include "libs/base/ResettableSingleton.h"

#include <mutex>
#include <vector>

namespace base {
namespace {

struct Entry {
  std::atomic<void*>* slot;
  std::shared_ptr<void> object;
};

// Recursive: an object may need others while it is made.
std::recursive_mutex& Lock() {
  static std::recursive_mutex lock;
  return lock;
}

std::vector<Entry>& Entries() {
  // If the program ends without ResetRun, this destroys the singletons, the newest first. Their destructors
  // may use older ones.
  struct Kept {
    std::vector<Entry> entries;
    ~Kept() { ResetRun(); }
  };
  static Kept kept;
  return kept.entries;
}

}  // namespace

void* detail::CreateResettableSingleton(std::atomic<void*>& slot, std::shared_ptr<void> (*create)()) {
  std::lock_guard guard(Lock());
  if (void* made = slot.load(std::memory_order_acquire)) return made;
  std::shared_ptr<void> object = create();
  void* address = object.get();
  Entries().push_back({&slot, std::move(object)});
  slot.store(address, std::memory_order_release);
  return address;
}

void ResetRun() {
  // A destructor may create another object, so the loop ends only when none is left.
  for (;;) {
    std::unique_lock guard(Lock());
    if (Entries().empty()) return;
    Entry last = std::move(Entries().back());
    Entries().pop_back();
    last.slot->store(nullptr, std::memory_order_release);
    // Destroy the object without the lock: its destructor may wait for a thread that needs the lock.
    guard.unlock();
    last.object.reset();
  }
}

}  // namespace base
