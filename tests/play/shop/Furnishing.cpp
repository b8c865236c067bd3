/*
 * Furnishes, extends and decorates a shop as a player does, mostly with short scripts of taps and
 * drags. Each step is checked from several sides: what was sent to the server, what the shop's
 * data holds, what the scene shows and how much money is left. The sums are absolute for the
 * prepared player, who starts with 940 gems and 86400 coins, so a test that spends something twice
 * is noticed. Some tests call the shop's services directly to reach a state that would take many
 * taps, and then go on through the screen.
 */
#include "core/scenes/ISceneController.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/player/resources/IResourceService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/building/IMapVisualService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/VisualMapItem.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "game/shop/walls/IWallItemsManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/shop/ShopBuilderPresenter.h"
#include "gui/shop/ShopItemsPresenter.h"
#include "gui/shop/catalogue/Cards.h"
#include "gui/shop/hub/ShopHubPresenter.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

using namespace shop_gui;

namespace {

// Keeps the server silent until the game notices that the connection is gone, then lets it answer
// again and waits until the game is ready. It is written as a script, so that it can stand
// wherever a test expects a tap.
constexpr const char* Reconnect =
    "trouble {\"silent\": true} \n until no ready 2m \n trouble {} \n until ready 2m";

// Without an argument the shop belongs to a veteran with furniture and money. An empty set-up
// gives a player for whom some furniture is still locked.
struct FurnishedShop : demo::PlayedGame {
  explicit FurnishedShop(std::string_view setUp = "as veteran") : PlayedGame(setUp, "furnishing") {}

  // The id must belong to a piece in the shop's data, as nothing here checks whether it was found.
  MapItemWrapper& Item(const std::string& id) { return *Get<IMapItemManager>().GetMapItem(id)->wrapper; }
  // Asks the scene and not the data, so the two can be compared. The piece has to be visible,
  // because the result is used unchecked.
  Vector3 ShownAt(const std::string& id) {
    return *ShopHubPresenter::shopItemsPresenter()->TryGetGlobalPositionElement(id);
  }
  static ShopScreenMode Mode() { return ShopHubPresenter::shopBuilderPresenter()->currentScreenMode(); }
  // Checks that the scene shows as much furniture as the shop's data contains.
  void CheckScene() {
    // Gives the scene a moment to catch up with the data before the pieces are counted.
    Play("wait 0.2");
    CHECK(SceneObject::FindByTag("ShopScreen")->GetAllInChildren<VisualMapItem>().size() ==
          Get<IMapItemManager>().GetActiveShopItems().size());
  }
};

}  // namespace

TEST_CASE_FIXTURE(FurnishedShop, "a move counts only if it ends on free floor and isn't cancelled") {
  struct Case {
    const char *to, *end;
    bool counts;
  };
  Play("tap designButton \n wait 1");
  // The one move that counts comes last. The others leave the case where it was, so every drag
  // begins at the same place.
  for (auto [to, end, counts] : {Case{"counter_1", "tap 130,690", false},
                                 {"counter_1", "tap chest_1 \n tap cancel", false},
                                 {"red_rug_1", "key back", false},
                                 {"red_rug_1", "pinch 130,690 60 120 \n tap apply", true}}) {
    CAPTURE(end);
    Vector3 before = ShownAt("glass_case_1");
    Play(Format("drag glass_case_1 to {0} 1 \n {1} \n expect doneButton", to, end));
    // When nothing may be sent, a second more is played, so that the piece can get back before its
    // position is read.
    Play(counts ? "expect sent xserver.maps_move_item" : "expect no sent xserver.maps_move_item \n wait 1");
    CHECK(((ShownAt("glass_case_1") - before).length() > 0.1f) == counts);
    // 463 is the anchor at which the case stands at first. The data must agree with the scene:
    // both have changed, or neither has.
    CHECK((Item("glass_case_1").mapItem().placement->anchor_id != 463) == counts);
  }
}

TEST_CASE_FIXTURE(FurnishedShop,
                  "a piece that is turned at a wall moves away from it, and the shop works afterwards") {
  // The service puts the case at the wall without rotation, so the turn by hand below starts from
  // a known state.
  Get<IShopItemsManager>().MoveShopItem("glass_case_1", 342, 0);
  Play("tap glass_case_1 \n tap moveItem");
  CHECK(Mode() == ShopScreenMode::Build);
  Play("tap rotateItem \n tap apply \n expect sent xserver.maps_move_item \n expect upgradeItem");
  CHECK(Item("glass_case_1").mapItem().placement->rotation == 1);
  CHECK(Mode() == ShopScreenMode::Shop);
}

