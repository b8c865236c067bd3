#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace commands {

class IRKCommand;

// Collects the SyncCommands that the server sends after a connect. When all of them have arrived, they are
// sorted, so that each feature gets its data after the features that it needs.
class RKSyncManager {
 public:
  using Commands = std::vector<std::shared_ptr<IRKCommand>>;

  // Keeps a command until TakeInOrder. Returns false if it isn't a SyncCommand, or if the sync has ended.
  bool HoldCommand(const std::shared_ptr<IRKCommand>& command);
  // Whether this command marks the end of the sync.
  bool IsEnd(IRKCommand& command) const;
  // Whether the game can't be played without this message. If another message is lost, only its feature is
  // missing.
  static bool IsVital(std::string_view commandName);
  // Ends the sync, and returns its commands by SyncOrder. Later commands go directly to their handlers.
  Commands TakeInOrder();
  // Prepares for the sync of a new connection.
  void Clear();

 private:
  Commands _syncCommands;
  bool _syncEnded = false;
};

}  // namespace commands
