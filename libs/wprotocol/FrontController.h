#pragma once

#include <set>

#include "libs/wprotocol/IDRequestManager.h"
#include "libs/wprotocol/session/WSystemConnectionSM.h"

namespace wprotocol {

// The channel to one back end.
struct WConnectionEntry : Tracked {
  WConnectionEntry(uint16_t channelId, std::string backStringId, MessageConnectionFactory& factory,
                   MessageIdSource& requestIds)
      : channelId(channelId),
        backStringId(std::move(backStringId)),
        connection(channelId, factory),
        requests(connection, requestIds) {}

  uint16_t channelId;
  std::string backStringId;
  WMessageConnection connection;
  IDRequestManager requests;
  Subscription closing;
};

// Opens and closes channels to the back ends behind the front server. A channel stays open when the
// connection is lost for a short time, but ends with the session.
class FrontController final : public Tracked {
 public:
  // The arguments must outlive this object. `messages` is channel 0, which leads to the front server itself.
  FrontController(WSystemConnectionSM& systemConnection, MessageConnectionFactory& connectionFactory,
                  WMessageConnection& messages);

  // `startMessage` is the first message that is sent to the back end.
  IBrambleTask<Ref<WConnectionEntry>> OpenConnection(std::string backId, WMessagePtr startMessage);
  void CloseConnection(std::string backId) { CloseConnection(std::move(backId), true); }

  // Empty if there is no channel.
  Ref<WConnectionEntry> operator[](std::string_view backId) const;
  std::vector<Ref<WConnectionEntry>> GetAllConnections() const;
  bool HasConnections() const { return !_entries.empty(); }

  Event<WConnectionEntry&> OnConnectionOpened;
  Event<const std::string&> OnConnectionClosed;  // also at the session's end; gets the back end's id
  Event<const ErrorPtr&> OnError;  // why a channel could not be opened, or why the server closed it

 private:
  void CloseConnection(std::string backId, bool sendCloseMessageToServer);
  Ref<WConnectionEntry> Open(const std::string& backId, uint16_t channelId);
  Ref<WConnectionEntry> AddConnection(const std::string& backId, uint16_t channelId);
  void HandleStateChanged(const ConnectionStateChangedArgs& args);

  WSystemConnectionSM& _systemConnection;
  MessageConnectionFactory& _connectionFactory;
  MessageIdSource _requestIds;  // shared by all channels
  IDRequestManager _requests;
  std::set<std::string> _openningBacks;
  OrderedMap<std::string, std::unique_ptr<WConnectionEntry>> _entries;  // by the back end's id
};

class ConnectionAlreadyExistException : public Error {
  using Error::Error;
};
class OpenConnectionException : public Error {
  using Error::Error;
};
class ClosedByServerException : public Error {
 public:
  ClosedByServerException(uint16_t closeCode, std::string backId);
  uint16_t closeCode;
  std::string backId;
};

}  // namespace wprotocol
