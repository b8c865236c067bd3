/*
 * Checks that what the showcases display agrees with the goods that the player owns. Open syncs
 * maps, goods and shown pieces into the game; the tests then add, sell, lock or move goods and
 * compare the slots and the messages to the server. The last test keeps its own record of the
 * goods, updated partly from its actions and partly from the game's messages, and compares it with
 * the game after each random step.
 */
#include <map>

#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "game/inventory/stock/IStockService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Random.h"
#include "tests/game/inventory/GoodsGame.h"

using namespace inventory;

namespace {

// A rack with three slots, and a glass case with two, in which goods have a higher price.
constexpr char Maps[] = R"({"maps": {"default": {"map_extension_level": 1, "opened_sectors": ["1"]}},
  "map_items": {
    "rack": {"id": "rack", "name": "weapon_rack", "level": 2,
             "placement": {"map_id": "default", "anchor_id": 415, "rotation": 0, "layer": 1}},
    "case": {"id": "case", "name": "glass_case", "level": 1,
             "placement": {"map_id": "default", "anchor_id": 575, "rotation": 0, "layer": 1}}}})";

struct Showcases : GoodsGame {
  void Open(std::string items, std::string shown = "{}") {
    Sync({{"xclient.sync.maps", Maps},
          {"xclient.sync.inventory_items", "{\"data\": " + items + "}"},
          {"xclient.sync.inventory_slots", "{\"data\": " + shown + "}"}});
  }
  IStockService& stock() { return Get<IStockService>(); }

  // Returns the initials of a showcase's goods, as capitals if better than common, and "-" for empty slots.
  std::string Shown(std::string_view id) {
    // Slots that aren't available are left out, so the length of the text is the number of open
    // slots. In ASCII, 32 less turns a small letter into its capital: 'm' is 109, 'M' is 77.
    std::string text;
    for (const SlotBinding& slot : stock().GetStockContainer(id)->slots())
      if (slot.available)
        text +=
            !slot.item ? '-' : char(slot.item->ident()[0] - (slot.item->rarity() > Rarity::common ? 32 : 0));
    return text;
  }
  void Sell(const InventoryItem& item, int32_t count) {
    goods().RemoveItemFromInventory(item.template_(), count, ItemSource::Bought, item.rarity());
  }
};

}  // namespace

TEST_CASE_FIXTURE(Showcases,
                  "new goods go to the showcase with the best prices, and sold ones are replaced") {
  Open(
      R"([{"ident": "machete", "rarity": "epic", "count": 1}, {"ident": "machete", "rarity": "uncommon", "count": 1},
           {"ident": "fire_axe", "rarity": "common", "count": 1}])");
  // The synced goods stay off display. The three new machetes fill the case's two slots first, as
  // its price coefficient is 1.2, and the third goes to the rack.
  auto machetes = goods().AddItemToInventory("machete", 3, ItemSource::Craft, Rarity::common);
  CHECK(Shown("case") + Shown("rack") == "mmm--");
  CHECK(Sent() == "map_items_inventory_set map_items_inventory_set map_items_inventory_set ");
  CHECK(ArgsOf("map_items_inventory_set")["action_source"].AsText() == "craft");
  CHECK(stock().GetBestStockWithItem("machete", Rarity::common)->priceCoefficient() == doctest::Approx(1.2));

  // Two common machetes remain but three are shown, so the one in the rack is taken off, and the
  // uncommon one fills its slot, not the epic one. The removal is sent before the new piece.
  Sell(*machetes->item, 1);
  CHECK(Shown("case") + Shown("rack") == "mmM--");
  CHECK(stock().GetStockContainer("rack")->HasItem("machete", Rarity::uncommon));
  CHECK(Sent() == "map_items_inventory_remove map_items_inventory_set ");
  CHECK(ArgsOf("map_items_inventory_remove")["action_source"].AsText() == "sale");

  Sell(*machetes->item, 2);
  // The uncommon machete is still in the rack, so the case gets the epic one and the axe.
  CHECK(Shown("case") == "Mf");

  // Unlike crafted goods, those with the source HeroGear aren't put on display by themselves.
  goods().AddItemToInventory("machete", 1, ItemSource::HeroGear, Rarity::common);
  CHECK(Shown("rack") == "M--");
}

