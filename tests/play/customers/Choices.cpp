// Tests what customers wear and ask for, and where they stand.
#include <set>

#include "game/customers/IShopItemsInfoProvider.h"
#include "game/customers/looks/IGearService.h"
#include "game/customers/services/IChooseItemService.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "tests/play/customers/BusyShop.h"

namespace customers {
namespace {

TEST_CASE_FIXTURE(BusyShop, "customers wear gear for their class and level, and no forbidden items") {
  // Pools the gear of 30 customers, since one alone may not show all slots and tiers. The
  // comparisons work both ways: an unexpected slot or tier fails, and so does an expected one that
  // didn't turn up.
  std::set<int32_t> slots, tiers;
  for (int i = 0; i < 30; ++i)
    for (const CustomerGear& worn :
         Get<IGearService>().CreateGear("scout_class_1", 2, ForbiddenGearFilter({"weapon"}))) {
      slots.insert(worn.slot);
      tiers.insert(Get<IInventoryLibrary>()[worn.item]->tier);
    }
  CHECK(slots == std::set{1, 2, 3});
  CHECK(tiers == std::set{1, 2});
}

TEST_CASE_FIXTURE(BusyShop, "a buyer asks for an unlocked good in stock, or for one that can be crafted") {
  Send(1, Wants("sandwich"));
  const auto& buyer = dynamic_cast<BuyerCustomerModel&>(*View(1)->model());
  auto& choice = Get<IChooseItemService>();
  auto& goods = Get<inventory::IInventoryManager>();
  shop::MapItemOnGridPtr rack = Get<shop::IMapItemManager>().GetMapItem("weapon_rack_1");

  // He came for a sandwich, but at the weapon rack his filter for blades decides. Nothing is
  // suggested for crafting while the stock can serve him.
  CHECK(choice.FindRelevantItem(buyer, rack.get()).value().ident == "bread_knife");
  CHECK_FALSE(choice.FindRelevantItemFromBluePrintsButNotInInventory(buyer));

  // With the knife locked and both shirts gone, only the sandwich is left for him. The rack still
  // tells which subtype he missed there, and the shirt becomes the good to craft.
  goods.SetLock(*goods.GetStackFor("bread_knife", Rarity::common)->item, true);
  goods.RemoveItemFromInventory(*Get<IInventoryLibrary>()["lucky_shirt"], 2, inventory::ItemSource::Bought,
                                Rarity::common);
  CHECK_FALSE(choice.FindRelevantItem(buyer, rack.get()));
  CHECK(choice.TryFindRelevantSubFilter(buyer, *rack) == "blade");
  CHECK(choice.GetRelevantItemsFromInventory(buyer).size() == 1);
  CHECK(choice.FindRelevantItemFromBluePrintsButNotInInventory(buyer).value().ident == "lucky_shirt");
}

TEST_CASE_FIXTURE(BusyShop,
                  "the places for customers around furniture turn with it, and disappear when it is stored") {
  auto& furniture = Get<shop::IShopItemsManager>();
  // Tiles are numbered row by row on a map 40 wide, so this is column 20 in row 12, turned once.
  furniture.MoveShopItem("chest_1", 20 + 40 * 12, 1);
  shop::MapItemOnGridPtr chest = Get<shop::IMapItemManager>().GetMapItem("chest_1");
  Vector2Int corner = Get<shop::IMapGeometricService>().GetPositionOnGrid(*chest).value().min;

  std::string ring;
  for (const ShopItemActivePoint& place :
       Get<IShopItemsInfoProvider>().GetActiveAreaPointsForSelectedRadius(*chest))
    ring += Format("{0}{1} ", place.point - corner, NameOf(place.direction).substr(0, 1));
  // Places are relative to the chest's lowest corner, each with the first letter of its direction.
  // The chest covers two by two cells, which gives two places per side and none at the corners.
  CHECK(ring == "(-1, 0)F (-1, 1)F (0, -1)L (0, 2)R (1, -1)L (1, 2)R (2, 0)B (2, 1)B ");
  CHECK(Get<IShopItemsInfoProvider>().GetAllActiveAreaPoints(*chest, 2).size() == 8 + 16);

  furniture.RemoveShopItem("chest_1");
  // The pointer keeps the chest's object alive, so it can still be asked about after it left the
  // map.
  CHECK(Get<IShopItemsInfoProvider>().GetAllActiveAreaPoints(*chest, 2).empty());
}

}  // namespace
}  // namespace customers
