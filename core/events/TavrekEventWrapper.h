#pragma once

#include <cstdint>
#include <memory>
#include <source_location>
#include <string_view>
#include <vector>

#include "core/events/GlobalEventsName.h"
#include "core/events/ITavrekEventGenerationChecker.h"
#include "core/events/TavrekEventListenerStrategy.h"
#include "libs/base/Delegate.h"
#include "libs/base/Subscription.h"

namespace core {

namespace detail {
void LogRejectedListener(std::string_view targetType, const std::source_location& place);
void CheckGeneration(int32_t generation, std::string_view callbackType, std::string_view targetType);
}  // namespace detail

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
class TavrekEventWrapper final : public ITavrekEventGenerationCheckable {
  using Strategy = TavrekEventListenerStrategy;
  using Place = std::source_location;

 public:
  TavrekEventWrapper() = default;
  TavrekEventWrapper(const TavrekEventWrapper&) = delete;
  TavrekEventWrapper& operator=(const TavrekEventWrapper&) = delete;

  // False, and nothing changes, when this function of this object listens already or the event is being shot.
  template <class Object, class Method>
  bool AddListener(Object* object, Method method, Strategy strategy = Strategy::Session,
                   Place place = Place::current()) {
    return Listeners().Add({object, method}, strategy, base::NameOfType<Object>(), place) != 0;
  }
  template <class Function>
  base::Subscription AddListener(Function function, Strategy strategy = Strategy::Session,
                                 Place place = Place::current()) {
    uint64_t id = Listeners().Add(std::move(function), strategy, "", place);
    return {_listeners, id};
  }
  // False when it doesn't listen, or no longer.
  template <class Object, class Method>
  bool RemoveListener(Object* object, Method method) {
    return _listeners && _listeners->Remove({object, method});
  }

  // The first error of a listener ends the shot and reaches the caller.
  void Shoot(Args... args) const {
    if (std::shared_ptr<List> listeners = _listeners) listeners->Shoot(args...);  // outlives this event
  }

  // Drops all listeners, or all but the persistent ones.
  void ClearAll(bool savePersistent) {
    if (_listeners) _listeners->Clear(savePersistent);
  }

  void CheckGenerations() const override {
    if (_listeners) _listeners->CheckGenerations();
  }

 private:
  using Action = base::Delegate<Args...>;

  struct EventWrapper {
    uint64_t id = 0;
    int32_t generation = 0;
    Strategy strategy = Strategy::Session;
    Action action;
    std::string_view targetType;
    bool isActive = true;
    bool isCalled = false;  // a one-shot listener that shoots the event again isn't called twice
  };

  struct List final : base::SubscriptionSource {
    std::vector<EventWrapper> wrappers;  // neither grows nor shrinks during a shot
    uint64_t lastId = 0;
    int shots = 0;  // how many are under way, one inside the other
    bool delayCleanup = false;

    uint64_t Add(Action action, Strategy strategy, std::string_view targetType, const Place& place) {
      for (const EventWrapper& wrapper : wrappers)
        if (wrapper.isActive && wrapper.action == action) return 0;
      if (shots > 0) {
        detail::LogRejectedListener(targetType, place);
        return 0;
      }
      wrappers.push_back(
          {++lastId, GlobalEventsName::EventGeneration(), strategy, std::move(action), targetType});
      return lastId;
    }

    bool Remove(const Action& action) {
      return DropIf([&](const EventWrapper& wrapper) { return wrapper.action == action; });
    }
    void Drop(uint64_t id) override {
      DropIf([id](const EventWrapper& wrapper) { return wrapper.id == id; });
    }
    void Clear(bool savePersistent) {
      DropIf([&](const EventWrapper& wrapper) {
        return !savePersistent || wrapper.strategy != Strategy::Persistent;
      });
    }

    void Shoot(Args... args) {
      struct Shot {
        explicit Shot(List& list) : list(list) { ++list.shots; }
        ~Shot() {
          --list.shots;
          list.CleanUp();
        }
        List& list;
      } shot(*this);
      for (EventWrapper& wrapper : wrappers) Call(wrapper, args...);
    }

    void Call(EventWrapper& wrapper, Args&... args) {
      if (!wrapper.isActive) return;
      if (!wrapper.action.alive()) return Deactivate(wrapper);
      if (wrapper.strategy != Strategy::SessionOneShot) return wrapper.action(args...);
      if (wrapper.isCalled) return;

      struct Calling {
        explicit Calling(bool& flag) : flag(flag) { flag = true; }
        ~Calling() { flag = false; }
        bool& flag;
      } calling(wrapper.isCalled);
      wrapper.action(args...);
      Deactivate(wrapper);  // but one that failed stays
    }

    void Deactivate(EventWrapper& wrapper) {
      wrapper.isActive = false;
      delayCleanup = true;
    }

    template <class Condition>
    bool DropIf(Condition condition) {
      bool any = false;
      for (EventWrapper& wrapper : wrappers) {
        if (!wrapper.isActive || !condition(wrapper)) continue;
        Deactivate(wrapper);
        any = true;
      }
      CleanUp();
      return any;
    }

    void CleanUp() {
      if (shots > 0 || !delayCleanup) return;
      delayCleanup = false;
      // Listeners die outside the list: what their lambdas hold may well touch this event.
      std::vector<EventWrapper> all = std::exchange(wrappers, {}), gone;
      for (EventWrapper& wrapper : all) (wrapper.isActive ? wrappers : gone).push_back(std::move(wrapper));
    }

    void CheckGenerations() const {
      for (const EventWrapper& wrapper : wrappers)
        if (wrapper.isActive && wrapper.action.alive() && wrapper.strategy != Strategy::Persistent)
          detail::CheckGeneration(wrapper.generation, base::NameOfType<Action>(), wrapper.targetType);
    }
  };

  List& Listeners() {
    if (!_listeners) _listeners = std::make_shared<List>();
    return *_listeners;
  }

  std::shared_ptr<List> _listeners;
};

}  // namespace core