TEST_CASE_FIXTURE(Showcases, "a showcase refuses unsuitable goods, and locked goods are taken off") {
  Open(
      R"([{"ident": "machete", "rarity": "common", "count": 5}, {"ident": "sandwich", "rarity": "common", "count": 1},
           {"ident": "fire_axe", "rarity": "common", "count": 1}])",
      R"({"rack": [{"ident": "machete", "rarity": "common"}, null, {"ident": "sabres", "rarity": "common"},
                    {"ident": "machete", "rarity": "common"}]})");
  // Of the four synced entries, the null and the sabres, which the player doesn't own, are
  // dropped, and the two machetes move up to the first slots.
  CHECK(Shown("rack") == "mm-");
  TakeComplaints();
  auto machete = goods().stacks()[0]->item, sandwich = goods().stacks()[1]->item;
  constexpr auto manual = ItemStockContext::manual;
  // Each call fails for its own reason: the rack doesn't take a sandwich, slot 1 holds the second
  // machete, and slot 2 is empty. Only the last two complain.
  CHECK_FALSE(stock().AddToStock("rack", sandwich, ItemSource::Inventory, manual));
  CHECK_FALSE(stock().AddToStock("rack", machete, ItemSource::Inventory, manual, 1));
  CHECK_FALSE(stock().RemoveFromStock("rack", machete, ItemSource::Inventory, manual, 2));
  CHECK(TakeComplaints() == "Slot is occupied\nStock rack dont have item\n");
  CHECK(Sent() == "");

  // Both pieces must leave the rack before the lock is sent. The message is a toggle, so locking
  // twice must send nothing the second time, or the server would unlock the item.
  goods().SetLock(*machete, true);
  CHECK(Shown("rack") == "---");
  CHECK(Sent() == "map_items_inventory_remove map_items_inventory_remove inventory_toggle_lock ");
  CHECK_FALSE(stock().AddToStock("rack", machete, ItemSource::Inventory, manual));
  goods().SetLock(*machete, true);
  CHECK(Sent() == "");
  goods().SetLock(*machete, false);
  CHECK(Shown("rack") == "---");
  CHECK(Sent() == "inventory_toggle_lock ");

  Sell(*sandwich, 1);  // an open window may still offer it
  CHECK_FALSE(stock().AddToStock("case", sandwich, ItemSource::Inventory, manual));
}

TEST_CASE_FIXTURE(Showcases, "an upgrade adds places and fills them, and a sync of maps moves no goods") {
  Open(R"([{"ident": "sandwich", "rarity": "common", "count": 5}])",
       R"({"case": [{"ident": "sandwich", "rarity": "common"}]})");
  server->Say("xclient.sync.maps", Maps);
  CHECK(Shown("case") == "s-");
  CHECK(stock().CountInStock(*goods().stacks()[0]->item) == 1);

  auto& furniture = Get<shop::IMapItemManager>();
  furniture.UpgradeMapItemChange("case", 1000, true);
  furniture.UpgradeMapItemComplete("case");
  // The upgrade opens a third slot, and two of the four sandwiches in store fill it and the empty
  // second one.
  CHECK(Shown("case") == "sss");
  CHECK(stock().GetStockContainer("case")->priceCoefficient() == doctest::Approx(1.25));
}

