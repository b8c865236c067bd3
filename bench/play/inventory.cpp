// Measures how long the inventory takes to open when it has 2,000 stacks.
#include "bench/play/Opening.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "gui/inventory/list/InventoryWindowPresenter.h"

using namespace inventory_gui;

int main() {
  demo::Tour tour({.name = "inventory"});
  tour.Play("as veteran \n wait 1");
  auto& inventory = TheGame::ioc().Require<IInventoryManager>();
  const auto& goods = TheGame::ioc().Require<IInventoryLibrary>().entries();
  // Goods with different enchantments are in different stacks.
  for (size_t i = 0; inventory.stacks().size() < 2000; ++i)
    inventory.AddItemToInventory(*goods[i % goods.size()], 3, ItemSource::Reward,
                                 i % 3 ? Rarity::common : Rarity::epic, std::to_string(i));
  tour.Play("wait 2");
  MeasureOpening(tour, std::to_string(inventory.stacks().size()) + " stacks", "InventoryItemView*",
                 [] { NewPresenter<InventoryWindowPresenter>()->ShowWindow(); });
}
