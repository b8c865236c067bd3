/*
 * Plays quest stories against a running client: a test gives a quest as JSON, fires goal triggers
 * at it, and checks the quest service, the player's resources and badges, and the messages sent to
 * the server. The scripts passed to Play run line by line, so an expectation in them holds for
 * that moment of the story, and the order of waits, time jumps and restarts is part of the test.
 * Resource gains are compared with an amount read earlier in the same test. Rewards are often
 * checked after a second claim, a restart or a late answer, because paying twice or not at all is
 * what these tests look for.
 */
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/container/IoCUtility.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/view/CustomerView.h"
#include "game/goals/quests/deals/QuestBubblesFactory.h"
#include "game/goals/quests/display/IQuestActivityPendingService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "libs/base/Clock.h"
#include "tests/play/customers/BusyShop.h"
#include "tests/play/quests/QuestGame.h"

using namespace goals;
using enum ResourceType;

namespace {

// A fragment without outer braces, to be joined with other fields of a quest. Whatever is put
// before it must end with a comma, and whatever follows must begin with one. A single `Hired`
// trigger meets it.
const std::string HireOne = R"("objectives": [{"type": "hire_hero", "local": true, "goal": 1}])";
const HeroHireTransactionCompleteTrigger Hired;

TEST_CASE_FIXTURE(QuestGame,
                  "a quest's progress is saved, it gives its reward once, and is followed by the next") {
  // One cap sold to a buyer. `first_sales` isn't given by the test, so it has to be there when the
  // game begins. It needs three such sales: two leave it at progress 2, and the third completes
  // it.
  const CustomerTransactionCompleteTrigger sold{
      .isTransactionSuccess = true,
      .item = Get<inventory::IInventoryManager>().CreateItemPreview("cap", Rarity::common),
      .itemCount = 1,
      .type = CustomerType::buyer};
  Happen(sold, 2);
  QuestCompletionError error;
  CHECK_FALSE(quests().TryCompleteQuest("first_sales", error));
  CHECK(error.value().errorType == CompletionErrorType::QuestObjectivesNotCompleted);
  // The saved progress has to be sent before the reconnect, or the 2 that is read afterwards would
  // not show that it was kept.
  Play("expect sent xserver.quest_set_to_stash \"last_update_time\"");
  Reconnect();
  CHECK(quests().GetQuest("first_sales")->firstGoal()->currentProgress() == 2);
  CHECK_FALSE(quests().GetQuest("silver_tongue"));

  Happen(sold);
  CHECK(HasBadge("quest.first_sales"));
  // Read after the quest is complete and right before the claim, so the difference of 2 belongs to
  // the claim. If the second claim also paid, the difference would be 4.
  int64_t scrolls = Have(scroll);
  CHECK(Claim("first_sales"));
  CHECK_FALSE(Claim("first_sales"));
  TakeRewards();
  CHECK(Have(scroll) == scrolls + 2);
  CHECK_FALSE(HasBadge("quest.first_sales"));
  CHECK(quests().GetQuest("silver_tongue"));

  // After a restart the claimed quest is no longer among the current ones, yet it still counts as
  // completed, and its reward isn't paid again.
  Play("restart same\n wait 2");
  CHECK(Have(scroll) == scrolls + 2);
  CHECK_FALSE(quests().GetQuest("first_sales"));
  CHECK(quests().IsQuestCompleted("first_sales"));
}

TEST_CASE_FIXTURE(
    QuestGame, "quests that claim their rewards automatically do so once, even if one completes the other") {
  const std::string automatic = R"("client": {"autocomplete": true}, )";
  // The second reward requires a player level above 9, which this player doesn't have. So the
  // quest is expected to pay 7 and not 107.
  Give("hire", automatic + HireOne + R"(, "rewards": [{"item": "hard", "count": 7},
      {"item": "hard", "count": 100, "reqs": [{"type": "player_level", "action": ">", "goal": 9}]}])");
  // This quest is met by collecting 7 `hard`, exactly what `hire` pays. One hire therefore
  // completes the first quest, and its automatic reward completes the second.
  Give("gems", automatic + R"("rewards": [{"item": "scroll", "count": 1}],
      "objectives": [{"type": "collect_resource", "local": true, "goal": 7, "filters": {"type": ["hard"]}}])");
  int64_t gems = Have(hard), scrolls = Have(scroll);
  Happen(Hired);
  // One frame is enough for the automatic claim. The claim by hand that follows must be refused,
  // or the 7 would be paid twice.
  client().Frame();
  CHECK_FALSE(Claim("hire"));
  TakeRewards();
  CHECK(Have(hard) == gems + 7);
  CHECK(Have(scroll) == scrolls + 1);
  CHECK(quests().IsQuestAlreadyHasBeenCompletedAndClaimed("hire"));
  CHECK(quests().IsQuestAlreadyHasBeenCompletedAndClaimed("gems"));

