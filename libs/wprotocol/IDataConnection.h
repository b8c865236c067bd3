#pragma once

#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace wprotocol {

// One layer of the connection to the front server. The lowest carries bytes, the next packages, the highest
// messages; each is built upon the one below.
template <class SendData, class ReceivedData = SendData>
class IDataConnection : public Tracked {
 public:
  virtual void Send(const SendData& data) = 0;

  Event<const SendData&> OnDataSent;
  Event<const ReceivedData&> OnDataReceived;
  // What went wrong inside: such errors are told here, never thrown into the layer below.
  Event<const ErrorPtr&> OnError;

 protected:
  ~IDataConnection() = default;
};

}  // namespace wprotocol
