#pragma once

#include <cstdint>
#include <string>

namespace wprotocol {

// The timing of the connection to the front server. A ConfigMessage from the server replaces some of these
// values.
struct SystemConnectionSettings {
  uint32_t connectionTimeout = 5000;    // milliseconds for opening the socket
  uint32_t disconnectionTimeout = 500;  // milliseconds for closing the socket
  // After this many milliseconds of silence from the server, the connection counts as lost.
  uint32_t serverTimeout = 20000;
  // When a ConfigMessage arrives, its `serverPingInterval` times this number replaces `serverTimeout`.
  uint32_t pingsToTimeout = 4;
  uint32_t pingInterval = 5000;     // milliseconds without sending until the client pings
  uint16_t maxUnconfirm = 30;       // packages that may arrive before the client confirms them
  uint32_t tavrekLifeTime = 20000;  // milliseconds in which a lost session can be restored
  bool allowReconnect = true;       // whether a lost session may be restored at all
};

// The close codes of the WebSocket standard.
struct WebSocketDefaultCloseCodes {
  static constexpr uint16_t CLoseNormal = 1000, CLoseGoingAway = 1001, CLoseProtocolError = 1002,
                            CLoseUnsupported = 1003, CLoseNoStatus = 1005, CloseAbnormal = 1006,
                            CloseUnsupportedPayload = 1007, ClosePolicyViolation = 1008, CloseToLarge = 1009,
                            CloseMandatoryExtension = 1010, CloseServerError = 1011,
                            CloseServiceRestart = 1012, CloseTryGetLater = 1013, CloseBadGateway = 1014,
                            CloseTLSHandshakeFail = 1015;
};

// Why a connection was closed. Codes from 4500 on end the session for good.
struct CloseCodes {
  static constexpr uint16_t NormalCloseCode = 1000;
  static constexpr uint16_t AbnormallyCloseCode = 1006;
  static constexpr uint16_t ArgumentParseError = 4000;
  static constexpr uint16_t ConnectionNotEnstabilished = 4001;
  static constexpr uint16_t WrongState = 4002;
  static constexpr uint16_t Timeout = 4003;
  static constexpr uint16_t ReconnectRequest = 4004;
  static constexpr uint16_t Tavrek = 4005;
};
struct FatalErrorsCodes {
  static constexpr uint16_t UnknownError = 4500;
  static constexpr uint16_t WrongReconnectKey = 4501;
  static constexpr uint16_t TavrekTimeout = 4502;
  static constexpr uint16_t LostBack = 4503;
  static constexpr uint16_t PackageParseError = 4504;
  static constexpr uint16_t ResendOverflow = 4505;
};

}  // namespace wprotocol
