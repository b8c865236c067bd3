#pragma once

#include <memory>
#include <string>

#include "libs/base/Delegate.h"

namespace goals {

// Reports the end of a dialog.
class CharacterDialogHandler {
 public:
  bool done() const { return _done; }
  // Sets the action to call when the dialog ends, and replaces an earlier action. If the dialog has already
  // ended, the action is called immediately.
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

// Shows dialogs in which characters speak to the player. Each has a script file of the same name.
class ICharacterDialogService {
 public:
  virtual ~ICharacterDialogService() = default;
  virtual std::shared_ptr<CharacterDialogHandler> ShowDialog(const std::string& name) = 0;
  virtual void HardReset() = 0;  // closes the open dialog at once
};

}  // namespace goals
