#include "core/commands/payloads/AllCommands.h"

#include "core/commands/GameSettingsCommands.h"
#include "core/commands/RandomPoolCommands.h"
#include "core/commands/SessionCommands.h"
#include "core/commands/TestCommands.h"
#include "core/commands/TimeCommands.h"
#include "core/commands/payloads/EconomyPayloads.h"

namespace payloads {

AllCommands::AllCommands() {
  ListSessionCommands(*this);
  ListTimeCommands(*this);
  ListRandomPoolCommands(*this);
  ListGameSettingsCommands(*this);
  ListTestCommands(*this);
  ListEconomyPayloads(*this);

  // Servers send them, and nobody wants them.
  Ignore("xclient.craft_debug");
  Ignore("xclient.learned_blueprint");
}

}  // namespace payloads
