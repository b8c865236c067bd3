#pragma once

#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace wprotocol {

// Passes data on to the next layer. If that layer fails, its work is lost for good. So the error isn't only
// logged but raised here, and the code that was receiving or sending ends the session. The game begins a new
// one.
template <class... Args, class... Given>
void Pass(const Event<Args...>& event, Given&&... given) {
  FirstError errors("the connection to the game server");
  event.RaiseKeeping(errors, given...);
  errors.Throw();
}

// One layer of the connection to the front server. The lowest carries bytes, the next packages, the highest
// messages; each is built upon the one below.
template <class SendData, class ReceivedData = SendData>
class IDataConnection : public Tracked {
 public:
  virtual void Send(const SendData& data) = 0;

  Event<const SendData&> OnDataSent;
  Event<const ReceivedData&> OnDataReceived;
  // Errors of this layer are reported here, and never raised into the layer below. Errors of listeners are:
  // see Pass.
  Event<const ErrorPtr&> OnError;

 protected:
  ~IDataConnection() = default;
};

}  // namespace wprotocol
