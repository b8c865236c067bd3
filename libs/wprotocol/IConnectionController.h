#pragma once

#include <string>

#include "libs/wprotocol/IDataConnection.h"

namespace wprotocol {

struct WebSocketCloseArgs {
  uint16_t closeCode = 0;
  std::string closeMessage;
  ErrorPtr error;  // empty unless the connection itself has failed
};

// The connection to the front server, as a stream of bytes. It can be opened and closed again and again. Its
// events are raised in the main loop's ticks, not inside a call. There is one exception: closing a connection
// that is still opening raises OnClosed at once.
class IConnectionController : public IDataConnection<std::string> {
 public:
  virtual ~IConnectionController() = default;

  std::string URI;          // where the next OpenConnection goes
  bool allowPlain = false;  // whether a connection to another device may be unencrypted

  // Raises OnOpened or OnClosed later.
  virtual void OpenConnection() = 0;
  // Raises OnClosed later, or at once if the connection was still opening.
  virtual void CloseConnection(uint16_t code) = 0;

  Event<> OnOpened;
  Event<> OnPartReceived;  // a part of a long message, which may take a minute over a slow connection
  Event<const WebSocketCloseArgs&> OnClosed;
};

}  // namespace wprotocol
