#pragma once

#include <any>
#include <functional>
#include <string>
#include <string_view>

#include "libs/base/Subscription.h"

namespace core {

// A bus of named events for those who must not know each other. Whoever raises an event and whoever hears it
// agree on the type of its parameter.
class IEventDispatcher {
 public:
  using Handler = std::function<void(const std::any& parameter)>;
  virtual ~IEventDispatcher() = default;

  // Raises the event in the next frame. May be called from any thread.
  virtual void ExecuteEvent(std::string eventName, std::any parameter) = 0;
  // Raises the event at once.
  virtual void ExecuteEventImmediately(std::string_view eventName, const std::any& parameter) = 0;
  // The handler is removed when its token is dropped.
  virtual Subscription AddEventListener(std::string_view eventName, Handler handler) = 0;
};

}  // namespace core
