/*
 * Matches responses to requests by id. RegisterRequest stores a completion source under a new id
 * and sends the request; HandleResponse resolves the source when a response with that id arrives.
 */
#include "libs/wprotocol/IDRequestManager.h"

namespace wprotocol {

IDRequestManager::IDRequestManager(WMessageConnection& connection, MessageIdSource& idGenerator)
    : _connection(connection), _idGenerator(idGenerator) {
  connection.OnResponse.Add(this, &IDRequestManager::HandleResponse);
}

IBrambleTask<WMessagePtr> IDRequestManager::RegisterRequest(WMessagePtr request, CancellationToken token) {
  if (!request) throw ArgumentMissingError("request");
  auto response = UnsafeCompletionSource<WMessagePtr>::Create(token);
  IBrambleTask<WMessagePtr> task = response.ResultTask();
  if (!task.isPending()) return task;  // `token` was cancelled before this call

  uint16_t id = _idGenerator.GetId();
  const auto* old = _requestMap.Find(id);
  if (old && old->ResultTask().isPending())
    throw IDDuplicationException("_idGenerator generates same id twice");
  // Stored before sending, so that a response finds its entry however soon it comes. A failed send
  // removes it again.
  _requestMap.Set(id, std::move(response));
  try {
    _connection.SendRequest(*request, id);
  } catch (...) {
    _requestMap.Remove(id);
    throw;
  }
  return task;
}

void IDRequestManager::CancelAllRequests() {
  // The map is emptied first, so requests registered by code that reacts to a cancellation are
  // neither cancelled nor disturb the loop.
  for (const auto& [id, response] : std::exchange(_requestMap, {})) response.TryCancelTask();
}

void IDRequestManager::HandleResponse(uint16_t id, const WMessagePtr& response) {
  const auto* waiting = _requestMap.Find(id);
  if (!waiting) return;
  UnsafeCompletionSource<WMessagePtr> source = *waiting;
  // Removed before the task resolves, as its continuation may register new requests.
  _requestMap.Remove(id);
  source.TrySetValue(response);
}

}  // namespace wprotocol