  // If the server says that the quest's rewards are claimed, the client doesn't give them again.
  CHECK_FALSE(Give("hire", HireOne + R"(, "is_claimed": true, "rewards": [{"item": "hard", "count": 7}])"));
  Play("expect sent xserver.quest_complete \"hire\"");
  CHECK(Have(hard) == gems + 7);
}

TEST_CASE_FIXTURE(QuestGame, "a quest with goods as rewards waits until there is room for them") {
  Give(
      "bounty",
      R"("type": "bounty_board", "tags": ["guild"], "rewards": [{"type": "inv_item", "item": "cap", "count": 15}], )" +
          HireOne);
  CHECK(quests().HasQuestWithTag("guild"));
  // The quest can be found by its tag from the start, but it is returned as a completed bounty
  // only after its objective is met.
  CHECK_FALSE(quests().GetCompletedBountyQuest());
  Happen(Hired);
  CHECK(HasBadge("guild_city.guild.bounty_board.completed_quest.bounty"));

  QuestCompletionError error;
  CHECK_FALSE(quests().TryCompleteQuest("bounty", error));
  // Fifteen caps are due and 14 places are free, so the claim fails for want of one place. A
  // failed claim leaves the quest completed and unclaimed, as the next check shows.
  CHECK(error.value().freePlaces == 14);
  CHECK(quests().GetCompletedBountyQuest());

  // A quest that claims its rewards automatically does so once there is room for them.
  Give(
      "caps",
      R"("client": {"autocomplete": true}, "rewards": [{"type": "inv_item", "item": "cap", "count": 15}], )" +
          HireOne);
  Happen(Hired);
  // Gives the automatic claim time to be tried while there is no room. No cap may arrive then, not
  // even the 14 that would fit.
  Play("wait 1");
  auto& goods = Get<inventory::IInventoryManager>();
  CHECK(goods.GetItemsCount("cap") == 0);
  // Breaking one item frees the missing fifteenth place, and the automatic claim goes through
  // without another trigger. The result is 15 caps and not 30, because `bounty` isn't automatic
  // and still waits for a claim.
  goods.BreakInventoryItem(*goods.stacks().front()->item, 1);
  TakeRewards();
  CHECK(goods.GetItemsCount("cap") == 15);
}

TEST_CASE_FIXTURE(QuestGame, "an objective that is met once is reported to the server, and stays met") {
  QuestPtr quest = Give("sieges", R"("objectives": [{"type": "town_defence_finish", "goal": 2}])");
  // This trigger carries a total, so one event with the value 2 reaches the goal of 2.
  Happen(TownDefenceFinishedTotalTrigger{.value = 2});
  Play("expect sent xserver.quest_check_objectives \"sieges\"\n wait 1\n restart same");
  CHECK(quests().IsQuestCompleted("sieges"));
}

