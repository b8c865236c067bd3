// Checks that a day in the shop ends in the same state with and without errors in event listeners.
#include <regex>

#include "demo/FakeServers.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/craft/slots/CraftSlotModel.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/goals/quests/IQuestService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/resources/IResourceService.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/PlayedGame.h"

using namespace demo;

namespace {

// Sells to a customer, upgrades and crafts a blueprint, finishes a dungeon run and claims a quest
// reward, so that resources, goods, crafts and quests all change. The jumps let the craft and the
// run finish: ten minutes before the claim, two before the end of the dungeon. The expected
// commands show that each part really reached the server.
constexpr const char* day = R"(
  say xclient.customers.spawn {"data": {"ident": 1, "type": "buyer", "speed": 2200,
    "meta": {"customer": {"class": "assault_class_1", "level": 5, "max_tier": 5}},
    "item": {"ident": "cricket_bat", "rarity": "common", "count": 1},
    "target": {"item": {"filters": [{"type": ["weapon"]}]}}}}
  until ShopBubbleWidget
  tap ShopBubbleWidget
  tap "Surcharge"
  tap "Sell"
  expect sent xserver.customer_action "sell_item"
  wait 2

  tap blueprintButton
  tap Weapon
  tap clickInfoButton near "Bread Knife"
  tap upgradeButton
  expect sent xserver.upgrade_blueprint
  tap commitButton
  tap craftButton
  expect sent xserver.craft_request
  jump 10m
  tap CraftSlotWidget#3
  until sent xserver.craft_claim
  wait 2

  tap inventoryButton
  tap sortButtonsParent/Reagents
  tap "Batteries"
  tap useButton
  tap autoselectTeamButton
  wait 2
  tap goDungeonButton
  expect sent xserver.start_dungeon_run
  key back
  wait 2
  jump 2m
  tap navigationButton
  tap areas/city
  tap RunSlotWidget
  wait 2
  tap DungeonRunWalkthroughWindow/skipButton
  until DungeonLevelUpWindow
  wait 1.5
  tap commitButton
  until "Lost Parcel"
  wait 1.5
  tap commitButton
  until grabButton
  tap grabButton
  expect sent xserver.finish_dungeon_run
  wait 4

  tap navigationButton
  tap areas/shop
  tap questsButton
  tap selector near "Room to Swing a Bat"
  expect sent xserver.quest_claim_reward
  wait 5)";

// Adds a failing listener to the events of resources, goods, crafts and quests.
struct Spoilsport {
  // Listens to the objects that exist at this moment. The game has to be loaded first, or there
  // would be no slots and quests to listen to, and quests that are added later get no failing
  // listener of their own.
  explicit Spoilsport(PlayedGame& game) {
    auto& resources = game.Get<player::IResourceService>();
    FailAt(resources.OnChangeResource);
    for (player::Resource* resource : resources.resources()) FailAt(resource->onChange, resource->onRechange);
    auto& goods = game.Get<inventory::IInventoryManager>();
    auto& stock = game.Get<inventory::IStockService>();
    FailAt(goods.onStackChanged, goods.onStackLocked, stock.onItemAddedToStock, stock.onItemRemovedFromStock,
           stock.OnStockChange, game.Get<inventory::IReagentManager>().OnChangeReagent,
           game.Get<inventory::IMiscItemsManager>().onChangeItems);
    auto& crafts = game.Get<craft::ICraftManager>();
    FailAt(crafts.onSlotSynced, crafts.onSlotChanged, crafts.onSlotAvailabilityChanged,
           crafts.onSlotRewardClamped);
    for (const auto& slot : crafts.Slots())
      FailAt(slot->onStatusUpdated, slot->onTimerUpdate, slot->onTimerReady, slot->onQuickCraft);
    auto& quests = game.Get<goals::IQuestService>();
    FailAt(quests.onQuestActivated, quests.onQuestProgressChanged, quests.onQuestStatusChanged,
           quests.onQuestCanceled, quests.onQuestCompleted);
    for (const goals::QuestPtr& quest : quests.GetQuests())
      FailAt(quest->onCancel, quest->onComplete, quest->onProgressChanged, quest->onTimeOut);
  }
  // Takes events of different types in one call. The listener accepts whatever arguments an event
  // passes, so a single lambda fits them all.
  template <class... Events>
  void FailAt(Events&... events) {
    // Counts before it throws, because nothing after the throw would run. The lambda keeps a
    // pointer to this object, which therefore must not be moved or copied while the listeners are
    // in place.
    auto fail = [this](auto&&...) {
      ++failures;
      throw IoError("a spoilsport");
    };
    // Some events offer AddListener and others Add. The choice is made at compile time for each
    // event type.
    auto add = [&](auto& event) {
      if constexpr (requires { event.AddListener(fail); })
        listening.push_back(event.AddListener(fail));
      else
        listening.push_back(event.Add(fail));
    };
    (add(events), ...);
  }
  // Keeps the subscriptions as long as the object itself.
  std::vector<Subscription> listening;
  int failures = 0;
};

// Returns the whole state of the client and the servers.
std::string Books(PlayedGame& game) {
  saving::PlayerStateReport report(core::TheGame::ioc());
  saving::ReportAll(report);
  // Times are left out, because they may differ by a frame.
  return std::regex_replace(
      ToJson(report.messages()) + "\n" + Json(game.client().town().backEnds().shop().sync).ToText(),
      std::regex(R"(1800\d{6}(\.\d+)?)"), "");
}

}  // namespace

TEST_CASE("errors in event listeners don't change the state in which a day ends") {
  // The test case runs once for each subcase, and a static variable outlives the runs. The run
  // without errors stores its result here and the failing one compares with it, so the first
  // subcase has to run before the second.
  static std::string inPeace;
  bool isSpoilt = false;
  SUBCASE("without errors") {}
  SUBCASE("with a failing listener") { isSpoilt = true; }
  // Both runs get the same fixed chances for the dungeon. If luck or wear could differ, the books
  // would differ too, even without any error.
  PlayedGame game(R"(as veteran
    given {"data": {"dungeonChances": {"luck": 100, "wear": {"easy": 0}}}})");
  // Declared after the game, so it is destroyed first and its subscriptions end while the events
  // still exist.
  std::optional<Spoilsport> spoilsport;
  ExpectErrors expected("a spoilsport");
  if (isSpoilt) {
    game.Play("allow \"a spoilsport\"");
    // Created in place, once the game has loaded its slots and quests.
    spoilsport.emplace(game);
  }
  game.Play(day);
  if (!isSpoilt) {
    inPeace = Books(game);
  } else {
    // Proves that the listeners were really called. Without this, equal books would say nothing
    // about errors.
    CHECK(spoilsport->failures > 50);
    CHECK(Books(game) == inPeace);
  }
}
