/*
 * Plays visits to outposts on the fake servers: the tests buy, upgrade and remove furniture,
 * follow visitors, and let the server or the scene fail. Scripts given to `Play` act for the
 * player or the server and wait for windows, while the helpers of `Visit` read the services for
 * what the screen doesn't show. An outpost has its own container of services, so one interface
 * gives the outpost's furniture through `outpostIoC()` and the player's shop through `Get`.
 * Purchases are answered later, so the tests wait before they rely on them.
 */
#include <doctest/doctest.h>

#include <set>

#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/RunGamePayloads.h"
#include "core/scenes/ISceneController.h"
#include "demo/FakeServers.h"
#include "engine/scene/SceneObject.h"
#include "game/customers/view/CustomerView.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/outposts/IOutpostSceneManager.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "gui/outposts/header/OutpostResourceViewHelper.h"
#include "libs/base/Text.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/PlayedGame.h"

using namespace outposts;

namespace {

// Starts with two open, worked outposts and is already inside outpost_1 when a test begins. A test
// that needs the shop must call `GoHome` first.
struct Visit : demo::PlayedGame {
  Visit()
      : PlayedGame(R"(as veteran
          given {"sync": {"xclient.sync.outposts": {"outposts": {
            "outpost_1": {"status": "open", "is_worked": 1}, "outpost_2": {"status": "open", "is_worked": 1}}}}})") {
    Enter();
  }

  void Enter(const std::string& id = "outpost_1") {
    Get<IOutpostSceneManager>().ShowOutpost(id);
    Play("wait 1 \n expect OutpostGuiWindow");
  }
  void GoHome() { Play("tap mapButton \n tap wayPointViews1/wayPointButton \n expect ShopGuiWindow"); }

  // Reads outpost_1 whichever outpost is being visited, while `furniture()` and `registry()` ask
  // the current outpost's container anew at each call.
  OutpostState& outpost() { return *Get<IOutpostsManager>().GetOutpostState("outpost_1"); }
  shop::IShopItemsManager& furniture() { return TheGame::outpostIoC().Require<shop::IShopItemsManager>(); }
  shop::IMapItemManager& registry() { return TheGame::outpostIoC().Require<shop::IMapItemManager>(); }

  // Buys a piece of furniture without waiting for the server's answer.
  std::string Buy(const char* kind, Vector2 cell) {
    auto piece = furniture().GenerateNewMapItem(*Get<IMapItemLibrary>()[kind], cell, 0);
    furniture().AddShopItem(piece);
    // The id is known before the server confirms the piece, so a test can look for it later, even
    // from another outpost.
    return piece->id;
  }
  void Upgrade(const std::string& id) {
    furniture().UpgradeShopItem(id, true);
    Play("tap completeUpgrade \n wait 1");
  }

