#pragma once

namespace wprotocol {

class MessageToPackageMapper;

// AddCommandsForClient registers the protocol's own messages that a client receives. AddCommandsForServer
// registers those that a server receives.
void AddCommandsForClient(MessageToPackageMapper& mapper);
void AddCommandsForServer(MessageToPackageMapper& mapper);

}  // namespace wprotocol
