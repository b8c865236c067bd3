/*
 * Tests how the shop's building comes from a sync and changes afterwards: sectors, expansions,
 * walls, surfaces and maps of outposts. A sync is often opened twice in a case, because a
 * reconnect must neither lose nor double what the client already has. Faulty records are fed in on
 * purpose, to show which of them are skipped and which stop the shop from loading. Expansions go
 * through a request, a wait or a payment, and a final step that opens the sector, and the state is
 * checked between these steps.
 */
#include <set>

#include "core/commands/time/ISchedulerService.h"
#include "game/shop/building/IMapVisualService.h"
#include "game/shop/layout/IOutpostMaps.h"
#include "game/shop/layout/MapData.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "game/shop/walls/IWallItemsManager.h"
#include "tests/game/shop/ShopGame.h"
#include "tests/support/ExpectErrors.h"

using namespace shop;

namespace {

struct Layout : ShopGame {
  // Sectors are numbered 0 to 5 in two rows of three, so sector 1 lies beside 0, 2 and 4.
  ExtensionRegionPtr Sector(size_t index) { return layout().extensionGrid().GetItems().at(index); }
  IMapVisualService& building() { return Get<IMapVisualService>(); }
  // Returns a character for each sector: O for open, w for being built, + if it may be bought, or a dot.
  std::string Sectors() {
    std::string text;
    for (const ExtensionRegionPtr& region : layout().extensionGrid().GetItems())
      text += region->currentRegion ? 'O' : region->expire_time != 0 ? 'w' : region->canExpand ? '+' : '.';
    return text;
  }
  // Opens the sector directly, without payment, time or a command from the player's side.
  void Grow(size_t index) { layout().UpdateExpandRegion(Sector(index)); }
};

}  // namespace

TEST_CASE_FIXTURE(Layout, "the game doesn't start without a shop, and a later sync can't remove the shop") {
  // Must live until the end of the case, as the sync without a map is opened twice.
  ExpectErrors expected("The received maps lack the shop's map");
  Open({});
  CHECK_FALSE(dispatcher().syncComplete());
  Open(Maps({}));
  Open({});
  // Unlike the first time, the missing map does no harm here, because a shop is already there.
  CHECK(dispatcher().syncComplete());
  CHECK(Sectors().find('O') != std::string::npos);
}

TEST_CASE_FIXTURE(Layout, "a bad record in a sync doesn't affect the other records") {
  // "second" overlaps a cell of "first" and comes later, so it is the one left out. "tall" has a
  // level that its kind lacks, but it is kept in the shop.
  RKMapCommand maps = Maps(
      {Piece("odd", "hovercraft", 15, 9), Piece("tall", "table", 15, 12, 99), Piece("first", "chest", 20, 14),
       Piece("second", "chest", 21, 15), Piece("outside", "fern", 3, 3), Piece("last", "fern", 25, 19)},
      {"6", "-1", "cellar", "1", "1"});
  maps.wall_items.Set("odd", Piece("odd", "portcullis", 26, 21));
  // The request names a sector that doesn't exist, so no sector may appear as being built.
  maps.maps.At("default").extend_request = {.sector = 77, .level = -3, .expire_time = 1e12};
  Open(maps);

  CHECK(dispatcher().syncComplete());
  // Of the five listed sectors, just "1" is usable, and naming it twice opens it once.
  CHECK(Sectors() == "+O+.+.");
  CHECK(At(21, 15) + "," + At(22, 16) + "," + At(15, 12) + "," + At(25, 19) == "first,,tall,last");
  CHECK(items().GetShopEntrance()->cells.size() == 4);
  // One room has four walls; a sector that was built twice would give more.
  CHECK(building().walls().size() == 4);
  std::string complaints = TakeComplaints();
  for (const char* named : {"hovercraft", "level 99", "sector 6", "portcullis", "second", "outside"})
    CHECK_MESSAGE(complaints.find(named) != complaints.npos, named);

  SUBCASE("without its map the shop stays as it was") {
    // This sync has furniture but no map for the shop, which is different from a map without
    // sectors as in the next subcase.
    Open({.map_items = {{"stored", {"stored", "fern"}}}});
    CHECK(items().AnyActiveMapItem("last"));
    CHECK(At(25, 19) == "last");
  }
  SUBCASE("without a sector the shop is empty") {
    Open(Maps({}, {}));
    CHECK(dispatcher().syncComplete());
    // There isn't even a sector for sale, since none lies beside an open one.
    CHECK(Sectors() == "......");
  }
}

