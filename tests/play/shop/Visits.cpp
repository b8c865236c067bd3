/*
 * Plays visits to another player's shop and the ways they end: a return, a broken connection, an
 * unusable answer, a cancelled request. A test first decides what the server will answer, then
 * sends the request with Visit, and waits with Play until the scene has changed. CheckAtHome is
 * the common end, which proves that the player's own shop is back and nothing of the host's is
 * left.
 */
#include "core/scenes/ISceneController.h"
#include "engine/scene/SceneObject.h"
#include "game/customers/services/ICustomersHideService.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/IShopStateManager.h"
#include "gui/shop/visit/ShopVisitManager.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/PlayedGame.h"

using namespace shop_gui;

namespace {

struct Visitor : demo::PlayedGame {
  Visitor() : PlayedGame("as veteran", "visits") {}

  ShopVisitManager& visits() { return dynamic_cast<ShopVisitManager&>(Get<IShopVisitManager>()); }
  // This only asks for the visit. The host's shop appears later, so the caller has to play on
  // before it checks anything.
  void Visit(int64_t id = 2001) {
    auto host = FromJson<RKUserInfo>(
        R"({"avatar": [{"item": "torso_dress", "color": "dye_yellow"}, {"item": "unknown"},
      {"item": "skin_brown"}, {"item": "female"}, {"item": "hair_black"}, {"item": "haircut_curly"}, {"item": "head_merry"}]})");
    visits().Request(id, host, nullptr);
  }
  // Makes the next visited shop contain only a counter with this id.
  void NextHost(const std::string& counter, const std::string& expansion = "null") {
    // The text is put together without escaping. The expansion must itself be valid JSON, such as
    // null or an object, while the counter's id stands between quotes and must not contain any.
    Play(R"(given {"answers": {"xserver.view_user_shop": {"xclient.view_state": {"data": {
      "external_items": {}, "sync.surface_kits": {}, "sync.map": {
        "maps": {"default": {"opened_sectors": ["1"], "extend_request": )" +
         expansion + R"(}},
        "map_items": {"c": {"id": ")" +
         counter + R"(", "name": "counter",
                            "placement": {"map_id": "default", "anchor_id": 619}}}}}}}}})");
  }
  // Waiting for the button comes first, because the way home takes time and the checks after it
  // don't wait.
  void CheckAtHome() {
    Play("until designButton \n expect counter_1 \n expect no host_counter");
    CHECK_FALSE(Get<IShopStateManager>().isNeighbor());
    CHECK_FALSE(Get<customers::ICustomersHideService>().isHidden());
    CHECK_FALSE(SceneObject::FindByName("shopRocks6")->isActive());
  }
};

}  // namespace

TEST_CASE_FIXTURE(Visitor,
                  "a visit shows the host's shop until the player returns, or the connection breaks") {
  auto prestige = Get<player::IPlayerManager>().GetPlayer().prestige();
  // The second round also shows that a visit works after an earlier one has ended.
  for (bool isCut : {false, true}) {
    Play("expect WorkBenchBubbleWidget");
    Visit();
    Play("expect host_counter \n expect no counter_1 \n expect no designButton \n shot visit");
    Play("expect no WorkBenchBubbleWidget");
    CHECK(Get<customers::ICustomersHideService>().isHidden());
    CHECK(SceneObject::FindByName("shopRocks6")->isActive());  // hidden only in the player's own, larger shop
    // The connection stays broken until the game notices it, and is then repaired. Nobody taps the
    // return button here, so the new connection alone must lead home.
    if (isCut)
      Play("trouble {\"silent\": true} \n until no ready 2m \n trouble {} \n until ready 2m");
    else
      Play("tap returnButton");
    CheckAtHome();
    CHECK(Get<player::IPlayerManager>().GetPlayer().prestige() == prestige);
  }
  // The player's own counter must react to taps again after both visits.
  Play("tap counter_1 \n expect upgradeItem");
}

