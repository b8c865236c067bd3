#pragma once

#include "libs/wprotocol/IDataConnection.h"
#include "libs/wprotocol/IWMessage.h"

namespace wprotocol {

// A connection for messages of one class. Other messages that arrive are ignored.
template <class Message>
class TypedMessageFilter final : public IDataConnection<Message, std::shared_ptr<Message>> {
 public:
  // The base connection must outlive this object.
  explicit TypedMessageFilter(IDataConnection<IWMessage, WMessagePtr>& baseConnection)
      : _baseConnection(baseConnection) {
    baseConnection.OnDataReceived.Add(this, &TypedMessageFilter::HandleMessage);
    baseConnection.OnError.Add(this, &TypedMessageFilter::HandleError);
  }

  void Send(const Message& message) override {
    _baseConnection.Send(message);
    this->OnDataSent.Raise(message);
  }

 private:
  void HandleMessage(const WMessagePtr& message) {
    if (auto typed = std::dynamic_pointer_cast<Message>(message)) this->OnDataReceived.Raise(typed);
  }
  void HandleError(const ErrorPtr& error) { this->OnError.Raise(error); }

  IDataConnection<IWMessage, WMessagePtr>& _baseConnection;
};

}  // namespace wprotocol
