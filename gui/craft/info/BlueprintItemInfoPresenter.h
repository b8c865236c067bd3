#pragma once

#include <memory>
#include <vector>

#include "gui/core/Presenter.h"

namespace craft {
class BlueprintItem;
class CraftSlotModel;
class IBlueprintManager;
class ICraftManager;
}  // namespace craft
namespace inventory {
class IInventoryManager;
}

namespace craft_gui {

class BlueprintItemInfoWindow;

// Shows a blueprint in detail. The player can craft, upgrade, and go on to other purchased blueprints.
//
//   NewPresenter<BlueprintItemInfoPresenter>()->ShowWindow(blueprint);
class BlueprintItemInfoPresenter final : public Presenter {
 public:
  using Blueprint = std::shared_ptr<BlueprintItem>;

  BlueprintItemInfoPresenter(IBlueprintManager& manager, ICraftManager& craftManager,
                             inventory::IInventoryManager& inventoryManager)
      : _manager(manager), _craftManager(craftManager), _inventoryManager(inventoryManager) {}

  Event<BlueprintItemInfoPresenter&> blueprintListChanged;  // raised after an upgrade
  Event<bool> blueprintCrafted;                             // the argument is true if a craft slot is free

  // The player can switch between the purchased blueprints of `list`. The window closes when he starts a
  // craft if `closeOnCraft` is true, otherwise when no craft slot is free any more.
  void ShowWindow(Blueprint blueprint, const std::vector<Blueprint>& list = {}, bool closeOnCraft = false);
  void SetUpdateBlueprintsList(const std::vector<Blueprint>& blueprints);

 private:
  void Refresh();
  void OnSlotChanged(CraftSlotModel&);
  void Scroll(bool forward);
  void SetFavorite();
  void Craft();
  void Upgrade();

  IBlueprintManager& _manager;
  ICraftManager& _craftManager;
  inventory::IInventoryManager& _inventoryManager;

  Ref<BlueprintItemInfoWindow> _window;
  Blueprint _currentBlueprintItem;
  std::vector<Blueprint> _selectedBlueprints;
  bool _closeOnCraft = false;
};

}  // namespace craft_gui
