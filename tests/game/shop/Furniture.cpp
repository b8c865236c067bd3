/*
 * Tests what happens to the player's money, prestige, storage and grid when furniture is bought,
 * stored, moved, upgraded and listed. The cases open a shop from a sync, act through furniture(),
 * and then compare the commands sent to the server with the state of the client. Where the server
 * or the clock has a say, LetTownAnswer(), a server message or Frame() brings the next step, so
 * the state before and after that step can be checked separately.
 */
#include "core/commands/badges/NotificationCommands.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/shop/items/MapItemsFilter.h"
#include "tests/game/shop/ShopGame.h"

using namespace shop;

namespace {

struct Furniture : ShopGame {
  MapItemWrapperPtr Find(const std::string& id) { return items().GetMapItem(id)->wrapper; }
  // Appending keeps the order of the badges and shows a badge that is sent twice.
  void OnBadge(const NewNotificationCommand& badge) { badges += badge.pattern + " "; }
  std::string badges;
};

}  // namespace

TEST_CASE_FIXTURE(Furniture,
                  "furniture is paid at once, and appears in the shop when the server has made it") {
  Open(Maps({Piece("old", "fern", 15, 9), {"stored", "gnome"}}));
  MapItemWrapperPtr fern = furniture().GenerateNewMapItem(Kind("fern"), {20, 12}, 1);
  furniture().AddShopItem(fern);
  CHECK(Amount(ResourceType::soft) == 2500 - 187);  // the second fern costs a quarter more
  CHECK(At(20, 12) == "");
  // The empty subcase runs the rest of the test without a sync. The other one shows that a sync
  // which doesn't contain the new fern yet doesn't make the purchase disappear.
  SUBCASE("") {}
  SUBCASE("a sync of maps comes first") {
    server->Say("xclient.sync.maps", ToJson(Maps({Piece("old", "fern", 15, 9), {"stored", "gnome"}})));
  }
  // The money is gone, but prestige still counts just the old fern's 8. The stored gnome adds
  // nothing.
  CHECK(prestige() == 8);
  LetTownAnswer();
  CHECK(prestige() == 16);
  CHECK(At(20, 12) == fern->id);
  CHECK(Find(fern->id)->mapPosition.rotation == 1);

  // If other furniture stands in the way when the server answers, the new table goes into the storage.
  MapItemWrapperPtr late = furniture().GenerateNewMapItem(Kind("table"), {22, 12}, 0);
  furniture().AddShopItem(late);
  // The table would cover x 22 to 24 and y 12 to 13, so the fern takes one of its cells while the
  // purchase is still waiting for its answer.
  furniture().MoveShopItem("old", Tile(23, 13), 0);
  LetTownAnswer();
  CHECK(Sent() == "maps_remove_item ");
  CHECK(Find(late->id)->isHidden());
  CHECK(prestige() == 16);

  SetAmount(ResourceType::soft, 224);
  furniture().AddShopItem(furniture().GenerateNewMapItem(Kind("fern"), {21, 12}, 0));
  // Joining both strings checks two things at once: the refused purchase gives a warning, and no
  // command is sent.
  CHECK(Sent() + warnings == "not_enough_soft ");
  CHECK(prestige() == 16);
}

TEST_CASE_FIXTURE(Furniture, "stored furniture is placed again for free, the best piece first") {
  Open(Maps({Piece("best", "table", 15, 9, 3), {.id = "plain", .name = "table", .level = 2}}));
  // From here on both tables are in the storage, one of level 3 and one of level 2.
  furniture().RemoveShopItem("best");
  CHECK(At(15, 9) == "");
  CHECK(prestige() == 0);
  CHECK(
      items().GetMapItems(MapItemsFilter(Filters{{"type", {"showcase"}}, {"placement", {"False"}}})).size() ==
      2);

  layout().RecalculateLogicGrid();  // must not list the stored furniture twice
  furniture().AddShopItem(furniture().GenerateNewMapItem(Kind("table"), {20, 12}, 0));
  // The generated table is replaced by a stored one of the same kind, so a maps_add_item is sent
  // instead of a purchase and the 2500 stay untouched.
  CHECK(Sent().starts_with("maps_remove_item maps_add_item "));
  CHECK(Amount(ResourceType::soft) == 2500);
  CHECK(prestige() == 10);
  CHECK(items().GetActiveShopItems().at(0)->cells.size() == 6);
  CHECK(items().GetLimitsShopItems() == 1);
}

TEST_CASE_FIXTURE(
    Furniture,
    "furniture can be moved to a place that overlaps the old one; a refused move changes nothing") {
  Open(Maps(
      {Piece("chest", "chest", 20, 14), Piece("fern", "fern", 23, 14), Piece("mat", "doormat", 21, 15)}));
  // The chest is two cells wide, so column 21 belongs to its old and its new place, and its own
  // cells must not block the move. The mat shares cells with the chest without being in its way.
  furniture().MoveShopItem("chest", Tile(21, 14), 0);
  CHECK(At(20, 14) + "," + At(22, 15) == ",mat chest");
  CHECK(Sent() == "maps_move_item ");
  // From x 22 the chest would reach the fern at x 23, and from x 26 it would leave the floor. Both
  // moves must be refused before a command is sent.
  for (int32_t tile : {Tile(22, 14), Tile(26, 14)}) furniture().MoveShopItem("chest", tile, 0);
  CHECK(Sent() == "");
  CHECK(At(21, 14) == "chest");
  CHECK(Find("chest")->anchor_position == Vector2{21, 14});
}

