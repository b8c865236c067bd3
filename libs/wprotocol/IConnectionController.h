#pragma once

#include <string>

#include "libs/wprotocol/IDataConnection.h"

namespace wprotocol {

struct WebSocketCloseArgs {
  uint16_t closeCode = 0;
  std::string closeMessage;
  ErrorPtr error;  // empty unless the connection itself has failed
};

// The connection to the front server: a stream of bytes that can be reopened. Its events are raised in the
// main loop's ticks, not inside a call. But closing it while it is still opening raises OnClosed at once.
class IConnectionController : public IDataConnection<std::string> {
 public:
  virtual ~IConnectionController() = default;

  std::string URI;          // where the next OpenConnection goes
  bool allowPlain = false;  // whether unencrypted connections to other devices are allowed

  // Raises OnOpened or OnClosed later.
  virtual void OpenConnection() = 0;
  // Raises OnClosed later, or at once if the connection was still opening.
  virtual void CloseConnection(uint16_t code) = 0;

  Event<> OnOpened;
  Event<> OnPartReceived;  // raised repeatedly while a long message is arriving
  Event<const WebSocketCloseArgs&> OnClosed;
};

}  // namespace wprotocol
