#pragma once

#include "libs/wprotocol/MessageToPackageMapper.h"
#include "libs/wprotocol/WPackageBuilder.h"

namespace wprotocol {

// A message of any name, with a body that is passed on as it is.
struct RawDataMessage : IWMessage {
  RawDataMessage(std::string name, std::string data) : Name(std::move(name)), Data(std::move(data)) {}
  // For a mapper: Register("some.name", RawDataMessage::Make).
  static WMessagePtr Make(const MessageData& data) {
    return std::make_shared<RawDataMessage>(data.MessageName(), std::string(data.Body()));
  }

  std::string Name, Data;

  std::string_view MessageName() const override { return Name; }
  void Write(WPackageBuilder& package) const override { package.SetBody(Data, WSupportedFormats::Raw); }
};

}  // namespace wprotocol
