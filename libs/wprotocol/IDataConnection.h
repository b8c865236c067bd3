#pragma once

#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace wprotocol {

// Hands something on to the next layer. What a layer that fails was about to do nobody asks for again, so its
// error isn't only logged: it comes out here, and whoever has received or sent ends the session. The game
// begins a new one.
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
  // What went wrong inside: such errors are told here, never thrown into the layer below. Those of listeners
  // are: see Pass.
  Event<const ErrorPtr&> OnError;

 protected:
  ~IDataConnection() = default;
};

}  // namespace wprotocol
