/*
 * Holds active requests together with the subscriptions to their `onCancel` events. Cancelling a
 * request leads to OnCanceled, which drops its entry.
 */
#include "core/requests/CancelableRequestContainer.h"

#include <algorithm>

#include "libs/base/TypeNames.h"
#include "libs/logging/CustomLog.h"

namespace core {

void CancelableRequestContainer::RegisterNewRequest(Request request) {
  // Tested before the request is added. For requests A and B, the start function runs for A only,
  // and the end function runs once both are cancelled.
  if (_registered.empty() && _onExecuteRequest) _onExecuteRequest();
  // Captures a plain pointer, because a shared one would let the request keep itself alive through
  // its own event.
  Subscription onCancel = request->onCancel.Add([this, it = request.get()] { OnCanceled(it); });
  _registered.push_back({std::move(request), std::move(onCancel)});
}

bool CancelableRequestContainer::Has(const ICancellableRequest& request) const {
  return std::ranges::any_of(_registered,
                             [&](const Registered& entry) { return entry.request.get() == &request; });
}

void CancelableRequestContainer::OnCanceled(const ICancellableRequest* request) {
  std::erase_if(_registered, [&](const Registered& entry) { return entry.request.get() == request; });
  if (_registered.empty() && _onCancelRequest) _onCancelRequest();
}

void CancelableRequestContainer::Print() const {
  for (const Registered& entry : _registered) {
    const ICancellableRequest& request = *entry.request;
    // `typeid` of a reference gives the request's actual class, not the interface.
    CustomLog::Log("cancellableRequest type: " + NameOfType(typeid(request)));
  }
}

}  // namespace core
