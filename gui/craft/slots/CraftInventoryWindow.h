/*
 * Declares the window for instant crafting and the model that carries what it shows. The presenter
 * builds a new model for each update and passes it by reference, and the window has no fields for
 * prices or locks.
 */
#pragma once

#include <algorithm>

#include "game/data/PriceContainer.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/core/GUIDialog.h"

namespace craft {
class BlueprintItem;
}
namespace engine {
class Text;
}
namespace gui {
class BuyButton;
}
namespace inventory_gui {
class ItemMicroView;
}

namespace craft_gui {

class BlueprintResourceContainer;

// Snapshot of a blueprint, its two prices and whatever stands in the way of the craft.
struct CraftInventoryViewModel {
  std::shared_ptr<BlueprintItem> blueprintItem;
  PriceContainer hardPrice, energyPrice;
  // Unmet conditions in the order they were checked; empty when all hold.
  std::vector<ButtonLockReasons> buttonLockReasons;

  bool Has(ButtonLockReasons reason) const { return std::ranges::count(buttonLockReasons, reason) > 0; }
};

// Offers to craft an item without waiting, for its materials and for energy or hard currency.
class CraftInventoryWindow final : public GUIDialog {
 public:
  static constexpr std::string_view RequiredLockKey = "gui/window/craft_inventory/required_note",
                                    BlockedLockKey = "gui/window/craft_inventory/blocked_note";

  Event<> onToggleClick, onBuyByHardClick, onBuyByEnergyClick;

  TopBarMode uiTopBarMode() const override { return TopBarMode::hard | TopBarMode::energy; }

  // Must come before the first RefreshState, which leaves the title, item and materials alone.
  void SetState(const CraftInventoryViewModel& model);
  void RefreshState(const CraftInventoryViewModel& model);  // updates only the buttons and the note
  void SetLoadingState(bool isLoading);

 private:
  void OnCreated() override;

  AUTHORED(Text, _title);
  AUTHORED(inventory_gui::ItemMicroView, _itemMicroView);
  AUTHORED(BlueprintResourceContainer, _resourceContainer);
  AUTHORED(BuyButton, _buyButtonEnergy);
  AUTHORED(BuyButton, _buyButtonHard);
  AUTHORED(Text, _noteText);
  AUTHORED(SceneObject, _loadingGroup);
};

}  // namespace craft_gui
