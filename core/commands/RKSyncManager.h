#pragma once

#include <memory>
#include <vector>

#include "libs/base/Event.h"

namespace commands {

class IRKCommand;

// Holds the state that the server sends after a connect until all of it has come, and puts it in order: the
// first feature to hear needs none of the later ones.
class RKSyncManager {
 public:
  using Commands = std::vector<std::shared_ptr<IRKCommand>>;

  Event<const Commands&> onSyncReady;

  // False when the command goes straight to its handler.
  bool HoldCommand(const std::shared_ptr<IRKCommand>& command);
  // A new connect begins.
  void Clear();

 private:
  void EndSync();

  Commands _syncCommands;
  bool _syncEnded = false;
};

}  // namespace commands
