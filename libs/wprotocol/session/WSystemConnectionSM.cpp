#include "libs/wprotocol/session/WSystemConnectionSM.h"

#include "libs/base/Text.h"
#include "libs/wprotocol/messages/SystemMessages.h"

namespace wprotocol {
namespace {

// Joins the errors of all changes into one AggregateError, which has the message of the last error.
ErrorPtr Fold(const std::vector<StateChangeEntry>& changes) {
  ErrorPtr folded;
  for (const StateChangeEntry& change : changes) {
    if (!change.errorReason) continue;
    std::vector<ErrorPtr> errors{change.errorReason};
    if (folded) errors.push_back(folded);
    folded = AggregateError(change.errorReason->message(), std::move(errors));
  }
  return folded;
}

std::string TextOrNA(const ErrorPtr& error) { return error ? error->message() : "NA"; }

}  // namespace

std::string ConnectionStateChangedArgs::ToString() const {
  std::string changes;
  for (const StateChangeEntry& change : changeCollection)
    changes += Format("=>(STATE: {0} ERROR_REASON: {1})", change.newState, TextOrNA(change.errorReason));
  return Format("State Changed Args: START_STATE: {0} NEW_STATE: {1} ERROR_REASON:{2} CHANGE_CHAIN: {3}",
                startState, newState, TextOrNA(errorReason), changes);
}

WSystemConnectionSM::WSystemConnectionSM(IConnectionController& socket, MessageConnectionFactory& connection,
                                         WMessageConnection& messages, utils::ITickProvider& tickProvider,
                                         const SystemConnectionSettings& settings)
    : _socket(socket),
      _connection(connection),
      _messages(messages),
      _settings(settings),
      _resender(connection),
      _pingProvider(messages, connection.packageConnection, tickProvider),
      _serverTimeout(connection.packageConnection, tickProvider),
      _tavrekTimeout(tickProvider) {
  _pingProvider.SetPingInterval(_settings.pingInterval);
  _pingProvider.SetMaxUnconfirmed(_settings.maxUnconfirm);
  _serverTimeout.Timeout = _settings.serverTimeout;
  _tavrekTimeout.Timeout = _settings.tavrekLifeTime;

  socket.OnOpened.Add(this, &WSystemConnectionSM::HandleOpened);
  socket.OnPartReceived.Add(this, &WSystemConnectionSM::HandlePart);
  socket.OnClosed.Add(this, &WSystemConnectionSM::HandleClosed);
  socket.OnError.Add(this, &WSystemConnectionSM::HandleError);
  messages.OnDataReceived.Add(this, &WSystemConnectionSM::HandleMessage);
  messages.OnError.Add(this, &WSystemConnectionSM::HandleError);
  connection.incomingMessageCounter.OnError.Add(this, &WSystemConnectionSM::HandleWrongOrder);
  _resender.OnOverflow.Add(this, &WSystemConnectionSM::HandleOverflow);
  _serverTimeout.OnTimeout.Add(this, &WSystemConnectionSM::HandleServerTimeout);
  _tavrekTimeout.OnTimeout.Add(this, &WSystemConnectionSM::HandleTavrekTimeout);
}

SystemConnectionState WSystemConnectionSM::ConnectionState() const {
  switch (_state) {
    case State::DisconnectedState:
      return SystemConnectionState::Disconnected;
    case State::BackConnectingState:
    case State::WConnectingState:
      return SystemConnectionState::Connecting;
    case State::ConnectedState:
      return SystemConnectionState::Connected;
    case State::WaitReconnectState:
      return SystemConnectionState::WaitReconnect;
    case State::DisconnectingState:
      break;
  }
  return SystemConnectionState::Disconnecting;
}

// ---- public functions

void WSystemConnectionSM::Connect() {
  if (_state != State::DisconnectedState && _state != State::WaitReconnectState)
    Refuse("Cannot Connect connection in {0} state");
  _socket.OpenConnection();
  ChangeState(State::BackConnectingState);
}

void WSystemConnectionSM::Disconnect() {
  if (_state == State::DisconnectedState || _state == State::DisconnectingState)
    Refuse("Cannot Disconnect connection in {0} state");
  if (_state == State::WaitReconnectState) return ChangeState(State::DisconnectedState);
  CloseConnection(CloseCodes::NormalCloseCode);
}

void WSystemConnectionSM::Pause() {
  if (_state != State::ConnectedState) Refuse("Cannot pause connection in {0} state");
  if (!_settings.allowReconnect) throw InvalidOperationError("Pause unavailable allowReconnect is false");
  CloseConnection(CloseCodes::Tavrek);
}

void WSystemConnectionSM::Refuse(std::string_view text) const {
  throw WrongStateException(Format(text, _state));
}

// ---- changing the state

template <class Changes>
void WSystemConnectionSM::TellAsOne(Changes changes) {
  if (_isChanging) return changes();
  struct Changing {
    explicit Changing(bool& flag) : flag(flag) { flag = true; }
    ~Changing() { flag = false; }
    bool& flag;
  };

  ConnectionStateChangedArgs args{.startState = ConnectionState()};
  _changes.clear();
  {
    Changing changing(_isChanging);
    changes();
  }
  args.changeCollection = std::exchange(_changes, {});
  if (args.changeCollection.empty()) return;
  args.newState = args.changeCollection.back().newState;
  args.errorReason = Fold(args.changeCollection);
  OnStateChanged.Raise(args);
}

void WSystemConnectionSM::ChangeState(State next, ErrorPtr error) {
  TellAsOne([&] {
    SystemConnectionState before = ConnectionState();
    Leave(_state);
    _state = next;
    if (ConnectionState() != before) _changes.push_back({error, ConnectionState()});
    Enter(next);  // this may change the state again
  });
}

void WSystemConnectionSM::Enter(State state) {
  switch (state) {
    case State::DisconnectedState:
      _connection.messageIdSource.Reset();
      _connection.incomingMessageCounter.Reset();
      _resender.Clear();
      _tavrekTimeout.Reset();
      _reconnectKey.clear();
      break;

    case State::BackConnectingState:
      break;

    case State::WConnectingState:
      _serverTimeout.Start();
      if (_reconnectKey.empty())
        _messages.Send(SynchronizeMessage());
      else
        _messages.Send(ReconnectMessage(_reconnectKey));
      break;

    case State::ConnectedState:
      _tavrekTimeout.Reset();
      _connection.packageConnection.PassOnlySystemMessages = false;
      _pingProvider.Activate();
      _serverTimeout.Start();
      _resender.Resend();
      break;

    case State::WaitReconnectState:
      if (_tavrekTimeout.TimeoutReached()) HandleTavrekTimeout();
      break;

    case State::DisconnectingState:
      // The session can be restored until this timer ends. Failed attempts don't restart it.
      if (!_tavrekTimeout.Active() && !_tavrekTimeout.TimeoutReached()) _tavrekTimeout.Start();
      break;
  }
}

void WSystemConnectionSM::Leave(State state) {
  if (state == State::WConnectingState || state == State::ConnectedState) _serverTimeout.Stop();
  if (state == State::ConnectedState) {
    _connection.packageConnection.PassOnlySystemMessages = true;
    _pingProvider.Deactivate();
  }
}

void WSystemConnectionSM::CloseConnection(uint16_t code, ErrorPtr error) {
  // Decided here, because HandleClosed gets a different code if the server doesn't answer.
  if (!CanReconnect(code)) _reconnectKey.clear();
  TellAsOne([&] {
    ChangeState(State::DisconnectingState, error);
    _socket.CloseConnection(code);
  });
}

// ---- events of socket, server and timers

void WSystemConnectionSM::HandleOpened() {
  if (_state == State::BackConnectingState)
    ChangeState(State::WConnectingState);
  else
    CloseConnection(FatalErrorsCodes::UnknownError, WrongStateException("Connection opened in wrong state!"));
}

// While a long message arrives, no other can. But each of its parts shows that the server is alive.
void WSystemConnectionSM::HandlePart() {
  if (_serverTimeout.Active()) _serverTimeout.UpdateTime();
}

void WSystemConnectionSM::HandleClosed(const WebSocketCloseArgs& args) {
  if (_state == State::DisconnectedState || _state == State::WaitReconnectState)
    return OnError.Raise(WrongStateException(Format("Connection closed in {0}!", _state)));
  TellAsOne([&] {
    if (_state != State::DisconnectingState) ChangeState(State::DisconnectingState, args.error);
    ChangeState(CanReconnect(args.closeCode) ? State::WaitReconnectState : State::DisconnectedState,
                args.error);
  });
}

bool WSystemConnectionSM::CanReconnect(uint16_t closeCode) const {
  // If a message was too large, a restored session would only send the same message again.
  return _settings.allowReconnect && !_reconnectKey.empty() && closeCode != CloseCodes::NormalCloseCode &&
         closeCode != WebSocketDefaultCloseCodes::CloseToLarge && closeCode < FatalErrorsCodes::UnknownError;
}

void WSystemConnectionSM::HandleMessage(const WMessagePtr& message) {
  if (_state == State::WConnectingState) {
    auto* acknowledge = dynamic_cast<AcknowledgeMessage*>(message.get());
    if (!acknowledge)
      return CloseConnection(
          CloseCodes::ConnectionNotEnstabilished,
          WSyncException("Wrong message order wait AcknowledgeMessage but was: " + message->ToString()));
    if (!acknowledge->reconnectKey.empty() && _settings.allowReconnect)
      _reconnectKey = acknowledge->reconnectKey;
    ChangeState(State::ConnectedState);
  } else if (_state == State::ConnectedState) {
    if (auto* config = dynamic_cast<ConfigMessage*>(message.get())) Apply(*config);
  } else {
    OnError.Raise(WrongStateException(Format("Cannot handle messages in {0} state", _state)));
  }
}

// The new settings also apply to later sessions.
void WSystemConnectionSM::Apply(const ConfigMessage& config) {
  _tavrekTimeout.Timeout = config.tavrekLifetime;
  _serverTimeout.Timeout = config.serverPingInterval * _settings.pingsToTimeout;
  _pingProvider.SetPingInterval(config.pingInterval);
  _pingProvider.SetMaxUnconfirmed(config.maxUnconfirm);
}

void WSystemConnectionSM::HandleServerTimeout() {
  if (_state == State::WConnectingState)
    CloseConnection(CloseCodes::Timeout, WSyncException("Connection timeout"));
  else
    CloseConnection(CloseCodes::Timeout, WWorkingException("Server timeout reached"));
}

void WSystemConnectionSM::HandleTavrekTimeout() {
  if (_state == State::WaitReconnectState)
    ChangeState(State::DisconnectedState, TavrekTimeoutException("Tavrek timeout reached"));
}

void WSystemConnectionSM::HandleWrongOrder(const ErrorPtr& error) {
  if (_state == State::ConnectedState)
    CloseConnection(CloseCodes::WrongState, WWorkingException("Wrong message order error", error));
}

void WSystemConnectionSM::HandleOverflow() {
  if (_state == State::ConnectedState)
    CloseConnection(FatalErrorsCodes::ResendOverflow,
                    WWorkingException("Resend message queue is overflowed"));
}

void WSystemConnectionSM::HandleError(const ErrorPtr& error) { OnError.Raise(error); }

}  // namespace wprotocol