TEST_CASE_FIXTURE(
    FurnishedShop,
    "gems are spent only after a confirmation; if the player cancels, he can go on placing the piece") {
  ShopHubPresenter::shopItemsPresenter()->OpenShopItemsList(ShopItemType::decor);
  Play(R"(tap "Guard Gnome"
          tap apply
          shot question
          tap ConfirmBuyWindow/cancel
          tap 130,690)");
  // Nothing has been spent after the first question. The confirmed purchase below takes 60 gems,
  // from 940 to 880.
  CHECK(Have(ResourceType::hard) == 940);
  Play("tap apply \n tap hardBuy \n expect sent xserver.map_item_buy \n expect designButton");
  CHECK(Have(ResourceType::hard) == 880);
  CHECK(Mode() == ShopScreenMode::Shop);
  CheckScene();
}

TEST_CASE_FIXTURE(FurnishedShop,
                  "a piece that the player only tries out is removed, however the trial ends") {
  for (const char* end : {"tap cancel", "key back", Reconnect})
    // The player has a fern in his storage, but would have to buy the wireless, a radio.
    for (const char* kind : {"Fern", "Wireless"}) {
      CAPTURE(end);
      // Some of the endings lead back to the shop and others stay in build mode, so the button is
      // tapped only where it is needed.
      if (Mode() != ShopScreenMode::Build) Play("tap designButton");
      Play(Format("tap openFurnitureList \n tap decor \n tap \"{0}\" \n expect apply \n {1}", kind, end));
      CheckScene();
    }
  CHECK(Have(ResourceType::soft) == 86400);
  // The fern was tried three times and must still be in the storage, not in the shop.
  CHECK(Item("fern_2").isHidden());

  // A piece from the storage is added and not bought: another command is sent, and the money stays
  // the same.
  Play(
      "tap designButton \n tap openFurnitureList \n tap \"Fern\" \n tap apply \n expect sent "
      "xserver.maps_add_item");
  CHECK(Have(ResourceType::soft) == 86400);
  CheckScene();
}

TEST_CASE_FIXTURE(FurnishedShop,
                  "a bought piece stays selected until the server has confirmed the purchase") {
  ShopHubPresenter::shopItemsPresenter()->OpenShopItemsList(ShopItemType::decor);
  // The answer takes three seconds. In that time the piece can be neither applied a second time
  // nor left with the back key.
  Play(R"(tap "Wireless"
          trouble {"delay": 3}
          tap apply
          expect sent xserver.map_item_buy
          expect no apply
          key back
          shot paid)");
  // The end of some other purchase must not release this piece. Half a second later the design
  // button is still missing, and it comes back only with the right answer.
  Get<economy::PendingPurchases>().onEnded.Raise("something else");
  Play("wait 0.5 \n expect no designButton \n until designButton");
  CHECK(Have(ResourceType::soft) == 86400 - 1500);
  CheckScene();
}

TEST_CASE("the catalogue refuses furniture that is locked, too expensive, or beyond the limit") {
  FurnishedShop shop("");
  auto& resources = shop.Get<player::IResourceService>();
  // Takes away exactly what the player has, so that even the cheapest piece is too expensive.
  resources.AddResource(ResourceType::soft, -Have(ResourceType::soft));
  // The two refusals differ: a locked piece can't be applied at all, while one that is too
  // expensive can be tapped, but no purchase is sent.
  shop.Play(R"(tap designButton
               tap openFurnitureList
               tap decor
               tap "Glass Case"
               shot locked
               expect no apply
               tap "Weapon Rack"
               tap apply
               expect no sent xserver.map_item_buy)");

  resources.AddResource(ResourceType::soft, 90000);
  // The rack from the failed attempt is still in the player's hand, so it needs no second choice
  // from the list.
  shop.Play("tap apply \n expect sent xserver.map_item_buy");
  // Counts the racks that stand in the shop before each purchase: one from the start and the one
  // just bought. After two more there are four.
  for (int racks = 2; racks < 4; ++racks)
    shop.Play(
        "tap openFurnitureList \n tap \"Weapon Rack\" \n tap apply \n expect sent xserver.map_item_buy");
  shop.Play("tap openFurnitureList \n tap \"Weapon Rack\" \n expect no apply");  // the limit is four
  // Fills the shop with tables up to 12 pieces, whatever it held before. Each pass opens the list
  // again for the next one, so the last piece is chosen from an open list.
  for (int room = 12 - shop.Get<IMapItemManager>().GetLimitsShopItems(); room > 0; --room)
    shop.Play("tap \"Trestle Table\" \n tap apply \n tap openFurnitureList");
  shop.Play("tap \"Clothes Rail\" \n expect no apply \n shot full");
  shop.CheckScene();
}