TEST_CASE_FIXTURE(Layout, "each map of a sync reaches the shop or its outpost") {
  // Is both the service and the container it fills, so the test can read directly what the layout
  // handed over.
  struct Outposts : IOutpostMaps, OrderedMap<std::string, MapData> {
    void SetOutpostMapData(const std::string& name, MapData data) override { Set(name, std::move(data)); }
    void AddFurniture(const std::string& name, const MapItem& item) override {
      At(name).map_items.Set(item.id, std::make_shared<MapItem>(item));
    }
  };
  // Must come before Open(), which is when the maps are handed out.
  ioc.Register<IOutpostMaps, Outposts>();
  RKMapCommand maps = Maps({Piece("home", "fern", 15, 9), Piece("away", "fern", 16, 9), {"stored", "fern"}});
  maps.maps["outpost_1"];
  maps.map_items.At("away").placement->map_id = "outpost_1";
  Open(maps);

  // The cast relies on the registration above. The reference stays valid for the later check of
  // "late".
  const MapData& outpost = static_cast<Outposts&>(Get<IOutpostMaps>()).At("outpost_1");
  CHECK(outpost.map_items.size() == 1);
  CHECK(outpost.map_items.Contains("away"));
  CHECK(At(16, 9) == "");
  CHECK(items().GetActiveShopItems().size() == 1);
  // The search by tag finds all three ferns, in the shop, in the outpost and in storage, while
  // just one counts as active.
  CHECK(items().GetMapItemByTag("fern").size() == 3);
  CHECK(items().AnyHiddenMapItem("stored"));

  // Furniture for an outpost may arrive after the player has left the outpost.
  MapItem late = Piece("late", "fern", 17, 9);
  late.placement->map_id = "outpost_1";
  // The message goes through the service once more, so the fern ends up in the outpost and doesn't
  // take a cell of the shop.
  server->Say("xclient.map_items_new", ToJson(RKMapItemNewCommand{.map_items = late}));
  CHECK(outpost.map_items.Contains("late"));
  CHECK(items().GetMapItemByTag("fern").size() == 4);
  CHECK(items().GetActiveShopItems().size() == 1);
}

