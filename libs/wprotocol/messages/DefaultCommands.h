#pragma once

namespace wprotocol {

class MessageToPackageMapper;

// Register the protocol's own messages that the client or the server has to read.
void AddCommandsForClient(MessageToPackageMapper& mapper);
void AddCommandsForServer(MessageToPackageMapper& mapper);

}  // namespace wprotocol