TEST_CASE_FIXTURE(Showcases, "random trade, refusals and reconnects neither create nor lose goods") {
  // What the server knows of the player's goods: their number, locks and showcases.
  using Good = std::pair<std::string, std::string>;
  std::map<Good, int32_t> owned;
  std::set<Good> locked;
  std::map<std::string, std::multiset<Good>> shown;
  auto reconnect = [&] {
    RKSyncInventoryCommand items;
    RKSyncStockCommand slots;
    // Goods that were sold out stay in the map with a count of 0, and are left out here.
    for (const auto& [good, count] : owned)
      if (count > 0)
        items.data.push_back(
            {.ident = good.first, .locked = locked.contains(good), .rarity = good.second, .count = count});
    for (const auto& [id, pieces] : shown)
      for (const Good& good : pieces) slots.data[id].push_back({.ident = good.first, .rarity = good.second});
    Open(ToJson(items.data), ToJson(slots.data));
  };
  reconnect();

  // Both the game's chance and the test's own dice have fixed seeds, so a failing step can be
  // repeated.
  Chance().Seed(7);
  Random dice(7);
  constexpr std::string_view idents[] = {"machete", "fire_axe", "sandwich"}, places[] = {"rack", "case"};
  auto& furniture = Get<shop::IMapItemManager>();
  for (int step = 0; step < 1500; ++step) {
    CAPTURE(step);
    const auto before = std::tuple(owned, locked, shown);
    // Range leaves out its upper bound, so this gives one of the first two rarity bits, 1 or 2.
    Rarity rarity = Rarity(1 << dice.Range(0, 2));
    Good good{idents[dice.Range(0, 3)], NameOf(rarity)};
    std::string place(places[dice.Range(0, 2)]);
    auto stack = goods().GetStackFor(good.first, rarity);
    int32_t count = dice.Range(1, 4), action = stack ? dice.Range(0, 8) : 0;
    if (action < 2) {
      goods().AddItemToInventory(good.first, count, action ? ItemSource::HeroGear : ItemSource::Craft,
                                 rarity);
      owned[good] += count;
    } else if (action < 4) {
      count = std::min(count + 1, stack->count);
      action == 2 ? Sell(*stack->item, count) : goods().BreakInventoryItem(*stack->item, count);
      // Breaking isn't counted here, but from the game's message below, which names the count.
      if (action == 2) owned[good] -= count;
    } else if (action == 4) {
      goods().SetLock(*stack->item, !stack->item->isLocked());
    } else if (action == 5) {
      stock().AddToStock(place, stack->item, ItemSource::Inventory, ItemStockContext::manual);
    } else if (action == 6) {
      stock().RemoveFromStock(place, stack->item, ItemSource::Inventory, ItemStockContext::manual);
    } else if (action == 7) {
      int32_t anchor = furniture.GetMapItem(place)->wrapper->mapItem().placement->anchor_id;
      furniture.HideMapItem(place);
      // Cleared by hand, as hiding takes the goods off without removal messages; one would fail
      // the check below.
      shown[place].clear();
      furniture.HiddenUp(place, anchor, 0);
    }

    Frame();
    bool refuses = dice.Range(0, 25) == 0;
    // The list is taken out first, so messages sent in response don't change it during the loop.
    for (const auto& message : std::exchange(server->sent, {})) {
      server->Say(refuses ? "xclient.transaction_rollback" : "xclient.transaction_commit",
                  R"({"error_msg": "no", "fatal": 0})", message->transaction_id);
      Json args = Json::Parse(message->args.text);
      Good named{args["item"]["ident"].AsText(), args["item"]["rarity"].AsText()};
      std::string_view name = message->cmd_id;
      if (name.ends_with("_set")) shown[args["map_item_id"].AsText()].insert(named);
      // Extract takes out one piece, where erase would take all equal ones, and the test fails if
      // the game removes a piece that wasn't shown.
      if (name.ends_with("_remove")) REQUIRE(shown[args["map_item_id"].AsText()].extract(named));
      if (name.ends_with("_break_item")) owned[named] -= int32_t(args["item"]["count"].AsWhole());
      if (name.ends_with("_lock") && !locked.erase(named)) locked.insert(named);
    }
    if (owned[good] == 0) locked.erase(good);
    // A refused step must leave no trace: the record goes back to before it, and the reconnect
    // loads that into the game.
    if (refuses) std::tie(owned, locked, shown) = before;
    if (refuses || dice.Range(0, 40) == 0) reconnect();

    std::map<Good, int32_t> onDisplay;
    for (const auto& showcase : stock().containers()) {
      std::multiset<Good> pieces;
      for (const SlotBinding& slot : showcase->slots())
        if (slot.item) {
          REQUIRE(goods().GetStackFor(*slot.item)->item == slot.item);
          ++onDisplay[*pieces.emplace(slot.item->ident(), NameOf(slot.item->rarity()))];
        }
      REQUIRE(pieces == shown[showcase->stockId()]);
    }
    for (const auto& [which, pieces] : owned) {
      auto held = goods().GetStackFor(which.first, *ParseEnum<Rarity>(which.second));
      REQUIRE((held ? held->count : 0) == pieces);
      if (!held) continue;
      REQUIRE(held->item->isLocked() == locked.contains(which));
      REQUIRE(stock().CountInStock(*held->item) == onDisplay[which]);
      // Locked goods may not be shown, and no more pieces may be shown than are owned.
      REQUIRE(onDisplay[which] <= (held->item->isLocked() ? 0 : pieces));
    }
  }
}
