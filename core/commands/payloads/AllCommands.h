#pragma once

#include "core/commands/CommandList.h"

namespace payloads {

// Every command that the client and the servers tell each other.
class AllCommands final : public CommandList {
 public:
  AllCommands();
};

}  // namespace payloads