TEST_CASE_FIXTURE(FurnishedShop,
                  "a bin whose contents have no room elsewhere is stored only after a confirmation") {
  auto& resources = Get<player::IResourceService>();
  resources.AddResource(ResourceType::metal, 1000);
  // Read after the metal was added, and not calculated, so the comparison holds however much of
  // the 1000 found room.
  int64_t held = Have(ResourceType::metal);
  Vector3 place = ShownAt("metal_bin_1");
  // Moves the camera to the bin so that it can be tapped. The point on the ground consists of x
  // and z, as y is the height.
  scene::CameraManager::instance()->TeleportToPoint({place.x, place.z});
  Play("wait 0.5 \n tap metal_bin_1 \n tap toStokeItem \n shot full_bin \n tap \"Cancel\"");
  CHECK(Have(ResourceType::metal) == held);
  CHECK_FALSE(Item("metal_bin_1").isHidden());
  Play("tap metal_bin_1 \n tap toStokeItem \n tap \"OK\" \n expect sent xserver.maps_remove_item");
  // Some metal has to be gone, because its room went away with the bin.
  CHECK(Have(ResourceType::metal) < held);
}

TEST_CASE_FIXTURE(FurnishedShop,
                  "a second upgrade has to wait for the first one, whose end costs less as time passes") {
  Get<IShopItemsManager>().UpgradeShopItem("counter_1", false);  // takes 300 seconds, or costs 160 gems
  // After 195 of the 300 seconds, 105 are left. That is 35 percent of the time, and 35 percent of
  // 160 gems are the 56 that the window asks for.
  Play(R"(jump 195
          tap chest_1
          shot chest
          tap upgradeItem
          tap ShopItemsUpgradeWindow/upgrade
          expect hardBuy/"56"
          shot another
          tap hardBuy
          tap completeUpgrade
          expect ShopItemPreviewWindow/level/"3"
          expect upgradeAvailable)");
  CHECK(Item("counter_1").currentLvl() == 5);
  // The gems finish the upgrade of the counter. They don't start the one of the chest, which the
  // player has to choose again.
  CHECK_FALSE(Item("chest_1").upgInProgress());
  CHECK(Have(ResourceType::hard) == 940 - 56);
}

TEST_CASE_FIXTURE(
    FurnishedShop,
    "the arrows of the upgrade's window lead to similar pieces, and the visible one is upgraded") {
  // Two steps back and two forward end at the glass case again. The titles on the way prove that
  // the arrows really changed the piece.
  Play(R"(tap glass_case_1
          tap upgradeItem
          tap prev
          expect title/"Clothes Rail"
          shot growing
          tap prev
          expect title/"Weapon Rack"
          tap next
          tap next
          expect title/"Glass Case"
          tap upgradeInstant
          tap completeUpgrade
          expect ShopItemPreviewWindow/level/"3")");
  // The clothes rail was only looked at and must keep its level.
  CHECK(Item("clothes_rail_1").currentLvl() == 3);
  CheckScene();
}

TEST_CASE("an upgrade that has no room at its place is completed by moving the piece") {
  FurnishedShop shop;
  auto& furniture = shop.Get<IShopItemsManager>();
  furniture.MoveShopItem("clothes_rail_1", 544, 0);  // its next level is wider, and the wall is in the way
  // If the move were refused, the wall wouldn't be in the way and the rest would prove nothing, so
  // the test stops here.
  REQUIRE(shop.Item("clothes_rail_1").mapItem().placement->anchor_id == 544);
  furniture.UpgradeShopItem("clothes_rail_1", true);
  // The upgrade can't be completed at the wall. It waits until the piece has been dragged to the
  // rug, where there is room for the wider level.
  shop.Play(R"(expect no completeUpgrade
               tap moveItem
               wait 1
               shot outgrown
               drag clothes_rail_1 to red_rug_1 1
               tap apply
               tap completeUpgrade
               expect ShopItemPreviewWindow/level/"4")");
  CHECK(shop.Mode() == ShopScreenMode::Shop);
  shop.CheckScene();
}

