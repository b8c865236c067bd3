/*
 * Offers many back connections, each named by an id, over a single system connection on one
 * socket. Callers first set the front addresses, then register an authorization message for each
 * id, and then call Connect, which brings up the system connection and opens a channel for each id
 * on it. Messages and requests find their channel by id, while state changes, errors and closed
 * channels come back as events of this class. After a lost connection, Reconnect takes the place
 * of Connect.
 */
#include "libs/wprotocol/BrambleServerFacade.h"

#include "libs/base/Console.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace wprotocol {

// These members hold references to one another. They are built in the order of their declaration
// in the class, not of this list, so the socket and the mapper must be declared before the members
// that use them.
BrambleServerFacade::BrambleServerFacade(std::unique_ptr<IConnectionController> socket,
                                         MessageToPackageMapper mapper, utils::ITickProvider& tickProvider,
                                         const SystemConnectionSettings& settings)
    : _socket(std::move(socket)),
      _mapper(std::move(mapper)),
      _connections(*_socket, _mapper),
      _systemMessages(0, _connections),
      _systemConnection(*_socket, _connections, _systemMessages, tickProvider, settings),
      _frontController(_systemConnection, _connections, _systemMessages),
      _systemConnector(_systemConnection, *_socket) {
  // Handlers are added only after all members exist, so none of them can run on a half-built
  // object.
  _socket->OnPartReceived.Add(this, [this] { OnPartReceived.Raise(); });
  _systemMessages.OnDataReceived.Add(this, &BrambleServerFacade::HandleSystemMessage);
  _systemConnection.OnStateChanged.Add(this, &BrambleServerFacade::HandleStateChanged);
  _systemConnection.OnError.Add(this, &BrambleServerFacade::HandleError);
  _frontController.OnConnectionOpened.Add(this, [this](WConnectionEntry& entry) {
    OnBackConnectionOpened.Raise(std::string(entry.backStringId));
  });
  _frontController.OnConnectionClosed.Add(this, &BrambleServerFacade::HandleConnectionClosed);
  _frontController.OnError.Add(this, &BrambleServerFacade::HandleError);
}

void BrambleServerFacade::SetFrontUris(std::vector<std::string> frontUris, bool allowPlain) {
  _socket->allowPlain = allowPlain;
  _frontUris = std::move(frontUris);
  // New addresses also discard the registered ids. They must be registered again, or Connect
  // throws.
  _authorizationMessages.Clear();
}

void BrambleServerFacade::RegisterNewBackConnectionData(std::string backId,
                                                        AuthMessage authorizationMessage) {
  if (backId.empty()) throw ArgumentMissingError("backId");
  // A channel that is still open during Disconnecting is about to end, so new data for the next
  // session is accepted then.
  if (IsConnected(backId) && _systemConnection.ConnectionState() != SystemConnectionState::Disconnecting)
    throw BrambleServerFacadeException("Cannot register back '" + backId + "' while connected");
  _authorizationMessages.Set(std::move(backId),
                             std::make_shared<AuthMessage>(std::move(authorizationMessage)));
}

// Returns one task for each registered id. With three ids, three tasks wait for the same system
// connection, and each then succeeds or fails alone. Misuse throws here directly and not through a
// task.
std::vector<IBrambleTask<std::string>> BrambleServerFacade::Connect() {
  if (_authorizationMessages.empty())
    throw BrambleServerFacadeException(
        "No one back connection data is registered!!! Call RegisterNewBackConnectionData first");
  SystemConnectionState state = _systemConnection.ConnectionState();
  if (state == SystemConnectionState::WaitReconnect)
    throw BrambleServerFacadeException(Format("From state {0} you will need call ReConnect()", state));

  // If the system connection is up, a completed task stands in for it, so OpenBackConnection needs
  // no second path. This also lets ids that were registered later be opened by another call.
  IBrambleTask<> systemConnected = BrambleTasksUtilities::CompletedTask();
  if (state != SystemConnectionState::Connected) {
    // A new source is needed for each attempt, since DisconnectAll leaves the old one cancelled.
    _connecting = CancellationSource();
    systemConnected = _systemConnector.Connect(_frontUris, _connecting.token());
  }
  std::vector<IBrambleTask<std::string>> tasks;
  for (const auto& [backId, message] : _authorizationMessages)
    tasks.push_back(OpenBackConnection(backId, systemConnected));
  return tasks;
}

