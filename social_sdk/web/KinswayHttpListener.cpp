/*
 * Turns the callbacks of a local HTTP listener into tasks that can time out or be cancelled. Start
 * must come first, then Listen waits for a request and SendResponse answers it. Both waits go
 * through EndsInTime, which stops the listener if the operation doesn't finish, so another Listen
 * then needs a new Start.
 */
#include "social_sdk/web/KinswayHttpListener.h"

#include "libs/base/Clock.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

void KinswayHttpListener::Start(std::vector<std::string> paths, int port) {
  // Doesn't log the paths. They are secret, because another program that knows them could send a request in
  // the browser's place.
  Log::Trace(Format("KinswayHttpListener.Start() - listening on port {0}", port));
  _httpListener.Start(std::move(paths), port);
}

IBrambleTask<Result<std::string>> KinswayHttpListener::Listen(float timeoutMinutes, CancellationToken token) {
  if (!_httpListener.isListening()) throw InvalidOperationError("The listener was not started");
  BrambleTaskCompletionSource<std::string> request;
  // The lambda holds its own copy of the source, so a request that arrives after this task has
  // ended still has something to write to.
  _httpListener.Listen([request](const std::string& address) { request.TrySetValue(address); });
  IBrambleTask<std::string> address = request.ResultTask();
  if (!co_await EndsInTime(address, timeoutMinutes, token, "Awaiting of http request was cancelled"))
    co_return Result<std::string>::ErrorResult("Listen: Operation timed out");
  co_return Result<std::string>::SuccessResult(address.Result());
}

IBrambleTask<Result<>> KinswayHttpListener::SendResponse(std::string response, float timeoutMinutes,
                                                         CancellationToken token) {
  if (!_httpListener.hasRequest()) co_return Result<>::ErrorResult("Redirect was not received");
  BrambleTaskCompletionSource<> written;
  _httpListener.Respond(std::move(response), [written](bool) { written.TryResolve(); });
  if (!co_await EndsInTime(written.Task(), timeoutMinutes, token,
                           "Awaiting of http response sent was cancelled"))
    co_return Result<>::ErrorResult("SendResponse: Operation timed out");
  co_return Result<>::SuccessResult();
}

IBrambleTask<bool> KinswayHttpListener::EndsInTime(IBrambleTask<> operation, float minutes,
                                                   CancellationToken token, const char* whenCancelled) {
  // Minutes become seconds: 0.5 gives an end 30 seconds from now.
  double end = TheClock().realTime() + minutes * 60.0;
  try {
    co_await BrambleTasksUtilities::WaitWhile(
        this, [=] { return operation.isPending() && TheClock().realTime() < end; }, token);
  } catch (const CancellationError&) {
    Stop();
    throw CancellationError(whenCancelled);
  }
  // Tests the operation, not the clock, so one that finishes just as the time runs out still
  // counts as done.
  if (operation.isPending()) Stop();
  co_return !operation.isPending();
}

}  // namespace social_sdk