TEST_CASE_FIXTURE(
    FurnishedShop,
    "a section of wall can be moved past the door, and stays only where the player confirms it") {
  // Counts the walls that show a window section, including one that is only being tried out.
  auto windowed = [&] {
    return std::ranges::count_if(Get<IMapVisualService>().walls(), [](const WallPtr& wall) {
      return wall->customSection && wall->customSection->name == "window_wall";
    });
  };
  Play("tap designButton \n tap openWindowSectionsList \n shot sections \n tap SurfaceItemView#2");
  // Six steps each way lead the section past the door and back.
  for (const char* way : {"next", "prev"})
    for (int step = 0; step < 6; ++step) {
      Play(Format("tap {0}", way));
      // The shop has two window sections and the tried one makes three. There may be fewer while
      // it covers one of the others.
      CHECK(windowed() <= 3);
      // The door must survive each step: a section that took its place would leave the shop
      // without an entrance.
      CHECK(std::ranges::count_if(Get<IMapVisualService>().walls(), &SurfaceWallItemOnGrid::isEntrance) == 1);
    }
  Play("tap cancel");
  // The tried section is gone, and any window that it covered on its way is back.
  CHECK(windowed() == 2);
  // The restart shows that the section was saved and not just drawn.
  Play("tap SurfaceItemView#2 \n wait 1 \n shot section \n tap apply \n expect doneButton \n restart same");
  CHECK(windowed() == 3);
}

TEST_CASE_FIXTURE(FurnishedShop,
                  "walls and windows can be tried, removed and bought, and their lists remember the tab") {
  // The first floral wall is given up with the back key and must not be bought. When the list
  // opens again, the tab isn't tapped a second time: the same number has to lead to the same wall,
  // or the list has forgotten its tab.
  Play(R"(tap designButton
          tap openSurfacesList
          tap MapItemTypeBtnWidget#2
          shot walls
          tap SurfaceItemView near "In use"
          expect no apply
          tap SurfaceItemView#3
          shot floral
          key back
          expect no sent xserver.surface_kit_buy
          key back
          shot brick
          tap openSurfacesList
          tap SurfaceItemView#3
          tap apply
          tap openWindowSectionsList
          tap MapItemTypeBtnWidget#2
          tap SurfaceItemView near "Yours"
          wait 1
          shot window
          tap apply
          wait 1
          shot kept)");
  CHECK(Mode() == ShopScreenMode::Build);
  // Reads how the pattern lies on the walls. A name alone wouldn't show whether it is laid the
  // same way after a change of scene.
  auto paper = [] { return SceneObject::FindByName("wall_floral")->Get<MeshFilter>()->mesh()->uvs(); };
  const std::vector<Vector2> kept = paper();
  // Leaving for the city and coming back makes the game build the walls of the shop again.
  Get<ISceneController>().ChangeScene(SceneType::cityScene);
  Get<ISceneController>().ChangeScene(SceneType::shopScene);
  Play("wait 1 \n shot back");
  CHECK(paper() == kept);
  CHECK(Get<IShopSurfaceKitsModel>().currentWallSkin()->name == "wall_floral");
  CHECK(Get<IShopSurfaceKitsModel>().currentWindowSkin()->name == "window_boarded");
  // Trying cost nothing; the 8000 are all that was spent in the whole test.
  CHECK(Have(ResourceType::soft) == 86400 - 8000);
}

TEST_CASE_FIXTURE(FurnishedShop,
                  "a second expansion has to wait for the first one, unless the player pays with gems") {
  auto& layout = Get<IShopBuilderManager>();
  // While the first expansion is under way, coins can't start a second one, and no request may be
  // sent. After five minutes the first is completed and the next one begins. This time gems are
  // used for the one after it, so both can run side by side.
  Play(R"(tap designButton
          tap expandShopPlace
          tap ExpandBubbleWidget#1
          tap expandSoft
          tap ExpandBubbleWidget#1
          tap expandSoft
          expect no sent xserver.maps_extend_sector_request
          jump 5m
          tap completeUpd
          tap completeUpgrade
          tap ExpandBubbleWidget#1
          tap expandSoft
          tap ExpandBubbleWidget#1
          tap expandHard
          tap completeUpgrade
          tap UpgradeTimerBubble
          shot expanding
          tap hardBtn
          wait 0.7
          tap 375,590
          tap completeUpgrade)");
  CHECK(layout.currentMapItemLimit() == 44);
  // The connection is lost and made again to show that no marked region of a finished expansion is
  // left behind in the scene.
  Play(Reconnect);
  CHECK(SceneObject::FindByName("extensionRegion") == nullptr);
}

TEST_CASE_FIXTURE(FurnishedShop, "each item in a wall has its card") {
  // One card serves all the items and gets a new model in each pass, so anything left over from
  // the item before would show in the pictures.
  const auto card = TheTemplates().Copy<WallItemView>("GUI/Design/MapItemsGrid/WallItemView",
                                                      GUICanvasGlobalContainer::windowsContainer());
  for (const WallItemData& item : Get<IWallItemsManager>().GetAllWallItems()) {
    card->SetModel(item);
    // The id is used both to find the card and to name its picture, so each item gets a picture of
    // its own.
    Play("expect WallItemView/\"" + item.id() + "\" \n wait 1 \n shot " + item.id());
  }
}
