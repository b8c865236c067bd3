/*
 * Plays through the shop's economy and checks storage limits, production, levels, goals,
 * requirements and rewards against the services of a running game. The tests change state through
 * a service or with `say` messages in a script, and read the result back through the services.
 * Where saving matters, a `restart same` stands between the change and its check. Two tables of
 * cases run the same checks over many kinds, so another kind needs a row and no new code.
 */
#include <doctest/doctest.h>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/data/player/SlotTemplate.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/prices/IRefillService.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/goals/achievements/AchievementGoals.h"
#include "game/goals/framework/IGoalManager.h"
#include "game/goals/objectives/BuildingGoals.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/IUserInfoService.h"
#include "game/player/PlayerModel.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/rewards/IBattlePassManager.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "libs/base/Clock.h"
#include "tests/support/PlayedGame.h"

using namespace player;
using enum ResourceType;

namespace {

struct Game : demo::PlayedGame {
  using PlayedGame::PlayedGame;

  Resource& Stock(ResourceType type) { return Get<IResourceService>().GetResource(type); }
  int64_t Limit(ResourceType type) { return Get<IResourceLimitService>().GetResourceLimit(type); }
  // Finishes an upgrade at once, without playing through a wait. The placed item is changed first,
  // then the shop's entry with the same id, and the new limits can be read right after the call.
  void Upgrade(const std::string& id) {
    Get<shop::IMapItemManager>().UpgradeMapItemChange(id, TheClock().utcNow(), true);
    Get<shop::IShopItemsManager>().UpdateShopItemAfterComplete(id);
  }
  // A braced list can't be deduced for Args, which is why callers spell out the type of the
  // requirements.
  template <class GoalClass, class... Args>
  std::shared_ptr<goals::IGoal> AddGoal(GoalType type, Args... args) {
    return Get<goals::IGoalManager>().RegisterGoal(type, std::make_shared<GoalClass>(args...));
  }
};

TEST_CASE_FIXTURE(Game, "the furniture limits how much the player can store") {
  // Both goals are registered before the cut, so the later checks also show that they still follow
  // the furniture once the game is ready again.
  auto higher = AddGoal<goals::QuestMapItemMinLevelGoal>(
      GoalType::Default, QuestObjectiveGaolRequirements{{.goalCount = 2}, {.item = "metal_bin"}});
  auto placed = AddGoal<goals::QuestPlaceMapItemGoal>(
      GoalType::Default,
      QuestObjectiveGaolRequirements{
          {9, 9}, {.filters = {{"ident", {"metal_bin", "cloth_bin"}}, {"placement", {"true"}}}}});
  Play("cut\n wait 5\n until ready");
  CHECK(Limit(metal) == 30);
  CHECK(Limit(leather) == 0);
  CHECK(Limit(soft) == IResourceLimitService::Unlimited);

  int64_t energyLimit = Limit(energy);
  Upgrade("counter_1");
  Upgrade("metal_bin_1");
  CHECK(Limit(energy) == energyLimit + 15);
  CHECK(Limit(metal) == 45);
  // The higher limit adds no goods by itself: the stock stays at the old 30 until the refill takes
  // it to 45.
  CHECK(Stock(metal).value() == 30);
  CHECK(higher->achieved());

  Get<economy::IRefillService>().RefillByHard(metal);
  CHECK(Stock(metal).value() == 45);
  // Without the bin nothing is left of the limit, and stock above the limit is lost, so 45 falls
  // to 0.
  Get<shop::IMapItemManager>().HideMapItem("metal_bin_1");
  CHECK(Limit(metal) == 0);
  CHECK(Stock(metal).value() == 0);
  CHECK(placed->currentProgress() == 1);
}

TEST_CASE_FIXTURE(Game, "factories go on producing while the game is closed") {
  Play("wait 1");
  Stock(metal).Set(0);
  Play("restart same\n restart 120\n wait 1");
  // 120 closed seconds at this rate give 20. The two extra allow for the time spent waiting and
  // restarting, and the metal limit of 30 is too high to cut the result.
  CHECK(Stock(metal).value() >= 20);  // one in six seconds
  CHECK(Stock(metal).value() <= 22);
}

TEST_CASE_FIXTURE(Game, "a new level unlocks features, and is saved together with the player's purchases") {
  CHECK_FALSE(Get<IFeatureManager>().IsFeatureUnlocked(FeatureType::buy_craft_slots));
  // Of these 75 points 15 remain at level 2, as experience() counts within the level and not in
  // total.
  Get<economy::IRewardService>().HandleReward({.type = RewardType::player_exp, .count = 75});
  TakeRewards();
  CHECK(Get<IFeatureManager>().IsFeatureUnlocked(FeatureType::buy_craft_slots));

  Get<IPlayerManager>().BuyNextCraftSlot(DealType::deal_soft);
  CHECK(Get<craft::ICraftManager>().Slots().size() == 3);
  Get<IUserInfoService>().SetPlayerName("Ada");
  Get<IUserInfoService>().SetPlayerName("wren");  // refused, because another player has this name
  Play("wait 1\n restart same\n wait 1");
  CHECK(Get<IPlayerManager>().GetPlayer().experience() == 15);
  CHECK(Get<IPlayerManager>().CraftSlotLevel() == 2);
  CHECK(Get<IUserInfoService>().userInfo()->nickname == "Ada");
  CHECK(Get<IUserInfoService>().userInfo()->level == 2);
}

TEST_CASE_FIXTURE(Game, "full showcases are counted by type") {
  AchievementGoalData objective{.goal = 2, .args = Json::Parse(R"({"ident": ["weapon_rack", "table"]})")};
  auto goal = AddGoal<goals::FillShowcaseGaol>(
      GoalType::Achievements, "dresser",
      goals::FillShowcaseGaol::Requirements(AchievementGoalType::fill_showcase, objective, 0));
  auto& goods = Get<inventory::IInventoryManager>();
  // Twelve goods of two kinds go in one by one, and the progress is still 1 of 2, so it doesn't
  // count single goods.
  for (int i = 0; i < 6; ++i)
    for (const char* item : {"machete", "dressing_gown"})
      goods.AddItemToInventory(item, 1, inventory::ItemSource::Craft, Rarity::common);
  CHECK(goal->currentProgress() == 1);
}

TEST_CASE_FIXTURE(Game, "requirements can check the player's quests and dungeons") {
  Play(R"(say xclient.sync.dungeons {"data": {"mall": {"ident": "mall", "level": 2}}}
          say xclient.sync.completed_quests {"completed_quests": ["old"]}
          say xclient.activate_quest {"quests": {
            "open": {"ident": "open", "tags": ["story"],
                     "objectives": [{"type": "hire_hero", "local": true, "goal": 1}]},
            "done": {"ident": "done",
                     "objectives": [{"type": "hire_hero", "local": true, "goal": 1, "counter": 1}]}}})");
  using enum RequirementType;
  // Each row pairs an item that meets the requirement with one that doesn't. The quest "done" is
  // complete because its counter equals its goal, though it isn't in the list of completed quests,
  // and it still fails quest_status_not_active. The ident "open" doesn't match as a tag.
  struct {
    RequirementType type;
    const char *holds, *fails;
  } cases[] = {
      {quest_status_active, "open", "done"},
      {quest_status_complete, "done", "open"},
      {quest_status_complete, "old", "unheard"},
      {quest_status_not_active, "old", "done"},
      {quest_tags, "story", "open"},
      {dungeon_level, "mall", "hospital"},
  };
  for (const auto& [type, holds, fails] : cases) {
    CAPTURE(NameOf(type));
    // For dungeon_level the 2 is the level asked for: "mall" has exactly 2, which is enough.
    CHECK(Get<IRequirementService>().InstantCheckRequirement({type, 2, "", holds}));
    CHECK_FALSE(Get<IRequirementService>().InstantCheckRequirement({type, 2, "", fails}));
  }
}

TEST_CASE_FIXTURE(Game, "rewards reach heroes, dungeons and the battle pass") {
  Play(R"(say xclient.sync.single_champion {"data":
            {"type": "champion", "uid": 90, "class": "champ_1", "level": 1, "rank": 1, "status": "available"}}
          say xclient.sync.battle_pass {"data": {
            "4": {"id": 4, "days": {"2": {"free_rewards": [{"item": "hard", "count": 4}]}}},
            "5": {"id": 5, "status": "active", "current_day": 1,
                  "days": {"1": {"goal": 9, "finished_at": 9e9}}}}})");
  auto& roster = Get<heroes::ICharacterManager>();
  auto& passes = Get<rewards::IBattlePassManager>();
  // Fetched after the script, because the champion arrives with its message. The rows read through
  // these pointers later, so a reward must change these very objects.
  auto hospital = Get<dungeons::IDungeonManager>().GetDungeon("hospital");
  auto champion = roster.GetChampionByClass("champ_1");
  using enum RewardType;
  // Pass 5 is active and gets the points; 5 of them stay below the goal of 9 for its day. The last
  // row names pass 4 in its args, whose second day holds the 4 hard that must arrive.
  struct {
    Reward reward;
    // A flag counts as 0 or 1 here, so the rows for the dungeon's status and the premium pass need
    // a count of 1.
    std::function<int64_t()> grows;  // what must grow by the reward's count
  } cases[] = {
      {{.type = heroes_slots, .count = 2}, [&] { return roster.heroLimit(); }},
      {{.type = champion_rank_exp, .item = "champ_1", .count = 3}, [&] { return champion->rankExp(); }},
      {{.type = unlock_dungeon, .item = "hospital", .count = 1},
       [&] { return hospital->status() == LockStatus::open; }},
      {{.type = battle_pass_point, .count = 5}, [&] { return passes.currentDay()->current; }},
      {{.type = battle_pass_premium, .item = "5", .count = 1}, [&] { return passes.current()->is_premium; }},
      {{.type = battle_pass_day, .item = "2", .count = 4, .args = {{"battle_pass_id", "4"}}},
       [&] { return Stock(hard).value(); }},
  };
  for (const auto& [reward, grows] : cases) {
    CAPTURE(reward.Print());
    int64_t before = grows();
    Get<economy::IRewardService>().HandleReward(reward);
    TakeRewards();
    CHECK(grows() == before + reward.count);
  }
}

TEST_CASE("the shop of `as veteran` contains the progress that tests need") {
  Game game("as veteran");
  CHECK(game.Get<IFeatureManager>().IsFeatureUnlocked(FeatureType::buy_run_slots));
  CHECK(game.Get<craft::ICraftManager>().Slots().size() == game.Get<IPlayerManager>().craftSlot()->size);
  game.Play("wait 1\n restart same");
}

}  // namespace
