#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace commands {

class IRKCommand;

// Holds the state that the server sends after a connect until all of it has come, and puts it in order: the
// first feature to hear needs none of the later ones.
class RKSyncManager {
 public:
  using Commands = std::vector<std::shared_ptr<IRKCommand>>;

  // False when the command isn't part of the sync, or the sync is over.
  bool HoldCommand(const std::shared_ptr<IRKCommand>& command);
  // Whether the command says that all has come.
  bool IsEnd(IRKCommand& command) const;
  // Whether the game can't be played without this message. The loss of any other message costs only its
  // feature.
  static bool IsVital(std::string_view commandName);
  // Ends the sync; what comes later goes straight to its handler.
  Commands TakeInOrder();
  // A new connect begins.
  void Clear();

 private:
  Commands _syncCommands;
  bool _syncEnded = false;
};

}  // namespace commands
