#pragma once

#include <vector>

#include "libs/base/Enums.h"
#include "libs/wprotocol/IConnectionController.h"
#include "libs/wprotocol/session/MessageResender.h"
#include "libs/wprotocol/session/PingProvider.h"
#include "libs/wprotocol/session/SystemConnectionSettings.h"
#include "libs/wprotocol/session/TimeoutModule.h"

namespace wprotocol {

struct ConfigMessage;

ENUM(SystemConnectionState, int32_t, Disconnected, Connecting, Connected, WaitReconnect, Disconnecting)

struct StateChangeEntry {
  ErrorPtr errorReason;
  SystemConnectionState newState = SystemConnectionState::Disconnected;
};

// How one event has changed the state of the connection, perhaps in several steps.
struct ConnectionStateChangedArgs {
  SystemConnectionState newState = SystemConnectionState::Disconnected;
  SystemConnectionState startState = SystemConnectionState::Disconnected;
  ErrorPtr errorReason;  // all errors on the way, one inside the other
  std::vector<StateChangeEntry> changeCollection;

  std::string ToString() const;
};

// The session with the front server. It outlives short drops: the socket is opened again, the server told the
// key of the session, and every package sent that it has not received.
//
// It does not reconnect by itself: after a drop it waits, as long as the session lives, for Connect.
class WSystemConnectionSM final : public Tracked {
 public:
  // `messages` is channel 0 of `connection`.
  WSystemConnectionSM(IConnectionController& socket, MessageConnectionFactory& connection,
                      WMessageConnection& messages, utils::ITickProvider& tickProvider,
                      const SystemConnectionSettings& settings);

  // A call that the state doesn't allow raises a WrongStateException.
  void Connect();
  void Disconnect();
  // Closes the socket but keeps the session, as for a while in the background.
  void Pause();
  SystemConnectionState ConnectionState() const;

  // Raised once for each call or event from outside, after everything that follows from it.
  Event<const ConnectionStateChangedArgs&> OnStateChanged;
  // Errors that change no state.
  Event<const ErrorPtr&> OnError;

 private:
  // Connecting takes two steps: the socket opens, the session begins.
  MEMBER_ENUM(State, uint8_t, DisconnectedState, BackConnectingState, WConnectingState, ConnectedState,
              WaitReconnectState, DisconnectingState)

  // Changes the state. All changes inside `changes` are reported as one.
  template <class Changes>
  void TellAsOne(Changes changes);
  void ChangeState(State next, ErrorPtr error = {});
  void Enter(State state);
  void Leave(State state);
  void CloseConnection(uint16_t code, ErrorPtr error = {});
  [[noreturn]] void Refuse(std::string_view text) const;

  // Events from outside.
  void HandleOpened();
  void HandlePart();
  void HandleClosed(const WebSocketCloseArgs& args);
  void HandleMessage(const WMessagePtr& message);
  void HandleServerTimeout();
  void HandleTavrekTimeout();
  void HandleWrongOrder(const ErrorPtr& error);
  void HandleOverflow();
  void HandleError(const ErrorPtr& error);

  bool CanReconnect(uint16_t closeCode) const;
  void Apply(const ConfigMessage& config);

  IConnectionController& _socket;
  MessageConnectionFactory& _connection;
  WMessageConnection& _messages;
  SystemConnectionSettings _settings;
  std::string _reconnectKey;  // of the session; empty when it can't be restored

  MessageResender _resender;
  PingProvider _pingProvider;
  ConnectionTimeoutModule _serverTimeout;
  TimeoutModule _tavrekTimeout;  // for how long a lost session is kept

  State _state = State::DisconnectedState;
  bool _isChanging = false;
  std::vector<StateChangeEntry> _changes;
};

class SystemConnectionExceptions : public Error {
  using Error::Error;
};
class WrongStateException : public SystemConnectionExceptions {
  using SystemConnectionExceptions::SystemConnectionExceptions;
};
class WSyncException : public SystemConnectionExceptions {
  using SystemConnectionExceptions::SystemConnectionExceptions;
};
class WWorkingException : public SystemConnectionExceptions {
  using SystemConnectionExceptions::SystemConnectionExceptions;
};
class TavrekTimeoutException : public SystemConnectionExceptions {
  using SystemConnectionExceptions::SystemConnectionExceptions;
};

}  // namespace wprotocol
