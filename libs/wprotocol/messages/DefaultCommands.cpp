/*
 * Fills a mapper with readers for the protocol's own messages, one list for each receiving side.
 * Each side needs its own mapper: both lists contain PingMessage, and registering a name twice
 * raises a MapperAlreadyRegisteredException. For the same reason, neither function can run twice
 * on one mapper.
 */
#include "libs/wprotocol/messages/DefaultCommands.h"

#include "libs/wprotocol/messages/BackMessages.h"
#include "libs/wprotocol/messages/FrontMessages.h"
#include "libs/wprotocol/messages/SystemMessages.h"
#include "libs/wprotocol/packages/MessageToPackageMapper.h"

namespace wprotocol {

void AddCommandsForClient(MessageToPackageMapper& mapper) {
  mapper.Register<AcknowledgeMessage>();
  mapper.Register<ConfigMessage>();
  mapper.Register<PingMessage>();
  mapper.Register<ErrorMessage>();
  mapper.Register<FatalErrorMessage>();
  mapper.Register<TavrekMessage>();
  mapper.Register<FrontBackIDMessage>();
  mapper.Register<FrontDisconnectedMessage>();
  mapper.Register<FrontTimeMessage>();
  mapper.Register<AckMessage>();
}

void AddCommandsForServer(MessageToPackageMapper& mapper) {
  mapper.Register<SynchronizeMessage>();
  mapper.Register<ReconnectMessage>();
  mapper.Register<PingMessage>();
  mapper.Register<FrontConnectMessage>();
  mapper.Register<FrontDisconnectMessage>();
  mapper.Register<FrontClientBroadcastMessage>();
  mapper.Register<FrontRequestTime>();
  // Arrives inside a FrontConnectMessage, but the carried message is looked up in the same mapper.
  mapper.Register<AuthMessage>();
}

}  // namespace wprotocol
