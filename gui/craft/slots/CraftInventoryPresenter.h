#pragma once

#include "game/data/PriceContainer.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace craft {
class BlueprintItem;
class IBlueprintManager;
class ICraftManager;
}  // namespace craft
namespace economy {
class IPriceService;
}
namespace inventory {
class IInventoryManager;
class IReagentManager;
}  // namespace inventory
namespace player {
class IRequirementService;
class IResourceService;
}  // namespace player

namespace craft_gui {

class CraftInventoryWindow;
struct CraftInventoryViewModel;

// Crafts an item without waiting: starts the craft, pays to finish it when the server has accepted it, and
// claims the product, even if the player has closed the window.
class CraftInventoryPresenter final : public Presenter {
 public:
  CraftInventoryPresenter(IBlueprintManager& blueprints, ICraftManager& craftManager,
                          economy::IPriceService& prices, player::IRequirementService& requirements,
                          player::IResourceService& resources, inventory::IReagentManager& reagents,
                          inventory::IInventoryManager& inventory, IRKCommandDispatcher& dispatcher);

  void ShowWindow(std::shared_ptr<BlueprintItem> blueprintItem);

 private:
  CraftInventoryViewModel ViewModel() const;
  void RefreshState();
  void Buy(const PriceContainer& price);
  void OnSlotRequested(int32_t slotId);
  void OnRefused();

  IBlueprintManager& _blueprints;
  ICraftManager& _craftManager;
  economy::IPriceService& _prices;
  player::IRequirementService& _requirements;
  IRKCommandDispatcher& _dispatcher;

  Ref<CraftInventoryWindow> _window;
  std::shared_ptr<BlueprintItem> _blueprintItem;
  PriceContainer _chosenPrice;
};

}  // namespace craft_gui
