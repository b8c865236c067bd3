/*
 * Wraps another request manager and counts running requests against a limit. A request beyond the
 * limit waits on a completion source in a queue, and each request that ends passes its slot to the
 * first one still waiting. All of this state is plain data without locks, so calls must come from
 * one thread.
 */
#pragma once

#include <deque>

#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "libs/utils/IRequestResponseManager.h"

namespace utils {

// Lets only a limited number of requests run at once. The others wait, and are sent in their order.
template <class TRequest, class TResponse>
class RequestCountLimiter final : public IRequestResponseManager<TRequest, TResponse> {
 public:
  // The decorated connection must outlive this object.
  RequestCountLimiter(IRequestResponseManager<TRequest, TResponse>& decoratedConnection,
                      uint32_t maxParallelRequests)
      : _decoratedConnection(decoratedConnection), _maxParallelRequests(maxParallelRequests) {
    if (maxParallelRequests == 0) throw OutOfRangeError("Must be more then zero", "maxParallelRequests");
  }

  IBrambleTask<TResponse> RegisterRequest(TRequest request, CancellationToken token = {}) override {
    // A cancelled request leaves here before it takes a slot or a place in the queue.
    token.ThrowIfCancelled();
    if (_currentRunningRequests < _maxParallelRequests) {
      ++_currentRunningRequests;
    } else {
      _pendingRequests.push_back(UnsafeCompletionSource<>::Create(token));
      // The task is held locally because PassTurnOn removes the source from the queue before
      // resolving it. Afterwards the count isn't raised, as the slot was handed over. If the wait
      // is cancelled, co_await throws and no slot has to be returned.
      IBrambleTask<> turn = _pendingRequests.back().Task();
      co_await turn;
    }

    IBrambleTask<TResponse> response;
    ErrorPtr error;
    try {
      response = _decoratedConnection.RegisterRequest(std::move(request), token);
      co_await response;
    } catch (const Error&) {
      // The error is kept so that success and failure both reach PassTurnOn once. Otherwise a
      // failed request would keep its slot.
      error = ErrorPtr::Current();
    }
    PassTurnOn();
    if (error) error.Throw();
    co_return response.Result();
  }

  void CancelAllRequests() override {
    // Waiting requests go first, or else the running ones would pass their slots to them as they
    // end.
    for (const UnsafeCompletionSource<>& turn : std::exchange(_pendingRequests, {})) turn.TryCancelTask();
    _decoratedConnection.CancelAllRequests();
  }

 private:
  void PassTurnOn() {
    while (!_pendingRequests.empty()) {
      UnsafeCompletionSource<> turn = _pendingRequests.front();
      _pendingRequests.pop_front();
      // TryResolve fails for a wait that was cancelled, so the next one is tried. On success the
      // count stays: with a limit of 2 and a third request waiting, it remains 2 when the first
      // ends.
      if (turn.TryResolve()) return;
    }
    --_currentRunningRequests;
  }

  IRequestResponseManager<TRequest, TResponse>& _decoratedConnection;
  uint32_t _maxParallelRequests;
  uint32_t _currentRunningRequests = 0;
  std::deque<UnsafeCompletionSource<>> _pendingRequests;  // each is resolved when its request may run
};

}  // namespace utils
