#pragma once

#include <memory>
#include <vector>

#include "core/audio/GUISound.h"
#include "game/data/heroes/CharacterTemplate.h"
#include "game/inventory/ItemStack.h"
#include "game/inventory/sorting/SubSortFunc.h"
#include "gui/core/Presenter.h"
#include "gui/inventory/cells/InventoryItemView.h"
#include "gui/widgets/lists/Carousel.h"

namespace craft {
class IBlueprintManager;
}
namespace inventory {
class IInventoryManager;
class IStockService;
struct InventoryFilter;
}  // namespace inventory

namespace inventory_gui {

class CustomInventoryWindow;

// Lets the player choose one of his items, to put it into a showcase or to let a hero wear it.
class CustomInventoryPresenter final : public Presenter {
 public:
  using Item = std::shared_ptr<InventoryItem>;
  using Stacks = std::vector<std::shared_ptr<InventoryStack>>;
  using Worn = OrderedMap<uint32_t, Item>;  // what a hero wears, by slot

  CustomInventoryPresenter(IInventoryManager& inventoryManager, craft::IBlueprintManager& blueprintManager,
                           IStockService& stockService)
      : _inventoryManager(inventoryManager),
        _blueprintManager(blueprintManager),
        _stockService(stockService) {}

  // The window closes after either event.
  Event<const Item&> onSelectInventoryItem;
  Event<> onRemoveInventoryItem;

  // If `includeStock` is false, the cards' counts leave out items in showcases.
  void ShowWindow(Stacks data, SubSortFunc subSortFunc, bool includeStock, bool showVipShowcaseBadge,
                  GUISound sound);
  // Lists the items for one of a hero's slots, the best first. Before them come cards to take off the worn
  // item and to craft a better one, and the worn item.
  void ShowEquipmentWindow(const InventoryFilter& request, int32_t maxTier, const Worn& inventoryItems,
                           Stacks betterEquipment, GearContianer gear, Stats mainStat);
  bool isOpen() const;
  void CloseWindow();

 private:
  struct Card {
    enum class Kind { goods, craftOffer, takeOff } kind = Kind::goods;
    Item item;
    int32_t count = 0;
    bool isWorn = false;
  };

  void Open(std::vector<Card> cards, std::string_view cell, Delegate<InventoryItemView&, const Card&> fill);
  Item GetCraftOffer(int32_t maxHeroTier, const InventoryFilter& request,
                     const std::vector<Card>& list) const;
  void InitInventoryItemCell(InventoryItemView& view, const Card& card);
  void InitEquipmentItem(InventoryItemView& view, const Card& card);
  void OnClick(const Card& card);
  void OnFavoriteClick(const Card& card);

  IInventoryManager& _inventoryManager;
  craft::IBlueprintManager& _blueprintManager;
  IStockService& _stockService;

  Ref<CustomInventoryWindow> _window;
  Carousel<Card, InventoryItemView> _cards;
  GUISound _clickSound = GUISound::click;
  bool _showIncludeStocks = true, _showVipShowcaseBadge = true;
  Stats _mainStat = Stats::primary;
  Stacks _betterEquipment;
  GearContianer _gear;
};

}  // namespace inventory_gui
