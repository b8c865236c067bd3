#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace commands {

class IRKCommand;

// Holds back the state that the server sends after a connect until all of it has arrived, and sorts it, so
// that each feature comes after those that it needs.
class RKSyncManager {
 public:
  using Commands = std::vector<std::shared_ptr<IRKCommand>>;

  // Returns false if the command isn't part of the sync, or if the sync has ended.
  bool HoldCommand(const std::shared_ptr<IRKCommand>& command);
  // Whether this command marks the end of the sync.
  bool IsEnd(IRKCommand& command) const;
  // Whether the game can't be played without this message. If another message is lost, only its feature is
  // missing.
  static bool IsVital(std::string_view commandName);
  // Ends the sync. Later commands go directly to their handlers.
  Commands TakeInOrder();
  // Prepares for the sync of a new connection.
  void Clear();

 private:
  Commands _syncCommands;
  bool _syncEnded = false;
};

}  // namespace commands
