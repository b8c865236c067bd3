#include "core/network/RKServerFacade.h"

#include "core/loop/IHomeThreadHelper.h"
#include "core/network/RKMessage.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "libs/wprotocol/WSConnectionAdapter.h"
#include "libs/wprotocol/messages/DefaultCommands.h"
#include "libs/wprotocol/messages/FrontMessages.h"

namespace network {
namespace {

constexpr SystemConnectionSettings systemConnectionSettings{.connectionTimeout = 20000};
constexpr TimeSpan MaxReconnectTime = 15s;
// Without this pause between attempts, all would fail at once if the device has no network for a moment.
constexpr TimeSpan ReconnectPause = 1s;
constexpr int FirstTries = 4, ReconnectTries = MaxReconnectTime / ReconnectPause;
// If a restored connection breaks within this many seconds, fewer attempts are made to restore it again.
constexpr double ShortLine = 5;
constexpr TimeSpan BackEndPause = 15s;

MessageToPackageMapper GameMapper() {
  MessageToPackageMapper mapper;
  AddCommandsForClient(mapper);
  AddGameCommandsForClient(mapper);
  return mapper;
}

void Warn(std::string_view text) { TheConsole().Write(ConsoleKind::warning, text); }

}  // namespace

RKServerFacade::RKServerFacade(core::IHomeThreadHelper& threadHelper)
    : RKServerFacade(threadHelper,
                     std::make_unique<WSConnectionAdapter>(threadHelper, systemConnectionSettings)) {}

RKServerFacade::RKServerFacade(utils::ITickProvider& tickProvider,
                               std::unique_ptr<IConnectionController> socket)
    : _wFacade(std::move(socket), GameMapper(), tickProvider, systemConnectionSettings) {
  _wFacade.OnPartReceived.Add(this, [this] { onPartReceived.Raise(); });
  _wFacade.OnStateChanged.Add(this, &RKServerFacade::HandleStateChanged);
  _wFacade.OnBackConnectionClosed.Add(this, &RKServerFacade::HandleBackConnectionClosed);
  _wFacade.OnSystemMessageRecieved.Add(this, &RKServerFacade::HandleSystemMessage);
  _server.onRecieve.Add(this, &RKServerFacade::HandleMessage);
  _server.onOpened.Add(this, &RKServerFacade::HandleOpened);
  _server.onError.Add(this, &RKServerFacade::HandleError);
}

void RKServerFacade::RegisterServerSettings(RKConnectionSettings settings) {
  Disconnect();
  _mainBackId = settings.mainBackId;
  _wFacade.SetFrontUris(settings.urls, settings.allowPlain);
  try {
    for (const std::string& id : settings.backIds)
      _wFacade.RegisterNewBackConnectionData(
          id, AuthMessage(settings.authString, settings.buildVersion, id == _mainBackId, settings.extra));
  } catch (const Error& error) {
    CustomLog::LogError(error.message());
  }
  _server.Initialize(settings.backIds);
}

// ---- connecting

IBrambleTask<InstructionResult> RKServerFacade::Connect() {
  if (_currentConnectTask && _currentConnectTask.isPending())
    CustomLog::Log("[Connect] skip Connect since _state >= ConnectionState.Connecting");
  else
    _currentConnectTask = ConnectInternal();
  return _currentConnectTask;
}

IBrambleTask<InstructionResult> RKServerFacade::ConnectInternal() {
  int connect = ++_connects;
  InstructionResult result = InstructionResult::FromSuccess();
  try {
    // A listener of onDisconnected may have called Connect. The event accepts no new listeners until all of
    // its listeners have been called, so wait for that.
    IBrambleTask<> pause = BrambleTasksUtilities::Delay(10ms);
    co_await pause;

    DisconnectInternal();  // ends what is left of an earlier session
    while (_wFacade.ConnectionState() != SystemConnectionState::Disconnected) {
      Warn("Wait for Disconnected state");
      IBrambleTask<> wait = BrambleTasksUtilities::Delay(100ms);
      co_await wait;
    }

    if (connect != _connects) throw TaskCancelledError();

    CustomLog::Log("[Connect] Start WaitConnection");
    _state = ConnectionState::Connecting;
    _shortLines = 0;
    IBrambleTask<> connected = _server.Connect();
    co_await connected;
    // If the connection has been lost in the meantime, the state remains Reconnecting.
    if (_state == ConnectionState::Connecting) _state = ConnectionState::Connected;
    TendBackEnds();
  } catch (const Error&) {
    result = InstructionResult::FromFail(RKErrorBase(ErrorPtr::Current()).errorMessage);
  }
  CustomLog::Log("[Connect] End WaitConnection error:: " + (result.isSuccess ? "no error" : result.error));
  if (connect != _connects) co_return result;  // Connect was called again in the meantime
  _currentConnectTask = {};
  if (!result.isSuccess) {
    DisconnectInternal();
    EnterDisconnected();
  }
  co_return result;
}

void RKServerFacade::Disconnect() {
  _currentConnectTask = {};
  DisconnectInternal();
}

void RKServerFacade::DisconnectInternal() {
  _server.Reset();
  CancelReconnect();
  try {
    _wFacade.DisconnectAll();
  } catch (const Error& error) {
    Warn("Disconnect failed with: " + error.message());
  }
}

void RKServerFacade::CancelReconnect() {
  if (!_reconnectTokenSource) return;
  Warn("Cancel reconnect task");
  std::exchange(_reconnectTokenSource, std::nullopt)->Cancel();
}

void RKServerFacade::EnterDisconnected() {
  CancelReconnect();
  if (std::exchange(_state, ConnectionState::Disconnected) != ConnectionState::Disconnected)
    onDisconnected.Shoot();
}

void RKServerFacade::HandleStateChanged(const ConnectionStateChangedArgs& args) {
  if (_state == ConnectionState::Disconnected) return;
  if (args.newState == SystemConnectionState::WaitReconnect) Reconnect();
  // A failure while connecting is ignored here: the next address is tried, and Connect returns the result.
  else if (args.newState == SystemConnectionState::Disconnected && _state != ConnectionState::Connecting)
    EnterDisconnected();
}

void RKServerFacade::HandleBackConnectionClosed(const std::string& backId) {
  if (_state != ConnectionState::Connected && _state != ConnectionState::Reconnecting) return;
  Warn("Connection closed for " + backId);
  if (backId != _mainBackId) return onBackClosed.Raise(backId);  // TendBackEnds will connect to it again
  Disconnect();
  EnterDisconnected();
}

// Keeps trying to connect to missing back ends, until the game disconnects.
IBrambleTask<> RKServerFacade::TendBackEnds() {
  for (int connect = _connects; connect == _connects && _state != ConnectionState::Disconnected;) {
    IBrambleTask<> pause = BrambleTasksUtilities::Delay(BackEndPause);
    co_await pause;
    if (connect == _connects && _wFacade.ConnectionState() == SystemConnectionState::Connected)
      _server.OpenMissing();
  }
}

IBrambleTask<> RKServerFacade::Reconnect() {
  if (_state == ConnectionState::Reconnecting) co_return;
  _state = ConnectionState::Reconnecting;
  _reconnectTokenSource.emplace();
  CancellationToken token = _reconnectTokenSource->token();
  // Gives up after MaxReconnectTime, because then the player must be informed.
  BrambleTasksUtilities::Delay(MaxReconnectTime, token).Done(this, [this] { _server.Disconnect(); });

  // Before the server has accepted the player there is no session to restore, so fewer attempts are made. If
  // they fail, the game makes a new connection.
  const int tries = _server.ready() ? ReconnectTries : FirstTries;
  // Each connection that breaks right after a reconnect lowers the number of attempts, so that the client
  // doesn't try forever.
  _shortLines = TheClock().realTime() < _takenUpAt + ShortLine ? _shortLines + 1 : 0;
  for (int triesLeft = tries - _shortLines; triesLeft > 0; --triesLeft) {
    if (triesLeft < tries) {
      // After a restart of the server all players reconnect. Random pauses spread their attempts.
      const double stretch = tries - triesLeft < FirstTries ? 1 : 1 + 2 * Chance().Unit();
      IBrambleTask<> pause = BrambleTasksUtilities::Delay(ReconnectPause * stretch, token);
      co_await pause;
    }
    Warn("Reconnect attempt");
    ErrorPtr failure;
    try {
      IBrambleTask<> attempt = _server.Reconnect();
      co_await attempt;
    } catch (const Error&) {
      failure = ErrorPtr::Current();
    }
    if (token.isCancelled()) {
      Warn("Reconnect canceled");
      co_return;  // the code that has ended the connection also decides what comes next
    }
    if (!failure) {
      Warn("Reconnected with success");
      _state = ConnectionState::Connected;
      _takenUpAt = TheClock().realTime();
      std::exchange(_reconnectTokenSource, std::nullopt)->Cancel();
      co_return;
    }
    CustomLog::LogError(
        Format("Reconnection failed with error: {0}, retry left: {1}", failure->message(), triesLeft - 1));
  }
  _server.Disconnect();  // this raises onDisconnected
  CancelReconnect();
}

// ---- messages

void RKServerFacade::Send(std::shared_ptr<RKMessage> message) {
  if (_state == ConnectionState::Disconnected) return message->ShootFailedToSendEvent();
  try {
    _server.Send(*message);
  } catch (const Error& error) {
    CustomLog::LogError(Format("Connection error on send message: {0}.", error.message()));
    message->ShootFailedToSendEvent();
    // The game goes on without this back end. The message is sent when it is connected again, but not a
    // transaction's message: ShootFailedToSendEvent has reported that the transaction failed.
    if (message->destBackId != _mainBackId && !IsOpen(message->destBackId)) {
      if (message->transaction_id == 0) _server.SendLater(std::move(message));
      return;
    }
    // The game can't go on if the server has missed a message.
    CustomLog::LogError("Main backId (game) connection error, Trying disconnect from front");
    Disconnect();
    EnterDisconnected();
  }
}

void RKServerFacade::RequestFrontTime() { _wFacade.SendMessage(_mainBackId, FrontRequestTime()); }

void RKServerFacade::HandleSystemMessage(const WMessagePtr& message) {
  if (auto* front = dynamic_cast<FrontTimeMessage*>(message.get()))
    onFrontTimeReceived.Raise(double(front->time / 1000));
}

void RKServerFacade::HandleMessage(const std::string& backId, const std::shared_ptr<RKMessage>& message) {
  message->destBackId = backId;
  Pass(onRecieve, message);
}

void RKServerFacade::HandleOpened(const std::string& backId) {
  if (_state == ConnectionState::Connected) onBackOpened.Raise(backId);
}

void RKServerFacade::HandleError(const std::string&, const RKErrorBase& error) { onError.Raise(error); }

}  // namespace network
