#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "libs/base/Enums.h"
#include "libs/base/Errors.h"

namespace wprotocol {

ENUM(WSupportedFormats, uint8_t, Raw, Json, Protobuf)

// The unit that travels between client and front server, one in each WebSocket message: a header and data.
struct WPackage {
  // Bits of `flags`. The lowest four tell the format of the body.
  static constexpr uint16_t argumetsExpectedFlag = 0x10;  // the data begins with a parameter list
  static constexpr uint16_t responseExpectedMask = 0x20;  // a request, which wants a response

  uint16_t packageNum = 0;         // 1 to 65535; 0 in system packages, which are not numbered
  uint16_t lastPackageNumber = 0;  // the last numbered package that the sender has received
  uint32_t commandId = 0;          // the hash of the message's name
  uint16_t requestId = 0;          // of the request that this is, or that this answers; else 0
  uint16_t channelId = 0;          // 0 for the system connection, else that of a back end
  uint16_t flags = 0;
  std::string data;  // parameters and body; a package without data has none

  bool isSystem() const { return packageNum == 0; }
  WSupportedFormats DataFormat() const { return WSupportedFormats(flags & 0x0F); }

  std::string SerializeToBinary() const;
  // Raises a PackageParseException when the bytes are too few for a header.
  static WPackage DeserealizeFromBinary(std::string_view bytes);

  // The text for logs. Of session keys and logins it shows only the length.
  std::string ToString() const;
};

class PackageParseException : public Error {
  using Error::Error;
};

}  // namespace wprotocol
