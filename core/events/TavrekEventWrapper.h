#pragma once

#include <cstdint>
#include <memory>
#include <source_location>
#include <string_view>

#include "core/events/GlobalEventsName.h"
#include "core/events/ITavrekEventGenerationChecker.h"
#include "core/events/TavrekEventListenerStrategy.h"
#include "libs/base/Delegate.h"
#include "libs/base/Subscription.h"

namespace core {

// The code of TavrekEventWrapper for all types of parameters.
class AnyTavrekEvent : public ITavrekEventGenerationCheckable {
 public:
  AnyTavrekEvent(const AnyTavrekEvent&) = delete;
  AnyTavrekEvent& operator=(const AnyTavrekEvent&) = delete;

  // Removes all listeners; with `savePersistent`, all except the persistent ones.
  void ClearAll(bool savePersistent);

 protected:
  using Strategy = TavrekEventListenerStrategy;
  using Place = std::source_location;

  AnyTavrekEvent();
  ~AnyTavrekEvent();

  bool AddOnce(base::AnyDelegate&& action, Strategy strategy, std::string_view targetType,
               const Place& place);
  base::Subscription Subscribe(base::AnyDelegate&& action, Strategy strategy, const Place& place);
  bool RemoveEqual(const base::AnyDelegate& action);
  void Walk(base::DelegateCall call, const Place& place) const;
  void CheckGenerationsOf(std::string_view callbackType) const;

 private:
  struct List;
  List& Listeners();

  std::shared_ptr<List> _listeners;
};

// An event of the game's models and services.
//
//   TavrekEventWrapper<int32_t> onLevelUp;
//   player.onLevelUp.AddListener(this, &LevelWindow::OnLevelUp);
//   _subscription = player.onLevelUp.AddListener([](int32_t level) { … });  // until _subscription is dropped
//
// Unlike a plain Event, it can remove listeners after their first call or at the end of a session (ClearAll),
// and it accepts no new listeners while it is being raised. Listeners are called in the order in which they
// were added. While they run, they may remove other listeners, which then aren't called, and they may clear,
// raise or destroy the event.
template <class... Args>
class TavrekEventWrapper final : public AnyTavrekEvent {
  using Action = base::Delegate<Args...>;

 public:
  // Returns false and changes nothing if this function of this object is already a listener, or while the
  // event is raised.
  template <class Object, class Method>
  bool AddListener(Object* object, Method method, Strategy strategy = Strategy::Session,
                   Place place = Place::current()) {
    return AddOnce(Action(object, method), strategy, base::NameOfType<Object>(), place);
  }
  template <class Function>
  base::Subscription AddListener(Function function, Strategy strategy = Strategy::Session,
                                 Place place = Place::current()) {
    return Subscribe(Action(std::move(function)), strategy, place);
  }
  // Returns false if this function isn't a listener.
  template <class Object, class Method>
  bool RemoveListener(Object* object, Method method) {
    return RemoveEqual(Action(object, method));
  }

  // Raises the event. If a listener fails, this is logged with `place`, and the others are still called.
  void Shoot(Args... args, Place place = Place::current()) const {
    Walk([&](const base::AnyDelegate& action) { Action::Call(action, args...); }, place);
  }

  void CheckGenerations() const override { CheckGenerationsOf(base::NameOfType<Action>()); }
};

}  // namespace core
