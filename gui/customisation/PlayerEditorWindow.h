#pragma once

#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}
namespace gui {
class NumberNotificationView;
}

namespace customisation_gui {

// Shows the avatar with the items that the player tries on, and buttons to open the wardrobe, save and
// cancel.
class PlayerEditorWindow final : public GUIDialog {
 public:
  Event<> onAppearance, onClothes, onNameEdit, onCommit, onCancelClick, onReady;

  void ChangeState(bool isNeedToSetItems, size_t numberOfPaidItems);
  void SetName(const std::string& playerName);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _lookButton);
  AUTHORED(ButtonProxy, _clothesButton);
  AUTHORED(ButtonProxy, _cancelButton);
  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(ButtonProxy, _readyButton);
  AUTHORED(ButtonProxy, _nameButton);
  AUTHORED(Text, _nameText);
  AUTHORED(NumberNotificationView, _notification);
};

}  // namespace customisation_gui
