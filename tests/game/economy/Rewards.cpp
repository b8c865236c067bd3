/*
 * Checks that rewards reach the player once and in the right amount. The reward service gives them
 * at once, while the task service shows a window first and gives the reward when the window
 * closes, or earlier if the game is interrupted. The two fakes record subscriptions and scheduling
 * calls instead of acting on them, and Windows closes reward windows by hand. The helpers tested
 * at the end add up lists of rewards, for display and for running totals.
 */
#include <doctest/doctest.h>

#include "core/application/IApplicationStatusService.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/economy/rewards/ISpecialRewardsManager.h"
#include "game/economy/rewards/RewardsCommonUtils.h"
#include "game/economy/rewards/StackableRewardCollection.h"
#include "game/payments/ISubscriptionManager.h"
#include "gui/core/IUserActivitySchedulerService.h"
#include "tests/game/player/ShoplessPlayer.h"

using namespace economy;
using enum ResourceType;

namespace {

Reward Of(RewardType type, std::string item, int32_t count = 1) {
  return {.type = type, .item = std::move(item), .count = count};
}
Reward Coins(int32_t count) { return Of(RewardType::resource, "soft", count); }
Reward Knife(std::string rarity) {
  return {.type = RewardType::inv_item, .item = "bread_knife", .count = 2, .args = {{"rarity", rarity}}};
}

struct Subscriptions final : payments::ISubscriptionManager {
  bool IsActive(SubscriptionType) const override { return seconds > 0; }
  payments::SubscriptionInfo GetSubscription(SubscriptionType) const override { return {}; }
  void Activate(SubscriptionType, double duration) override { seconds += duration; }
  void Deactivate(SubscriptionType) override {}
  void TryShowAdPremiumNotification() override {}
  double seconds = 0;
};

TEST_CASE_FIXTURE(player::ShoplessPlayer, "the player receives each type of reward") {
  ioc.Register<payments::ISubscriptionManager, Subscriptions>();
  Sync();
  limits().SetLimits(metal, 10);
  auto& rewards = Get<IRewardService>();
  Reward forOthers = Coins(1000);
  // The player lacks this marker, so the 1000 coins must not arrive and soft ends at 5.
  forOthers.reqs = {{RequirementType::marker, 1, "", "others"}};
  rewards.HandleReward(
      std::vector{Coins(5), forOthers, Of(RewardType::resource, "Metal", 15), Knife("epic"),
                  Of(RewardType::inv_item, "cap"), Of(RewardType::inv_misc, "consumable_map", 3),
                  Of(RewardType::unlock_blueprint, "machete"), Of(RewardType::subscription, "ads_premium", 7),
                  Of(RewardType::hero, "medic")});
  CHECK(Amount(soft) == 5);
  // 15 metal meet a limit of 10, and the rest is lost.
  CHECK(Amount(metal) == 10);
  CHECK(goods().GetStackFor("bread_knife", Rarity::epic)->count == 2);
  CHECK(goods().GetStackFor("cap", Rarity::common));
  CHECK(Get<inventory::IMiscItemsManager>().GetCount("consumable_map") == 3);
  CHECK(Get<craft::IBlueprintManager>().BlueprintIsUnlocked("machete"));
  // The count of this subscription is in days: 7 * 86400 seconds.
  CHECK(static_cast<Subscriptions&>(Get<payments::ISubscriptionManager>()).seconds == 7 * 86400);
  CHECK(TakeComplaints() == "");

  rewards.HandleReward(
      std::vector{Of(RewardType::resource, "metal", 15), Of(RewardType::reagent, "duct_tape", 99)},
      RewardHandleContext::OverLimitByDefault);
  // With this context the limit doesn't cut the reward: 10 + 15 = 25.
  CHECK(Amount(metal) == 25);
  CHECK(Get<inventory::IReagentManager>().GetCount("duct_tape") == 99);

  // An unknown resource, a subscription in the wrong letter case and an advertisement can't be
  // given. Each makes one line of complaint and doesn't keep the next from being handled.
  rewards.HandleReward(std::vector{Of(RewardType::resource, "pebbles"),
                                   Of(RewardType::subscription, "ADS_premium"),
                                   Of(RewardType::advertisement, "video")});
  CHECK(std::ranges::count(TakeComplaints(), '\n') == 3);
}

struct Windows : player::ShoplessPlayer {
  Windows() {
    SetDictionary("player", R"({"levels": {"1": {}, "3": {"goal": 999},
      "2": {"goal": 10, "rewards": [{"type": "resource", "item": "hard", "count": 5, "is_overlimit": true}]}}})");
    Sync({{"player", R"({"level": 1})"}});
    Get<NoRewardWindows>().Dispose();  // the test itself closes the reward windows
    open = &Listen<ShowCommonRewardCommand>();
  }
  IRewardTaskService& tasks() { return Get<IRewardTaskService>(); }
  void Close(size_t window) {
    // A copy, because handling the command can open another window, and a growing vector would
    // leave a reference into it dangling.
    ShowCommonRewardCommand shown = open->at(window);
    dispatcher().DispatchCommand(
        CommonRewardHandledCommand{.handledReward = shown.reward, .context = shown.context});
  }
  std::vector<ShowCommonRewardCommand>* open = nullptr;
};

