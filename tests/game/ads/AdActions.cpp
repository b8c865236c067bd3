/*
 * Checks how much time or how many repairs an ad action grants, and which requests it takes for
 * its own. GivenAds stands in for the ad manager, so changing its settings changes what the
 * actions calculate afterwards.
 */
#include "game/ads/AdActions.h"
#include "tests/game/ads/GivenAds.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace ads;

TEST_CASE_FIXTURE(heroes::HeroesGame,
                  "a video skips a share of the remaining time, or all of the last minute") {
  ioc.Register<IAdManager, GivenAds>();
  AddDungeons();
  SyncHeroes({Resting(1200), R"("level": 1)"});
  auto rest = [](uint32_t uid) {
    return AdActionSkipRestTime(uid, CharacterType::hero, {}).CalculateRestTime();
  };
  // 30% of 1200 seconds is 360. The second hero isn't resting.
  CHECK(rest(1) == doctest::Approx(360).epsilon(0.001));
  CHECK(rest(2) == 0);

  const double now = Get<IServerTimeModel>().GetTime();
  RKDungeonRun& record = SayRun(R"({"ident": 7, "status": "in_battle"})");
  const AdActionDungeonRunTime run(7, {});
  CHECK_FALSE(run.CanSkip().canSkip);
  // 30% of 100 is 30, which the minimum raises to 60. With 5.2 seconds left, the minimum is cut to
  // the rest and rounded up to 6. A time that has passed gives 0, not a negative number.
  for (auto [left, skipped] : {std::pair(100.0, 60), {5.2, 6}, {-30, 0}}) {
    record.started_at = now + left;
    CHECK(run.CalculateSkipTime() == skipped);
  }
  CHECK(AdActionSkipUpgradeMapItemTime("table_1", {}).CalculateSkipTime() == 0);
  CHECK(AdActionSkipExtentTime("default", 2, {}).CalculateSkipTime() == 0);

  // The cast is valid only because GivenAds was registered above.
  RKAdSettings& settings = static_cast<GivenAds&>(Get<IAdManager>()).settings;
  settings.reward_value = 25;
  CHECK(AdActionRepairItem(7, {}).CalculateRepairCount() == 2);
  settings.available = false;
  CHECK(AdActionRepairItem(7, {}).CalculateRepairCount() == 0);
  // Without an available ad, even the minimum of 60 seconds isn't granted.
  CHECK(rest(1) == 0);
}

TEST_CASE("an ad action recognises the server's answer to its own request") {
  const AdActionUpgradeRarity craft(2, {});
  CHECK(ToJson(craft.ToRequest()) ==
        R"({"id":"pending_id","action_type":"rarity_up","context":{"slot_id":2},"status":null})");
  CHECK(craft.SameRequest(AdActionUpgradeRarity(craft.ToRequest(), {}).ToRequest()));
  CHECK_FALSE(craft.SameRequest(AdActionUpgradeRarity(1, {}).ToRequest()));
  CHECK_FALSE(craft.SameRequest({.action_type = AdActionType::rarity_up}));
  // The same number in another type of action is no match.
  CHECK_FALSE(AdActionRepairItem(2, {}).SameRequest(AdActionDungeonRunTime(2, {}).ToRequest()));
  // Reward actions match even if their names differ.
  CHECK(AdRewardAction("gems", {}).SameRequest(AdRewardAction("coins", {}).ToRequest()));

  const AdActionGuildHelpRequest help("key", {});
  CHECK(help.SameRequest({.action_type = AdActionType::guild_help}));
  CHECK_FALSE(help.SameRequest(help.ToRequest()));
}
