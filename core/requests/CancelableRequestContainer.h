#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "core/requests/ICancellableRequest.h"

namespace core {

// Collects requests for the same effect, such as a blocked screen. The effect begins with the first request
// and ends when the last one is cancelled.
class CancelableRequestContainer {
 public:
  using Request = std::shared_ptr<ICancellableRequest>;
  // Either function may be empty.
  CancelableRequestContainer(std::function<void()> onExecuteRequest, std::function<void()> onCancelRequest)
      : _onExecuteRequest(std::move(onExecuteRequest)), _onCancelRequest(std::move(onCancelRequest)) {}

  // Keeps the request until it is cancelled.
  void RegisterNewRequest(Request request);
  // Drops all requests. Neither cancels them nor calls `onCancelRequest`.
  void ClearAllRequests() { _registered.clear(); }
  bool Has(const ICancellableRequest& request) const;
  // Logs the active requests, for example to find out why the screen is blocked.
  void Print() const;

 private:
  struct Registered {
    Request request;
    Subscription onCancel;
  };
  void OnCanceled(const ICancellableRequest* request);

  std::function<void()> _onExecuteRequest, _onCancelRequest;
  std::vector<Registered> _registered;
};

}  // namespace core
