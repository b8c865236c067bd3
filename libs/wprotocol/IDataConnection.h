#pragma once

#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace wprotocol {

// Raises an event that passes data on to the next layer. If a listener fails, the data that it should have
// handled is lost for good. So this function raises the listener's error. The session then ends, and the game
// begins a new one.
template <class... Args, class... Given>
void Pass(const Event<Args...>& event, Given&&... given) {
  FirstError errors("the connection to the game server");
  event.RaiseKeeping(errors, given...);
  errors.Throw();
}

// One layer of the connection to the front server. The lowest layer sends bytes, the next one packages, the
// highest messages.
template <class SendData, class ReceivedData = SendData>
class IDataConnection : public Tracked {
 public:
  virtual void Send(const SendData& data) = 0;

  Event<const SendData&> OnDataSent;
  Event<const ReceivedData&> OnDataReceived;
  // Raised for this layer's own errors, such as unreadable data. Listeners' errors go to the caller (Pass).
  Event<const ErrorPtr&> OnError;

 protected:
  ~IDataConnection() = default;
};

}  // namespace wprotocol
