/*
 * Declares a dispatcher that keeps one Event for each name. ExecuteEvent leaves the delivery to
 * the home thread helper, while ExecuteEventImmediately calls the handlers on the caller's thread.
 */
#pragma once

#include <memory>

#include "core/events/IEventDispatcher.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace core {

class IHomeThreadHelper;

class EventDispatcher final : public IEventDispatcher, public Tracked {
 public:
  explicit EventDispatcher(IHomeThreadHelper& homeThread) : _homeThreadHelper(homeThread) {}

  void ExecuteEvent(std::string eventName, std::any parameter) override;
  void ExecuteEventImmediately(std::string_view eventName, const std::any& parameter) override;
  Subscription AddEventListener(std::string_view eventName, Handler handler) override;

 private:
  IHomeThreadHelper& _homeThreadHelper;
  const Ref<EventDispatcher> _self{this};  // other threads may copy a Ref, but not make one
  // An entry is made by the first listener of a name and stays when its listeners are gone.
  OrderedMap<std::string, std::shared_ptr<Event<const std::any&>>> _handlers;
};

}  // namespace core
