#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <utility>

#include "core/requests/ICancellableRequest.h"

namespace core {

// The result of an action. Whoever carries the action out settles it, now or later; whoever started it is
// told either way:
//
//   _blueprints.Upgrade(id)->OnResult([this](const Blueprint& blueprint, bool success) { … });
//
// Settling it also cancels it as a request, so that what was blocked for it is free again.
template <class T>
class PendingActionHandler final : public DefaultCancellable {
 public:
  using Callback = std::function<void(const T& data, bool success)>;

  // Called at once when the result is known. The last callback given counts.
  PendingActionHandler& OnResult(Callback onResult) {
    if (!_result)
      _onResult = std::move(onResult);
    else if (onResult)
      onResult(_data, *_result);
    return *this;
  }

  PendingActionHandler& SetSuccess(T data) { return Settle(std::move(data), true); }
  PendingActionHandler& SetFailed() { return Settle(T(), false); }

 private:
  PendingActionHandler& Settle(T data, bool success) {
    _data = std::move(data);
    _result = success;
    if (Callback callback = std::exchange(_onResult, nullptr)) callback(_data, success);
    Cancel();
    return *this;
  }

  T _data{};
  Callback _onResult;
  std::optional<bool> _result;
};

}  // namespace core
