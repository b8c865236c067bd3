#pragma once

namespace wprotocol {

class MessageToPackageMapper;

// The protocol's own messages, as each side has to read them.
void AddCommandsForClient(MessageToPackageMapper& mapper);
void AddCommandsForServer(MessageToPackageMapper& mapper);

}  // namespace wprotocol
