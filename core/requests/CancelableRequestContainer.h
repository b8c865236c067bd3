#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "core/requests/ICancellableRequest.h"

namespace core {

// Requests for one and the same thing, such as a blocked screen: it begins with the first of them and ends
// when the last one is cancelled.
class CancelableRequestContainer {
 public:
  using Request = std::shared_ptr<ICancellableRequest>;
  // Both functions may be left out.
  CancelableRequestContainer(std::function<void()> onExecuteRequest, std::function<void()> onCancelRequest)
      : _onExecuteRequest(std::move(onExecuteRequest)), _onCancelRequest(std::move(onCancelRequest)) {}

  // Keeps the request until it is cancelled.
  void RegisterNewRequest(Request request);
  // Forgets all requests without calling anything.
  void ClearAllRequests() { _registered.clear(); }
  bool Has(const ICancellableRequest& request) const;
  // Names those that are active in the log: for whoever looks for what keeps the screen blocked. Nothing here
  // calls it.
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
