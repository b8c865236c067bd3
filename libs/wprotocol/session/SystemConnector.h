#pragma once

#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "libs/wprotocol/session/WSystemConnectionSM.h"

namespace wprotocol {

// Connects to the front server.
class SystemConnector final : public Tracked {
 public:
  SystemConnector(WSystemConnectionSM& systemConnection, IConnectionController& socket)
      : _systemConnection(systemConnection), _socket(socket) {}

  // Resolves when the session is connected. Only one attempt at a time is allowed.
  IBrambleTask<> Connect();
  // Tries one address after the other, until one connects or the token is cancelled.
  IBrambleTask<> Connect(std::vector<std::string> urisToConnect, CancellationToken token);

 private:
  void RequireIdle() const;
  void HandleStateChanged(const ConnectionStateChangedArgs& args);

  WSystemConnectionSM& _systemConnection;
  IConnectionController& _socket;
  UnsafeCompletionSource<> _task;  // the current attempt to connect; empty if there is none
};

class ConnectionFailedForAllUriException : public Error {
 public:
  explicit ConnectionFailedForAllUriException(ErrorPtr last)
      : Error("No address of the front server could be connected", std::move(last)) {}
};

}  // namespace wprotocol