TEST_CASE_FIXTURE(Visitor, "if another shop can't be shown, the player stays in his own and sees a message") {
  ExpectErrors expected("The shop has no counter");
  Play("allow \"Error parse command\" \n allow \"no counter\" \n allow \"Shop not exist counter\"");
  // The first answer has no map at all; the second has a map with an open sector but no items, and
  // so no counter.
  for (
      const char* data :
      {R"({"sync.surface_kits": {}})",
       R"({"external_items": null, "sync.surface_kits": {}, "sync.map": {"maps": {"default": {"opened_sectors": ["1"]}}}})"}) {
    Play(std::string(R"(given {"answers": {"xserver.view_user_shop": {"xclient.view_state": {"data": )") +
         data + "}}}}");
    Visit();
    Play("expect \"Nobody home\" \n tap \"Continue\"");
    CheckAtHome();
  }
}

TEST_CASE_FIXTURE(Visitor, "a shop that the player no longer waits for is not shown") {
  Visit();
  // Called before the host's shop is shown, so the answer finds nobody waiting and must be
  // dropped.
  visits().OnReConnect();
  Play("expect log \"skip loading temp shop\"");
  CheckAtHome();
}

TEST_CASE_FIXTURE(Visitor, "a player who cancels a visit sees the next host's shop") {
  // The test runs once for each subcase, with a new game each time.
  SUBCASE("the first answer is late") {
    NextHost("first_counter");
    Play(R"(trouble {"delay": 2})");
  }
  SUBCASE("it never comes") { Play(R"(given {"answers": {"xserver.view_user_shop": {}}})"); }
  // With a delay of 2 seconds, the first answer is still on its way when the second visit is
  // requested after 1 second.
  Visit(2001);
  Play("wait 1");
  NextHost("second_counter");
  Visit(2002);
  // The first answer has had time to arrive by now, and must not have replaced the second shop.
  Play("until second_counter 10 \n expect no first_counter");
}

TEST_CASE_FIXTURE(Visitor,
                  "a visit from the city shows the host's building site and garden, and leads back") {
  auto& scenes = Get<ISceneController>();
  // An object can be missing or just inactive, and both count as not shown.
  auto isShown = [](const char* name) {
    Ref<SceneObject> thing = SceneObject::FindByName(name);
    return thing && thing->isActive();
  };
  // If the bush were already visible at home, seeing it during the visit would prove nothing.
  REQUIRE_FALSE(isShown("bushByWell"));
  // The end of the work lies far in the future, so the host's sector is still a building site.
  NextHost("host_counter", R"({"sector": 2, "level": 1, "expire_time": 9000000000})");
  scenes.ChangeScene(SceneType::cityScene);
  Play("wait 1");
  Vector3 center = scene::CameraManager::instance()->centerCameraTransform();
  // The camera is moved away from where it started in the city. Otherwise a return to the starting
  // point would look the same as a return to the remembered one.
  scene::CameraManager::instance()->TeleportToPoint({center.x + 5, center.z});
  Play("wait 0.2");
  Vector3 seen = scene::CameraManager::instance()->centerCameraTransform();
  REQUIRE(Distance(seen, center) > 1);
  Visit();
  Play("expect host_counter \n expect no designButton \n expect no UpgradeTimerBubble \n shot site");
  CHECK(isShown("mapAreaExpandProgress"));
  CHECK(isShown("bushByWell"));
  CHECK_FALSE(isShown("shopGrave2"));

  Play("tap returnButton");
  // The visit began in the city, so it must end there and not in the player's shop.
  CHECK(scenes.ActiveScene() == SceneType::cityScene);
  Play("wait 1");
  CHECK(Distance(scene::CameraManager::instance()->centerCameraTransform(), seen) < 0.1f);
  scenes.ChangeScene(SceneType::shopScene);
  CheckAtHome();
  CHECK(isShown("well"));
  // The garden must change back too: the bush belonged to the host's shop, the well and the grave
  // to the player's own.
  CHECK_FALSE(isShown("bushByWell"));
  CHECK(isShown("shopGrave2"));
}
