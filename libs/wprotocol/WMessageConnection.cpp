/*
 * Translates between messages and packages for one channel. Outgoing messages are serialized,
 * stamped with the channel, request id and package numbers, and handed to the shared package
 * connection. Incoming packages reach all channels on that connection, and HandlePackage drops
 * those with another channel's number.
 */
#include "libs/wprotocol/WMessageConnection.h"

namespace wprotocol {

WMessageConnection::WMessageConnection(uint16_t channelId, MessageConnectionFactory& connection)
    : _channelId(channelId), _connection(connection) {
  connection.packageConnection.OnDataReceived.Add(this, &WMessageConnection::HandlePackage);
}

void WMessageConnection::Send(const IWMessage& message) { Send(message, 0, 0); }

void WMessageConnection::SendRequest(const IWMessage& message, uint16_t requestId) {
  // Zero is reserved for messages that are neither request nor response; HandlePackage raises only
  // OnDataReceived for them.
  if (requestId == 0) throw ArgumentError("Request Id cannot be zero", "requestId");
  Send(message, requestId, WPackage::responseExpectedMask);
}

void WMessageConnection::SendResponse(const IWMessage& message, uint16_t responseId) {
  if (responseId == 0) throw ArgumentError("Response Id cannot be zero", "responseId");
  Send(message, responseId, 0);
}

void WMessageConnection::Send(const IWMessage& message, uint16_t requestId, uint16_t flags) {
  // Serialize may fail, so the package gets its number only afterwards: the numbers must have no gaps.
  WPackage package = _connection.mapper.Serialize(message);
  package.channelId = _channelId;
  package.requestId = requestId;
  package.flags |= flags;
  package.lastPackageNumber = _connection.incomingMessageCounter.GetId();
  if (!message.IsSystemCommand()) package.packageNum = _connection.messageIdSource.GetId();

  // Sending may lead to this channel's destruction. `self` is then empty, and no member may be
  // touched.
  Ref self(this);
  _connection.packageConnection.Send(package);
  if (self) Pass(OnDataSent, message);
}

void WMessageConnection::HandlePackage(const WPackage& package) {
  if (package.channelId != _channelId) return;
  WMessagePtr message;
  try {
    message = _connection.mapper.Deserialize(package);
  } catch (const MessageMappingException&) {
    OnError.Raise(ErrorPtr::Current());
  } catch (...) {
    OnError.Raise(MessageMappingException("Internal Mapping exception", ErrorPtr::Current()));
  }
  // Empty after a mapping error, which OnError has already reported; the package is skipped.
  if (!message) return;

  Ref self(this);
  Pass(OnDataReceived, message);
  if (!self || package.requestId == 0) return;
  // The flag alone tells the two apart: id 7 with it raises OnRequest, id 7 without it raises
  // OnResponse.
  bool isRequest = package.flags & WPackage::responseExpectedMask;
  Pass(isRequest ? OnRequest : OnResponse, package.requestId, message);
}

}  // namespace wprotocol
