#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "libs/base/Enums.h"
#include "libs/base/Errors.h"

namespace wprotocol {

ENUM(WSupportedFormats, uint8_t, Raw, Json, Protobuf)

// What client and front server send each other. Each WebSocket message contains one package: a header and
// data.
struct WPackage {
  // Bits of `flags`. The lowest four bits contain the body's WSupportedFormats.
  static constexpr uint16_t argumetsExpectedFlag = 0x10;  // the data begins with a parameter list
  static constexpr uint16_t responseExpectedMask = 0x20;  // a request, which needs a response

  uint16_t packageNum = 0;         // 1 to 65535; 0 in system packages, which are not numbered
  uint16_t lastPackageNumber = 0;  // the last numbered package that the sender has received
  uint32_t commandId = 0;          // the hash of the message's name
  uint16_t requestId = 0;          // the same in a request and its response; otherwise 0
  uint16_t channelId = 0;          // 0 leads to the front server, others to back ends
  uint16_t flags = 0;
  std::string data;  // parameters and body; may be empty

  bool isSystem() const { return packageNum == 0; }
  WSupportedFormats DataFormat() const { return WSupportedFormats(flags & 0x0F); }

  std::string SerializeToBinary() const;
  // Raises a PackageParseException if there are too few bytes for a header.
  static WPackage DeserealizeFromBinary(std::string_view bytes);

  // The text for logs. Of data that may contain a session key or login, it shows only the length.
  std::string ToString() const;
};

class PackageParseException : public Error {
  using Error::Error;
};

}  // namespace wprotocol
