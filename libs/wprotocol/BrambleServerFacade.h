#pragma once

#include "libs/wprotocol/FrontController.h"
#include "libs/wprotocol/messages/BackMessages.h"
#include "libs/wprotocol/session/SystemConnector.h"

namespace wprotocol {

// The connection to the back ends behind one front server, with all layers of the protocol above the socket.
// It connects to the first address that answers, and opens a channel to each registered back end.
class BrambleServerFacade final : public Tracked {
 public:
  // `mapper` must know all messages that may arrive.
  BrambleServerFacade(std::unique_ptr<IConnectionController> socket, MessageToPackageMapper mapper,
                      utils::ITickProvider& tickProvider, const SystemConnectionSettings& settings);

  // Sets the possible addresses of the front server, and whether the connection may be unencrypted. Back ends
  // that were registered before are forgotten.
  void SetFrontUris(std::vector<std::string> frontUris, bool allowPlain = false);
  void RegisterNewBackConnectionData(std::string backId, AuthMessage authorizationMessage);

  // Returns a task for each back end. The task resolves with the back end's id when its channel is open, and
  // rejects if the channel can't be opened.
  std::vector<IBrambleTask<std::string>> Connect();
  // Restores a lost session, with its channels.
  IBrambleTask<> Reconnect();
  // Disconnect closes the channel to one back end; closing the last one ends the session. DisconnectAll ends
  // the session, or the attempt to begin one.
  void Disconnect(const std::string& backId);
  void DisconnectAll();
  // Closes the socket, but keeps the session for a limited time.
  void Pause();

  SystemConnectionState ConnectionState() const { return _systemConnection.ConnectionState(); }

  // Send messages to one back end, which must be connected.
  void SendMessage(std::string_view backId, const IWMessage& message);
  IBrambleTask<WMessagePtr> SendRequestResponceMessage(std::string_view backId, WMessagePtr message,
                                                       CancellationToken token = {});
  bool IsConnected(std::string_view backId) const { return bool(_frontController[backId]); }
  // The channel to a back end, for listening to its events. It is destroyed when it or the session ends.
  WMessageConnection& BackConnection(std::string_view backId) const;

  Event<const ConnectionStateChangedArgs&> OnStateChanged;
  Event<const WMessagePtr&> OnSystemMessageRecieved;  // a message of the front server itself
  Event<> OnPartReceived;                             // raised repeatedly while a long message is arriving
  Event<const std::string&> OnBackConnectionOpened;
  Event<const std::string&> OnBackConnectionClosed;  // not raised at the end of the session
  Event<const ErrorPtr&> OnError;

 private:
  IBrambleTask<std::string> OpenBackConnection(std::string backId, IBrambleTask<> systemConnected);
  WConnectionEntry& EntryOf(std::string_view backId) const;
  bool HasSession() const;
  void HandleStateChanged(const ConnectionStateChangedArgs& args);
  void HandleSystemMessage(const WMessagePtr& message) { OnSystemMessageRecieved.Raise(message); }
  void HandleConnectionClosed(const std::string& backId);
  void HandleError(const ErrorPtr& error);

  // The layers of the connection. Each uses those above it in this list.
  std::unique_ptr<IConnectionController> _socket;
  MessageToPackageMapper _mapper;
  MessageConnectionFactory _connections;
  WMessageConnection _systemMessages;
  WSystemConnectionSM _systemConnection;
  FrontController _frontController;
  SystemConnector _systemConnector;

  std::vector<std::string> _frontUris;
  OrderedMap<std::string, std::shared_ptr<AuthMessage>> _authorizationMessages;  // by the back end's id
  CancellationSource _connecting;
};

class BrambleServerFacadeException : public Error {
  using Error::Error;
};

}  // namespace wprotocol
