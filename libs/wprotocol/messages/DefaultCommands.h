#pragma once

namespace wprotocol {

class MessageToPackageMapper;

// Register the protocol's own messages that a client or a server receives.
void AddCommandsForClient(MessageToPackageMapper& mapper);
void AddCommandsForServer(MessageToPackageMapper& mapper);

}  // namespace wprotocol
