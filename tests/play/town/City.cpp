/*
 * Plays the city's scene in the whole game: the models of its buildings, their windows, prices and
 * investments, the fireworks and the falling loot boxes. The City fixture starts a player and
 * enters the scene before a test begins, and tests that need another player or town pass their own
 * start script to it. Most of the state comes from server messages or from calls to the services,
 * and the effect is then looked for in the views and windows. A test that must prepare something
 * before the scene is loaded uses PlayedGame directly.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "engine/device/Preferences.h"
#include "engine/motion/Effects.h"
#include "engine/scene/SceneObject.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/player/resources/IResourceService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/controls/GUIUtils.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/IBuildingViewService.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

// Tests the city's scene in the whole game. Pictures go to build/tours/cityScene/.
using namespace town_gui;

namespace {

// The scene needs a moment to load, so the constructor waits before tests look for buildings in
// it.
struct City : demo::PlayedGame {
  explicit City(const std::string& start = "as veteran") : PlayedGame(start, "cityScene") {
    Get<ISceneController>().ChangeScene(SceneType::cityScene);
    Play("wait 1");
  }
  IBuildingViewService& views() { return Get<IBuildingViewService>(); }
};

}  // namespace

TEST_CASE_FIXTURE(City,
                  "a building shows the model for its level, and loads another one only if it differs") {
  BuildingView& smithy = *views().GetBuildingView("smithy");
  // Pairs of a level and the model stage expected for it. Levels 1 and 2 share a stage, and level
  // 99 gets the last one, 3.
  for (auto [level, stage] : {std::pair{0, 0}, {1, 1}, {2, 1}, {3, 2}, {99, 3}}) {
    smithy.SetStage(level);
    CHECK(smithy.stage() == stage);
  }
  // This reference doesn't keep the model alive: it becomes empty when the object is destroyed,
  // which tells a kept model from a new one that looks the same.
  Ref<SceneObject> model = smithy.stageInstance();
  // The smithy is already at its last stage, so level 6 must leave its model alone, as the check
  // of `model` shows.
  for (const auto& [ident, view] : views().buildings()) view->SetStage(6);
  Play("shot grown \n drag 200,480 right 250 \n wait 1 \n shot grown_west");
  CHECK(model);
  // Returns the buildings to the levels that the player really has. The smithy now needs another
  // model, and the old one is destroyed shortly afterwards.
  views().UpdateBuildingStages();
  Play("wait 0.1");
  CHECK_FALSE(model);

  // The siege takes place among the same buildings, so they stay active there, while the shop's
  // scene hides them.
  Get<ISceneController>().ChangeScene(SceneType::towerDefenceScene);
  CHECK(smithy.stageInstance()->isActiveInHierarchy());
  Get<ISceneController>().ChangeScene(SceneType::shopScene);
  CHECK_FALSE(smithy.stageInstance()->isActiveInHierarchy());
}

TEST_CASE("a building that needs a higher player level says so") {
  City("").Play(R"(tap buildings/inn
                   expect "Inn opens at level 6"
                   expect no BuyBuildingWindow
                   shot locked)");
}

TEST_CASE("a building level with a price is locked until the player has the resources") {
  City city(R"(as veteran
    given {"sync": {"xclient.sync.town": {"data": {
      "garage": {"flags": 1}, "recycler": {"flags": 1},
      "weavery": {"level": 3, "investments": 45, "flags": 3, "level_up_price": [
        {"type": "resource", "item": "res_outpost_1", "count": 30}, {"type": "resource", "item": "soft", "count": 5000000000}]}}}}})");
  auto& resources = city.Get<player::IResourceService>();
  city.Play(R"(drag 200,480 right 250
               tap buildings/garage
               shot offer_worker
               key back
               tap buildings/recycler
               shot offer_factory
               key back
               wait 1
               drag 450,480 left 250
               tap buildings/weavery
               tap buyUpgradeButton
               expect "Not enough materials for this building"
               shot lacking)");
  // Read before the resources are added, so that the price must use up exactly what is added
  // below.
  const int64_t before = resources.GetResourceValue(ResourceType::soft);
  // One more than the price of 30, so 1 must be left after the purchase.
  resources.AddResource(ResourceType::res_outpost_1, 31);
  // Exactly the price. The amount doesn't fit into 32 bits, so it would be cut off wherever a
  // smaller type is used on the way.
  resources.AddResource(ResourceType::soft, 5'000'000'000);
  city.Play(R"(expect resourcesCounterWidget/"31"
               tap buyUpgradeButton
               expect BuildingLevelUpWindow)");
  CHECK(resources.GetResourceValue(ResourceType::soft) == before);
  CHECK(resources.GetResourceValue(ResourceType::res_outpost_1) == 1);
}

TEST_CASE("if a resource isn't produced yet, the player is told which building can produce it") {
  City city(R"(as veteran
    given {"sync": {"xclient.sync.town": {"data": {"recycler": {"flags": 1}}}}})");
  // Opens the window directly, with no purchase behind it. The town's data name the recycler, and
  // that is the building the player has to be told about.
  GUIUtils::ShowNotEnoughResources(std::vector{PriceContainer::FromResource(99, ResourceType::plastic)});
  city.Play(R"(expect "You need the Recycling Centre"
               shot nobody_makes_it)");
}

TEST_CASE("a building that needs a higher player level accepts all investments but the last") {
  // Level 4 needs 30 investments in total and level 3 needs 25, so the window counts to 5. With 2
  // of them made, the player can add 2 more, which gives 4. The fifth would complete the level,
  // and that is refused below player level 15. The inner quotes are escaped because the dictionary
  // is a JSON text inside the JSON of the start script.
  City(
      R"(as veteran
          allow "can not find building"
          given {"web": {"/dict/town_buildings.json": "{\"smithy\": {\"ident\": \"smithy\", \"type\": \"worker\", )"
      R"(\"levels\": {\"3\": {\"goal\": 25, \"soft_price\": 50}, )"
      R"(\"4\": {\"goal\": 30, \"reqs\": [{\"type\": \"player_level\", \"action\": \">=\", \"goal\": 15}]}}}}"}})")
      .Play(R"(tap buildings/smithy
               expect BuildingWindow/"2 (+1) / 5"
               hold plusProgress 2
               tap softInvest
               expect sent xserver.invest_town "\"count\":2"
               tap softInvest
               expect warning/"Reach level 15 first"
               expect no sent xserver.invest_town)");
}

TEST_CASE_FIXTURE(City,
                  "a building that gained and lost a level before the player looked opens its usual window") {
  // The first total raises the smithy's level and the second one takes the level back. The pause
  // after each message makes the game handle them one after the other.
  for (int count : {40, 0})
    Play(Format(R"(say xclient.town.outer_investments {{"data": {{"building_ident": "smithy",
                                                                "outer_investments_total": {0}}}}}
                   wait 0.5)",
                count));
  Play("tap buildings/smithy \n expect BuildingWindow");
}

TEST_CASE("a building without its own plot keeps its place when an update adds another building") {
  // City would enter the scene in its constructor, too early for the preference that is set below.
  demo::PlayedGame game(
      R"(allow "can not find building"
         given {"web": {"/dict/town_buildings.json": "{\"dairy\": {}, \"bakery\": {}}"}})");
  // When the player last saw the town, it had only a bakery.
  ThePreferences().SetText("TOWN_BUILDINGS_MET", R"(["bakery"])");
  game.Get<ISceneController>().ChangeScene(SceneType::cityScene);
  const Ref<SceneObject> plots = SceneObject::FindByName("buildings");
  // The dictionary names the dairy first, but the bakery was met before and keeps the first plot.
  CHECK(plots->child(0)->name() == "bakery");
  CHECK(plots->child(1)->name() == "dairy");
}

TEST_CASE_FIXTURE(City, "there are fireworks after a won siege, as long as its bonus lasts") {
  // Searches again at each call, because the effect doesn't exist until a siege has been won.
  // Until then the result is empty.
  auto fireworks = [] { return SceneObject::FindByName("celebration")->GetInChildren<ParticleSystem>(); };
  CHECK_FALSE(fireworks());
  Play(
      R"(say xclient.sync.town_defence {"instance": {"uid": 1, "status": "finish", "started_at": "$time", "duration": 600,
            "result": {"victory": 1}}}
          wait 1
          shot fireworks)");
  REQUIRE(fireworks());
  auto& siege = Get<towndefence::ITownDefenceMetaManager>();
  // Fires the manager's event without any change in the data, and the fireworks must go on.
  siege.onResultNodeChanged.Shoot("smithy");
  CHECK(fireworks()->isPlaying());
  // The same siege gets another status, which ends the bonus. The effect still exists, but it has
  // to stop playing.
  Play(
      R"(say xclient.sync.town_defence {"instance": {"uid": 1, "status": "safely", "started_at": "$time", "duration": 600}}
          wait 1)");
  CHECK_FALSE(fireworks()->isPlaying());
  // Leaving and returning sets up the scene again, which must not start the old fireworks.
  for (const char* area : {"shop", "city"})
    Play(Format("tap navigationButton \n tap areas/{0} \n wait 1", area));
  CHECK_FALSE(fireworks()->isPlaying());
}

TEST_CASE_FIXTURE(City, "new loot boxes fall onto their button once, even if a window opens meanwhile") {
  auto& boosters = Get<inventory::IBoosterService>();
  Play("wait 5");
  for (const char* box : {"booster_tier_01", "booster_tier_02"})
    Get<economy::IRewardService>().HandleReward(
        Reward{.type = RewardType::inv_misc, .item = box, .count = 1});
  // The chat opens while the boxes are about to fall, and covers the button they fall onto until
  // the back key closes it.
  Play("wait 0.6 \n shot drop now \n tap CityGuiWindow/chatButton \n wait 1 \n key back");
  Play("until DroppedItemAnimatedRewardWidget \n wait 1");
  // The boxes still count as new while their fall is being shown. Once it is over the list is
  // empty, so nothing is left that could fall a second time.
  CHECK(boosters.newBoostersAndKeys().size() == 2);
  Play("wait 1.5");
  CHECK(boosters.newBoostersAndKeys().empty());
}
