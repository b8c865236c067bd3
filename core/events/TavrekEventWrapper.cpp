#include "core/events/TavrekEventWrapper.h"

#include <utility>
#include <vector>

#include "libs/base/CatchAndLog.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

struct EventWrapper {
  uint64_t id = 0;
  int32_t generation = 0;
  TavrekEventListenerStrategy strategy = TavrekEventListenerStrategy::Session;
  AnyDelegate action;
  std::string_view targetType;
  bool isActive = true;
  bool isCalled = false;  // whether a one-shot listener is running: then it isn't called again
};

void LogRejectedListener(std::string_view targetType, const std::source_location& place) {
  // The text doesn't name the function, because the log adds the place of the call.
  CustomLog::LogError(Format("Reject adding listener: {0} if clean up delayed", targetType), place);
}

void CheckGeneration(int32_t generation, std::string_view callbackType, std::string_view targetType) {
  if (generation < GlobalEventsName::EventGeneration())
    TheConsole().Write(ConsoleKind::warning,
                       Format("Generation leak from {0}, registered in gen {1} by target type {2}",
                              callbackType, generation, targetType));
}

}  // namespace

struct AnyTavrekEvent::List final : base::SubscriptionSource {
  std::vector<EventWrapper> wrappers;  // none is added or erased while the event is raised
  uint64_t lastId = 0;
  int shots = 0;  // how many nested calls of Shoot are running
  bool delayCleanup = false;

  uint64_t Add(AnyDelegate action, Strategy strategy, std::string_view targetType, const Place& place) {
    for (const EventWrapper& wrapper : wrappers)
      if (wrapper.isActive && wrapper.action == action) return 0;
    if (shots > 0) {
      LogRejectedListener(targetType, place);
      return 0;
    }
    // Removes listeners whose objects are gone before the list grows: they would pile up in an event that is
    // rarely raised.
    if (wrappers.size() == wrappers.capacity())
      DropIf([](const EventWrapper& wrapper) { return !wrapper.action.alive(); });
    wrappers.push_back(
        {++lastId, GlobalEventsName::EventGeneration(), strategy, std::move(action), targetType});
    return lastId;
  }

  bool Remove(const AnyDelegate& action) {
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

  void Shoot(base::DelegateCall call, const Place& place) {
    struct Shot {
      explicit Shot(List& list) : list(list) { ++list.shots; }
      ~Shot() {
        --list.shots;
        list.CleanUp();
      }
      List& list;
    } shot(*this);
    for (EventWrapper& wrapper : wrappers) CatchAndLog(place, [&] { Call(wrapper, call); });
  }

  void Call(EventWrapper& wrapper, base::DelegateCall call) {
    if (!wrapper.isActive) return;
    if (!wrapper.action.alive()) return Deactivate(wrapper);
    if (wrapper.strategy != Strategy::SessionOneShot) return call(wrapper.action);
    if (wrapper.isCalled) return;

    struct Calling {
      explicit Calling(bool& flag) : flag(flag) { flag = true; }
      ~Calling() { flag = false; }
      bool& flag;
    } calling(wrapper.isCalled);
    call(wrapper.action);
    Deactivate(wrapper);  // not reached if the listener throws: then the next Shoot calls it again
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
    // The inactive listeners are destroyed last, together with `gone`: objects in their lambdas may use this
    // event in their destructors.
    std::vector<EventWrapper> all = std::exchange(wrappers, {}), gone;
    for (EventWrapper& wrapper : all) (wrapper.isActive ? wrappers : gone).push_back(std::move(wrapper));
  }

  void CheckGenerations(std::string_view callbackType) const {
    for (const EventWrapper& wrapper : wrappers)
      if (wrapper.isActive && wrapper.action.alive() && wrapper.strategy != Strategy::Persistent)
        CheckGeneration(wrapper.generation, callbackType, wrapper.targetType);
  }
};

AnyTavrekEvent::AnyTavrekEvent() = default;
AnyTavrekEvent::~AnyTavrekEvent() = default;

AnyTavrekEvent::List& AnyTavrekEvent::Listeners() {
  if (!_listeners) _listeners = std::make_shared<List>();
  return *_listeners;
}

bool AnyTavrekEvent::AddOnce(AnyDelegate&& action, Strategy strategy, std::string_view targetType,
                             const Place& place) {
  return Listeners().Add(std::move(action), strategy, targetType, place) != 0;
}

Subscription AnyTavrekEvent::Subscribe(AnyDelegate&& action, Strategy strategy, const Place& place) {
  uint64_t id = Listeners().Add(std::move(action), strategy, "", place);
  return {_listeners, id};
}

bool AnyTavrekEvent::RemoveEqual(const AnyDelegate& action) {
  return _listeners && _listeners->Remove(action);
}

void AnyTavrekEvent::Walk(DelegateCall call, const Place& place) const {
  // The copy keeps the list alive, because a listener may destroy this event.
  if (std::shared_ptr<List> listeners = _listeners) listeners->Shoot(call, place);
}

void AnyTavrekEvent::ClearAll(bool savePersistent) {
  if (_listeners) _listeners->Clear(savePersistent);
}

void AnyTavrekEvent::CheckGenerationsOf(std::string_view callbackType) const {
  if (_listeners) _listeners->CheckGenerations(callbackType);
}

}  // namespace core