TEST_CASE_FIXTURE(QuestGame, "a quest expires unless it is complete, and its timer ends with it") {
  // The end is an absolute time counted from now, so this has to be called at the moment when the
  // quest is given. The result ends with a comma, ready for `HireOne`.
  auto lasting = [](double seconds) {
    return Format(R"("cancelable": true, "end_time": {0}, )", TheClock().utcNow() + seconds);
  };
  std::string canceled;
  // Collects the canceled quests in order, so a quest that is canceled twice would show up twice.
  // The subscription is declared after the string it writes to, and is therefore destroyed before
  // it.
  Subscription hears =
      quests().onQuestCanceled.Add([&](const QuestPtr& quest) { canceled += quest->ident() + " "; });
  Give("done", lasting(60) + HireOne);
  Happen(Hired);
  Give("late", lasting(60) + HireOne);
  // Keeps the first `again` after the server removes it. The quest given next under the same name
  // has no end time, so a timer left over from the first would show in `first->expired()` or as a
  // second cancellation.
  QuestPtr first = Give("again", lasting(60) + HireOne);
  Play(R"(say xclient.quests_remove {"data": {"quest_id": "again"}})");
  Give("again", R"("cancelable": true, )" + HireOne);
  Give("offline", lasting(600) + HireOne);

  // The jump of 70 seconds passes the end of the quests that last 60, but not that of `offline`,
  // which lasts 600. `done` expires too, but it is complete, so it isn't canceled and can still be
  // found after the restart.
  Play("jump 70\n expect sent xserver.quest_cancel \"late\"\n wait 1");
  CHECK(canceled == "again late ");
  CHECK(quests().GetQuest("done")->expired());
  CHECK_FALSE(first->expired());
  // The 600 seconds of `offline` run out while the game is closed, and the quest is gone at the
  // next start.
  Play("restart 1h\n wait 1");
  CHECK_FALSE(quests().GetQuest("offline"));
  CHECK(quests().GetQuest("done"));
}

TEST_CASE("errands come one at a time, with a pause between them") {
  QuestGame game("as veteran");
  game.quests().CancelQuest("errand_sales");
  // The pause goes on across the restart. Nine minutes and a few seconds aren't enough for the
  // next errand, but one more minute is.
  game.Play("wait 2\n restart same\n jump 9m\n wait 2");
  CHECK_FALSE(game.quests().GetQuest("errand_lunches"));
  game.Play("jump 1m\n expect sent xserver.quest_check_cooldown\n wait 1");
  CHECK(game.quests().GetQuest("errand_lunches"));
  CHECK_FALSE(game.quests().GetQuest("errand_sales"));
}

TEST_CASE("if new errands and bounties are late, the client asks for them once a minute") {
  // Both answers carry a time that has already passed, so each answer leaves the client without
  // anything new and it has to ask again.
  QuestGame game(R"(as veteran
    given {"data": {"beginsInGuild": {"id": 11, "rank": "member"}}, "answers": {
      "xserver.guild_get_bounty_board": {"xclient.guild_bounty_board": {"refresh_time": "$time-1", "data": {}}},
      "xserver.quest_check_cooldown": {"xclient.quests_on_cooldown": {"quests_on_cooldown": {"a": "$time-1"}}}}})");
  // After the first questions, 50 seconds must pass without another, and by 65 seconds both must
  // be repeated. The empty cooldown message in between doesn't stop the repetition.
  game.Play(R"(
    say xclient.guild_bounty_board {"refresh_time": "$time-1", "data": {}}
    until sent xserver.guild_get_bounty_board
    say xclient.quests_on_cooldown {"quests_on_cooldown": {"a": "$time-1"}}
    until sent xserver.quest_check_cooldown
    say xclient.quests_on_cooldown {}
    wait 50
    expect no sent xserver.quest_check_cooldown
    expect no sent xserver.guild_get_bounty_board
    wait 15
    expect sent xserver.quest_check_cooldown
    expect sent xserver.guild_get_bounty_board)");
}

TEST_CASE_FIXTURE(
    QuestGame,
    "news about a quest waits until the side bar and the pop-up take it, or the quest is removed") {
  auto& pending = Get<IQuestActivityPendingService>();
  auto any = [](const QuestInfo&) { return true; };
  QuestPtr shown = Give("shown", R"("type": "battle_pass", "client": {"sidebar_show": true}, )" + HireOne);
  QuestPtr task = Give("task", R"("type": "battle_pass", "objectives": [{"type": "hire_hero", "goal": 5}])");
  Give("common", HireOne);
  // `shown` is reported twice but listed once, and `task` is left out because it doesn't have
  // `sidebar_show`.
  for (const QuestPtr& quest : {shown, shown, task}) pending.HandleActivateQuest(*quest);
  CHECK(pending.TakeAllActivatedQuests() == std::vector<std::string>{"shown"});
  // `task` needs five hires, so two of them change it without completing it. The news that is
  // taken already carries the progress 2.
  Happen(Hired, 2);
  CHECK(pending.TakeOneQuestInChanged(any).value().currentProgress == 2);

  Play(R"(say xclient.quests_remove {"data": {"quest_id": "task"}}
          say xclient.quests_remove {"data": {"quest_id": "shown"}})");
  // Removing the two quests drops their news. `common` stays and was met by the same hires, but it
  // has left no news either.
  CHECK_FALSE(pending.TakeOneQuestInChanged(any));
  CHECK(pending.TakeAllActivatedQuests().empty());
}

