/*
 * Sends game events to goals through the dispatcher and reads back their progress. A goal made by
 * Add enters the registry, which passes it the triggers that follow, so it must be added before
 * the events it should count. Some goals look at the game's state themselves as frames pass, and
 * the level goals of blueprints and workers are kept by managers of their own. The Fixture
 * provides a player with two workers, two purchased blueprints and a fake town.
 */
#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "game/goals/framework/IGoalManager.h"
#include "game/goals/levels/LevelGoalManagers.h"
#include "game/goals/objectives/BuildingGoals.h"
#include "game/goals/objectives/CountingGoals.h"
#include "game/goals/objectives/CustomerGoals.h"
#include "game/goals/objectives/GoodsGoals.h"
#include "game/goals/objectives/HeroGoals.h"
#include "game/goals/objectives/PlayerGoals.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "tests/game/player/FakeTown.h"
#include "tests/game/player/ShoplessPlayer.h"

using namespace goals;

namespace {

struct Fixture : player::ShoplessPlayer {
  Fixture() {
    Sync({{"workers", R"({"data": {"smith": {"level": 1}, "tailor": {"level": 1}}})"},
          {"blueprints",
           R"({"data": {"bread_knife": {"ident": "bread_knife", "level": 1, "status": "purchased"},
                                      "cap": {"ident": "cap", "level": 1, "status": "purchased"}}})"}});
  }

  IGoalManager& registry() { return Get<IGoalManager>(); }
  template <class GoalClass, class... Args>
  std::shared_ptr<IGoal> Add(Args... args) {
    return registry().RegisterGoal(GoalType::Default, std::make_shared<GoalClass>(args...));
  }
  static QuestObjectiveGaolRequirements Wants(std::string_view objective, int32_t count = 1000) {
    return {{.goalCount = count}, FromJson<QuestObjective>(objective)};
  }
  // The fold over the comma operator dispatches the triggers one by one, from left to right.
  template <class... Triggers>
  void Happen(Triggers... triggers) {
    (dispatcher().DispatchCommand(triggers), ...);
  }
  FreeSlotTrigger Crafted(std::string_view ident, int32_t amount, Rarity rarity = Rarity::common) {
    return {.craftedItem = goods().CreateItemPreview(ident, rarity),
            .blueprint = Get<craft::IBlueprintManager>().GetUnlockedBlueprint(ident),
            .amount = amount};
  }

