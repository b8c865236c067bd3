#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <utility>

#include "core/requests/ICancellableRequest.h"

namespace core {

// The result of an action, which may come at once or later. Whoever has started the action can wait for it:
//
//   _blueprints.Upgrade(id)->OnResult([this](const Blueprint& blueprint, bool success) { … });
//
// The handler is also a request, which can block the screen, and ends when the result is known.
template <class T>
class PendingActionHandler final : public DefaultCancellable {
 public:
  using Callback = std::function<void(const T& data, bool success)>;

  // If the result is already known, calls `onResult` at once. A second callback replaces the first.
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
