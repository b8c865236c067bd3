/*
 * Drives the reward windows from outside: a test hands rewards to the task service, dispatches a
 * command or shows a presenter, and then taps, waits and takes pictures as a player would. `Lucky`
 * gives the tests the services they share and counts how often a reward is reported as handled,
 * which shows whether a window acknowledges it exactly once. Resources are set or read before a
 * step, so that its price or gain can be checked after it. The later tests follow longer paths,
 * through loot boxes and through the window for missing resources, where each tap depends on the
 * page left by the one before.
 */
#include <doctest/doctest.h>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "core/start/GameConnection.h"
#include "game/craft/CraftCommands.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/data/craft/IBlueprintMilestoneVisual.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/GUIUtils.h"
#include "gui/rewards/lootboxes/BoostersWindowPresenter.h"
#include "gui/rewards/windows/OffersRewardWindow.h"
#include "gui/rewards/windows/OutpostOpenRewardWindow.h"
#include "libs/base/Text.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

using namespace rewards_gui;

namespace {

struct Lucky : demo::PlayedGame, Tracked {
  // The base starts the game first, then the members below fetch their services, and only then
  // does this body run. So `tasks` can be used here although it is declared further down.
  explicit Lucky(const std::string& pictures = "") : PlayedGame("as veteran", pictures) {
    tasks.onRewardHandled.Add(this, [this](const auto&, const auto&) { ++acknowledged; });
  }
  // AddResource takes a difference, not a total. With 30 owned, setting 100 adds 70, and setting 0
  // adds -30.
  void Set(ResourceType type, int64_t amount) { resources.AddResource(type, amount - Have(type)); }
  // Counts one tier only; boxes of the other tier don't show here.
  int32_t Boxes() { return Get<inventory::IMiscItemsManager>().GetCount("booster_tier_01"); }
  void Show(const Reward& reward) {
    tasks.HandleReward(
        reward, {.handleContext = economy::RewardHandleContext::ForceShow, .handleRewardsByMyself = true});
  }

  economy::IRewardTaskService& tasks = Get<economy::IRewardTaskService>();
  player::IResourceService& resources = Get<player::IResourceService>();
  craft::IBlueprintManager& blueprints = Get<craft::IBlueprintManager>();
  IRKCommandDispatcher& dispatcher = Get<IRKCommandDispatcher>();
  // Counts for the whole life of the game, so a test that shows several rewards has to set it back
  // before each of them.
  int acknowledged = 0;
};

const Reward Box{.type = RewardType::inv_misc, .item = "booster_tier_01", .count = 1};
const Reward Drawing{.type = RewardType::unlock_blueprint, .item = "hard_hat", .count = 1};

}  // namespace

TEST_CASE_FIXTURE(Lucky, "a reward is acknowledged once, however its window is closed") {
  // All six pairs of reward and road run in one game. The same blueprint is therefore given three
  // times, and its window has to appear and be acknowledged each time, even when the blueprint is
  // no longer new.
  for (const Reward& reward : {Box, Drawing})
    for (std::string road : {"tap commitButton", "key back", "reconnect"}) {
      INFO(reward.item, ": ", road);
      acknowledged = 0;
      tasks.HandleReward(reward, {.handleRewardsByMyself = true});
      Play("expect commitButton \n wait 1");
      // Showing the window isn't enough: the reward is acknowledged when the window goes, not when
      // it opens.
      CHECK(acknowledged == 0);
      // The reconnect isn't a line of the script language, so it is started on the connection
      // itself.
      if (road == "reconnect")
        Get<GameConnection>().SoftReconnect();
      else
        Play(road);
      // After a reconnect the game needs time to be ready again. The window must not come back
      // then, or the reward would be offered a second time.
      Play("wait 1 \n until ready \n expect no commitButton");
      CHECK(acknowledged == 1);
    }
}

