#include "libs/base/Cancellation.h"

#include <atomic>
#include <mutex>
#include <vector>

#include "libs/base/CatchAndLog.h"
#include "libs/base/Errors.h"

namespace base {

class CancellationState final : public SubscriptionSource {
 public:
  bool isCancelled() const { return _cancelled.load(std::memory_order_acquire); }

  // Returns the callback's id, or 0 when the token was cancelled before.
  uint64_t Register(std::function<void()>& callback) {
    std::lock_guard guard(_lock);
    if (isCancelled()) return 0;
    _callbacks.push_back({++_lastId, std::move(callback)});
    return _lastId;
  }

  void Drop(uint64_t id) override {
    // Destroyed after the lock is released: destructors of the callback's captures may call this object.
    std::function<void()> dropped;
    std::lock_guard guard(_lock);
    for (size_t i = 0; i < _callbacks.size(); ++i) {
      if (_callbacks[i].id != id) continue;
      dropped = std::move(_callbacks[i].call);
      _callbacks.erase(_callbacks.begin() + i);
      return;
    }
  }

  void Cancel() {
    {
      std::lock_guard guard(_lock);
      if (_cancelled.exchange(true)) return;
    }
    // Takes the callbacks one at a time, because each may remove later ones.
    while (std::function<void()> next = TakeFirst()) CatchAndLog("cancellation", next);
  }

 private:
  struct Callback {
    uint64_t id;
    std::function<void()> call;
  };

  std::function<void()> TakeFirst() {
    std::lock_guard guard(_lock);
    if (_callbacks.empty()) return nullptr;
    std::function<void()> first = std::move(_callbacks.front().call);
    _callbacks.erase(_callbacks.begin());
    return first;
  }

  std::atomic<bool> _cancelled{false};
  std::mutex _lock;
  std::vector<Callback> _callbacks;
  uint64_t _lastId = 0;
};

bool CancellationToken::isCancelled() const { return _state && _state->isCancelled(); }

void CancellationToken::ThrowIfCancelled() const {
  if (isCancelled()) throw TaskCancelledError();
}

Subscription CancellationToken::Register(std::function<void()> callback) const {
  if (!_state) return {};
  if (uint64_t id = _state->Register(callback)) return Subscription(_state, id);
  callback();
  return {};
}

CancellationSource::CancellationSource() : _state(std::make_shared<CancellationState>()) {}
bool CancellationSource::isCancelled() const { return _state->isCancelled(); }
void CancellationSource::Cancel() {
  std::shared_ptr<CancellationState> state = _state;  // a copy: a callback may destroy this source
  state->Cancel();
}

}  // namespace base
