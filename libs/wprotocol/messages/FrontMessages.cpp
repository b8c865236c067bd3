/*
 * Converts the messages about back end channels to package data and back. Short values travel as
 * parameters, whose order in Write must match the indexes in Read. Two messages carry another one:
 * Write serializes it with the builder's mapper, and Read hands it to MessageData::ReadCarried,
 * which finds its reader in the receiving mapper. Malformed input raises an error, so a message
 * that Read has finished is complete.
 */
#include "libs/wprotocol/messages/FrontMessages.h"

#include "libs/base/Text.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/WPackageBuilder.h"

namespace wprotocol {
namespace {

constexpr size_t maxStringLength = 255;

// Lets ToString work on messages whose inner message is null.
std::string TextOfMessage(const WMessagePtr& message) { return message ? message->ToString() : "N/A"; }

}  // namespace

void FrontConnectMessage::Write(WPackageBuilder& package) const {
  if (backId.empty()) throw ArgumentError("backId cannot be null or empty", "backId");
  // The limit counts UTF-16 units: 255 pass, 256 raise an error.
  if (size_t length = Utf16Length(backId); length > maxStringLength)
    throw ArgumentError(Format("Max backId length: {0} but was {1}", maxStringLength, length), "backId");
  package.AddParameter(backId);
  // The inner message is sent as a whole package in binary form. If there is none, no body is set.
  if (internalMessage)
    package.SetBody(package.mapper.Serialize(*internalMessage).SerializeToBinary(), WSupportedFormats::Raw);
}

void FrontConnectMessage::Read(const MessageData& data) {
  ParsedParameters parsed = data.ParseParameters(1);
  backId = parsed.parameters[0];
  // An empty body means no inner message, so the pointer stays as it was, null in a new message.
  // The deserialized package is a temporary that ends with this statement, so a reader must copy
  // what it wants to keep.
  if (!parsed.body.empty()) internalMessage = data.ReadCarried(WPackage::DeserealizeFromBinary(parsed.body));
}

std::string FrontConnectMessage::ToString() const {
  return Format("FrontConnectMessage: backId:{0}, internalMessage:{1}", backId,
                TextOfMessage(internalMessage));
}

// The inner message has no header: its command and flags become parameters.
void FrontClientBroadcastMessage::Write(WPackageBuilder& package) const {
  if (groupId.empty()) throw ArgumentMissingError("groupId");
  if (!messageToBroadcast) throw ArgumentMissingError("messageToBroadcast");
  // Values outside the enumeration are refused before anything is added to the package.
  if (!EnumTableFor<BroadcastMessageFlags>().Find(int64_t(messageFlags)))
    throw KeyNotFoundError(Format("The flags {0} are unknown", messageFlags));
  // Serialized first, because its command, flags and data format are needed below.
  WPackage inner = package.mapper.Serialize(*messageToBroadcast);
  package.AddParameter(groupId);
  package.AddParameter(std::string(1, char(messageFlags)));
  package.AddParameter(inner.commandId);
  package.AddParameter(inner.flags);
  package.SetBody(std::move(inner.data), inner.DataFormat());
}

void FrontClientBroadcastMessage::Read(const MessageData& data) {
  // Four parameters are guaranteed from here on; further ones are ignored.
  ParsedParameters parsed = data.ParseParameters(4);
  groupId = parsed.parameters[0];
  // The flags are one byte. An empty parameter counts as 0.
  messageFlags = BroadcastMessageFlags(parsed.parameters[1].empty() ? 0 : parsed.parameters[1][0]);
  // Rebuilds the inner package from the parameters. The command needs four bytes and the flags
  // two; a shorter parameter raises an OutOfRangeError.
  messageToBroadcast = data.ReadCarried({.commandId = ParseNumber32(parsed.parameters[2]),
                                         .flags = ParseNumber16(parsed.parameters[3]),
                                         .data = std::string(parsed.body)});
}

std::string FrontClientBroadcastMessage::ToString() const {
  return Format("FrontClientBroadcastMessage: groupId:{0} messageFlags:{1} messageToBroadcast:{2}", groupId,
                messageFlags, TextOfMessage(messageToBroadcast));
}

void FrontBackIDMessage::Write(WPackageBuilder& package) const { package.AddParameter(channelId); }

void FrontBackIDMessage::Read(const MessageData& data) {
  // Asks for no minimum, so that the check below can demand exactly one parameter: none and two
  // are both errors.
  std::vector<std::string_view> parameters = data.ParseParameters(0).parameters;
  if (parameters.size() != 1)
    throw MessageMappingException(Format("Wait 1 parameter but was {0}", parameters.size()));
  // Two bytes, highest first: 01 2C gives channel 300.
  channelId = ParseNumber16(parameters[0]);
  if (channelId == 0) throw OutOfRangeError("channelId cannot be null", "channelId");
}

std::string FrontBackIDMessage::ToString() const {
  return Format("FrontBackIDMessage: backId:{0}", channelId);
}

void FrontDisconnectedMessage::Write(WPackageBuilder& package) const {
  package.AddParameter(disconnectReason);
}

void FrontDisconnectedMessage::Read(const MessageData& data) {
  // As in FrontBackIDMessage, the exact count is checked here and not by ParseParameters.
  std::vector<std::string_view> parameters = data.ParseParameters(0).parameters;
  if (parameters.size() != 1)
    throw MessageMappingException(Format("Expected 1 parameter but got {0}", parameters.size()));
  disconnectReason = ParseNumber16(parameters[0]);
}

std::string FrontDisconnectedMessage::ToString() const {
  return Format("FrontDisconnectedMessage: disconnect reason:{0}", disconnectReason);
}

void FrontTimeMessage::Write(WPackageBuilder& package) const {
  package.SetBody(std::to_string(time), WSupportedFormats::Raw);
}

void FrontTimeMessage::Read(const MessageData& data) {
  // Empty data and text that isn't a number raise different exception types, which matters to
  // callers that catch only MessageMappingException.
  if (data.Body().empty()) throw MessageMappingException("Null time-stamp data for FrontTimeMessage");
  // The time is decimal text, as Write makes it with to_string, unlike the binary numbers in the
  // parameters.
  std::optional<int64_t> stamp = ParseNumber<int64_t>(data.Body());
  if (!stamp) throw FormatError("The time-stamp of FrontTimeMessage is not a number");
  time = *stamp;
}

std::string FrontTimeMessage::ToString() const { return Format("FrontTimeMessage: time:{0}", time); }

}  // namespace wprotocol