  // Initialized before the constructor's body, so the town is in the container by the time Sync
  // runs.
  player::FakeTown& town = player::AddFakeTown(ioc);
};

TEST_CASE_FIXTURE(Fixture, "a goal counts events after its registration, and can be achieved several times") {
  struct {
    GoalStrategy strategy;
    const char* story;
  } cases[] = {
      {GoalStrategy::default_, "1! 2! "}, {GoalStrategy::more, "1 2! "}, {GoalStrategy::less, "!1 2 "}};
  // With a goalCount of 1, `default_` is achieved at 1 and again at 2, `more` only at 2. `less` is
  // achieved on registration, while the count is still 0, so its "!" stands before the first
  // number.
  for (const auto& [strategy, expected] : cases) {
    std::string story;
    auto goal = std::make_shared<HireHeroGoal>(GoalRequirements{.goalCount = 1}, strategy);
    Subscription moved =
        goal->onUpdated.Add([&](IGoal& goal) { story += std::to_string(goal.currentProgress()); });
    // Both subscriptions must come before RegisterGoal, or the early "!" of `less` would be
    // missed.
    Subscription achieved = goal->onGoalAchieved.Add([&](IGoal&) { story += "!"; });
    registry().RegisterGoal(GoalType::Default, goal);
    for (int i = 0; i < 2; ++i) {
      // The perk trigger must not move a goal that counts hires, so each round adds 1.
      Happen(HeroHireTransactionCompleteTrigger(), HeroAddPerkTrigger());
      story += " ";
    }
    CHECK(story == expected);
  }
}

TEST_CASE_FIXTURE(Fixture, "each goal gets its trigger, even if the trigger adds and removes other goals") {
  GoalRequirements one{.goalCount = 1};
  auto first = Add<HireHeroGoal>(one), second = Add<HireHeroGoal>(one), third = Add<HireHeroGoal>(one);
  // Filed under Achievements, this goal isn't told about the hire.
  auto misfiled = registry().RegisterGoal(GoalType::Achievements, std::make_shared<HireHeroGoal>(one));
  std::shared_ptr<IGoal> late;
  // Runs in the middle of the dispatch. It removes the goal that is just being told, removes
  // `third` before its turn, drops the test's own pointer to `first` and adds a new goal. The
  // registry must cope with its goals changing meanwhile: `late` still gets this trigger, `third`
  // doesn't.
  Subscription listening = first->onGoalAchieved.Add([&](IGoal& goal) {
    registry().UnregisterGoal(GoalType::Default, goal);
    registry().UnregisterGoal(GoalType::Default, *third);
    first.reset();
    late = Add<HireHeroGoal>(one);
  });
  Happen(HeroHireTransactionCompleteTrigger());
  CHECK(second->achieved());
  CHECK(late->achieved());
  CHECK_FALSE(third->achieved());
  CHECK_FALSE(misfiled->achieved());
}

TEST_CASE_FIXTURE(Fixture, "each type of objective counts its own events") {
  const char* blades = R"("filters": {"subtype": ["blade"]})";
  auto aboutBlades = [&](const char* rest) { return Wants(Format("{{{0}, {1}}}", blades, rest)); };
  CraftItemGoalRequirements crafts{{.goalCount = 1000}, {{"subtype", {"blade"}}}};
  // Each row pairs a goal with the progress expected after the events below. Building the table
  // registers the goals, so it has to come before the first event.
  std::pair<std::shared_ptr<IGoal>, int32_t> cases[] = {
      {Add<CollectResourceGoal>(Wants(R"({"local": true, "filters": {"type": ["soft"]}})")), 30},
      {Add<CollectResourceGoal>(Wants(R"({"filters": {"type": ["soft"]}})")), 18},
      {Add<CollectResourceGoal>(Wants(R"({"filters": {"type": ["hard"]}})")), INT32_MAX},
      {Add<CollectReagentGoal>(Wants(R"({"local": true, "filters": {"ident": ["duct_tape"]}})")), 4},
      {Add<CraftItemAmountGaol>(crafts), 3},
      {Add<CraftItemSoftPriceGaol>(crafts), 200},
      {Add<CustomerActionGaol>(Wants(R"({"type": "small_talk_win"})")), 1},
      {Add<CustomerActionGaol>(Wants(R"({"type": "surcharge"})")), 2},
      {Add<CustomerChangePriceActionForItemWithTierGaol>(aboutBlades(R"("type": "surcharge_tier")")), 1},
      {Add<SellOrBuyItemGaol>(aboutBlades(R"("type": "sell_item")")), 11},
      {Add<SellOrBuyItemGaol>(aboutBlades(R"("type": "buy_item")")), 100},
      {Add<SellOrBuyItemGaol>(aboutBlades(R"("type": "sell_item_deal", "item": "buyer")")), 3},
      {Add<QuestDealGoal>("errand", Wants(R"({"ident": "a"})")), 1},
      {Add<QuestDungeonRunWinGoal>(Wants(R"({"filters": {"ident": ["mall"]}})")), 1},
      {Add<QuestDungeonRunCollectCharacterGoal>(Wants("{}")), 3},
      {Add<DungeonsCheckPassGoal>(Wants("{}", 5)), 5},
      {Add<PlayerExpProgressGaol>(Wants("{}")), 40},
      {Add<QuestPrestigeGoal>(Wants("{}")), 6},
      {Add<SkillTreeLevelGoal>("", Wants("{}")), 2},
      {Add<SkillTreeLevelGoal>("blades", Wants("{}")), 1},
      {Add<TownBuildingMinLevelGoal>(Wants(R"({"item": "inn"})")), 3},
      {Add<BattlePassDayRewardClaimGoal>(Wants(R"({"item": "any"})")), 3},
      {Add<BattlePassDayRewardClaimGoal>(Wants(R"({"item": "premium"})")), 1},
  };

  // The local goal for soft adds up gains alone: 30, without the -19 and without the 7 given back.
  // The other one follows the balance: 30 - 19 + 7 = 18.
  for (int64_t change : {30, -19}) resources().AddResource(ResourceType::soft, change);
  resources().GiveBack(ResourceType::soft, 7);
  // More than an int32_t can hold, so the progress stops at INT32_MAX instead of wrapping round.
  resources().AddResource(ResourceType::hard, 5'000'000'000);
  auto& reagents = Get<inventory::IReagentManager>();
  // The goal for duct tape ends at 4: batteries don't pass its filter, and the removal of 3 isn't
  // subtracted.
  reagents.AddReagent("batteries", 9);
  reagents.RemoveReagent(reagents.AddReagent("duct_tape", 4)->item->template_(), 3);
  reagents.AddReagent("duct_tape", 2, false);  // false: not counted by goals
  // 2 + 1 bread knives pass the filter for blades whatever their rarity, and the cap doesn't,
  // which makes an amount of 3.
  Happen(Crafted("bread_knife", 2), Crafted("bread_knife", 1, Rarity::rare), Crafted("cap", 1));

  using Haggle = CustomerActionTrigger;
  using enum CustomerActionType;
  // Of the two energy rolls only the successful one counts as small_talk_win. Both surcharges
  // count for the plain goal, but just the machete's for the goal about blades; the discount
  // counts for neither.
  Happen(Haggle{.action = roll_energy}, Haggle{.action = roll_energy, .isSuccess = true},
         Haggle{.action = surcharge, .actionItem = CustomerItem{"machete"}},
         Haggle{.action = surcharge, .actionItem = CustomerItem{"cap"}},
         Haggle{.action = discount, .actionItem = CustomerItem{"machete"}});
  auto deal = [&](CustomerType type, bool made, int32_t count, const char* item = "machete") {
    return CustomerTransactionCompleteTrigger{.isTransactionSuccess = made,
                                              .item = goods().CreateItemPreview(item, Rarity::common),
                                              .itemCount = count,
                                              .type = type};
  };
  // For blades, sell_item takes 1 from the buyer and 10 from the gambler, together 11; the failed
  // deal and the caps stay out. A deal with a seller is a purchase by the player, so its 100 go to
  // buy_item.
  Happen(deal(CustomerType::buyer, true, 1), deal(CustomerType::buyer, false, 2),
         deal(CustomerType::buyer, true, 4, "cap"), deal(CustomerType::gambler, true, 10),
         deal(CustomerType::seller, true, 100));
  // Quest and objective must both match, as they do in the first pair alone.
  for (auto [quest, objective] : {std::pair{"errand", "a"}, {"errand", "b"}, {"other", "a"}})
    Happen(QuestDealTransactionCompleteTrigger{
        .questIdent = quest, .isTransactionSuccess = true, .questObjective = {.ident = objective}});

  // The filter lets one win through, the one at the mall. The goal for characters adds up the team
  // sizes, 1 + 2 = 3. Of the 8 checks 5 are kept, because that goal wants no more.
  Happen(FinishDungeonRunTrigger{.run = {.team = {{{1, {}}}}, .dungeon = "mall"}},
         FinishDungeonRunTrigger{.run = {.team = {{{1, {}}, {2, {}}}}, .dungeon = "sewers"}},
         DungeonsCheckPassTrigger{.count = 8});
  // Lost experience isn't taken off, so 40 remain.
  for (int32_t change : {40, -30}) manager().AddPlayerExperience(change);
  // Lost prestige is taken off: 10 - 4 = 6.
  for (int32_t change : {10, -4}) manager().ChangePrestige(change);
  // An empty tree name accepts both trees and gets 2; the goal for "blades" gets 1.
  for (const char* tree : {"blades", "hats"}) Happen(SkillTreeChangedLevelTrigger{.tree = tree, .delta = 1});
  // The progress is the level that the inn has reached, not a number of events; the garage's 7 is
  // ignored.
  Happen(BuildingChangedLevelTrigger{.buildingId = "inn", .newLevel = 3},
         BuildingChangedLevelTrigger{.buildingId = "garage", .newLevel = 7});
  // "any" counts the three claims, "premium" just the one of type `prem`.
  for (auto track : {BattlePassClaimType::free, BattlePassClaimType::free, BattlePassClaimType::prem})
    Happen(BattlePassDayRewardClaimTrigger{.type = track});

  for (const auto& [goal, progress] : cases) {
    // typeid on a reference to the goal gives its actual class, which tells the rows apart when a
    // check fails.
    IGoal& checked = *goal;
    CAPTURE(NameOfType(typeid(checked)));
    CHECK(goal->currentProgress() == progress);
  }
}

TEST_CASE_FIXTURE(Fixture, "some goals check the game's state themselves while they are registered") {
  auto smithy = Wants(R"({"item": "smithy"})", 1),
       rareOnes = Wants(R"({"filters": {"rarity": ["rare"]}})", 2);
  auto unlock = Add<BuildingUnlockGoal>(smithy);
  // With `more`, a count of 2 takes at least 3 rare items, so the one rare cap given below isn't
  // enough.
  auto hoard = Add<InvItemsWithSelectedRarityCountGoal>(rareOnes, GoalStrategy::more);
  auto givenUp = Add<InvItemsWithSelectedRarityCountGoal>(rareOnes, GoalStrategy::more);
  // Once unregistered it must stop looking, or the 3 rare caps would achieve it as well.
  registry().UnregisterGoal(GoalType::Default, *givenUp);
  int cheers = 0;
  Subscription listening = hoard->onGoalAchieved.Add([&](IGoal&) { ++cheers; });
  auto stack = Give("cap", 1, Rarity::rare);
  Give("cap", 9);
  TheFrameLoop().Step(0.1);
  Frame();
  CHECK_FALSE(unlock->achieved());

  town.isBought = true;
  stack->count = 3;  // no event reports this
  // Three seconds in steps of 0.1 give the goals time to look again. Further looks must not repeat
  // the achievement, hence the single cheer.
  for (int i = 0; i < 30; ++i) {
    TheFrameLoop().Step(0.1);
    Frame();
  }
  CHECK(unlock->achieved());
  CHECK(cheers == 1);
  CHECK_FALSE(givenUp->achieved());
}

TEST_CASE_FIXTURE(Fixture, "a craft gives experience to its blueprint and its workers only") {
  // Three crafts lift the blueprint from level 1 to 2, and the goal for its next level already
  // stands at 1 of 3.
  Happen(Crafted("bread_knife", 3));
  auto& blueprints = Get<craft::IBlueprintManager>();
  CHECK(blueprints.GetUnlockedBlueprint("bread_knife")->level() == 2);
  CHECK(blueprints.GetUnlockedBlueprint("cap")->experience() == 0);
  auto goal = Get<BlueprintGoalManager>().GetLevelGoal("bread_knife");
  CHECK(Format("{0}/{1}", goal->currentProgress(), goal->goal()) == "1/3");
  CHECK(Get<BlueprintGoalManager>().GetLevelGoal("frying_pan"));  // unlocked by level 2 of bread_knife

  // The player has both workers, but the bread knife brings experience to the smith alone.
  CHECK(Get<player::IWorkerService>().GetWorker("smith")->experience() == 15);
  CHECK(Get<player::IWorkerService>().GetWorker("tailor")->experience() == 0);
  // This sync is given no workers, and the smith's level goal is gone after it.
  Sync();
  CHECK_FALSE(Get<WorkerLevelGoalManager>().GetLevelGoal("smith"));
}

}  // namespace
