#include "core/events/EventDispatcher.h"

#include "core/loop/IHomeThreadHelper.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace core {

void EventDispatcher::ExecuteEvent(std::string eventName, std::any parameter) {
  _homeThreadHelper.Execute(
      [self = _self, eventName = std::move(eventName), parameter = std::move(parameter)] {
        if (self) self->ExecuteEventImmediately(eventName, parameter);
      });
}

void EventDispatcher::ExecuteEventImmediately(std::string_view eventName, const std::any& parameter) {
  auto* handlers = _handlers.Find(eventName);
  if (!handlers) return;
  std::string tag = logTag;  // a handler may end this dispatcher
  try {
    std::shared_ptr(*handlers)->Raise(parameter);
  } catch (...) {
    CustomLog::log().LogErrorFormat("EventDispatcher", "({0}) Unhandled exception in event handler! {1}", tag,
                                    ErrorPtr::Current()->Describe());
  }
}

Subscription EventDispatcher::AddEventListener(std::string_view eventName, Handler handler) {
  auto& handlers = _handlers[eventName];
  if (!handlers) handlers = std::make_shared<Event<const std::any&>>();
  return handlers->Add(std::move(handler));
}

}  // namespace core
