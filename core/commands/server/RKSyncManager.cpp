/*
 * Holds back commands that have a priority until the sync ends, then hands them over sorted;
 * `_syncEnded` switches the holding off until Clear prepares the next round.
 */
#include "core/commands/server/RKSyncManager.h"

#include <algorithm>

#include "core/commands/IRKCommand.h"
#include "core/commands/session/SessionCommands.h"

namespace commands {

bool RKSyncManager::HoldCommand(const std::shared_ptr<IRKCommand>& command) {
  if (_syncEnded || !command->priority()) return false;
  _syncCommands.push_back(command);
  return true;
}

bool RKSyncManager::IsEnd(IRKCommand& command) const {
  return !_syncEnded && command.As<RKSyncEndCommand>() != nullptr;
}

// Without these commands the player would have no level, money or shop, or go through the tutorial again.
bool RKSyncManager::IsVital(std::string_view commandName) {
  constexpr std::string_view vital[] = {"xclient.sync.time",    "xclient.sync.player",
                                        "xclient.sync.markers", "xclient.sync.resources",
                                        "xclient.sync.maps",    "xclient.sync.completed_quests"};
  return std::ranges::find(vital, commandName) != std::end(vital);
}

RKSyncManager::Commands RKSyncManager::TakeInOrder() {
  _syncEnded = true;
  // The sort is stable, so commands of equal priority keep their order of arrival: 2, 1, 2 becomes
  // 1, the first 2, the second 2. HoldCommand lets in only commands with a priority, so there is a
  // value to dereference.
  std::ranges::stable_sort(_syncCommands, {}, [](const auto& command) { return *command->priority(); });
  return std::exchange(_syncCommands, {});
}

void RKSyncManager::Clear() {
  _syncCommands.clear();
  _syncEnded = false;
}

}  // namespace commands
