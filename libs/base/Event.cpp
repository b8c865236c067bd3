/*
 * Keeps the listeners of an event and calls them in order, even while listeners add or remove
 * others. The list is made on first use and shared: the event holds it, Walk holds it during the
 * calls, and a Subscription gets it with the id of its slot. While `walks` is above zero, `slots`
 * stays as it is: removals only set a mark, and additions wait in `added`. Tidy catches up when
 * the last walk ends.
 */
#include "libs/base/Event.h"

#include <atomic>
#include <iterator>

#include "libs/base/ListenerCount.h"

namespace base {
namespace {

std::atomic<int64_t> slotCount;

// Counts the slots of all events. With a copy constructor declared there is no implicit move, so a
// moved slot is counted as a new one, which balances the destructor of the old one.
struct Counted {
  Counted() { slotCount.fetch_add(1, std::memory_order_relaxed); }
  Counted(const Counted&) noexcept : Counted() {}
  Counted& operator=(const Counted&) = default;
  ~Counted() { slotCount.fetch_sub(1, std::memory_order_relaxed); }
};

struct Slot {
  uint64_t id = 0;
  bool removed = false;
  AnyDelegate listener;
  [[no_unique_address]] Counted counted;
};

}  // namespace

int64_t ListenerCount() { return slotCount; }

struct AnyEvent::List final : SubscriptionSource {
  std::vector<Slot> slots;
  std::vector<Slot> added;  // listeners added while `slots` is walked through
  uint64_t lastId = 0;
  int walks = 0;
  bool untidy = false;

  uint64_t Add(AnyDelegate listener) {
    // Removes dead listeners before the list grows: they would pile up in an event that is seldom raised.
    if (!slots.empty() && slots.size() == slots.capacity()) {
      // Makes Tidy search even if no dead listener has been noticed yet. During a walk Tidy
      // returns at once, and the new slot goes to `added`.
      untidy = true;
      Tidy();
    }
    (walks > 0 ? added : slots).push_back({++lastId, false, std::move(listener)});
    return lastId;
  }
  template <class Matches>
  Slot* Find(Matches matches) {
    for (std::vector<Slot>* part : {&slots, &added})
      for (Slot& slot : *part)
        if (!slot.removed && matches(slot)) return &slot;
    return nullptr;
  }
  // Tidy may destroy or move `slot`, so it must not be used after this call.
  void Remove(Slot& slot) {
    slot.removed = untidy = true;
    Tidy();
  }
  void Drop(uint64_t id) override {
    if (Slot* slot = Find([id](const Slot& slot) { return slot.id == id; })) Remove(*slot);
  }
  void Clear() {
    for (std::vector<Slot>* part : {&slots, &added})
      for (Slot& slot : *part) slot.removed = untidy = true;
    Tidy();
  }
  // With slots 1, 2 (removed) and 3, and 4 in `added`, `slots` becomes 1, 3, 4, and 2 goes to
  // `gone`. So the order of adding is kept.
  void Tidy() {
    if (walks > 0 || (!untidy && added.empty())) return;
    untidy = false;
    // Removed listeners are destroyed last: destructors of their captures may use this event.
    std::vector<Slot> all = std::move(slots), gone;
    slots.clear();
    all.insert(all.end(), std::make_move_iterator(added.begin()), std::make_move_iterator(added.end()));
    added.clear();
    for (Slot& slot : all) {
      bool stays = !slot.removed && slot.listener.alive();
      (stays ? slots : gone).push_back(std::move(slot));
    }
  }
};

AnyEvent::AnyEvent() = default;
AnyEvent::~AnyEvent() = default;

AnyEvent::List& AnyEvent::Listeners() {
  if (!_listeners) _listeners = std::make_shared<List>();
  return *_listeners;
}

bool AnyEvent::AddOnce(AnyDelegate&& listener) {
  if (Listeners().Find([&](const Slot& slot) { return slot.listener == listener; })) return false;
  _listeners->Add(std::move(listener));
  return true;
}

Subscription AnyEvent::Subscribe(AnyDelegate&& listener) {
  uint64_t id = Listeners().Add(std::move(listener));
  return Subscription(_listeners, id);
}

bool AnyEvent::RemoveEqual(const AnyDelegate& listener) {
  if (!_listeners) return false;
  Slot* slot = _listeners->Find([&](const Slot& slot) { return slot.listener == listener; });
  if (slot) _listeners->Remove(*slot);
  return slot != nullptr;
}

void AnyEvent::Clear() {
  if (_listeners) _listeners->Clear();
}

bool AnyEvent::empty() const {
  return !_listeners || !_listeners->Find([](const Slot& slot) { return slot.listener.alive(); });
}

void AnyEvent::Walk(DelegateCall call, Place place) const {
  if (!_listeners || _listeners->slots.empty()) return;
  std::shared_ptr<List> list = _listeners;  // keeps the list alive if a listener destroys this event
  struct Walking {
    explicit Walking(List& list) : list(list) { ++list.walks; }
    // Walks can be nested, when a listener raises the same event: the inner one lowers `walks`
    // from 2 to 1, and only the outer one tidies.
    ~Walking() {
      --list.walks;
      list.Tidy();
    }
    List& list;
  } walking(*list);

  for (const Slot& slot : list->slots) {
    if (slot.removed) continue;
    if (!slot.listener.alive())
      list->untidy = true;
    else
      CatchAndLog(place, [&] { call(slot.listener); });
  }
}

}  // namespace base
