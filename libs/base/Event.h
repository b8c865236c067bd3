#pragma once

#include <cstdint>
#include <iterator>
#include <memory>
#include <vector>

#include "libs/base/Delegate.h"
#include "libs/base/Guarded.h"
#include "libs/base/Subscription.h"

namespace base {

// Something that happened, told to whoever listens, in the order they began to listen.
//
//   timer->onCompleted.Add(this, &TimerBubble::OnCompleted);    // ends with either of the two
//   _subscription = timer->onCompleted.Add([] { … });           // ends when the token is dropped
//
// Raising walks the listeners as they were when it began: one added meanwhile is not called, one removed
// meanwhile or whose object died is skipped. A listener may destroy the event itself, the rest still hear it.
template <class... Args>
class Event {
 public:
  Event() = default;
  Event(const Event&) = delete;
  Event& operator=(const Event&) = delete;

  // False, and nothing changes, when this member function of this object listens already.
  template <class Object, class Method>
  bool Add(Object* object, Method method) {
    Delegate<Args...> listener(object, method);
    if (Find(listener)) return false;
    Listeners().Add(std::move(listener));
    return true;
  }
  template <class Function>
  Subscription Add(Function function) {
    uint64_t id = Listeners().Add(Delegate<Args...>(std::move(function)));
    return Subscription(_listeners, id);
  }

  // False when it did not listen.
  template <class Object, class Method>
  bool Remove(Object* object, Method method) {
    Slot* slot = Find(Delegate<Args...>(object, method));
    if (slot) _listeners->Remove(*slot);
    return slot != nullptr;
  }
  void Clear() {
    if (_listeners) _listeners->Clear();
  }
  bool empty() const {
    return !_listeners || !_listeners->Find([](const Slot& slot) { return slot.listener.alive(); });
  }

  // An error of a listener ends the raising and reaches the caller.
  void Raise(Args... args) const {
    Walk([&](const Delegate<Args...>& listener) { listener(args...); });
  }
  // An error of a listener is logged, and the next one is called.
  void RaiseGuarded(const char* what, Args... args) const {
    Walk([&](const Delegate<Args...>& listener) { Guarded(what, [&] { listener(args...); }); });
  }

 private:
  struct Slot {
    uint64_t id = 0;
    bool removed = false;
    Delegate<Args...> listener;
  };

  struct List final : SubscriptionSource {
    std::vector<Slot> slots;
    std::vector<Slot> added;  // while the slots are walked, which must not move then
    uint64_t lastId = 0;
    int walks = 0;
    bool untidy = false;

    uint64_t Add(Delegate<Args...> listener) {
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
    void Tidy() {
      if (walks > 0 || (!untidy && added.empty())) return;
      untidy = false;
      // Listeners die outside the list: their captures may well touch this event.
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

  struct Walking {
    explicit Walking(List& list) : list(list) { ++list.walks; }
    ~Walking() {
      --list.walks;
      list.Tidy();
    }
    List& list;
  };

  List& Listeners() {
    if (!_listeners) _listeners = std::make_shared<List>();
    return *_listeners;
  }

  Slot* Find(const Delegate<Args...>& listener) const {
    if (!_listeners) return nullptr;
    return _listeners->Find([&](const Slot& slot) { return slot.listener == listener; });
  }

  template <class Call>
  void Walk(Call call) const {
    if (!_listeners || _listeners->slots.empty()) return;
    std::shared_ptr<List> list = _listeners;  // outlives this event
    Walking walking(*list);
    for (const Slot& slot : list->slots) {
      if (slot.removed) continue;
      if (slot.listener.alive())
        call(slot.listener);
      else
        list->untidy = true;
    }
  }

  std::shared_ptr<List> _listeners;
};

}  // namespace base
