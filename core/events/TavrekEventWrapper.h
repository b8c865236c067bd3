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

// All of a TavrekEventWrapper that doesn't depend on its parameters.
class AnyTavrekEvent : public ITavrekEventGenerationCheckable {
 public:
  AnyTavrekEvent(const AnyTavrekEvent&) = delete;
  AnyTavrekEvent& operator=(const AnyTavrekEvent&) = delete;

  // Drops all listeners, or all but the persistent ones.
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

// The event of the game's models and services.
//
//   TavrekEventWrapper<int32_t> onLevelUp;
//   player.onLevelUp.AddListener(this, &LevelWindow::OnLevelUp);
//   _subscription = player.onLevelUp.AddListener([](int32_t level) { … });    // ends with its token
//
// It differs from a plain Event in that listeners may leave after their first call or with their session
// (ClearAll), and that none can be added while it is shot. They are called in the order they came, each once;
// one that is removed or whose object dies meanwhile isn't called. Listeners may remove others, clear, shoot
// or destroy the event.
template <class... Args>
class TavrekEventWrapper final : public AnyTavrekEvent {
  using Action = base::Delegate<Args...>;

 public:
  // False, and nothing changes, when this function of this object listens already or the event is being shot.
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
  // False when it doesn't listen, or no longer.
  template <class Object, class Method>
  bool RemoveListener(Object* object, Method method) {
    return RemoveEqual(Action(object, method));
  }

  // An error of a listener is logged with this place, and the next one is called.
  void Shoot(Args... args, Place place = Place::current()) const {
    Walk([&](const base::AnyDelegate& action) { Action::Call(action, args...); }, place);
  }

  void CheckGenerations() const override { CheckGenerationsOf(base::NameOfType<Action>()); }
};

}  // namespace core
