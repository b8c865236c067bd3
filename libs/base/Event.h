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

// An event. Its listeners are called in the order in which they were added.
//
//   timer->onCompleted.Add(this, &TimerBubble::OnCompleted);  // until the timer or this object is destroyed
//   _subscription = timer->onCompleted.Add([] { … });         // until `_subscription` is destroyed
//
// Raise calls those listeners that were there when it began. Listeners that were added since then aren't
// called, nor are those that were removed or whose object has died. If a listener destroys the event, the
// other listeners are still called.
template <class... Args>
class Event : public AnyEvent {
  using Listener = Delegate<Args...>;

 public:
  // Returns false and changes nothing if this member function of this object is a listener already.
  template <class Object, class Method>
  bool Add(Object* object, Method method) {
    return AddOnce(Listener(object, method));
  }
  template <class Function>
  Subscription Add(Function function) {
    return Subscribe(Listener(std::move(function)));
  }

  // Returns false if this member function of this object wasn't a listener.
  template <class Object, class Method>
  bool Remove(Object* object, Method method) {
    return RemoveEqual(Listener(object, method));
  }

  // If a listener fails, its error is logged with `place`, and the next listener is called.
  void Raise(Args... args, Place place = Place::current()) const {
    Walk([&](const AnyDelegate& listener) { Listener::Call(listener, args...); }, place);
  }
  // Calls all listeners, and passes their errors to `errors`. So the caller learns whether a listener has
  // failed.
  void RaiseKeeping(FirstError& errors, Args... args) const {
    Walk([&](const AnyDelegate& listener) { errors.Try([&] { Listener::Call(listener, args...); }); });
  }
};

}  // namespace base
