/*
 * Turns the session's state changes into a task for one connection attempt, and tries several
 * addresses in turn. `_task` is set only while an attempt runs: Connect fills it and
 * HandleStateChanged empties it.
 */
#include "libs/wprotocol/SystemConnector.h"

#include "libs/base/Text.h"

namespace wprotocol {

SystemConnector::SystemConnector(WSystemConnectionSM& systemConnection, IConnectionController& socket)
    : _systemConnection(systemConnection), _socket(socket) {
  systemConnection.OnStateChanged.Add(this, &SystemConnector::HandleStateChanged);
}

IBrambleTask<> SystemConnector::Connect() {
  if (_task) throw InvalidOperationError("Try to call Connect second time");
  // Called before `_task` is set, so if it throws, no stale task blocks the next attempt.
  _systemConnection.Connect();
  _task = UnsafeCompletionSource<>::Create();
  return _task.Task();
}

IBrambleTask<> SystemConnector::Connect(std::vector<std::string> urisToConnect, CancellationToken token) {
  ErrorPtr last;
  for (const std::string& uri : urisToConnect) {
    token.ThrowIfCancelled();
    _socket.URI = uri;
    try {
      IBrambleTask<> attempt = Connect();
      co_await attempt;
      co_return;
    } catch (const Error&) {
      // Kept only for the final exception. With three addresses of which the second answers, the
      // first one's error is dropped and the third is not tried.
      last = ErrorPtr::Current();
    }
  }
  throw ConnectionFailedForAllUriException(last);
}

void SystemConnector::HandleStateChanged(const ConnectionStateChangedArgs& args) {
  using enum SystemConnectionState;
  // An attempt that failed is over only when its socket has closed: before that no other can begin.
  if (!_task || args.newState == Connecting || args.newState == Disconnecting) return;
  // Emptied before the task completes, because the continuation may call Connect for the next
  // address at once.
  UnsafeCompletionSource<> task = std::exchange(_task, {});
  if (args.newState == Connected)
    task.Resolve();
  else
    task.SetError(Error(Format("System connection process status switched to unexpected state {0}", args.newState),
                        args.errorReason));
}

}  // namespace wprotocol
