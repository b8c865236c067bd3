#pragma once

#include "libs/wprotocol/packages/WPackage.h"

namespace wprotocol {

class MessageToPackageMapper;

// Writes a message's parameters and body into the data of a package. Raises an error if they don't fit there.
class WPackageBuilder {
 public:
  explicit WPackageBuilder(const MessageToPackageMapper& mapper) : mapper(mapper) {}

  // A parameter has 1 to 255 bytes. A message has at most 255 parameters.
  void AddParameter(std::string_view parameter);
  void AddParameter(uint16_t number);
  void AddParameter(uint32_t number);
  void SetBody(std::string body, WSupportedFormats format);
  // Adds flags without a meaning in the protocol: bits in 0x0FFC, shifted left by four in WPackage::flags.
  void AddExtensionFlags(uint16_t flags);

  WPackage Build();

  // Needed by messages that contain another message, such as FrontConnectMessage.
  const MessageToPackageMapper& mapper;

 private:
  int _parameterCount = 0;
  std::string _parameters, _bodyData;
  uint16_t _flags = 0;
};

}  // namespace wprotocol
