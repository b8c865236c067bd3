#pragma once

#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace wprotocol {

// Passes data on to the next layer. If a listener there fails, its part of the data is lost for good. So the
// error is not only logged but also raised here, and the code that was receiving or sending ends the session.
// The game then begins a new one.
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
  // Reports the errors of this layer, which are never raised into the layer below. Errors of listeners are
  // raised: see Pass.
  Event<const ErrorPtr&> OnError;

 protected:
  ~IDataConnection() = default;
};

}  // namespace wprotocol