TEST_CASE_FIXTURE(Layout, "an expansion is paid, takes some time, and is then part of the shop") {
  Open(Maps({}));
  CHECK(Sector(0)->isFirstExpand);
  layout().ExpandMapSoft(Sector(2));
  CHECK(Sent() == "maps_extend_sector_request ");
  // The expansion costs 2000 of the 2500, and the price is taken when it is requested, not when it
  // is finished.
  CHECK(Amount(ResourceType::soft) == 500);
  CHECK(Sectors() == "+Ow.+.");
  CHECK(Sector(2)->price.at(0).count == 2000);
  CHECK(Sector(0)->price.at(0).count == 8000);
  CHECK(Sector(0)->requirement->goal == 5);

  layout().ChangeDynamicBounds();  // lists the sectors again, as after a visit to another shop
  // The expansion takes 45 seconds, so 40 aren't enough, and 7 more in the first subcase are.
  Frame(40);
  // Empties the list of commands, so that each subcase sees just its own.
  Sent();
  CHECK_FALSE(layout().isCurrentExtensionInComplete());
  SUBCASE("by waiting") {
    Frame(7);
    CHECK(layout().isCurrentExtensionInComplete());
    layout().ExpandMapComplete(Sector(2), false);
    CHECK(Sent() == "maps_extend_sector_complete ");
  }
  SUBCASE("with the guild's help") {
    double end = now() + 1;
    // This message names sector 0, so the expansion of sector 2 must keep its time. The next
    // message has no sector and applies to the expansion under way.
    server->Say("xclient.map.update_extend_time", Format(R"({{"sector_id": 0, "expire_time": {0}}})", end));
    CHECK(Sector(2)->expire_time > end);
    server->Say("xclient.map.update_extend_request", Format(R"({{"expire_time": {0}}})", end));
    Frame(2.5);
    CHECK(layout().isCurrentExtensionInComplete());
    // Listing the sectors again must not reset an expansion that has run out.
    layout().ChangeDynamicBounds();
    CHECK(layout().isCurrentExtensionInComplete());
  }
  SUBCASE("for gems") {
    // A refused payment must leave the expansion as it was, so that the second one can still
    // succeed. The single command below shows that the refusal sent nothing.
    CHECK_FALSE(layout().ExpandMapSkip(Sector(2), PriceContainer::FromResource(121, ResourceType::hard)));
    CHECK(layout().ExpandMapSkip(Sector(2), PriceContainer::FromResource(20, ResourceType::hard)));
    // With true, no maps_extend_sector_complete is sent, since the skip has already told the
    // server.
    layout().ExpandMapComplete(Sector(2), true);
    CHECK(Sent() == "maps_extend_sector_skip_time ");
    // A timer left behind would go on running for a sector that is already finished.
    CHECK_FALSE(Get<ISchedulerService>().HasTimer("run_region2"));
  }
  SUBCASE("after another expansion that was bought at once") {
    CHECK(Sector(0)->next_limit == 20);
    CHECK(layout().ExpandMapHard(Sector(0)));
    Grow(0);
    // Opening sector 0 puts sector 3 up for sale and leaves sector 2 under construction.
    CHECK(Sectors() == "OOw++.");
    server->Say("xclient.map.update_extend_request", Format(R"({{"expire_time": {0}}})", now() + 4));
    Frame(2);
    CHECK_FALSE(layout().isCurrentExtensionInComplete());
    RKMapCommand maps = Maps({}, {"1", "0"});
    // 40 seconds are left, but the timer below must report the full 45, or the progress would seem
    // to start anew after each reconnect.
    maps.maps.At("default").extend_request = {.sector = 2, .level = 1, .expire_time = now() + 40};
    Open(maps);  // a reconnect doesn't change how long the expansion takes
    CHECK(Get<ISchedulerService>().GetTimer("run_region2")->startDuration() == doctest::Approx(45));
    // Sector 2 is still being built here, so the common ending below doesn't apply.
    return;
  }
  Grow(2);
  CHECK(Sectors() == "+OO.++");  // sector 3 isn't beside sector 2
  CHECK(layout().currentMapItemLimit() == 20);
  CHECK_FALSE(layout().currentExtensionInProgress());
}

TEST_CASE_FIXTURE(Layout,
                  "an expanded shop has the same walls and corners as one that is built in that size") {
  // Describes the building as text. A multiset ignores the order in which pieces were made but
  // still notices a piece that exists twice.
  auto plan = [&] {
    std::multiset<std::string> pieces;
    for (const WallPtr& wall : building().walls())
      pieces.insert(
          Format("wall {0} {1}", Vector2Int::Truncated(wall->gridAnchorPosition), wall->isEntrance()));
    for (const VisualCorner& corner : building().corners())
      pieces.insert(Format("corner {0} {1}", Vector2Int::Truncated(corner.mapPosition.gridPosition),
                           corner.cornerInnerDirection));
    return pieces;
  };
  RKMapCommand maps = Maps({});
  maps.wall_items.Set("windows", Piece("windows", "window_wall", 26, 21));
  maps.wall_items.At("windows").placement->rotation = 2;
  Open(maps);
  CHECK(building().walls().at(2)->customSection->name == "window_wall");
  for (size_t sector : {0, 4, 3}) Grow(sector);
  // These cells were wall between the sectors and in the middle of the four; now they are open
  // floor.
  CHECK(At(14, 12) + At(20, 21) + At(14, 21) == "");
  // The wall that carried the windows is gone, so the section has lost its placement but is still
  // owned.
  CHECK_FALSE(layout().wallItems().At("windows")->placement);

  auto grown = plan();
  CHECK(grown.size() == 16);
  Open(Maps({}, {"0", "1", "3", "4"}));
  auto built = plan();
  CHECK(built == grown);

  // Repeated calls of GetNextWallSection reach every section.
  std::set<WallPtr> seen;
  Vector2 last;
  // The walk ends at the first section it meets again. Each call gets the previous and the current
  // anchor, which std::exchange shifts by one step, so the walk can tell where it came from.
  for (WallPtr wall = building().GetNextWallSection(0, {}, {}, 1, false); seen.insert(wall).second;)
    wall =
        building().GetNextWallSection(wall->position.rotation, std::exchange(last, wall->gridAnchorPosition),
                                      wall->gridAnchorPosition, 1, false);
  // Two sectors by two make a square with two sections on each side.
  CHECK(seen.size() == 8);
}

