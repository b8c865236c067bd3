#pragma once

#include <memory>
#include <string>

#include "libs/base/Delegate.h"

namespace goals {

// Tells when a dialog has ended.
class CharacterDialogHandler {
 public:
  bool done() const { return _done; }
  // Replaces an earlier action. Called at once when the dialog has ended already.
  void OnComplete(Delegate<> action) {
    if (_done) return action();
    _action = std::move(action);
  }
  void Done() {
    if (!std::exchange(_done, true)) std::exchange(_action, {})();
  }

 private:
  Delegate<> _action;
  bool _done = false;
};

// Lets characters speak to the player, by the scripts in the game's files.
class ICharacterDialogService {
 public:
  virtual ~ICharacterDialogService() = default;
  virtual std::shared_ptr<CharacterDialogHandler> ShowDialog(const std::string& name) = 0;
  virtual void HardReset() = 0;  // closes the open one at once; nothing here calls it
};

}  // namespace goals
