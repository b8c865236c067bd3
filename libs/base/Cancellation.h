#pragma once

#include <functional>
#include <memory>

#include "libs/base/Subscription.h"

namespace base {

class CancellationState;

// Tells an operation that its result is no longer wanted. A default token is never cancelled. Copies are
// cheap.
class CancellationToken {
 public:
  CancellationToken() = default;

  bool canBeCancelled() const { return _state != nullptr; }
  // May be called from any thread.
  bool isCancelled() const;
  // Raises a TaskCancelledError if the token is cancelled.
  void ThrowIfCancelled() const;
  // `callback` runs inside Cancel, on the thread that calls Cancel. If the token is cancelled already,
  // `callback` runs at once.
  Subscription Register(std::function<void()> callback) const;

 private:
  friend class CancellationSource;
  explicit CancellationToken(std::shared_ptr<CancellationState> state) : _state(std::move(state)) {}
  std::shared_ptr<CancellationState> _state;
};

// Makes tokens and cancels them. Destroying the source doesn't cancel its tokens.
class CancellationSource {
 public:
  CancellationSource();
  CancellationToken token() const { return CancellationToken(_state); }
  bool isCancelled() const;
  // Runs the callbacks in the order in which they were registered, and logs their errors. Further calls do
  // nothing.
  void Cancel();

 private:
  std::shared_ptr<CancellationState> _state;
};

}  // namespace base