TEST_CASE_FIXTURE(Layout, "a surface is bought once, and its prestige replaces that of the old one") {
  Open(Maps({}));
  auto& kits = Get<IShopSurfaceKitsModel>();
  CHECK(kits.SetSurfaceKit("floor_tiles"));
  // The tiles cost 900, and the remaining 1600 aren't enough for the marble. A refusal leaves the
  // old floor in place.
  CHECK_FALSE(kits.SetSurfaceKit("floor_marble"));
  CHECK(warnings == "not_enough_soft ");
  CHECK(kits.currentFloorSkin()->name == "floor_tiles");
  CHECK(prestige() == 15);

  kits.AddSurfaceKit("floor_marble");
  CHECK(kits.SetSurfaceKit("floor_marble"));
  // The tiles were bought, while the marble was given by AddSurfaceKit() and is just set.
  CHECK(Sent() == "surface_kit_buy surface_kit_set ");
  CHECK(Amount(ResourceType::soft) == 1600);
  // The marble's 50 replace the 15 of the tiles; a sum would be 65.
  CHECK(prestige() == 50);
  std::string list;
  for (const SurfaceItemData& entry : kits.surfaces().GetItems())
    list += entry.id() + (entry.currentApplied ? "* " : entry.isLocked ? "! " : " ");
  CHECK(list.starts_with(
      "floor_planks floor_tiles floor_marble* wall_plaster* window_boarded* plain_wall wall_brick!"));

  Sync({{"xclient.sync.surface_kits", "{}"}});
  // A sync without any kits brings back the default floor.
  CHECK(kits.currentFloorSkin()->name == "floor_planks");
}

TEST_CASE_FIXTURE(Layout, "a section of wall is bought once, and is taken from the storage afterwards") {
  Open(Maps({}));
  auto& walls = Get<IWallItemsManager>();
  walls.AddWallItemOnKit("window_wall", {14, 20}, 1);
  // Replacing the window section with the plain wall puts it into storage, so the next line can
  // use it again without a purchase.
  walls.AddWallItemOnKit("plain_wall", {14, 20}, 1);
  walls.AddWallItemOnKit("window_wall", {24, 21}, 2);
  CHECK(Sent() == "wall_item_buy maps_remove_wall_item maps_add_wall_item ");
  // The id is made from the kind and the hash of the salt in the purchase, so the client can name
  // the section in later commands by itself.
  std::string id = "window_wall|" + MapArithmetic::CreateMD5(ArgsOf("wall_item_buy")["salt"].AsText());
  CHECK(ArgsOf("maps_add_wall_item")["item_id"].AsText() == id);
  walls.MoveWallItem(id, {26, 21}, 2);
  CHECK(Sent() == "maps_move_wall_item ");
  layout().RecalculateLogicGrid();
  // With rotation 2 the section runs from its anchor at x 26 towards smaller x and covers x 20. It
  // must survive the recalculation, as must the plain wall checked next.
  CHECK(At(20, 21) == id + " wall");
  CHECK(At(14, 15) == "wall");
}

TEST_CASE_FIXTURE(ShopGame, "a shop whose furniture can't be created doesn't count as loaded") {
  Open(Maps({}));
  CHECK(dispatcher().syncComplete());
  // The handler throws in the middle of the next sync. The earlier success must not hide that, so
  // syncComplete() has to turn false.
  Subscription failing = items().onClear.Add([] { throw IoError("a piece"); });
  Open(Maps({}));
  CHECK_FALSE(dispatcher().syncComplete());
}
