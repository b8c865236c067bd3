#pragma once

#include <string>

#include "libs/wprotocol/IDataConnection.h"

namespace wprotocol {

struct WebSocketCloseArgs {
  uint16_t closeCode = 0;
  std::string closeMessage;
  ErrorPtr error;  // none when the connection was closed in an orderly way
};

// The connection of bytes to the front server, which can be opened and closed again and again. It raises its
// events in the main loop's ticks, not inside a call, with one exception: when it is closed while it opens,
// OnClosed is raised at once.
class IConnectionController : public IDataConnection<std::string> {
 public:
  virtual ~IConnectionController() = default;

  std::string URI;          // where the next OpenConnection goes
  bool allowPlain = false;  // whether it may go to another machine without encryption

  // Answered by OnOpened or OnClosed.
  virtual void OpenConnection() = 0;
  // Answered by OnClosed.
  virtual void CloseConnection(uint16_t code) = 0;

  Event<> OnOpened;
  Event<> OnPartReceived;  // of a long message, which may take a slow line a minute
  Event<const WebSocketCloseArgs&> OnClosed;
};

}  // namespace wprotocol
