/*
 * Collects commands that have a priority until the end command comes, then passes them on sorted,
 * lowest first. Later commands aren't held until Clear.
 */
#include "core/commands/RKSyncManager.h"

#include <algorithm>

#include "core/commands/IRKCommand.h"
#include "core/commands/SessionCommands.h"

namespace commands {

bool RKSyncManager::HoldCommand(const std::shared_ptr<IRKCommand>& command) {
  if (_syncEnded) return false;
  if (command->priority())
    _syncCommands.push_back(command);
  else if (command->As<RKSyncEndCommand>())
    EndSync();
  else
    return false;
  return true;
}

void RKSyncManager::EndSync() {
  // Set before the event, so that commands arriving from its handlers aren't held.
  _syncEnded = true;
  Commands commands = std::exchange(_syncCommands, {});
  std::ranges::stable_sort(commands, {}, [](const auto& command) { return *command->priority(); });
  onSyncReady.Raise(commands);
}

void RKSyncManager::Clear() {
  _syncCommands.clear();
  _syncEnded = false;
}

}  // namespace commands