TEST_CASE_FIXTURE(Lucky, "rewards with a window are given one after another, small ones at once") {
  int64_t coins = Have(ResourceType::soft);
  // The coins are last in the list, but they have no window and arrive while the first box is
  // still on the screen. Each box is added when its own window is committed, so the count goes
  // from 3 to 4 to 5.
  tasks.HandleReward(std::vector{Box, Box, Reward{.item = "soft", .count = 5}});
  Play("wait 1");
  CHECK(Have(ResourceType::soft) == coins + 5);
  CHECK(Boxes() == 3);
  Play("tap commitButton \n wait 1");
  CHECK(Boxes() == 4);
  Play("tap commitButton \n wait 1");
  CHECK(Boxes() == 5);
}

TEST_CASE("a blueprint has a window for being found, unlocked, levelled up and upgraded") {
  Lucky game("blueprintRewards");
  // Pays for the tap on `unlockButton`. The reward only makes the blueprint available; the scrolls
  // then turn it into a purchased one, which is why both the amount and the status are checked.
  game.Set(ResourceType::scroll, 100);
  game.tasks.HandleReward(Drawing);
  game.Play(
      "wait 2.5 \n shot won \n tap unlockButton \n expect BlueprintRewardWindow/\"learnt\" \n wait 1 \n shot "
      "learnt");
  CHECK(game.acknowledged == 1);
  CHECK(Have(ResourceType::scroll) < 100);
  CHECK(game.blueprints.GetUnlockedBlueprint("hard_hat")->status() == BluePrintStatus::Purchased);

  // The command shows the window without levelling anything up. The milestone is picked by its
  // key, and its bonus has to appear as "+25%".
  game.dispatcher.DispatchCommand(craft::ShowLevelUpBlueprintRewardCommand{
      .blueprintItem = game.blueprints.GetUnlockedBlueprint("bread_knife"),
      .levelUpRewardInfo = game.Get<IBlueprintMilestoneVisual>()["ms_price_25"]});
  game.Play(
      "tap commitButton \n wait 1.5 \n expect countOverride/\"+25%\" \n shot milestone \n tap commitButton");
  // This time the upgrade itself is started through the service, and the window has to follow from
  // it.
  game.Set(ResourceType::golden_scroll, 1);
  game.blueprints.UpgradeBlueprint("bread_knife");
  game.Play("wait 1.5 \n expect BlueprintUpgradeRewardWindow \n shot upgraded");
}

TEST_CASE("each kind of reward has its window") {
  Lucky game("rewardKinds");
  // The item names the picture, so each reward here needs a different item. Every window is
  // committed before the next reward, so that they don't queue up behind each other.
  for (const Reward& reward :
       std::vector<Reward>{{.item = "golden_scroll", .count = 2},
                           {.type = RewardType::map_item, .item = "gnome", .count = 1},
                           {.type = RewardType::champion_rank_exp, .item = "champ_1", .count = 5},
                           {.type = RewardType::external_item, .item = "well", .count = 1},
                           {.type = RewardType::battle_pass_premium, .item = "pass"}}) {
    game.Show(reward);
    game.Play("wait 1 \n shot " + reward.item + "\n tap commitButton \n wait 0.5");
  }
  // Two crafted items need two preview frames. The upgrade is asked for with `showUpgrade`, yet
  // there must be no `hardBtn` for these legendary ones.
  game.dispatcher.DispatchCommand(craft::ShowCraftedInventoryItemCommand{
      .inventoryItem =
          game.Get<inventory::IInventoryManager>().CreateItemPreview("machete", Rarity::legendary),
      .count = 2,
      .slotId = 1,
      .showUpgrade = true});
  game.Play(
      "wait 1.5 \n expect no hardBtn \n expect previewFrame*#2 \n shot twins \n tap claimButton \n wait 1");

  // The player has champ_1, but not champ_2.
  for (auto [champion, window] :
       {std::pair("champ_1", "ChampionRankUpWindow"), {"champ_2", "ChampionUnlockedWindow"}}) {
    game.acknowledged = 0;
    // The same kind of reward opens a different window depending on whether the player has the
    // champion. The window's name serves both as the expectation and as the name of the picture.
    game.Show({.type = RewardType::champion_rank, .item = champion, .count = 2});
    game.Play(Format("expect {0} \n wait 2 \n shot {0} \n key back \n wait 1", window));
    CHECK(game.acknowledged == 1);
  }

  bool isDone = false;
  // The callback writes to a local variable, so the window has to be closed before the test ends.
  // It must have run by the time the window is gone.
  NewPresenter<OutpostOpenRewardWindowPresenter>()->Show("outpost_1", [&] { isDone = true; });
  game.Play(
      "expect \"20 an hour\" \n expect no incomeWidgets3 \n wait 1 \n shot outpost \n key back \n wait 1");
  CHECK(isDone);

  // The window is filled before it is shown. The compensation comes from the reward's client data
  // and has to appear as "+5".
  auto offer = game.Get<IGUIManager>().LoadWindow<OffersRewardWindow>();
  offer->Init({.item = "hard", .count = 12, .client = {.compensation = 5}}, "");
  offer->Show();
  game.Play("expect \"+5 for what\" \n wait 1 \n shot offer");
}

