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

// A change of the connection's state. One event may cause several changes at once.
struct ConnectionStateChangedArgs {
  SystemConnectionState newState = SystemConnectionState::Disconnected;
  SystemConnectionState startState = SystemConnectionState::Disconnected;
  ErrorPtr errorReason;  // all errors that came with the changes, each inside the next
  std::vector<StateChangeEntry> changeCollection;

  std::string ToString() const;
};

// The state machine of the session with the front server. A session can outlive its connection: after a new
// connection the client sends the session's key, and all packages that the server hasn't confirmed.
//
// This class doesn't reconnect by itself. After a lost connection it waits for Connect while the session
// exists.
class WSystemConnectionSM final : public Tracked {
 public:
  // `messages` is channel 0 of `connection`.
  WSystemConnectionSM(IConnectionController& socket, MessageConnectionFactory& connection,
                      WMessageConnection& messages, utils::ITickProvider& tickProvider,
                      const SystemConnectionSettings& settings);

  // If the state doesn't allow the call, it raises a WrongStateException.
  void Connect();
  void Disconnect();
  // Closes the socket but keeps the session, for example while the game is in the background.
  void Pause();
  SystemConnectionState ConnectionState() const;

  // Raised once for each call or external event that changes the state, after all of its changes.
  Event<const ConnectionStateChangedArgs&> OnStateChanged;
  // Errors that don't change the state.
  Event<const ErrorPtr&> OnError;

 private:
  // Connecting takes two steps: first the socket opens, then the session begins.
  MEMBER_ENUM(State, uint8_t, DisconnectedState, BackConnectingState, WConnectingState, ConnectedState,
              WaitReconnectState, DisconnectingState)

  // Runs `changes`, and reports all state changes in it as one.
  template <class Changes>
  void TellAsOne(Changes changes);
  void ChangeState(State next, ErrorPtr error = {});
  void Enter(State state);
  void Leave(State state);
  void CloseConnection(uint16_t code, ErrorPtr error = {});
  [[noreturn]] void Refuse(std::string_view text) const;

  // Called when the socket, the server or a timer raises an event.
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
  std::string _reconnectKey;  // the session's key; empty if it can't be restored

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
