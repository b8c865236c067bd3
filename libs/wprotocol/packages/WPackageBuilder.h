#pragma once

#include "libs/wprotocol/packages/WPackage.h"

namespace wprotocol {

class MessageToPackageMapper;

// Writes a message's parameters and its body into the data of a package, and refuses what doesn't fit there.
class WPackageBuilder {
 public:
  explicit WPackageBuilder(const MessageToPackageMapper& mapper) : mapper(mapper) {}

  // Parameters are short runs of bytes, 1 to 255 of them in each, and 255 parameters at most.
  void AddParameter(std::string_view parameter);
  void AddParameter(uint16_t number);
  void AddParameter(uint32_t number);
  void SetBody(std::string body, WSupportedFormats format);
  // Flags of the sender's own, in the upper ten bits of twelve.
  void AddExtensionFlags(uint16_t flags);

  WPackage Build();

  const MessageToPackageMapper& mapper;  // for messages that carry another message

 private:
  int _parameterCount = 0;
  std::string _parameters, _bodyData;
  uint16_t _flags = 0;
};

}  // namespace wprotocol