// The parameters are taken by value because the coroutine can outlive the map entry that its id
// came from.
IBrambleTask<std::string> BrambleServerFacade::OpenBackConnection(std::string backId,
                                                                  IBrambleTask<> systemConnected) {
  try {
    co_await systemConnected;
  } catch (const Error&) {
    // Each waiting task wraps the shared failure in an error that names its own id and keeps the
    // cause inside.
    throw BrambleServerFacadeException(
        "System connaction not connected, and back connection to back Id " + backId + " too ",
        ErrorPtr::Current());
  }
  // Checked after the wait, when the state is current. A repeated Connect thus succeeds at once
  // for channels that are already open.
  if (IsConnected(backId)) co_return backId;
  try {
    IBrambleTask<Ref<WConnectionEntry>> opened =
        _frontController.OpenConnection(backId, _authorizationMessages.At(backId));
    co_await opened;
    co_return backId;
  } catch (const Error&) {
    throw BrambleServerFacadeException("Connection to back id " + backId + " Failed", ErrorPtr::Current());
  }
}

// Only valid in WaitReconnect. It takes no addresses, unlike the call in Connect, and it opens no
// channels itself.
IBrambleTask<> BrambleServerFacade::Reconnect() {
  if (_systemConnection.ConnectionState() != SystemConnectionState::WaitReconnect)
    throw BrambleServerFacadeException(
        Format("Connection not in {0} state!!", SystemConnectionState::WaitReconnect));
  return _systemConnector.Connect();
}

// True in all states but two, so also while connecting and in WaitReconnect. Both can therefore be
// ended by a disconnect.
bool BrambleServerFacade::HasSession() const {
  SystemConnectionState state = _systemConnection.ConnectionState();
  return state != SystemConnectionState::Disconnected && state != SystemConnectionState::Disconnecting;
}

void BrambleServerFacade::Disconnect(const std::string& backId) {
  // Without a session this does nothing, even for an id that was never registered.
  if (!HasSession()) return;
  if (!_authorizationMessages.Contains(backId))
    throw KeyNotFoundError("No connection found with back id: " + backId);
  _frontController.CloseConnection(backId);
  // Closing the last channel ends the system connection too, as nothing uses it any more.
  if (!_frontController.HasConnections()) DisconnectAll();
}

void BrambleServerFacade::DisconnectAll() {
  _connecting.Cancel();  // otherwise the next address would be tried
  // The attempt is cancelled even without a session, but the system connection is told to
  // disconnect only if there is one.
  if (HasSession()) _systemConnection.Disconnect();
}

void BrambleServerFacade::Pause() { _systemConnection.Pause(); }

void BrambleServerFacade::SendMessage(std::string_view backId, const IWMessage& message) {
  EntryOf(backId).connection.Send(message);
}

IBrambleTask<WMessagePtr> BrambleServerFacade::SendRequestResponceMessage(std::string_view backId,
                                                                          WMessagePtr message,
                                                                          CancellationToken token) {
  // Each entry has its own request manager, so responses are matched within one back connection.
  return EntryOf(backId).requests.RegisterRequest(std::move(message), token);
}

WMessageConnection& BrambleServerFacade::BackConnection(std::string_view backId) const {
  return EntryOf(backId).connection;
}

// Turns an id into its open channel for all sending methods. The reference carries no ownership,
// so don't keep it after the channel closes. The two errors differ: one means that the id is
// registered but not open, the other that it is unknown.
WConnectionEntry& BrambleServerFacade::EntryOf(std::string_view backId) const {
  if (Ref<WConnectionEntry> entry = _frontController[backId]) return *entry;
  if (_authorizationMessages.Contains(backId))
    throw InvalidOperationError(Format("Connection is not yet established to back id:{0}", backId));
  throw KeyNotFoundError(Format("Not found connection with back id:{0}", backId));
}

void BrambleServerFacade::HandleStateChanged(const ConnectionStateChangedArgs& args) {
  // Logged before the event, so the line comes ahead of whatever the handlers log.
  TheConsole().Write(ConsoleKind::plain, Format("System Connection state changed to: {0}", args.newState));
  OnStateChanged.Raise(args);
}

// Nothing is raised once the state is Disconnected, where OnStateChanged already tells listeners
// that all channels are gone.
void BrambleServerFacade::HandleConnectionClosed(const std::string& backId) {
  // Also raised while disconnecting: the session may still be restored, but without this channel.
  if (ConnectionState() != SystemConnectionState::Disconnected) OnBackConnectionClosed.Raise(backId);
}

void BrambleServerFacade::HandleError(const ErrorPtr& error) {
  // Listeners hear of the error before it is written to the console, the reverse of the order for
  // state changes.
  OnError.Raise(error);
  TheConsole().Write(ConsoleKind::error, error->message());
}

}  // namespace wprotocol
