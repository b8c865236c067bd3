#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"

namespace engine {
class Text;
}
namespace inventory {
class InventoryItem;
}

namespace inventory_gui {

// Asks whether one good is to be upgraded; it answers by onOk and onCancel.
class UpgradeItemWindow final : public GUIDialog {
 public:
  void Init(const InventoryItem& item);

 private:
  void OnCreated() override;

  AUTHORED(Text, _name);
  AUTHORED(Text, _ident);
  AUTHORED(Text, _rarityText);
  AUTHORED(ButtonProxy, _cancelButton);
  AUTHORED(ButtonProxy, _upgradeButton);
};

class UpgradeItemPresenter final : public Presenter {
 public:
  Event<const std::shared_ptr<InventoryItem>&> OnUpgradeItem;
  Event<> OnCancelUpgradeItem;

  void ShowWindow(std::shared_ptr<InventoryItem> item);
  void Dispose();  // closes it without an answer

 private:
  Ref<UpgradeItemWindow> _window;
};

}  // namespace inventory_gui