  // Follows the next visitor until he is gone. Returns the names of his states, in their order.
  std::string FollowNextVisitor() {
    auto all = [] { return SceneObject::FindAll<customers::CustomerView>(); };
    // Visitors who are already inside are remembered, because their stories would lack the first
    // states.
    const auto before = all();
    Ref<customers::CustomerView> visitor;
    std::string story, last;
    // Gives up after 2400 steps of 0.05 seconds, which is two minutes. An empty `visitor` means
    // "not come yet" while the story is empty, and "gone" afterwards. That is also why no second
    // visitor is picked up once the story has begun.
    for (int frame = 0; frame < 2400 && (visitor || story.empty()); ++frame) {
      Play("wait 0.05");
      REQUIRE(all().size() <= 4);
      for (const auto& view : all())
        if (story.empty() && !visitor && !std::ranges::count(before, view)) visitor = view;
      if (!visitor || !visitor->fsm()->currentState()) continue;
      std::string state = visitor->fsm()->currentState()->ToString();
      // `exchange` stores the new state and returns the previous one, so a state that lasts many
      // steps is written once. The text after the last colon is kept. Without a colon, `rfind`
      // gives npos, and npos + 1 is 0, which keeps the whole name.
      if (state != std::exchange(last, state)) story += state.substr(state.rfind(':') + 1) + " ";
    }
    CHECK_FALSE(visitor);
    return story;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Visit,
                  "visitors go to the counter; if it is blocked, they leave and the outpost's work stops") {
  // Only the end of the story is compared, so the states before the counter may vary. The expected
  // text needs its last space, because one follows each name.
  CHECK(FollowNextVisitor().ends_with(
      "OutpostMoveToCounterState OutpostStayAtCounter OutpostLeaveShopState OutpostGotoDespawnState "));

  // Once the server has answered, the ferns block the counter, which covers x 19 to 22 and y 16 and 17.
  std::string last;
  // Two ferns stand at x 18, two at x 23, and four in the row y 15. The work must go on until the
  // eighth is placed, so it is checked before each purchase and not just at the end.
  for (Vector2 cell :
       {Vector2{18, 16}, {18, 17}, {23, 16}, {23, 17}, {19, 15}, {20, 15}, {21, 15}, {22, 15}}) {
    CHECK(outpost().isWorked);
    last = Buy("fern", cell);
    Play("wait 1");
  }
  CHECK_FALSE(outpost().isWorked);
  Play(R"(expect OutpostHeaderWidget/"0/h")");
  CHECK(FollowNextVisitor().ends_with(
      "MoveCloserToResentState OutpostLeaveShopState OutpostGotoDespawnState "));

  // One free cell, {22, 15}, is enough to reach the counter again.
  furniture().RemoveShopItem(last);
  Play("wait 1");
  CHECK(outpost().isWorked);
  CHECK(FollowNextVisitor().find("OutpostInteractWithDecor") != std::string::npos);
}

TEST_CASE_FIXTURE(Visit, "an outpost is the same at the next visit, and the player's shop hasn't changed") {
  // Collects prestige, entrance and furniture of the player's own shop as text. A set makes the
  // order of the items irrelevant, and the number of cells reveals a piece whose size has changed.
  auto shopAsItIs = [&] {
    std::set<std::string> facts{Format("{0}", Get<player::IPlayerManager>().GetPlayer().prestige()),
                                Get<shop::IMapItemManager>().GetShopEntrance()->id};
    for (const auto& item : Get<shop::IMapItemManager>().GetActiveShopItems())
      facts.insert(Format("{0} {1}", item->id, item->cells.size()));
    return facts;
  };
  const auto shop = shopAsItIs();

  const std::string lamp = Buy("lamp", {17, 12});
  Play("wait 1");
  Upgrade(lamp);
  CHECK(outpost().resources.At("res_outpost_1").limit == 60);  // a better lamp doesn't raise the limit
  CHECK(outpost().prestige == 10 + Get<IMapItemLibrary>()["lamp"]->GetByLevel(2)->prestige);
  // With this delay, the answer to the second purchase arrives when the player is already in the
  // other outpost.
  Play("trouble {\"delay\": 3}");
  const std::string late = Buy("lamp", {24, 12});
  Enter("outpost_2");
  // The lamp is confirmed only now, but belongs to the first outpost.
  Play("trouble {} \n wait 4 \n expect no lamp|*");
  // The late lamp must not be counted here, although this outpost is the one on screen when it is
  // confirmed.
  CHECK(registry().GetActiveShopItems().size() == 1);
  GoHome();
  CHECK_FALSE(TheGame::IsOutpostExists());
  CHECK(shopAsItIs() == shop);

  // The first round comes back within the same session. The second restarts the game, so the
  // lamp's level and the late lamp can't come from what the client still remembers.
  for (const char* between : {"wait 1", "wait 2 \n restart"}) {
    Play(between);
    Enter();
    CHECK(registry().GetMapItem(lamp)->wrapper->currentLvl() == 2);
    CHECK(registry().AnyActiveMapItem(late));
    GoHome();
  }
}

TEST_CASE_FIXTURE(Visit,
                  "a visit goes on after a sync of maps, and ends with the session, even during furnishing") {
  Play("wait 8");
  const player::PlayerModel& owner = Get<player::IPlayerManager>().GetPlayer();
  // A copy, since `owner` refers to the live model and would change along with it.
  int32_t prestige = owner.prestige();
  auto& limits = Get<player::IResourceLimitService>();
  // A limit set by hand shows whether the sync calculates the limits anew, because that would
  // overwrite the 70.
  limits.SetLimits(ResourceType::defence_supply, 70);
  const auto* factory = Get<player::IIndustriesService>().GetFactory(ResourceType::metal);
  const double begun = factory->Progress();
  // Repeats what the server already holds, so prestige, limits and production have no reason to
  // change. A factory that started over would fall below `begun`.
  for (const std::string name : {"xclient.sync.maps", "xclient.sync.surface_kits"})
    Play("say " + name + " " + client().town().backEnds().shop().sync.At(name).ToText());
  CHECK(owner.prestige() == prestige);
  CHECK(limits.GetResourceLimit(ResourceType::defence_supply) == 70);
  CHECK(factory->Progress() >= begun);
  Buy("lamp", {17, 12});
  Play("wait 1");
  CHECK(outpost().isWorked);

  // The server falls silent while a piece is being placed, until the session is lost, and then
  // answers again. "Wireless" is picked but never applied, so it must not be among the two items
  // found after the return.
  Play(R"(tap designButton
          tap openFurnitureList
          tap "Wireless"
          trouble {"silent": true}
          until no ready 2m
          trouble {}
          until ready
          expect no OutpostHeaderWidget)");
  CHECK_FALSE(TheGame::IsOutpostExists());
  Enter();
  CHECK(registry().GetActiveShopItems().size() == 2);
}

TEST_CASE_FIXTURE(Visit, "the header describes the piece of furniture that was tapped last") {
  const std::string lamp = Buy("lamp", {17, 12});
  Play("wait 1");
  Buy("doormat", {20, 14});
  Play(R"(wait 1
          tap lamp|*
          expect OutpostHeaderWidget/"Standard Lamp"
          expect OutpostHeaderWidget/"14")");
  // The lamp stays selected during the upgrade, so the header has to show the new values without
  // another tap.
  Upgrade(lamp);
  Play(R"(expect OutpostHeaderWidget/"21"
          expect OutpostHeaderWidget/"4.5/h"
          tap doormat|*
          expect no OutpostHeaderWidget/"Standard Lamp")");
}

TEST_CASE_FIXTURE(Visit, "a player who can't enter an outpost returns to his shop") {
  GoHome();
  ExpectErrors expected("entering an outpost");
  Play("allow \"entering an outpost\"");
  // The first fault interrupts the change of scene with an exception, and the second removes the
  // scene's root object. Neither lambda captures anything, so both fit into a plain function
  // pointer.
  void (*faults[])() = {[] { throw InvalidOperationError("before its screen has come"); },
                        [] { SceneObject::FindByTag("OutpostSceneRoot")->DestroyNow(); }};
  for (auto fault : faults) {
    // The subscription lasts for one turn of the loop, so the faults don't add up and the final
    // `Enter` meets none.
    Subscription trouble = Get<core::ISceneController>().onSceneChanged.Add([&](SceneType scene) {
      if (scene == SceneType::outpost_1) fault();
    });
    Get<IOutpostSceneManager>().ShowOutpost("outpost_1");
    // Opening the map proves that the shop still reacts. `key back` closes it again for the next
    // turn.
    Play("wait 1 \n expect no OutpostGuiWindow \n tap navigationButton \n expect areas \n key back");
    CHECK_FALSE(TheGame::IsOutpostExists());
  }
  Enter();
}

TEST_CASE_FIXTURE(Visit, "when the server closes the outpost, the player is back in his shop and can't buy") {
  // The outpost closes while a piece waits for `apply`. That button has to go too, or the purchase
  // could still be confirmed from the shop.
  Play(R"(tap designButton
          tap openFurnitureList
          tap "Standard Lamp"
          expect apply
          say xclient.outposts.close {"outpostId": "outpost_1"}
          expect ShopGuiWindow
          expect no apply
          tap blueprintButton)");
}

TEST_CASE("progress in the run game opens an outpost, and the map announces it") {
  // `Visit` can't be used here, because it starts with outposts that are already open.
  demo::PlayedGame game("as veteran", "outposts");
  game.Get<IRKCommandServer>().SendCommandToServer(RK_Dev_RunnerSetGlobalProgress{.value = 3});
  game.TakeRewards();
  game.Play(R"(tap navigationButton
               tap areas/globalMap
               expect OutpostOpenRewardWindow/"The Last Stop"
               shot opened
               tap commitButton
               wait 2
               restart 1h)");
  // The amount is what was produced during the hour of the restart. doctest's epsilon is relative,
  // so about 0.5 in either direction is accepted.
  CHECK(game.Get<IOutpostsManager>().GetOutpostState("outpost_1")->resources.At("res_outpost_1").amount ==
        doctest::Approx(23.6).epsilon(0.02));
  CHECK_FALSE(game.Get<IOutpostsManager>().GetOutpostState("outpost_2")->isOpened);
}

TEST_CASE_FIXTURE(demo::PlayedGame, "the speed of production is shown with as many decimals as it needs") {
  using Helper = outposts_gui::OutpostResourceViewHelper;
  OutpostTemplate outpost;
  // The number is the hours in one unit of the display: 0.0625 per hour times 24 is shown as
  // 1.5/day.
  outpost.client.income_view = {{"hourly", 1}, {"daily", 24}};
  struct {
    const char* resource;
    double speed;
    // The header cuts off after one decimal, so 1.99 becomes 1.9 and 0.04 becomes 0. The bonus
    // rounds and keeps small values visible: 2.0 and 0.04. The colour marks a speed of exactly
    // zero, not one that merely looks like zero, such as 0.004.
    const char *inHeader, *asBonus;
  } const cases[] = {
      {"daily", 0.0625, "1.5/day", "1.5/day"}, {"hourly", 2, "2/h", "2/h"},
      {"hourly", 0.004, "0/h", "0/h"},         {"hourly", 0.04, "0/h", "0.04/h"},
      {"hourly", 1.99, "1.9/h", "2.0/h"},      {"hourly", 0, "<color=#FF6332>0/h</color>", "0/h"}};
  for (const auto& [resource, speed, inHeader, asBonus] : cases) {
    CHECK(Helper::CreateResourceSpeedStringColored(outpost, resource, speed) == inHeader);
    CHECK(Helper::CreateResourceSpeedString(outpost, resource, speed) == asBonus);
  }
}
