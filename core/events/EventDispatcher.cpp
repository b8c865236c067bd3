/*
 * Delivers named events to their listeners, either at once or through the home thread helper.
 */
#include "core/events/EventDispatcher.h"

#include "core/loop/IHomeThreadHelper.h"

namespace core {

void EventDispatcher::ExecuteEvent(std::string eventName, std::any parameter) {
  // The lambda owns the name and parameter, since it may run after this call has returned.
  _homeThreadHelper.Execute(
      [self = _self, eventName = std::move(eventName), parameter = std::move(parameter)] {
        if (self) self->ExecuteEventImmediately(eventName, parameter);
      });
}

void EventDispatcher::ExecuteEventImmediately(std::string_view eventName, const std::any& parameter) {
  // The copied pointer keeps the Event alive if a handler destroys the dispatcher or adds to
  // `_handlers`. Without listeners, nothing happens.
  if (auto* handlers = _handlers.Find(eventName)) std::shared_ptr(*handlers)->Raise(parameter);
}

Subscription EventDispatcher::AddEventListener(std::string_view eventName, Handler handler) {
  auto& handlers = _handlers[eventName];
  if (!handlers) handlers = std::make_shared<Event<const std::any&>>();
  return handlers->Add(std::move(handler));
}

}  // namespace core
