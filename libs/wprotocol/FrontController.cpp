/*
 * Opens, tracks and closes the channels to the back ends of one session. OpenConnection asks the
 * front server for a channel number, waits for the answer, and Open turns that number into an
 * entry in `_entries`. Entries leave the map through CloseConnection, whether the caller, the
 * server or the end of the session is the cause. `_openningBacks` holds the ids whose answer is
 * still awaited, so that two attempts for one back end can't overlap.
 */
#include "libs/wprotocol/FrontController.h"

#include "libs/tasks/BrambleTasksUtilities.h"
#include "libs/wprotocol/messages/FrontMessages.h"
#include "libs/wprotocol/messages/SystemMessages.h"

namespace wprotocol {
namespace {

// The time limit for opening a channel. It is long enough to restore the session if the connection is lost
// meanwhile.
constexpr TimeSpan openingLimit = 30s;

// Answers without a channel number become exceptions, so that OpenConnection handles a refusal in
// the same catch block as a time-out or a failed send.
uint16_t ChannelIn(const WMessagePtr& response) {
  if (auto* opened = dynamic_cast<FrontBackIDMessage*>(response.get())) return opened->channelId;
  if (auto* error = dynamic_cast<ErrorMessage*>(response.get()))
    throw OpenConnectionException(Format("Error response for request. Error: {0}", error->ToString()));
  throw OpenConnectionException("Unknown response");
}

}  // namespace

ClosedByServerException::ClosedByServerException(uint16_t closeCode, std::string backId)
    : Error(Format("ClosedByServerException: closeCode: {0} for entry: {1}", closeCode, backId)),
      closeCode(closeCode),
      backId(std::move(backId)) {}

FrontController::FrontController(WSystemConnectionSM& systemConnection,
                                 MessageConnectionFactory& connectionFactory, WMessageConnection& messages)
    : _systemConnection(systemConnection),
      _connectionFactory(connectionFactory),
      _requests(messages, _requestIds) {
  systemConnection.OnStateChanged.Add(this, &FrontController::HandleStateChanged);
}

IBrambleTask<Ref<WConnectionEntry>> FrontController::OpenConnection(std::string backId,
                                                                    WMessagePtr startMessage) {
  if (_entries.Contains(backId))
    throw ConnectionAlreadyExistException("Connection with id: " + backId + " already exist");
  // WaitReconnect is accepted because the session still exists then and may be restored before the
  // time limit ends.
  SystemConnectionState state = _systemConnection.ConnectionState();
  if (state != SystemConnectionState::Connected && state != SystemConnectionState::WaitReconnect)
    throw InvalidOperationError(Format("Cannot open a connection to {0} while {1}", backId, state));
  // The insertion is both the check and the reservation. Each way out below must erase the id
  // again, or this back end could not be opened any more.
  if (!_openningBacks.insert(backId).second)
    throw ConnectionAlreadyExistException("Open process for id: " + backId + " already started");

  auto request = std::make_shared<FrontConnectMessage>(backId, std::move(startMessage));
  uint16_t channelId = 0;
  IBrambleTask<WMessagePtr> answer;
  try {
    // `answer` and `inTime` are separate tasks: the time limit ends only `inTime`, while `answer`
    // may stay pending and is examined in the catch block.
    answer = _requests.RegisterRequest(request);
    IBrambleTask<WMessagePtr> inTime = BrambleTasksUtilities::OrTimeout(answer, openingLimit);
    channelId = ChannelIn(co_await inTime);
  } catch (...) {
    // Released before OnError is raised, so that a listener can start a new attempt at once.
    _openningBacks.erase(backId);
    if (answer && answer.isPending())
      answer.Done(this, [this, backId](const WMessagePtr& late) {
        // A late success still opens the channel and raises OnConnectionOpened, although the
        // caller's task has failed. A late error message is ignored.
        if (auto* opened = dynamic_cast<FrontBackIDMessage*>(late.get())) Open(backId, opened->channelId);
      });
    // A cancelled request means that the session has ended, which is reported elsewhere.
    if (ErrorPtr error = ErrorPtr::Current(); !error.As<CancellationError>()) OnError.Raise(error);
    throw;
  }
  // Erased before Open, which may throw for a channel number already in use; the id would
  // otherwise stay reserved.
  _openningBacks.erase(backId);
  co_return Open(backId, channelId);
}

// If the back end has a channel already, returns it: a request that timed out may still be answered.
Ref<WConnectionEntry> FrontController::Open(const std::string& backId, uint16_t channelId) {
  if (Ref<WConnectionEntry> open = (*this)[backId]) return open;
  Ref<WConnectionEntry> entry = AddConnection(backId, channelId);
  // The entry is in the map by now, so listeners can find it by its id.
  OnConnectionOpened.Raise(*entry);
  return entry;
}

Ref<WConnectionEntry> FrontController::AddConnection(const std::string& backId, uint16_t channelId) {
  // Channel numbers must be unique, since a WMessageConnection picks its packages by number alone.
  // If one back end has channel 3 and the server gives 3 to another, both would handle the same
  // packages.
  for (const auto& [id, entry] : _entries)
    if (entry->channelId == channelId)
      throw ArgumentError(Format("WConnectionEntry with backId: {0} already exist", channelId), "channelId");

  auto entry = std::make_unique<WConnectionEntry>(channelId, backId, _connectionFactory, _requestIds);
  entry->closing = entry->connection.OnDataReceived.Add([this, backId](const WMessagePtr& message) {
    auto* disconnected = dynamic_cast<FrontDisconnectedMessage*>(message.get());
    if (!disconnected) return;
    // Built first, because CloseConnection destroys the connection that is delivering this
    // message.
    ErrorPtr reason = ClosedByServerException(disconnected->disconnectReason, backId);
    // The server has ended the channel itself, so no message goes back. OnConnectionClosed is
    // raised in here, before OnError.
    CloseConnection(backId, false);
    OnError.Raise(reason);
  });
  Ref<WConnectionEntry> added = entry.get();
  _entries.Set(backId, std::move(entry));
  return added;
}

// `backId` must stay a copy: HandleStateChanged passes the map's own key, which Remove destroys,
// and the event at the end still needs it.
void FrontController::CloseConnection(std::string backId, bool sendCloseMessageToServer) {
  std::unique_ptr<WConnectionEntry>* found = _entries.Find(backId);
  if (!found) throw ArgumentError("Connection with backId: " + backId + " not exist", "backId");
  // Taken out of the map before anything else runs, so code reached by the steps below sees the
  // channel as closed and can't close it twice.
  std::unique_ptr<WConnectionEntry> entry = std::move(*found);
  _entries.Remove(backId);

  if (sendCloseMessageToServer) entry->connection.Send(FrontDisconnectMessage());
  entry->requests.CancelAllRequests();
  entry.reset();
  OnConnectionClosed.Raise(backId);
}

Ref<WConnectionEntry> FrontController::operator[](std::string_view backId) const {
  const std::unique_ptr<WConnectionEntry>* entry = _entries.Find(backId);
  return entry ? entry->get() : nullptr;
}

std::vector<Ref<WConnectionEntry>> FrontController::GetAllConnections() const {
  std::vector<Ref<WConnectionEntry>> all;
  for (const auto& [backId, entry] : _entries) all.push_back(entry.get());
  return all;
}

void FrontController::HandleStateChanged(const ConnectionStateChangedArgs& args) {
  if (args.newState != SystemConnectionState::Disconnected) return;
  // Ends the OpenConnection calls that still wait for an answer. The loop after it starts from the
  // front each time, because CloseConnection changes the map and its listeners may close further
  // channels.
  _requests.CancelAllRequests();
  while (!_entries.empty()) CloseConnection(_entries.front().key, false);
}

}  // namespace wprotocol
