/*
 * Checks quests from their JSON to the text on screen: how an objective becomes a goal, where its
 * progress starts, which trigger moves it, and how title and bar describe it. Most tests build an
 * objective from JSON, register it with `QuestsObjectivesGoalManager` or give a whole quest to the
 * game, and then send triggers as the game would. A goal starts from the objective's stored
 * counter, from the present state of the game, or from zero, depending on its type and on `local`.
 * The last test runs the quests of the fake servers through the same steps.
 */
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "core/commands/payloads/goals/FinishDungeonRunTrigger.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/localisation/TextValueFormatter.h"
#include "demo/DataFile.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/items/IReagentLibrary.h"
#include "game/goals/objectives/CountingGoals.h"
#include "game/goals/quests/QuestsObjectivesGoalManager.h"
#include "game/goals/quests/display/QuestInfo.h"
#include "game/goals/quests/display/QuestsGUIHelper.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "tests/play/quests/QuestGame.h"
#include "tests/support/ExpectErrors.h"

using namespace goals;

namespace {

// Doubled braces are literal ones for `Format`. "hire_hero" with `"local": true` gives {"type":
// "hire_hero", "counter": 3, "goal": 900, "local": true}. The counter of 3 shows which goals start
// from the stored value, since the others start elsewhere.
QuestObjective ObjectiveOf(const std::string& type, const std::string& more) {
  return FromJson<QuestObjective>(
      Format(R"({{"type": "{0}", "counter": 3, "goal": 900{1}}})", type, more.empty() ? "" : ", " + more));
}

TEST_CASE_FIXTURE(QuestGame,
                  "each type of objective has the right start value, and makes progress by its own action") {
  auto& goods = Get<inventory::IInventoryManager>();
  auto knife = goods.CreateItemPreview("bread_knife", Rarity::common);
  // Packs a trigger into a function that keeps its own copy and sends it only when called, so the
  // table can be built before anything happens.
  auto by = [this](auto trigger) -> std::function<void()> { return [this, trigger] { Happen(trigger); }; };
  // Two knives in one go, so a goal that counted crafts instead of pieces would reach 4 and not 5.
  auto crafted =
      by(FreeSlotTrigger{.craftedItem = knife,
                         .blueprint = Get<craft::IBlueprintManager>().GetUnlockedBlueprint("bread_knife"),
                         .amount = 2});
  auto dealt = [&](CustomerType type) {
    return by(CustomerTransactionCompleteTrigger{
        .isTransactionSuccess = true, .item = knife, .itemCount = 2, .type = type});
  };
  auto did = [&](CustomerActionType action) {
    return by(CustomerActionTrigger{
        .action = action, .isSuccess = true, .actionItem = CustomerItem{"bread_knife"}});
  };
  // The trigger carries no number, so these goals count the inventory themselves. The cap has to
  // be added before the trigger is sent.
  auto stocked = [&] {
    goods.AddItemToInventory("cap", 1, inventory::ItemSource::Reward, Rarity::common);
    Happen(InvItemsCountTrigger());
  };
  FinishDungeonRunTrigger raid;
  // Only the dungeon is filled in. The same raid therefore counts as a win, from 3 to 4, but
  // leaves `dungeon_collect_character` at 3, as no character was found.
  raid.run.dungeon = "mall";
  const std::string local = R"("local": true)";
  // Read before the table is built, because the goal for total prestige starts from the player's
  // present value and not from the counter.
  const int32_t prestige = Get<player::IPlayerManager>().GetPlayer().prestige();
  using Action = CustomerActionType;

  struct {
    std::string type, more;
    // Progress right after registration. For the same type it can depend on `local`: `hire_hero`
    // starts at 3 with it and at 0 without.
    int32_t start;
    std::function<void()> deed;  // makes progress; empty if another test covers that
    // Progress after the deed. Some goals add and others replace: soft currency goes from 3 to 8
    // by its `diffValue` of 5, whereas the reagent takes over its `absValue` of 7. A finished day
    // of the battle pass sets 3 back to 0, and a completed objective stays at its goal, 900.
    int32_t then;
  } cases[] = {
      {"collect_resource", R"("filters": {"type": ["hard", "scroll"]})", 122},
      {"collect_resource", local + R"(, "filters": {"type": ["soft"]})", 3,
       by(ResourceValueChanged{.type = ResourceType::soft, .absValue = 99, .diffValue = 5}), 8},
      {"collect_reagent", R"("filters": {"ident": ["gold_tooth"]})", 0,
       by(ReagentValueChanged{.reagentTemplate = Get<IReagentLibrary>()["gold_tooth"], .absValue = 7}), 7},
      {"craft_item", local, 3, crafted, 5},
      {"craft_item_soft_price", local, 3, crafted, 3 + 2 * int32_t(knife->softPrice())},
      {"bp_talent_node_level", "", 0, by(SkillTreeChangedLevelTrigger{.tree = "blade", .delta = 2}), 2},
      {"inv_items_min_count", local, goods.GetItemsCount(), stocked, goods.GetItemsCount() + 1},
      {"inv_item_count_more_than", R"("filters": {"ident": ["cap"]})", 1, stocked, 2},
      {"inv_item_count_less_than", R"("filters": {"ident": ["cap"]})", 2, stocked, 3},
      {"sell_item", local, 3, dealt(CustomerType::buyer), 5},
      {"buy_item", local, 3, dealt(CustomerType::seller), 5},
      {"sell_item_deal", local + R"(, "item": "gambler")", 3, dealt(CustomerType::gambler), 5},
      {"discount", local, 3, did(Action::discount), 4},
      {"discount_tier", local, 3, did(Action::discount), 4},
      {"surcharge", local, 3, did(Action::surcharge), 4},
      {"surcharge_tier", local, 3, did(Action::surcharge), 4},
      {"change_item", local, 3, did(Action::change_item), 4},
      {"small_talk_win", local, 3, did(Action::roll_energy), 4},
      {"customer_buy_item", "", 0,
       by(QuestDealTransactionCompleteTrigger{.questIdent = "q", .isTransactionSuccess = true}), 1},
      {"placed_map_items", R"("filters": {"ident": ["metal_bin", "table"]})", 2},
      {"map_item_min_level", R"("item": "counter")", 1},
      {"map_extend", "", 0, by(MapExtendCompleteTrigger()), 1},
      {"total_prestige", local, prestige, by(QuestPrestigeChangeTrigger{.value = 4}), prestige + 4},
      {"hire_hero", "", 0, by(HeroHireTransactionCompleteTrigger()), 1},
      {"hire_hero", local, 3, by(HeroHireTransactionCompleteTrigger()), 4},
      {"heroes_min_level_count", R"("item": "1")", 1},
      {"heroes_add_perk", local, 3, by(HeroAddPerkTrigger()), 4},
      {"dungeon_run_win", local, 3, by(raid), 4},
      {"dungeon_collect_character", local, 3, by(raid), 3},
      {"dungeons_check_pass", "", 0, by(DungeonsCheckPassTrigger{.count = 2}), 2},
      {"runner_win_encounter", local, 3, by(RunnerWinEncounterTrigger()), 4},
      {"runner_win_boss", local, 3, by(RunnerWinBossTrigger()), 4},
      {"invest_count", local, 0, by(QuestInvestCountTrigger{.value = 2}), 2},
      {"town_building_unlocked", R"("item": "inn")", 0, by(BuildingUnlockTrigger{.buildingId = "inn"}), 1},
      {"town_building_min_level", R"("item": "smithy")", 1,
       by(BuildingChangedLevelTrigger{.buildingId = "smithy", .newLevel = 4}), 4},
      {"town_defence_finish", local, 0, by(TownDefenceFinishedTotalTrigger{.value = 1}), 1},
      {"guild_join", local, 3, by(QuestObjectiveGuildJoinTrigger()), 4},
      {"start_session", "", 3, by(StartGameSessionGoalTrigger()), 4},
      {"collect_battle_pass_point", "", 3,
       [&] { Play(R"(say xclient.update_quest_objective_pass_day_check {"count": 6})"); }, 9},
      {"collect_battle_pass_day", local, 3, by(BattlePassDayFinishedTrigger()), 0},
      {"battle_pass_claimed_day", "", 0, by(BattlePassDayRewardClaimTrigger()), 1},
      {"guild_join", R"("completed": true)", 900, by(QuestObjectiveGuildJoinTrigger()), 900},
  };
  // The rows share one game, so their order matters. Each `stocked` adds a cap, which is why the
  // next row with caps starts at 1 and the one after it at 2. A new row that changes the inventory
  // has to go after these, or their numbers must be adapted.
  for (const auto& [type, more, start, deed, then] : cases) {
    INFO(type, " ", more);
    QuestObjective objective = ObjectiveOf(type, more);
    std::shared_ptr<IGoal> goal = Get<QuestsObjectivesGoalManager>().RegisterGaol("q", objective);
    REQUIRE(goal);
    CHECK(goal->currentProgress() == start);
    if (deed) deed();
    // Without a deed, this repeats the check of the start value.
    CHECK(goal->currentProgress() == (deed ? then : start));
  }
}

TEST_CASE_FIXTURE(QuestGame, "the goal to reach a level counts the experience of all levels up to it") {
  GainExperience(75);  // level 2 needs 60 points, and level 3 another 100
  auto goalFor = [&](int32_t level) {
    QuestObjective objective{.type = QuestObjectiveType::reach_level, .goal = level, .start_value = 1};
    return Get<QuestsObjectivesGoalManager>().RegisterGaol("q", objective);
  };
  auto third = goalFor(3);
  // The bar counts from the very first point: 75 of 60 + 100 = 160, not 15 of the 100 that level 3
  // adds.
  CHECK(QuestsGUIHelper::ConvertToProgressBarProgress(*third) == std::pair(75, 160));
  // A level this high must give the largest number, not an overflowed one that the player might
  // already have passed.
  CHECK(goalFor(99)->goal() == INT32_MAX);
  // Makes 200 points in all, above the 160. The goal has to notice this by itself, as it isn't
  // registered again.
  GainExperience(125);
  CHECK(third->achieved());
}

TEST_CASE_FIXTURE(QuestGame, "an invalid objective is logged, and affects only its own quest") {
  ExpectErrors expected("an objective of a quest");
  // The objectives as JSON, and a part of the message they must cause. The last row holds two
  // objectives without an ident; both get the default one and collide.
  std::pair<const char*, const char*> cases[] = {
      {R"({"type": "craft_item"})", "global quest not supported for craft_item"},
      {R"({"type": "reach_level", "local": true})", "local quest not supported for reach_level"},
      {R"({"type": "collect_reagent"})", "has no reagent"},
      {R"({"type": "heroes_min_level_count", "item": "high"})", "has no level"},
      {R"({"type": "reach_level", "start_value": -5})", "are missing"},
      {R"({"type": "unknown"})", "unexpected questObjective type"},
      {R"({"type": "hire_hero"}, {"type": "map_extend"})", "duplicate objective with id default_ident"},
  };
  Play(R"(allow "can not find gaol for objective")");
  for (const auto& [objectives, complaint] : cases) {
    // The message has to be allowed before the quest is given, because it is logged while the
    // quest is being set up.
    Play(Format("allow \"{0}\"", complaint));
    // The complaint also serves as the quest's ident, which keeps the quests apart.
    QuestPtr quest = Give(complaint, Format(R"("objectives": [{0}])", objectives));
    Play(Format("expect log \"{0}\"", complaint));
    // A quest whose goal couldn't be registered has nothing left to fulfil, but that must not
    // count as completed.
    CHECK_FALSE(quest->completed());
  }
  // Loads the quests again. The invalid ones must not keep the others from being found.
  Reconnect();
  CHECK(quests().GetQuest("first_knives"));
}

TEST_CASE_FIXTURE(QuestGame, "a quest's text says what to do, and shows its progress") {
  const std::string knives =
      R"("type": "craft_item", "local": true, "filters": {"ident": ["bread_knife"], "min_rarity": ["rare"]})";
  struct {
    // `objective` goes inside the braces of the only objective, and `more` follows the array, at
    // the level of the quest. There, `objective_title` of a story quest takes precedence over the
    // objective's own description.
    std::string objective, more, title;
    // Current and needed amount. "More than 5" needs 6, so that row expects {2, 6}, although its
    // title still says 5.
    std::pair<int32_t, int32_t> progress;
    // Rows that leave this out expect no rarity, because the objective doesn't name one.
    std::optional<Rarity> rarity;
  } cases[] = {
      {knives + R"(, "goal": 1)", "", "Craft Bread Knife", {0, 1}, Rarity::rare},
      {knives + R"(, "goal": 5, "counter": 2)", "", "Craft 5× Bread Knife", {2, 5}, Rarity::rare},
      {R"("type": "hire_hero", "goal": 4, "client": {"description": "quest/any/sell"})",
       "",
       "Sell 4 goods",
       {0, 4}},
      {R"("type": "hire_hero", "goal": 4, "client": {"description": "quest/any/sell"})",
       R"(, "client": {"story_quest": true, "story_quest_data": {"objective_title": "quest/any/craft"}})",
       "Craft 4 goods",
       {0, 4}},
      {R"("type": "collect_resource", "local": true, "goal": 9, "filters": {"type": ["metal"]})",
       "",
       "Collect 9 Scrap",
       {0, 9}},
      {R"("type": "dungeon_run_win", "local": true, "goal": 1, "filters": {"ident": ["mall"]})",
       "",
       "Raid the Everlasting Mall",
       {0, 1}},
      {R"("type": "town_building_min_level", "item": "smithy", "goal": 3)",
       "",
       "Raise the Smithy to level 3",
       {1, 3}},
      {R"("type": "heroes_min_level_count", "item": "7", "goal": 2)", "", "Have 2 heroes of level 7", {0, 2}},
      {R"("type": "discount_tier", "local": true, "goal": 2, "filters": {"min_tier": ["3"]})",
       "",
       "Give 2 discounts on tier 3 or higher",
       {0, 2}},
      {R"("type": "inv_item_count_more_than", "goal": 5, "filters": {"ident": ["sandwich"], "rarity": ["common"]})",
       "",
       "Keep more than 5× Sandwich",
       {2, 6},
       Rarity::common},
  };
  for (int number = 0; const auto& [objective, more, title, progress, rarity] : cases) {
    // The outer pairs of the triple braces become literal ones around the objective. The running
    // number gives each quest its own ident: q1, q2 and so on.
    QuestInfo info(*Give(Format("q{0}", ++number), Format(R"("objectives": [{{{0}}}]{1})", objective, more)));
    CHECK(info.title == title);
    CHECK(std::pair(info.currentProgress, info.maxProgress) == progress);
    CHECK(info.rarity == rarity);
  }

  QuestPtr lunch = Give("lunch", R"("objectives": [{"type": "craft_item", "local": true, "goal": 2,
      "filters": {"ident": ["sandwich", "sunday_roast"]}}])");
  CHECK(QuestInfo(*lunch).title == "Craft 2× Sandwich");
  // The title names the first of the listed items that the player can craft. With the sandwich
  // hidden, the roast takes its place.
  Get<craft::IBlueprintManager>().GetUnlockedBlueprint("sandwich")->ChangeStatus(BluePrintStatus::Hidden);
  CHECK(QuestInfo(*lunch).title == "Craft 2× Sunday Roast");

  // With several objectives, the bar counts finished objectives and not their amounts: one of two,
  // although both have a goal of 5. The title comes from the quest itself.
  QuestInfo several(*Give("silver_tongue", R"("type": "multi_task", "objectives": [
      {"ident": "a", "type": "hire_hero", "goal": 5, "completed": true}, {"ident": "b", "type": "hire_hero", "goal": 5}])"));
  CHECK(Format("{0} {1}/{2}", several.title, several.currentProgress, several.maxProgress) ==
        "Silver Tongue 1/2");

  // The prestige begins at 5, and must rise above 10 or fall below 2. `bar` says how much it has changed in
  // the right direction, and how much it must change. The latter grows after a change in the wrong direction.
  struct {
    GoalStrategy strategy;
    int32_t goal, step;
    std::pair<int32_t, int32_t> bar;
  } bars[] = {{GoalStrategy::more, 10, 3, {3, 6}},
              {GoalStrategy::more, 10, -2, {0, 8}},
              {GoalStrategy::less, 2, -4, {4, 4}}};
  // More than 10 means 11, which is 6 above the start. After +3 the bar shows 3 of 6. After -2 the
  // prestige is 3, so nothing is done and 8 are needed. Less than 2 means 1, which is 4 below the
  // start, so -4 fills the bar with 4 of 4.
  for (const auto& [strategy, target, step, bar] : bars) {
    auto goal = std::make_shared<QuestPrestigeGoal>(GoalRequirements(), strategy);
    // The second value is where the prestige starts. The goal is built without the manager, so the
    // player's real prestige plays no part.
    goal->UpdateRequirements({target, 5});
    goal->Update(QuestPrestigeChangeTrigger{.value = step});
    CHECK(QuestsGUIHelper::ConvertToProgressBarProgress(*goal) == bar);
  }
}

