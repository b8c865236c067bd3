#pragma once

#include "libs/wprotocol/IDataConnection.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/PackageDataConnection.h"
#include "libs/wprotocol/packages/PackageNumbers.h"

namespace wprotocol {

class MessageConnectionFactory;

// Sends and receives messages on one channel of the connection. Listeners may destroy this object.
class WMessageConnection final : public IDataConnection<IWMessage, WMessagePtr> {
 public:
  WMessageConnection(uint16_t channelId, MessageConnectionFactory& connection);

  void Send(const IWMessage& message) override;
  // The other side answers a request with a response of the same id. An id is never 0.
  void SendRequest(const IWMessage& message, uint16_t requestId);
  void SendResponse(const IWMessage& message, uint16_t responseId);

  // Raised after OnDataReceived if the message is a request or a response, with its id.
  Event<uint16_t, const WMessagePtr&> OnRequest;
  Event<uint16_t, const WMessagePtr&> OnResponse;

 private:
  void Send(const IWMessage& message, uint16_t requestId, uint16_t flags);
  void HandlePackage(const WPackage& package);

  uint16_t _channelId;
  MessageConnectionFactory& _connection;
};

// What all channels of a connection share. Packages are numbered across all channels. The fake servers use
// this class, too.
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
