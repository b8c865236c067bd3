#pragma once

#include "libs/base/OrderedMap.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "libs/utils/IRequestResponseManager.h"
#include "libs/wprotocol/WMessageConnection.h"

namespace wprotocol {

// Sends requests on one channel, and returns a task for each response. Requests have no time-out: see
// BrambleTasksUtilities::OrTimeout.
class IDRequestManager final : public utils::IRequestResponseManager<WMessagePtr, WMessagePtr> {
 public:
  // The arguments must outlive this object. Several channels may share one source of ids.
  IDRequestManager(WMessageConnection& connection, MessageIdSource& idGenerator);

  IBrambleTask<WMessagePtr> RegisterRequest(WMessagePtr request, CancellationToken token = {}) override;
  void CancelAllRequests() override;

 private:
  void HandleResponse(uint16_t id, const WMessagePtr& response);

  WMessageConnection& _connection;
  MessageIdSource& _idGenerator;
  // A cancelled request stays in the map until its response arrives or its id is used again.
  OrderedMap<uint16_t, UnsafeCompletionSource<WMessagePtr>> _requestMap;
};

class IDDuplicationException : public Error {
  using Error::Error;
};

}  // namespace wprotocol