TEST_CASE_FIXTURE(QuestGame, "a quest's number is written as in the player's language") {
  // Changes only how numbers are written. The sentence stays English, but the thousands are
  // separated by a dot, as in German.
  localisation::TextValueFormatter::UpdateLocalisation("de_DE");
  CHECK(QuestsGUIHelper::GetLocalizedDescription({.type = QuestObjectiveType::total_prestige,
                                                  .goal = 50'000}) == "Reach 50.000 prestige with furniture");
}

TEST_CASE("every quest of the fake servers has goals and texts") {
  QuestGame game;
  auto written = demo::ReadDataFile("demo/town/quests/quests.json").content["data"];
  auto all = FromJson<OrderedMap<std::string, QuestData>>(written["quests"]);
  // `pass` is declared in the loop's head so that it outlives the iteration over its items. Each
  // task of the battle pass becomes a quest with a single objective, stored under the task's own
  // JSON text, which keeps different tasks apart.
  for (auto pass = demo::ReadDataFile("demo/town/quests/pass.json");
       const Json& task : pass.content["data"]["battlePass"]["tasks"].items())
    all[task.ToText()].objectives = {FromJson<QuestObjective>(task)};

  for (auto& [ident, record] : all) {
    // In the file, the ident is the key and not a part of the record, so it has to be copied
    // before the quest is built from it.
    record.ident = ident;
    auto quest = std::make_shared<Quest>(record, game.Get<QuestsObjectivesGoalManager>(),
                                         game.Get<ISchedulerService>(), game.Get<IServerTimeModel>());
    // These quests are created by hand and not given to the game, so their goals must be
    // registered explicitly.
    quest->RegisterGaols();
    std::string words = QuestsGUIHelper::GetLocalizedTitle(*quest);
    for (const QuestObjective& objective : record.objectives)
      words += "; " + QuestsGUIHelper::GetSubtaskLocalizedDescription(objective);
    // Printed only if a check fails, and then shows which quest and which text is meant.
    INFO(words);
    // A bracket or brace left in the text, as in {0}, means that a placeholder wasn't filled.
    CHECK(words.find_first_of("[{") == std::string::npos);
    // A quest must not be fulfilled as soon as its goals are registered.
    CHECK_FALSE(quest->completed());
  }
}

}  // namespace
