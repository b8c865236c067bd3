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

// Asks whether the player wants to upgrade an item. The answer is raised as onOk or onCancel.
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
  void Dispose();  // closes the window; raises no event

 private:
  Ref<UpgradeItemWindow> _window;
};

}  // namespace inventory_gui