TEST_CASE_FIXTURE(Furniture, "an upgrade needs time, and room if the piece becomes larger") {
  Open(Maps({Piece("table", "table", 20, 14, 3), Piece("fern", "fern", 23, 14)}));
  SetAmount(ResourceType::soft, 3100);
  MapItemWrapperPtr table = Find("table");
  // The player's level is too low, but UpgradeShopItem() doesn't check that.
  CHECK_FALSE(items().CanUpgradeBySoft(table));
  furniture().UpgradeShopItem("table", false);
  CHECK(Amount(ResourceType::soft) == 0);
  Frame(60);
  CHECK(table->upgInProgress());

  // The upgrade is over 122 seconds after its start, both here (60 + 62) and when the server moves
  // the start (119 + 3).
  SUBCASE("by waiting") { Frame(62); }
  SUBCASE("the server changes its start") {
    server->Say("xclient.map_items.update_upgrade_time",
                Format(R"({{"map_item_id": "table", "start_time": {0}}})", now() - 119));
    Frame(3);
  }
  SUBCASE("for gems") {
    furniture().UpgradeMapItemSkip("table", PriceContainer::FromResource(5, ResourceType::hard));
  }
  SUBCASE("it goes on after a sync") {
    // The sync is built from the client's own records, so it carries the upgrade that is under
    // way. The wrapper must be fetched again afterwards, since the sync may have created a new
    // one.
    Open(Maps({table->mapItem(), Find("fern")->mapItem()}));
    table = Find("table");
    bool isTold = false;
    Subscription telling = items().onUpdateMapItem.Add([&](const auto&, bool) { isTold = true; });
    Frame(62);
    CHECK(isTold);
  }
  // At the next level the table grows from 3 to 4 cells in width and needs (23, 14), where the
  // fern stands. The time is up, but the upgrade can't be completed, and the level stays 3 until
  // the fern is gone.
  CHECK(table->GetSizeExtension() == Vector2{1, 0});

  CHECK_FALSE(furniture().CompleteUpgradeShopItem("table"));
  furniture().UpdateShopItemAfterComplete("table");
  CHECK(table->currentLvl() == 3);
  CHECK(At(20, 14) == "table");

  furniture().RemoveShopItem("fern");
  CHECK(furniture().CompleteUpgradeShopItem("table"));
  furniture().UpdateShopItemAfterComplete("table");
  CHECK(At(23, 14) == "table");
  CHECK_FALSE(table->upgComplete());
}

TEST_CASE_FIXTURE(Furniture, "furniture that is stored after the end of its upgrade has the new level") {
  MapItem bin = Piece("bin", "metal_bin", 20, 14);
  // A start of 15 and a duration of 15 put the end at 30 on the server's clock, so the upgrade is
  // already over but not yet completed.
  bin.upgrade_start_time = bin.upgrade_duration = 15;
  Open(Maps({bin, Piece("other", "metal_bin", 15, 9)}));
  furniture().RemoveShopItem("bin");
  // Storing the bin completes the upgrade first, and the order of the commands matters: the bin
  // has to reach the storage with level 2.
  CHECK(Sent() == "map_item_upgrade_complete maps_remove_item ");
  CHECK(Find("bin")->currentLvl() == 2);
  CHECK(Get<player::IResourceLimitService>().GetResourceLimit(ResourceType::metal) ==
        Kind("metal_bin").GetByLevel(1)->resource_capacity);  // a stored bin doesn't count
}

TEST_CASE_FIXTURE(Furniture,
                  "the catalogue lists available furniture, and marks what a new level has opened") {
  // The entries differ in what keeps them out of the list: "secret" and "unnamed" need level 9,
  // and "gift" is listed only once the player owns one. "late" is locked too but has a title, so
  // it is shown with a mark. Entries are sorted by sort_weight, with a missing one first.
  SetDictionary("map_items", R"({
    "counter": {"type": "counter", "levels": {"1": {"w": 1, "h": 1}}},
    "late": {"type": "decor", "client": {"title": "late", "sort_weight": 2},
             "levels": {"1": {"prestige": 9, "reqs": [{"type": "player_level", "action": ">=", "goal": 2}]}}},
    "secret": {"type": "decor", "client": {"req_hidden": 1},
               "levels": {"1": {"reqs": [{"type": "player_level", "action": ">=", "goal": 9}]}, "2": {}}},
    "unnamed": {"type": "decor", "levels": {"1": {"reqs": [{"type": "player_level", "action": ">=", "goal": 9}]}}},
    "plain": {"type": "decor", "client": {"sort_weight": 3}, "levels": {"1": {"prestige": 5}}},
    "gift": {"type": "decor", "client": {"only_storage": 1, "sort_weight": 9}, "levels": {"1": {}}}})");
  auto catalogue = [&] {
    std::string text;
    for (const ShopItemData& entry : furniture().GetDictShopItems())
      text += entry.name() + (entry.canAdd ? " " : "! ");
    return text;
  };
  Open(Maps({}));
  dispatcher().AddHandler(this, &Furniture::OnBadge);
  CHECK(catalogue() == "late! plain ");
  furniture().AddNewMapItem({.id = "a", .name = "secret", .level = 2});
  furniture().AddNewMapItem({.id = "b", .name = "gift"});
  CHECK(catalogue() == "secret late! plain gift ");
  // Taking the text out with std::exchange leaves badges empty for the check at the end.
  CHECK(std::exchange(badges, "") == "design.item.decor.secret design.item.decor.gift ");

  // Level 2 is reached twice, with a step back to level 1 between, yet "late" must get just one
  // badge.
  for (int32_t level : {2, 1, 2}) {
    Get<player::IPlayerManager>().GetPlayer().SetLevel(level, true);
    for (int second = 0; second < 2; ++second) Frame(1.1);
  }
  CHECK(badges == "design.item.decor.late ");
}