TEST_CASE("the player can serve a quest's customer, refuse him, or let him wait at the counter") {
  QuestGame game("", "questDeal");
  game.Play(R"(say xclient.customers.spawn {"data": )" +
            customers::BusyShop::Record(1, customers::BusyShop::Wants("sandwich")) + "}");
  auto& bubbles = game.Get<customers::CustomersTransactionBubbles>();
  // The customer's own deal must be at the counter before any quest bubble is made, since the view
  // is looked up right after this. The same deal is counted again later, to show that the quests
  // didn't take it away.
  REQUIRE(game.client().Until([&] { return bubbles.TransactionsCount() == 1; }, 60));
  auto customer = SceneObject::FindAll<customers::CustomerView>().at(0);
  auto factory = IoCUtility::InstantiateWithDependencies<QuestBubblesFactory>(TheGame::ioc());
  ScenarioContext context;
  // Gives a quest that ends in 60 seconds, puts it in the shared context, and clicks its bubble.
  // Each call replaces the previous quest in the context, so one deal has to be finished before
  // the next is opened.
  auto open = [&](const std::string& ident) {
    const std::string end = Format(R"("end_time": {0}, )", TheClock().utcNow() + 60);
    context.Set(QuestConstants::QuestIdent, game.Give(ident, end + R"("cancelable": true,
        "objectives": [{"type": "customer_sell_item", "category": "inv_item", "goal": 1, "filters": {"ident": ["machete", "bread_knife"]}}],
        "rewards": [{"item": "energy", "count": 4}, {"item": "soft", "count": 333}])"));
    factory->CreateQuestDealBubble(*customer, &context)->FireClick();
    game.Play("wait 1");
  };
  int64_t coins = Have(soft);

  // After the opening second and a jump of 52, about 7 of the 60 seconds are left when the player
  // sells. The answer is delayed by 8, so it comes after the end, and the sale must still be paid.
  open("sold");
  // The server answers the sale when the quest's time is over.
  game.Play(R"(expect "333"
               expect itemName/"Bread Knife"
               shot deal
               jump 52
               trouble {"delay": 8}
               tap "Sell"
               expect sent xserver.quest_customer_deal "sold"
               wait 1
               trouble {}
               wait 8)");
  game.TakeRewards();
  CHECK(game.quests().IsQuestAlreadyHasBeenCompletedAndClaimed("sold"));
  CHECK(Have(soft) == coins + 333);

  open("refused");
  game.Play("tap \"Refuse\"\n expect sent xserver.quest_cancel \"refused\"");
  // When the server removes the quest while its window is open, the window has to close by itself.
  open("recalled");
  game.Play(R"(say xclient.quests_remove {"data": {"quest_id": "recalled"}}
               expect no CustomerCounterInteractionWindow)");
  CHECK(bubbles.TransactionsCount() == 1);

  // Before the player agrees to sell a locked good, the server removes the quest.
  auto& inventory = game.Get<inventory::IInventoryManager>();
  // A locked item makes the sale ask for confirmation first, which leaves time for the quest to
  // disappear between the two taps.
  inventory.SetLock(*inventory.GetStackFor("bread_knife", Rarity::common)->item, true);
  open("late");
  game.Play(R"(tap "Sell"
               expect ItemMessageDialogWindow
               say xclient.quests_remove {"data": {"quest_id": "late"}})");
  // The context no longer holds the handler when the dialog is confirmed. Confirming must then
  // sell nothing, so the knife is still there.
  context.Set(QuestConstants::QuesDealHandler, nullptr);
  game.Play("tap ItemMessageDialogWindow/okButton \n wait 1");
  CHECK(inventory.GetItemsCount("bread_knife") == 1);

  // The bubble is chosen by name. "dialog" works without a context, while a name that isn't known
  // throws instead of returning null.
  CHECK(factory->CreateQuestBubble(*customer, "dialog", nullptr));
  CHECK_THROWS_AS(factory->CreateQuestBubble(*customer, "song", &context), OutOfRangeError);
}

}  // namespace