TEST_CASE("a loot box is opened, from the tap to the list of rewards") {
  Lucky game("lootBoxes");
  // The contents of both tiers are fixed before the window opens, so the pictures and the order of
  // the items don't depend on chance. The second tier mixes special, premium and ordinary rewards.
  game.Play(R"(given {"data": {"boosters": {"booster_tier_01": [{"item": "soft", "count": 250},
    {"type": "reagent", "item": "duct_tape", "count": 2}, {"item": "scroll", "count": 1}], "booster_tier_02": [
    {"type": "map_item", "item": "gnome", "count": 1, "client": {"tags": ["special"]}},
    {"type": "resource", "item": "scroll", "count": 3, "client": {"tags": ["premium"]}},
    {"type": "inv_item", "item": "machete", "count": 1, "args": {"rarity": "epic"}},
    {"type": "resource", "item": "soft", "count": 900}, {"type": "reagent", "item": "gold_tooth", "count": 2}]}}})");
  game.Set(ResourceType::hard, 100);
  NewPresenter<BoostersWindowPresenter>()->ShowWindow();
  // The first box is opened with a key and watched to the end, which leaves 2 of its tier. On the
  // other tier a tap on `openByKey` must send nothing, so that box is paid for with hard currency
  // and its items are skipped through. Once it is gone, there is no other tier to switch to and
  // the arrows disappear.
  game.Play(R"(wait 1 
    expect keys/resourceValue
    shot box
    tap openByKey
    until BoosterRewardItem
    wait 0.8
    shot first now
    until BoosterRewardsWindow/closeButton
    shot table
    tap BoosterRewardsWindow/closeButton
    expect count/"2"
    tap prevButton
    tap openByKey
    expect no sent xserver.open_booster
    wait 1
    shot noKey
    tap openByHard
    until BoosterRewardItem
    tap skipButton
    expect BoosterRewardItem#2 0.3
    until claimButton
    wait 1
    shot special
    tap claimButton
    wait 2
    until BoosterRewardsWindow/closeButton
    shot fullTable
    tap BoosterRewardsWindow/closeButton
    wait 1
    expect no arrowGroup
    expect kept xclient.sync.maps "gnome|"
    shot back)");
  // One box was paid for with 50 of the 100. The two boxes are those of the first tier, where the
  // key opened one of three.
  CHECK(Have(ResourceType::hard) == 50);
  CHECK(game.Boxes() == 2);

  // Uses up the two remaining boxes with the hard currency that is left, to reach the empty screen
  // that follows.
  for (int left = 2; left > 0; --left)
    game.Play(
        "tap openByHard \n until BoosterRewardsWindow/closeButton \n tap BoosterRewardsWindow/closeButton");
  game.Play(
      "wait 2 \n shot none \n tap toTeamSelectButton \n expect no BoostersWindow \n expect DungeonItemView");
}

