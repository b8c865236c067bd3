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

// One event may cause several changes of the connection's state: `startState` is the state before the first
// one, `newState` the state after the last.
struct ConnectionStateChangedArgs {
  SystemConnectionState newState = SystemConnectionState::Disconnected;
  SystemConnectionState startState = SystemConnectionState::Disconnected;
  // The errors of all changes, with the last error's message. Empty if there was none.
  ErrorPtr errorReason;
  std::vector<StateChangeEntry> changeCollection;

  std::string ToString() const;
};

// The state machine of the session with the front server. A session can outlive its connection: over a new
// one, the client sends the session's key and all unconfirmed packages.
//
// This class doesn't reconnect by itself: it waits for Connect until the session's time is over.
class WSystemConnectionSM final : public Tracked {
 public:
  // `messages` is channel 0 of `connection`.
  WSystemConnectionSM(IConnectionController& socket, MessageConnectionFactory& connection,
                      WMessageConnection& messages, utils::ITickProvider& tickProvider,
                      const SystemConnectionSettings& settings);

  // Connect, Disconnect and Pause raise a WrongStateException in states that don't allow them.
  void Connect();
  void Disconnect();
  // Closes the socket but keeps the session, for example while the game is in the background.
  void Pause();
  SystemConnectionState ConnectionState() const;

  // Raised once for each call or external event that changes the state, after its last change.
  Event<const ConnectionStateChangedArgs&> OnStateChanged;
  // Errors of the socket and of received messages, and events that don't fit the present state.
  Event<const ErrorPtr&> OnError;

 private:
  // Connecting takes two steps: first the socket opens, then the session begins.
  MEMBER_ENUM(State, uint8_t, DisconnectedState, BackConnectingState, WConnectingState, ConnectedState,
              WaitReconnectState, DisconnectingState)

  // Calls `changes`, and then raises OnStateChanged once for all state changes in it.
  template <class Changes>
  void TellAsOne(Changes changes);
  void ChangeState(State next, ErrorPtr error = {});
  void Enter(State state);
  void Leave(State state);
  void CloseConnection(uint16_t code, ErrorPtr error = {});
  [[noreturn]] void Refuse(std::string_view text) const;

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
  std::string _reconnectKey;  // the session's key; empty if the session can't be restored

  MessageResender _resender;
  PingProvider _pingProvider;
  ConnectionTimeoutModule _serverTimeout;
  TimeoutModule _tavrekTimeout;  // how long a lost session can be restored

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
