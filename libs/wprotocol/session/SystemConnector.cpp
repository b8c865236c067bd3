#include "libs/wprotocol/session/SystemConnector.h"

#include "libs/base/Text.h"

namespace wprotocol {

IBrambleTask<> SystemConnector::Connect() {
  RequireIdle();
  _systemConnection.Connect();
  _task = UnsafeCompletionSource<>::Create();
  // Added last, so that the other listeners hear first that the attempt has ended. This one ends the task,
  // and code that waits for the task may connect again at once.
  _systemConnection.OnStateChanged.Add(this, &SystemConnector::HandleStateChanged);
  return _task.Task();
}

IBrambleTask<> SystemConnector::Connect(std::vector<std::string> urisToConnect, CancellationToken token) {
  RequireIdle();
  ErrorPtr last;
  for (const std::string& uri : urisToConnect) {
    token.ThrowIfCancelled();
    _socket.URI = uri;
    try {
      IBrambleTask<> attempt = Connect();
      co_await attempt;
      co_return;
    } catch (const Error&) {
      last = ErrorPtr::Current();
    }
  }
  throw ConnectionFailedForAllUriException(last);
}

void SystemConnector::RequireIdle() const {
  if (_task) throw InvalidOperationError("Try to call Connect second time");
}

void SystemConnector::HandleStateChanged(const ConnectionStateChangedArgs& args) {
  using enum SystemConnectionState;
  // A failed attempt is over when its socket has closed. No other attempt can begin before that.
  if (args.newState == Connecting || args.newState == Disconnecting) return;
  _systemConnection.OnStateChanged.Remove(this, &SystemConnector::HandleStateChanged);
  UnsafeCompletionSource<> task = std::exchange(_task, {});
  if (args.newState == Connected)
    task.Resolve();
  else
    task.SetError(
        Error(Format("System connection process status switched to unexpected state {0}", args.newState),
              args.errorReason));
}

}  // namespace wprotocol
