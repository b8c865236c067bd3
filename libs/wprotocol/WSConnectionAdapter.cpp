/*
 * Runs one WebSocket at a time and reports its progress as events. OpenConnection creates the
 * socket, TakeResults collects its results in each tick, and Handle turns them into state changes
 * and events. Closing, failure, time-outs and aborted attempts all end in Finish, after which
 * OpenConnection may be called again.
 */
#include "libs/wprotocol/WSConnectionAdapter.h"

#include "engine/net/WebSocket.h"
#include "libs/base/Text.h"
#include "libs/utils/ITickProvider.h"
#include "libs/wprotocol/session/SystemConnectionSettings.h"

namespace wprotocol {
namespace {

// The largest message that can be sent or received, in bytes: a hundred times what a large shop needs.
// Reading it takes many times its size in memory; phones have enough.
constexpr size_t maxDataSize = 16 << 20;

// Close codes for cases in which the socket gives none.
constexpr uint16_t connectFailed = WebSocketDefaultCloseCodes::CLoseGoingAway,
                   connectionLost = WebSocketDefaultCloseCodes::CLoseNoStatus;

}  // namespace

WSConnectionAdapter::WSConnectionAdapter(utils::ITickProvider& tickProvider,
                                         const SystemConnectionSettings& settings)
    : _connectionTimeoutModule(tickProvider), _disconnectionTimeoutModule(tickProvider) {
  _connectionTimeoutModule.Timeout = settings.connectionTimeout;
  _disconnectionTimeoutModule.Timeout = settings.disconnectionTimeout;
  tickProvider.OnTick.Add(this, &WSConnectionAdapter::TakeResults);
  _connectionTimeoutModule.OnTimeout.Add(this, &WSConnectionAdapter::HandleConnectionTimeout);
  _disconnectionTimeoutModule.OnTimeout.Add(this, &WSConnectionAdapter::HandleDisconnectionTimeout);
}

WSConnectionAdapter::~WSConnectionAdapter() = default;

void WSConnectionAdapter::OpenConnection() {
  if (URI.empty()) throw InvalidOperationError("Cannot open connection while URI not set");
  if (_socket) throw InvalidOperationError("Cannot open connection -> it was opened already");
  auto socket = std::make_unique<engine::WebSocket>(
      engine::WebSocket::Settings{.uri = URI, .maxMessageSize = maxDataSize, .allowPlain = allowPlain});
  // Called before the socket is stored, so after an error `_socket` is still empty and another
  // address can be tried.
  socket->Connect();  // raises an error for an invalid address
  _socket = std::move(socket);
  // Makes the next run of TakeResults leave the results alone, so that they are handled one tick
  // later.
  _wasJustAsked = true;
  _state = WebSocketState::Openning;
  _connectionTimeoutModule.Start();
}

void WSConnectionAdapter::CloseConnection(uint16_t code) {
  if (!_socket) throw InvalidOperationError("Cannot close connection -> connection not created");
  if (_state == WebSocketState::Openning)
    return Finish({CloseCodes::ConnectionNotEnstabilished, "Connection aborted"});
  if (_state != WebSocketState::Open)
    throw InvalidOperationError("Cannot close connection -> not in open state");
  // From here on Handle drops data that was sent or received. The timer ensures that OnClosed is
  // raised even if the other side never confirms.
  _state = WebSocketState::Closing;
  _disconnectionTimeoutModule.Start();
  _socket->Close(code);
  _wasJustAsked = true;
}

void WSConnectionAdapter::Send(const std::string& data) {
  // The limit itself is allowed: 16 << 20 is 16777216 bytes, and one byte more throws.
  if (data.size() > maxDataSize)
    throw OutOfRangeError(Format("{0} cannot be more then {1} = {2}", "data", "maxDataSize", maxDataSize),
                          "data");
  // In other states the data is dropped without an error, and no OnDataSent follows.
  if (_state == WebSocketState::Open) _socket->Send(data);
}

void WSConnectionAdapter::TakeResults() {
  // Both conditions are checked again for each result, because a listener may have closed or
  // reopened the connection. Remaining results then wait for the next tick.
  while (_socket && !_wasJustAsked) {
    std::optional<engine::WebSocketResult> result = _socket->TakeResult();
    if (!result) break;
    // Errors of listeners arrive here through Pass. They end the connection, unless handling the
    // result has already removed the socket.
    if (!CatchAndLog("the connection to the game server", [&] { Handle(*result); }) && _socket)
      Finish({FatalErrorsCodes::UnknownError, "A layer of the connection has failed"});
  }
  _wasJustAsked = false;
  const size_t arriving = _socket ? _socket->arriving() : 0;
  // Raised only if the amount has changed and isn't zero: after 4096, a value of 8192 raises the
  // event, but 4096 again or 0 doesn't.
  if (std::exchange(_arriving, arriving) != arriving && arriving > 0) OnPartReceived.Raise();
}

void WSConnectionAdapter::Handle(const engine::WebSocketResult& result) {
  switch (result.kind) {
    case engine::WebSocketResultKind::opened:
      _state = WebSocketState::Open;
      // The limit covers only the opening; left running, it would close a working connection.
      _connectionTimeoutModule.Reset();
      return Pass(OnOpened);
    case engine::WebSocketResultKind::sent:
      if (_state == WebSocketState::Open) Pass(OnDataSent, result.data);
      return;
    case engine::WebSocketResultKind::received:
      if (_state == WebSocketState::Open) Pass(OnDataReceived, result.data);
      return;
    case engine::WebSocketResultKind::closed:
      return Finish({result.closeCode, result.closeText});
    case engine::WebSocketResultKind::failed: {
      // Read before Finish, which resets `_state`; it decides which close code is reported.
      bool wasOpening = _state == WebSocketState::Openning;
      Finish({wasOpening ? connectFailed : connectionLost, result.error->message(), result.error});
      // `result` belongs to TakeResults, so it outlives the socket that Finish destroyed.
      return OnError.Raise(result.error);
    }
  }
}

void WSConnectionAdapter::HandleConnectionTimeout() {
  ErrorPtr error = ConnectionTimeoutException("Connecting timeout reached");
  // The error goes into the close arguments, which marks this as a failure and not an ordinary
  // close. OnError isn't raised for time-outs.
  Finish({CloseCodes::AbnormallyCloseCode, error->message(), error});
}

void WSConnectionAdapter::HandleDisconnectionTimeout() {
  ErrorPtr error = DisconnectionTimeoutException("Disconnecting timeout reached");
  Finish({CloseCodes::AbnormallyCloseCode, error->message(), error});
}

void WSConnectionAdapter::Finish(const WebSocketCloseArgs& args) {
  // Both timers stop and the socket is gone before OnClosed is raised. A listener can therefore
  // open the next connection at once, and no old time-out can hit it.
  _connectionTimeoutModule.Reset();
  _disconnectionTimeoutModule.Reset();
  _state = WebSocketState::None;
  _socket.reset();
  OnClosed.Raise(args);
}

}  // namespace wprotocol
