#pragma once

#include "libs/wprotocol/IDataConnection.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/PackageDataConnection.h"
#include "libs/wprotocol/packages/PackageNumbers.h"

namespace wprotocol {

class MessageConnectionFactory;

// Sends and receives messages on one channel of the connection. Its listeners may destroy it.
class WMessageConnection final : public IDataConnection<IWMessage, WMessagePtr> {
 public:
  WMessageConnection(uint16_t channelId, MessageConnectionFactory& connection);

  void Send(const IWMessage& message) override;
  // The other side answers a request with a response of the same id, which is never 0.
  void SendRequest(const IWMessage& message, uint16_t requestId);
  void SendResponse(const IWMessage& message, uint16_t responseId);

  // Both are raised after OnDataReceived, with the same message.
  Event<uint16_t, const WMessagePtr&> OnRequest;
  Event<uint16_t, const WMessagePtr&> OnResponse;

 private:
  void Send(const IWMessage& message, uint16_t requestId, uint16_t flags);
  void HandlePackage(const WPackage& package);

  uint16_t _channelId;
  MessageConnectionFactory& _connection;
};

// Packages and messages over one connection of bytes, and what its channels share: packages are numbered on
// the whole connection, not in each channel. Both client and server use it.
class MessageConnectionFactory {
 public:
  MessageConnectionFactory(IDataConnection<std::string>& lowLevelConnection,
                           const MessageToPackageMapper& mapper)
      : packageConnection(lowLevelConnection), mapper(mapper), incomingMessageCounter(packageConnection) {}

  std::unique_ptr<WMessageConnection> CreateConnection(uint16_t channelId) {
    return std::make_unique<WMessageConnection>(channelId, *this);
  }

  PackageDataConnection packageConnection;
  const MessageToPackageMapper& mapper;
  MessageIdSource messageIdSource;
  IncomingMessageCounter incomingMessageCounter;
};

}  // namespace wprotocol