TEST_CASE_FIXTURE(Windows, "a reward is given once, when its window closes") {
  int allDone = 0;
  Subscription listening = tasks().onAllRewardsHandled.Add([&] { ++allDone; });
  auto reward = std::make_shared<const Reward>(Coins(10));
  tasks().HandleReward(reward);
  // The same object counts as one reward, but the equal one made below is a second: 10 + 10 = 20.
  // The 500 aren't added, as the caller has said that it handles them itself.
  tasks().HandleReward(reward);
  tasks().HandleReward(Coins(10));
  tasks().HandleReward(Coins(500), {.handleRewardsByMyself = true});
  CHECK(open->size() == 3);
  CHECK(Amount(soft) == 0);

  // Closing window 0 twice must not pay twice, and the listener hears nothing until the last
  // window is closed.
  for (size_t window : {0, 0, 1}) Close(window);
  CHECK(allDone == 0);
  Close(2);
  CHECK(Amount(soft) == 20);
  CHECK(allDone == 1);
  CHECK_FALSE(tasks().hasPendingRewards());
}

TEST_CASE_FIXTURE(Windows, "rewards that wait for their windows are all given when the game is interrupted") {
  // The 10 experience reach the goal of level 2, so the reward of that level has to be given as
  // well.
  tasks().HandleReward(std::vector{Coins(10), Of(RewardType::player_exp, "", 10)},
                       {.handleContext = RewardHandleContext::OverLimitByDefault});
  SUBCASE("at a reconnect") { Connect(); }
  SUBCASE("when the game goes into the background") {
    Get<IApplicationStatusService>().OnApplicationSaveTempDataEvent.Raise();
  }
  CHECK_FALSE(tasks().hasPendingRewards());
  CHECK(model().level() == 2);
  // The windows can still be closed after the interruption, which must not give anything a second
  // time.
  for (size_t window : {0, 1, 2}) Close(window);
  CHECK(Amount(soft) == 10);
  CHECK(Amount(hard) == 5);
  CHECK(model().experience() == 0);
}

struct Scheduler final : gui::IUserActivitySchedulerService {
  std::shared_ptr<gui::UserActivitySchedulerHandle> TryScheduleForSafeTime(
      gui::UserActivitySchedulerSenderType sender) override {
    // The marks + and - keep the order of the calls.
    calls += "+";
    return std::make_shared<gui::UserActivitySchedulerHandle>(sender);
  }
  void Cancel(gui::UserActivitySchedulerSenderType) override { calls += "-"; }
  std::string calls;
};

TEST_CASE_FIXTURE(player::ShoplessPlayer,
                  "a returning player's rewards wait until the screen is free, and are collected once") {
  ioc.Register<gui::IUserActivitySchedulerService, Scheduler>();
  const std::string gift = R"({"data": [{"type": "resource", "item": "hard", "count": 30}]})";
  Sync({{"retargeting", gift}});
  dispatcher().onSyncReady.Raise();
  // The empty list takes the gift back before it was collected, so the scheduled moment has to be
  // cancelled.
  Sync({{"retargeting", R"({"data": []})"}});
  CHECK(static_cast<Scheduler&>(Get<gui::IUserActivitySchedulerService>()).calls == "+-");

  Sync({{"retargeting", gift}});
  // The first call uses up the reward and tells the server; the second finds nothing and only
  // complains.
  for (int i = 0; i < 2; ++i) Get<ISpecialRewardsManager>().CollectRewardType(SpecialRewardType::Retargeting);
  CHECK(Amount(hard) == 30);
  CHECK(TakeSent() == "xserver.retargeting_apply_rewards {}\n");
  CHECK(TakeComplaints() == "No Retargeting rewards to collect\n");
}

TEST_CASE_FIXTURE(player::ShoplessPlayer,
                  "reward windows add up equal rewards, and running totals also add up different rarities") {
  std::vector rewards{
      Of(RewardType::inv_misc, "booster_key_tier_01"), Knife("epic"), Coins(10),    Knife("common"),
      Of(RewardType::inv_misc, "consumable_map"),      Coins(5),      Knife("epic")};
  RewardsCommonUtils::Grouped grouped = RewardsCommonUtils::StackRewardsByVisual(rewards);
  std::string shown;
  for (const auto& [type, group] : grouped)
    for (const Reward& reward : group) shown += Format("{0}:{1} ", reward.item, reward.count);
  // Coins are 10 + 5 and epic knives 2 + 2, while the common knives stay apart. The groups come in
  // an order of their own, not in that of the list.
  CHECK(shown == "soft:15 bread_knife:4 bread_knife:2 consumable_map:1 booster_key_tier_01:1 ");
  CHECK(RewardsCommonUtils::HasKeysOrLootBox(grouped));

  StackableRewardCollection total;
  total.AddReward(rewards);
  // The rarity doesn't count in the type hash, so a rare knife, which isn't in the list, finds the
  // sum 2 + 2 + 2.
  CHECK(total.rewards().At(Knife("rare").GetTypeHash()).count == 6);
}

}  // namespace
