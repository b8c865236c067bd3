/*
 * Changes shops through the game's services and checks the scene built from them: the pieces of
 * furniture, the walls and the objects outside. One test restarts the game to see that the changes
 * were saved, one goes to another shop and back twice, and one measures the furniture's models
 * against the tiles they occupy. Small helpers read the scene itself, so a change that reaches
 * only the data doesn't pass.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/IShopStateManager.h"
#include "game/shop/building/BuildingObject.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/layout/MapData.h"
#include "game/shop/outside/IShopExternalItemsManger.h"
#include "game/shop/scene/INeighborShopManager.h"
#include "game/shop/scene/VisualMapItem.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace shop;

namespace {

// Returns all components of the class T in the shop's scene.
template <class T>
std::vector<Ref<T>> Shown() {
  return SceneObject::FindByTag("ShopScreen")->GetAllInChildren<T>();
}
// Returns null if no piece with this id is in the scene, which the tests use to check that one was
// removed.
Ref<VisualMapItem> ShownPiece(const std::string& id) {
  for (const Ref<VisualMapItem>& piece : Shown<VisualMapItem>())
    if (piece->data()->id == id) return piece;
  return nullptr;
}
// Returns by how many quarter turns each wall is rotated. Hidden walls are in brackets.
std::string ShownWalls() {
  std::string text;
  // Pieces without a grid anchor aren't walls in this sense and are left out. An angle of 270
  // degrees gives 3, and rounding absorbs small errors of the angle.
  for (const Ref<BuildingObject>& piece : Shown<BuildingObject>())
    if (piece->gridAnchorPosition)
      text += Format(piece->active() ? "{0}" : "({0})", std::lround(piece->transform().euler().y / 90));
  return text;
}

}  // namespace

TEST_CASE("the player's changes of his shop are visible in the scene, and saved") {
  demo::PlayedGame game("", "shop-changes");
  auto furniture = [&]() -> auto& { return game.Get<IShopItemsManager>(); };
  game.Get<player::IResourceService>().AddResource(ResourceType::soft, 90000);
  game.Get<player::IResourceService>().AddResource(ResourceType::hard, 500);
  CHECK(ShownWalls() == "1(0)2(3)");

  MapItemWrapperPtr lamp = furniture().GenerateNewMapItem(*game.Get<IMapItemLibrary>()["lamp"], {20, 20}, 0);
  furniture().AddShopItem(lamp);
  furniture().RemoveShopItem("plant_bin_1");
  // The last argument is the rotation: one quarter turn, which the check below expects as 90
  // degrees.
  furniture().MoveShopItem("table_1", 464, 1);
  // Each upgrade is completed at once, so that the next can begin. Three rounds bring the counter
  // to level 4.
  for (int level = 2; level <= 4; ++level) {
    furniture().UpgradeShopItem("counter_1", true);
    furniture().UpdateShopItemAfterComplete("counter_1");
  }
  // This upgrade is left unfinished, to check after the restart that it is still in progress.
  furniture().UpgradeShopItem("chest_1", false);
  auto& layout = game.Get<IShopBuilderManager>();
  for (size_t sector : {2, 4, 5}) {
    // Buys the sector and completes its extension right away. Sector 0 below is only begun, and
    // must still be in progress after the restart.
    REQUIRE(layout.ExpandMapHard(layout.extensionGrid().GetItems().at(sector)));
    layout.UpdateExpandRegion(layout.extensionGrid().GetItems().at(sector));
  }
  layout.ExpandMapSoft(layout.extensionGrid().GetItems().at(0));
  game.Play("wait 1 \n pinch 270,400 300 100 \n shot grown");

  // Runs before and after the restart. It finds the pieces by id each time, as the restart builds
  // the scene anew.
  auto check = [&] {
    CHECK(ShownPiece(lamp->id));
    CHECK_FALSE(ShownPiece("plant_bin_1"));
    CHECK(ShownPiece("table_1")->transform().euler().y == doctest::Approx(90));
    CHECK(ShownPiece("counter_1")->data()->currentLvl() == 4);
    CHECK(Shown<VisualMapItem>().size() == 8);
    // Only the lengths are compared, so the order and the rotations of the walls may differ. The
    // 16 characters stand for 8 walls, 4 of them hidden: 4 single digits and 4 digits in brackets.
    CHECK(ShownWalls().size() == std::string("11(0)(0)22(3)(3)").size());
    CHECK(Shown<BuildingObject>().size() == 8 * 3 + 8 + 1);  // each wall has two beams; 8 corners; the door
  };
  check();

  CHECK(game.Get<IShopSurfaceKitsModel>().SetSurfaceKit("floor_marble"));
  CHECK(game.Get<IShopSurfaceKitsModel>().SetSurfaceKit("wall_floral"));
  game.Get<IShopExternalItemsManger>().AddItem("well");
  game.Play("restart same \n shot kept");
  check();
  // The service is asked for again, as `layout` was taken from the game before the restart.
  CHECK(game.Get<IShopBuilderManager>().currentExtensionInProgress()->index == 0);
  CHECK(game.Get<IMapItemManager>().GetMapItem("chest_1")->wrapper->upgInProgress());
  CHECK(SceneObject::FindByName("well"));
  // The well hides the bush that would stand in its place.
  CHECK_FALSE(SceneObject::FindByName("bushByWell")->isActive());
  CHECK(game.Get<IShopSurfaceKitsModel>().currentWallSkin()->name == "wall_floral");
}

TEST_CASE("the player can visit another shop repeatedly, and gets his own back each time") {
  demo::PlayedGame game("as veteran", "shop-visit");
  size_t own = Shown<VisualMapItem>().size();
  std::string walls = ShownWalls();
  // The second visit would show anything that the first one left behind, in either shop.
  for (int visit = 0; visit < 2; ++visit) {
    // The other shop's services live in a container of their own, so that loading it doesn't
    // overwrite the player's services.
    IIoC& visited = TheGame::temporaryIoC();
    game.Get<IShopStateManager>().StartLoad();
    visited.Require<INeighborShopManager>();
    visited.Require<IShopSurfaceKitsModel>().Sync({});
    // The other shop has one open sector and a single piece of furniture, which sets it apart from
    // the player's own in the checks below.
    visited.Require<IShopBuilderManager>().Sync(MapData::Split(FromJson<RKMapCommand>(R"({
      "maps": {"default": {"opened_sectors": ["1"]}},
      "wall_items": {"door": {"id": "door", "name": "shop_door", "placement": {"map_id": "default", "anchor_id": 299}}},
      "map_items": {"his": {"id": "his", "name": "arcade", "placement": {"map_id": "default", "anchor_id": 620}}}})"))
                                                    .At("default"));
    game.Get<IRKCommandDispatcher>().DispatchCommand(UpdateExternalItemsCommand{.otherUser = true});
    game.Play("drag 100,500 to 200,550 \n shot visit");
    CHECK(Shown<VisualMapItem>().size() == 1);
    CHECK(ShownWalls() == "1(0)2(3)");
    CHECK(SceneObject::FindByName("shopRocks6")->isActive());
    CHECK_FALSE(SceneObject::FindByName("well"));
    // The visited shop's furniture is in the scene, but must not get into the player's own items.
    CHECK_FALSE(game.Get<IMapItemManager>().AnyMapItem("his"));

    // Removes the other shop's services before the player's shop returns, so that the next visit
    // starts with new ones.
    visited.ClearInstances();
    game.Get<IShopStateManager>().Return();
    game.Play("drag 200,550 to 100,500");
    CHECK(Shown<VisualMapItem>().size() == own);
    CHECK(ShownWalls() == walls);
    CHECK_FALSE(SceneObject::FindByName("shopRocks6")->isActive());
    CHECK(SceneObject::FindByName("well"));
  }
}

TEST_CASE_FIXTURE(demo::PlayedGame, "all furniture has a model that fits its tiles") {
  for (const MapItemTemplate* kind : Get<IMapItemLibrary>().entries())
    for (const auto& [number, level] : kind->levels) {
      INFO(level.template_name);
      Ref<SceneObject> model = TheTemplates().Find("Shop/Items/" + level.template_name);
      REQUIRE(model);
      CHECK(model->Get<VisualMapItem>());
      // Half of the furniture's width and depth, as `reach` is measured from the centre to both
      // sides. A piece 3 tiles wide may reach 1.5 tiles from the middle, so a model that is off
      // centre fails too.
      Vector2 room = Vector2{float(level.w), float(level.h)} * (MapArithmetic::tileMultiplicator() / 2),
              reach;
      // Inactive parts are measured as well, as they may be shown later.
      for (const Ref<MeshFilter>& part : model->GetAllInChildren<MeshFilter>(Inactive::included))
        if (const Ref<Mesh>& mesh = part->sharedMesh())
          for (size_t i = 0; i < mesh->vertices().size(); ++i) {
            Vector3 point = part->transform().PointToWorld(mesh->vertices()[i]);
            if (mesh->colors()[i].a == 1 && point.y < 0.3f)  // ignores shadows and overhanging leaves
              reach = {std::max(reach.x, std::abs(point.x)), std::max(reach.y, std::abs(point.z))};
          }
      // The margin of 0.02 allows for small inaccuracies in the models.
      CHECK((reach.x <= room.x + 0.02f && reach.y <= room.y + 0.02f));
    }
}
