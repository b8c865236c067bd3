#pragma once

#include "libs/wprotocol/packages/MessageToPackageMapper.h"
#include "libs/wprotocol/packages/WPackageBuilder.h"

namespace wprotocol {

// A message with any name, whose body is passed on unchanged.
struct RawDataMessage : IWMessage {
  RawDataMessage(std::string name, std::string data) : Name(std::move(name)), Data(std::move(data)) {}
  // For received messages: mapper.Register("some.name", RawDataMessage::Make).
  static WMessagePtr Make(const MessageData& data) {
    return std::make_shared<RawDataMessage>(data.MessageName(), std::string(data.Body()));
  }

  std::string Name, Data;
  WSupportedFormats format = WSupportedFormats::Raw;

  std::string_view MessageName() const override { return Name; }
  void Write(WPackageBuilder& package) const override { package.SetBody(Data, format); }
};

// For raw messages whose names have a prefix on the wire. ToSend adds it, and sets the message's format. To
// remove it from received messages:
//
//   mapper.Register("chat.note", RawDataMessageMapper{WSupportedFormats::Json, "chat."});
struct RawDataMessageMapper {
  WSupportedFormats dataType;
  std::string messagePrefix;

  RawDataMessage ToSend(const RawDataMessage& message) const {
    RawDataMessage sent(messagePrefix + message.Name, message.Data);
    sent.format = dataType;
    return sent;
  }
  WMessagePtr operator()(const MessageData& data) const {
    return std::make_shared<RawDataMessage>(data.MessageName().substr(messagePrefix.size()),
                                            std::string(data.Body()));
  }
};

}  // namespace wprotocol
