#pragma once

#include <cstdint>
#include <memory>
#include <source_location>
#include <vector>

#include "libs/base/CatchAndLog.h"
#include "libs/base/Delegate.h"
#include "libs/base/Subscription.h"

namespace base {

// The part of an Event that doesn't depend on its parameters.
class AnyEvent {
 public:
  AnyEvent(const AnyEvent&) = delete;
  AnyEvent& operator=(const AnyEvent&) = delete;

  void Clear();
  bool empty() const;

 protected:
  using Place = std::source_location;

  AnyEvent();
  ~AnyEvent();

  bool AddOnce(AnyDelegate&& listener);
  Subscription Subscribe(AnyDelegate&& listener);
  bool RemoveEqual(const AnyDelegate& listener);
  void Walk(DelegateCall call, Place place = Place::current()) const;

 private:
  struct List;
  List& Listeners();

  std::shared_ptr<List> _listeners;
};

// Something that happens. All listeners are called, in the order they began to listen.
//
//   timer->onCompleted.Add(this, &TimerBubble::OnCompleted);    // ends with either of the two
//   _subscription = timer->onCompleted.Add([] { … });           // ends when the token is dropped
//
// Raising walks the listeners as they were when it began: one added meanwhile is not called, one removed
// meanwhile or whose object died is skipped. A listener may destroy the event itself, the rest still hear it.
template <class... Args>
class Event : public AnyEvent {
  using Listener = Delegate<Args...>;

 public:
  // False, and nothing changes, when this member function of this object listens already.
  template <class Object, class Method>
  bool Add(Object* object, Method method) {
    return AddOnce(Listener(object, method));
  }
  template <class Function>
  Subscription Add(Function function) {
    return Subscribe(Listener(std::move(function)));
  }

  // False when it wasn't a listener.
  template <class Object, class Method>
  bool Remove(Object* object, Method method) {
    return RemoveEqual(Listener(object, method));
  }

  // An error of a listener is logged with this place, and the next one is called.
  void Raise(Args... args, Place place = Place::current()) const {
    Walk([&](const AnyDelegate& listener) { Listener::Call(listener, args...); }, place);
  }
  // For callers that must know whether all went well: errors go to `errors` instead of the log.
  void RaiseKeeping(FirstError& errors, Args... args) const {
    Walk([&](const AnyDelegate& listener) { errors.Try([&] { Listener::Call(listener, args...); }); });
  }
};

}  // namespace base
