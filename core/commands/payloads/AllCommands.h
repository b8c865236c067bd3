#pragma once

#include "core/commands/CommandList.h"

namespace payloads {

// All commands that are sent between the client and the servers.
class AllCommands final : public CommandList {
 public:
  AllCommands();
};

}  // namespace payloads