TEST_CASE_FIXTURE(Lucky, "if the server refuses to open a box, the controls work again") {
  // Only the second tier has contents, so opening one of the first is refused. The tap on
  // `nextButton` works only if the refusal has released the controls.
  Play(R"(given {"data": {"boosters": {"booster_tier_02": [{"item": "soft", "count": 250}]}}})");
  NewPresenter<BoostersWindowPresenter>()->ShowWindow("booster_tier_01");
  Play("tap openByKey \n expect sent xserver.open_booster \n wait 1 \n tap nextButton");
  // If the player goes to the city while a box is opened, the screen isn't blocked, and he sees the contents.
  Play("trouble {\"delay\": 9} \n tap openByHard \n wait 0.5 \n expect screenBlocker");
  // The answer is still several seconds away when the scene changes. The blocker must go at once
  // and not wait for it, and the contents then appear in the common window because the box's own
  // screen is gone.
  Get<ISceneController>().ChangeScene(SceneType::cityScene);
  Play("wait 1 \n expect no screenBlocker \n until CommonRewardWindow/\"x250\"");
}

TEST_CASE("missing resources are shown page by page, and disappear when refilled") {
  Lucky game("shortage");
  // With no metal owned, asking for exactly the limit makes the purchase fill the store to the
  // brim, which is what the check after the script compares.
  int64_t room = game.Get<player::IResourceLimitService>().GetResourceLimit(ResourceType::metal);
  game.Set(ResourceType::hard, 500);
  game.Set(ResourceType::metal, 0);
  // Five prices give four pages, because the player has the one coin and nothing is missing there.
  // The cloth is far above what can be stored, so its page offers no purchase.
  GUIUtils::ShowNotEnoughResources(std::vector<PriceContainer>{
      PriceContainer::FromResource(1, ResourceType::soft),
      PriceContainer::FromResource(room, ResourceType::metal),
      PriceContainer::FromResource(9999, ResourceType::cloth),
      {.type = RewardType::reagent, .item = "gold_tooth", .count = 99},
      {.type = RewardType::inv_item, .filters = Filters{{"ident", {"machete"}}}, .count = 99}});
  // Scrolling left from page 1 wraps around to page 4 and then goes through the machete, the
  // reagent, the cloth and the metal. Buying the metal removes its page, so the counter goes from
  // 1/4 to 1/3, and one more step to the left wraps to the machete again.
  game.Play(R"(expect "Not enough 1/4"
    shot refill
    tap scrollLeft
    expect "Not enough 4/4"
    shot good
    tap scrollLeft
    shot reagent
    tap scrollLeft
    expect no hardBuyButton
    shot noRoom
    tap scrollLeft
    tap hardBuyButton
    expect "Not enough 1/3"
    tap scrollLeft
    tap openCraftButton
    expect BlueprintItemInfoWindow
    key back
    tap NotEnoughResourcesWindow/closeButton)");
  CHECK(Have(ResourceType::metal) == room);

  // The player hasn't bought the guitar's blueprint yet.
  GUIUtils::ShowNotEnoughResources(std::vector<PriceContainer>{
      {.type = RewardType::inv_item, .filters = Filters{{"ident", {"guitar"}}}, .count = 1}});
  // The tap leads to a message and not to the blueprint's window. The window for missing resources
  // stays open and has to be closed by hand.
  game.Play(R"(tap openCraftButton
    expect "Unlock the blueprint first"
    expect no BlueprintItemInfoWindow
    tap NotEnoughResourcesWindow/closeButton)");

  // When the only missing resource is bought, no page is left and the window closes by itself.
  game.Set(ResourceType::metal, 0);
  GUIUtils::ShowNotEnoughResources(std::vector{PriceContainer::FromResource(2, ResourceType::metal)});
  game.Play("tap hardBuyButton \n expect no NotEnoughResourcesWindow");

  // More cloth than can be stored can't be bought, so the window leads to the shop instead.
  GUIUtils::ShowNotEnoughResources(std::vector{PriceContainer::FromResource(9999, ResourceType::cloth)});
  game.Play("tap goToDesignButton \n expect ShopItemsWindow \n shot bins");
}
