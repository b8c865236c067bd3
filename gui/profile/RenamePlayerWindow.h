#pragma once

#include <optional>

#include "gui/controls/input/InputFieldValidator.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
}

namespace profile_gui {

// The window in which the player enters his new name. After a click on the button, he can't change the text
// until RenameFailed is called.
class RenamePlayerWindow final : public GUIDialog {
 public:
  Event<const std::string&> onRenameCharacter;

  void Init(const std::string& characterName) { _inputFieldValidator->Init(characterName); }
  void RenameFailed();

 private:
  void OnCreated() override;
  void OnValidationState(ValidationState state);
  void Rename();
  void SetAwaitState(bool isAwait);

  AUTHORED(InputField, _nameField);
  AUTHORED(ButtonProxy, _renameButton);
  AUTHORED(CanvasGroup, _readyGroup);
  AUTHORED(CanvasGroup, _awaitGroup);
  AUTHORED(GUIAnimationSetter, _failAnimation);
  std::optional<InputFieldValidator> _inputFieldValidator;
  bool _awaitState = false;
};

}  // namespace profile_gui
