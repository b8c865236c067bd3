#pragma once

#include <any>
#include <functional>
#include <string>
#include <string_view>

#include "libs/base/Subscription.h"

namespace core {

// Named events, for code that must not depend on each other. Sender and listeners must use the same type of
// parameter.
class IEventDispatcher {
 public:
  using Handler = std::function<void(const std::any& parameter)>;
  virtual ~IEventDispatcher() = default;

  // Raises the event when the main loop next runs. May be called from any thread.
  virtual void ExecuteEvent(std::string eventName, std::any parameter) = 0;
  virtual void ExecuteEventImmediately(std::string_view eventName, const std::any& parameter) = 0;
  // The handler is removed when the Subscription is dropped.
  virtual Subscription AddEventListener(std::string_view eventName, Handler handler) = 0;
};

}  // namespace core
