#include <doctest/doctest.h>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/data/player/SlotTemplate.h"
#include "game/economy/prices/IRefillService.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/goals/achievements/AchievementGoals.h"
#include "game/goals/framework/IGoalManager.h"
#include "game/goals/objectives/BuildingGoals.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/IUserInfoService.h"
#include "game/player/PlayerModel.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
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
  void Upgrade(const std::string& id) {
    Get<shop::IMapItemManager>().UpgradeMapItemChange(id, TheClock().utcNow(), true);
    Get<shop::IShopItemsManager>().UpdateShopItemAfterComplete(id);
  }
  template <class GoalClass, class... Args>
  std::shared_ptr<goals::IGoal> AddGoal(GoalType type, Args... args) {
    return Get<goals::IGoalManager>().RegisterGoal(type, std::make_shared<GoalClass>(args...));
  }
};

TEST_CASE_FIXTURE(Game, "the furniture decides how much he can store") {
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
  CHECK(Stock(metal).value() == 30);
  CHECK(higher->achieved());

  Get<economy::IRefillService>().RefillByHard(metal);
  CHECK(Stock(metal).value() == 45);
  Get<shop::IMapItemManager>().HideMapItem("metal_bin_1");
  CHECK(Limit(metal) == 0);
  CHECK(Stock(metal).value() == 0);
  CHECK(placed->currentProgress() == 1);
}

TEST_CASE_FIXTURE(Game, "factories work on while the game is closed") {
  Play("wait 1");
  Stock(metal).Set(0);
  Play("restart same\n restart 120\n wait 1");
  CHECK(Stock(metal).value() >= 20);  // one in six seconds
  CHECK(Stock(metal).value() <= 22);
}

TEST_CASE_FIXTURE(Game, "a level opens features, and the town keeps it with all that he has bought") {
  CHECK_FALSE(Get<IFeatureManager>().IsFeatureUnlocked(FeatureType::buy_craft_slots));
  Get<economy::IRewardService>().HandleReward({.type = RewardType::player_exp, .count = 75});
  TakeRewards();
  CHECK(Get<IFeatureManager>().IsFeatureUnlocked(FeatureType::buy_craft_slots));

  Get<IPlayerManager>().BuyNextCraftSlot(DealType::deal_soft);
  CHECK(Get<craft::ICraftManager>().Slots().size() == 3);
  Get<IUserInfoService>().SetPlayerName("Ada");
  Get<IUserInfoService>().SetPlayerName("wren");  // a neighbour's
  Play("wait 1\n restart same\n wait 1");
  CHECK(Get<IPlayerManager>().GetPlayer().experience() == 15);
  CHECK(Get<IPlayerManager>().CraftSlotLevel() == 2);
  CHECK(Get<IUserInfoService>().userInfo()->nickname == "Ada");
  CHECK(Get<IUserInfoService>().userInfo()->level == 2);
}

TEST_CASE_FIXTURE(Game, "full showcases are counted by their kinds") {
  AchievementGoalData objective{.goal = 2, .args = Json::Parse(R"({"ident": ["weapon_rack", "table"]})")};
  auto goal = AddGoal<goals::FillShowcaseGaol>(
      GoalType::Achievements, "dresser",
      goals::FillShowcaseGaol::Requirements(AchievementGoalType::fill_showcase, objective, 0));
  auto& goods = Get<inventory::IInventoryManager>();
  for (int i = 0; i < 6; ++i)
    for (const char* item : {"machete", "dressing_gown"})
      goods.AddItemToInventory(item, 1, inventory::ItemSource::Craft, Rarity::common);
  CHECK(goal->currentProgress() == 1);
}

TEST_CASE("the veteran has come far") {
  Game game("as veteran");
  CHECK(game.Get<IFeatureManager>().IsFeatureUnlocked(FeatureType::buy_run_slots));
  CHECK(game.Get<craft::ICraftManager>().Slots().size() == game.Get<IPlayerManager>().craftSlot()->size);
  game.Play("wait 1\n restart same");
}

}  // namespace
