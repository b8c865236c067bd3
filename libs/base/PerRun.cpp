#include "libs/base/PerRun.h"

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
  static std::vector<Entry> entries;
  return entries;
}

}  // namespace

void* detail::CreatePerRun(std::atomic<void*>& slot, std::shared_ptr<void> (*create)()) {
  std::lock_guard guard(Lock());
  if (void* made = slot.load(std::memory_order_acquire)) return made;
  std::shared_ptr<void> object = create();
  void* address = object.get();
  Entries().push_back({&slot, std::move(object)});
  slot.store(address, std::memory_order_release);
  return address;
}

void ResetRun() {
  std::lock_guard guard(Lock());
  // A destructor may wake another object; the loop ends when none is left.
  while (!Entries().empty()) {
    Entry last = std::move(Entries().back());
    Entries().pop_back();
    last.slot->store(nullptr, std::memory_order_release);
    last.object.reset();
  }
}

}  // namespace base
