#pragma once

#include "game/data/Rarity.h"
#include "gui/core/GUIDialog.h"

namespace data {
struct InventoryItemTemplate;
}
namespace engine {
class CanvasGroup;
class Image;
class RichText;
}  // namespace engine

namespace gui {

// A short message, or a question with two answers. GUIUtils has functions that open it.
class MessageDialogWindow : public GUIDialog {
 public:
  // `closeOnAction`: the OK button closes the window, as Cancel always does. `cancelOnClose`: closing the
  // window without an answer counts as Cancel.
  void Initialize(std::string title, std::string message, std::string okButton, std::string cancelButton,
                  Delegate<> onClose, bool closeOnAction, bool cancelOnClose);
  void SetOnOkButtonAction(Delegate<> onOk) { _onOk = std::move(onOk); }
  void SetOnCancelButtonAction(Delegate<> onCancel) { _onCancel = std::move(onCancel); }

  void ShowOkButton(bool state);
  void ShowCancelButton(bool state);
  void ShowCloseButton(bool state);

  void Close() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override { CancelUnlessAnswered(); }

 private:
  void OnOkClicked();
  void OnCancelClicked();
  void CancelUnlessAnswered();

  AUTHORED(RichText, _title);
  AUTHORED(RichText, _message);
  AUTHORED(ButtonProxy, _cancelButton);
  AUTHORED(ButtonProxy, _okButton);
  AUTHORED(RichText, _cancelButtonText);
  AUTHORED(RichText, _okButtonText);

  Delegate<> _onClose, _onOk, _onCancel;
  bool _anyButtonSelected = false, _closeOnAction = false, _cancelOnClose = false;
};

// A message or question with the picture of an item.
class ItemMessageDialogWindow final : public MessageDialogWindow {
 public:
  void SetIcon(const std::string& iconFullPath);
  void SetInventoryItemIcon(const InventoryItemTemplate& item, Rarity rarity);
  void SetRarity(Rarity rarity);
  void SetIconTitle(std::string title);
  void SetIconSubTitle(std::string subtitle);
  void SetLockedState(bool isLocked);

 private:
  AUTHORED(CanvasGroup, _iconGroup);
  AUTHORED(Image, _iconBack);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _lockedImage);
  AUTHORED(RichText, _iconTitle);
  AUTHORED(RichText, _iconSubTitle);
};

}  // namespace gui
