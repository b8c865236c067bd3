#include "core/requests/CancelableRequestContainer.h"

#include <algorithm>

#include "libs/base/TypeNames.h"
#include "libs/logging/CustomLog.h"

namespace core {

void CancelableRequestContainer::RegisterNewRequest(Request request) {
  if (_registeredRequests.empty() && _onExecuteRequest) _onExecuteRequest();
  request->onCancel
      .Add([self = Ref(this), request = request.get()] {
        if (self) self->OnCanceled(request);
      })
      .Keep();
  _registeredRequests.push_back(std::move(request));
}

void CancelableRequestContainer::OnCanceled(const ICancellableRequest* request) {
  auto place = std::ranges::find(_registeredRequests, request, &Request::get);
  if (place != _registeredRequests.end())
    _registeredRequests.erase(place);
  else
    CustomLog::LogWarning("can not find request to cancel");
  if (_registeredRequests.empty() && _onCancelRequest) _onCancelRequest();
}

void CancelableRequestContainer::Print() const {
  for (const Request& request : _registeredRequests) {
    const ICancellableRequest& object = *request;
    CustomLog::Log("cancellableRequest type: " + NameOfType(typeid(object)));
  }
}

}  // namespace core
