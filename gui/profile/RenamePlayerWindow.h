#pragma once

#include <optional>

#include "gui/controls/input/InputFieldValidator.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
}

namespace profile_gui {

// A field for the player's name. After a click on the button, the window waits until it is closed or
// RenameFailed is called.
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
