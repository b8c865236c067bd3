/*
 * Converts the messages that begin, time and end a session to package data and back. Numbers
 * mostly travel as binary parameters, while keys and error texts are raw bodies. Messages without
 * parameters read the whole package data as their body; the others must split it first. ToString
 * shows whether there is a reconnect key, but not the key.
 */
#include "libs/wprotocol/messages/SystemMessages.h"

#include "libs/base/Text.h"
#include "libs/base/TypeNames.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/WPackageBuilder.h"

namespace wprotocol {
namespace {

// The key can restore a session, so it must not appear in the texts that ToString makes.
const char* KeyText(const std::string& reconnectKey) { return reconnectKey.empty() ? "none" : "present"; }

}  // namespace

void SynchronizeMessage::Write(WPackageBuilder& package) const { package.AddParameter(protocolVersion); }

void SynchronizeMessage::Read(const MessageData& data) {
  // The parameter is a view into the package's data, and the list that holds it lives until this
  // statement ends, so it can be used here without a named variable.
  protocolVersion = ParseNumber16(data.ParseParameters(1).parameters[0]);
}

std::string SynchronizeMessage::ToString() const {
  return Format("SynchronizeMessage: ProtocolVersion={0}", protocolVersion);
}

void ReconnectMessage::Write(WPackageBuilder& package) const {
  package.AddParameter(protocolVersion);
  package.SetBody(reconnectKey, WSupportedFormats::Raw);
}

void ReconnectMessage::Read(const MessageData& data) {
  ParsedParameters parsed = data.ParseParameters(1);
  protocolVersion = ParseNumber16(parsed.parameters[0]);
  // The key is whatever follows the parameters, copied out of the package. An empty key is
  // accepted here.
  reconnectKey = parsed.body;
}

std::string ReconnectMessage::ToString() const {
  return Format("ReconnectMessage: ProtocolVersion={0} key: {1}", protocolVersion, KeyText(reconnectKey));
}

void AcknowledgeMessage::Write(WPackageBuilder& package) const {
  // Without a key the body is left out, which Read turns back into an empty key.
  if (!reconnectKey.empty()) package.SetBody(reconnectKey, WSupportedFormats::Raw);
}

// Empty data is valid here, unlike in ErrorMessage: it says that the session can't be restored.
void AcknowledgeMessage::Read(const MessageData& data) { reconnectKey = data.Body(); }

std::string AcknowledgeMessage::ToString() const {
  return Format("AcknowledgeMessage: key: {0}", KeyText(reconnectKey));
}

void ConfigMessage::Write(WPackageBuilder& package) const {
  package.AddParameter(pingInterval);
  package.AddParameter(serverPingInterval);
  package.AddParameter(tavrekLifetime);
  package.AddParameter(maxUnconfirm);
}

void ConfigMessage::Read(const MessageData& data) {
  // The order must match Write. Fewer than four parameters raise an error, more are ignored.
  std::vector<std::string_view> parameters = data.ParseParameters(4).parameters;
  pingInterval = ParseNumber32(parameters[0]);
  serverPingInterval = ParseNumber32(parameters[1]);
  tavrekLifetime = ParseNumber32(parameters[2]);
  // This number has two bytes, the three before it have four.
  maxUnconfirm = ParseNumber16(parameters[3]);
}

std::string ConfigMessage::ToString() const {
  return Format("ConfigMessage( pingInterval: {0}, serverPingInterval: {1}, tavrekLifetime: {2})",
                pingInterval, serverPingInterval, tavrekLifetime);
}

void ErrorMessage::Write(WPackageBuilder& package) const { package.SetBody(message, WSupportedFormats::Raw); }

void ErrorMessage::Read(const MessageData& data) {
  // An error without a text is refused as malformed.
  if (data.Body().empty()) throw MessageMappingException("Parse ErrorMessage failed");
  message = data.Body();
}

std::string ErrorMessage::ToString() const { return "ErrorMessage Message:" + message; }

// The error code isn't sent as a parameter: its two bytes are the whole body.
void FatalErrorMessage::Write(WPackageBuilder& package) const {
  std::string body;
  // Adds the highest byte first: 1001 becomes 03 E9.
  AddNumber(body, errorCode);
  package.SetBody(body, WSupportedFormats::Raw);
}

void FatalErrorMessage::Read(const MessageData& data) {
  // Checked here so that short data raises a MessageMappingException and not the OutOfRangeError
  // of ParseNumber16. Bytes after the second are ignored.
  if (data.Body().size() < 2) throw MessageMappingException("Data is null or have wrong Length");
  errorCode = ParseNumber16(data.Body());
}

std::string FatalErrorMessage::ToString() const {
  return Format("FatalErrorMessage: errorCode: {0}", errorCode);
}

}  // namespace wprotocol
