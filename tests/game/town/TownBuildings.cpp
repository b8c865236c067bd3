/*
 * Checks buying, investing in and upgrading town buildings, together with the view models that
 * show them to the player. The tests feed state in as server messages, through SyncCamp() and
 * GuildInvests(), then call the building service directly or through the city's view models. They
 * read the results from the resources, the counters and the commands that were sent. The building
 * service follows the server at once, while the city keeps the old level until the player has been
 * shown the change, so the two can differ for a while.
 */
#include "core/application/IApplicationStatusService.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "engine/device/Preferences.h"
#include "game/economy/ICounterService.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "tests/game/heroes/HeroesGame.h"
#include "tests/support/ExpectErrors.h"

using namespace town;

namespace {

// A town with a boot camp, which costs 1,500 coins and needs player level 4. Its levels need 0, 10, 25, 45,
// 70 and 100 investments. Heroes can reach level 4, and one more for each level of the boot camp.
struct Buildings : heroes::HeroesGame {
  // Puts the player at level 4, which the camp needs, and sets his own investments. Doubled braces
  // are literal ones for Format. The discounts are 10 percent from 5 investments and 20 percent
  // from 10, listed with the larger one first.
  void SyncCamp(int level, int investments) {
    Sync({{"xclient.sync.player", R"({"level": 4, "heroes_max_level": 4})"},
          {"xclient.sync.town",
           Format(R"({{"data": {{"ruin": {{}}, "boot_camp": {{"level": {0}, "investments": {1}, "flags": 3,
             "discount_interval": {{"1": {{"from": 10, "discount_persent": 20}}, "2": {{"from": 5, "discount_persent": 10}}}}}}}}}})",
                  level, investments)}});
  }
  // The message carries the total of the other members, not an increase: 8 after 41 means that the
  // guild now has less. The player's own investments come on top.
  void GuildInvests(int total) {
    server->Say(
        "xclient.town.outer_investments",
        Format(R"({{"data": {{"building_ident": "boot_camp", "outer_investments_total": {0}}}}})", total));
  }
  // The building that is the guild's goal gets 15 percent off: one investment for 1,500 coins then
  // costs 1,275.
  void SetGuildGoal(std::string ident) {
    dispatcher().DispatchCommand(GuildTargetBuildingUpdatedCommand{.data = {std::move(ident), 15}});
  }
  ITownBuildingsService& buildings() { return Get<ITownBuildingsService>(); }
  ITownBuildingViewModelsService& city() { return Get<ITownBuildingViewModelsService>(); }
  ITownBuilding& camp() { return *buildings().GetBuilding("boot_camp"); }
  int64_t investments() { return Get<economy::ICounterService>().GetCounter("invest_count"); }
  player::PlayerModel& player() { return Get<player::IPlayerManager>().GetPlayer(); }
};

}  // namespace

TEST_CASE_FIXTURE(Buildings, "a building has an effect once it is bought and the player has its level") {
  SyncHeroes({R"("level": 4)"});
  roster().AddExperience(1, CharacterType::hero, 500, true);
  const std::string capped = NotificationHelper::GetNameForLevelCapHero(1);
  CHECK(badges.contains(capped));
  CHECK(buildings().GetBuilding("smithy")->workers() == std::vector<std::string>{"smith"});
  CHECK(buildings().GetBuilding("weavery")->factory() == "weavery");
  // One coin short of the price, so nothing may be bought.
  SetAmount(ResourceType::soft, 1499);
  buildings().BuildingPurchase("boot_camp", DealType::deal_soft);
  CHECK_FALSE(camp().purchased());
  SetAmount(ResourceType::soft, 4000);
  // The second purchase must be refused without taking coins: 4000 - 1500 = 2500, and one command
  // is sent.
  for (int twice = 0; twice < 2; ++twice) buildings().BuildingPurchase("boot_camp", DealType::deal_soft);
  // The camp is bought, but the player hasn't reached its level yet, so it takes no investments.
  CHECK(buildings().Invest("boot_camp", 1, DealType::deal_soft) == InvestResult::Failed);
  CHECK(Amount(ResourceType::soft) == 2500);
  CHECK(Sent() == "unlock_building ");

  player().SetLevel(4, true);
  for (int second = 0; second < 3; ++second) Frame(1);
  CHECK(buildings().CanInvestTo("boot_camp"));
  CHECK(camp().level() == 1);
  // The base limit of 4 plus the camp's level 1. The hero who was stuck at level 4 can grow again,
  // so his badge goes.
  CHECK(player().GetMaxCharacterLevel() == 5);
  CHECK_FALSE(badges.contains(capped));
}

TEST_CASE_FIXTURE(
    Buildings, "investments cost what the city shows, with the discounts for amounts and the guild's goal") {
  // At the camp's level 5, an investment costs 1,500 coins or 15 gems before discounts.
  const struct {
    const char* goal;
    int32_t count;
    bool isSoft;
    int64_t price;
  } rows[] = {{"", 10, true, 15000},
              {"", 4, false, 60},
              {"inn", 5, false, 68},
              {"", 10, false, 120},
              {"boot_camp", 1, true, 1275},
              {"boot_camp", 5, false, 56},
              {"boot_camp", 2000000, true, 2550000000},
              {"", 1, true, 1500}};
  SyncCamp(5, 70);
  for (const auto& row : rows) {
    CAPTURE(row.price);
    const ResourceType currency = row.isSoft ? ResourceType::soft : ResourceType::hard;
    auto invest = [&] {
      return city().Invest("boot_camp", row.count, row.isSoft ? DealType::deal_soft : DealType::deal_hard);
    };
    SetGuildGoal(row.goal);
    CHECK(city().GetBuildingViewModel("boot_camp")->InvestmentsPrice(row.count, row.isSoft) == row.price);
    // One unit less than the price must fail, and the exact price must leave nothing.
    SetAmount(currency, row.price - 1);
    CHECK(invest() == InvestResult::Failed);
    SetAmount(currency, row.price);
    const int64_t counted = investments();
    CHECK(invest() == InvestResult::Completed);
    CHECK(Amount(currency) == 0);
    Sent();
    CHECK(investments() == counted);  // counted only after the server's answer
    Commit("invest_town");
    CHECK(investments() == counted + row.count);
  }
  CHECK(buildings().Invest("boot_camp", -5, DealType::deal_soft) == InvestResult::Failed);
  // The total stops at the 100 that the next level needs, though all the investments above were
  // accepted. The level itself waits for UpgradeBuilding().
  CHECK(camp().totalInvestsCount() == 100);
  CHECK(camp().level() == 5);
  // The sum of the counts in all the rows. The refused -5 isn't in it.
  CHECK(investments() == 2000036);

  for (ResourceType type : {ResourceType::soft, ResourceType::res_outpost_1, ResourceType::res_outpost_2,
                            ResourceType::res_outpost_3})
    SetAmount(type, 60000);
  Sent();
  // The second call comes when the camp is already at its highest level. It must neither send a
  // command nor take another 25,000 coins.
  for (int twice = 0; twice < 2; ++twice) buildings().UpgradeBuilding("boot_camp");
  CHECK(Sent() == "level_up_building ");
  CHECK(camp().IsMaxLevel());
  CHECK(Amount(ResourceType::soft) == 35000);
}

TEST_CASE_FIXTURE(Buildings,
                  "the guild's investments raise and lower a building's level, which the city shows later") {
  SyncCamp(1, 4);
  auto shown = city().GetBuildingViewModel("boot_camp");
  auto unseen = [&] { return ToJson(city().notClaimedNotifications()); };
  std::string changes;
  auto listening = city().onChangeLevel.Add([&](const std::string& ident, int32_t from, int32_t to) {
    changes += Format("{0} {1}>{2} ", ident, from, to);
  });

  // Stores the levels that the player has seen, here level 1, as the base for later notifications.
  Get<IApplicationStatusService>().OnApplicationSaveTempDataEvent.Raise();
  GuildInvests(41);
  // The player's 4 and the guild's 41 make 45, just enough for level 4. Heroes may then reach 4 +
  // 4 = 8.
  CHECK(camp().level() == 4);
  CHECK(player().GetMaxCharacterLevel() == 8);
  Ref<ITownBuilding> old = &camp();
  GuildInvests(8);
  // The update has replaced the building object, so a kept reference is empty and camp() has to be
  // asked again. The new object must still have the player's own investments and the discounts.
  CHECK_FALSE(old);
  // 4 + 8 = 12 investments give level 2, which begins at 10, and leave 2 towards the next.
  CHECK(camp().currentInvestmentsProgress() == 2);
  CHECK(camp().myInvestmentsCount() == 4);
  CHECK(camp().GetPerTickDiscountPercent(10) == 20);
  CHECK(buildings().CanInvestTo("boot_camp"));
  CHECK(player().GetMaxCharacterLevel() == 6);

  CHECK(shown->townBuilding()->level() == 1);
  // The notification leads from the level last seen to the present one. The short rise to level 4
  // leaves no trace.
  CHECK(unseen() == R"({"boot_camp":{"ident":"boot_camp","fromLevel":1,"toLevel":2}})");
  city().ClaimChangeLevelNotification("boot_camp");
  dispatcher().DispatchCommand(SyncTownViewModelsCommand{.registerNotifications = false});
  CHECK(changes == "boot_camp 1>2 ");
  CHECK(unseen() == "{}");

  SetAmount(ResourceType::soft, 50000);
  city().Invest("boot_camp", 12, DealType::deal_soft);
  // The progress grows at once, 2 + 12 = 14 of the 15 between levels 2 and 3, while the building
  // in the view still has its old total of 12. The investment that fills the level brings the view
  // up to 12 + 12 + 1 = 25.
  CHECK(shown->currentInvestmentsProgress() == 14);
  CHECK(shown->townBuilding()->totalInvestsCount() == 12);
  city().Invest("boot_camp", 1, DealType::deal_soft);
  CHECK(shown->IsReadyToLevelUp());
  CHECK(shown->townBuilding()->totalInvestsCount() == 25);

  // A level that the player has seen isn't new after a reconnect.
  dispatcher().onSyncReady.Raise();
  CHECK(unseen() == "{}");

  GuildInvests(7);  // less than before, because a member has left the guild
  // Drops the commands sent so far. The player's own 4 + 12 + 1 = 17 and the guild's 7 make 24,
  // one short of level 3, so the upgrade must send nothing.
  Sent();
  buildings().UpgradeBuilding("boot_camp");
  CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(Buildings, "a level that was reached while the player was away is shown when he is back") {
  ExpectErrors expected("a record in the preferences");
  ThePreferences().SetText("PcksFmfyakyrOknqzeyilwrhbStuwjCvegqok_jkthntb_zdkdj292", "{broken");
  SyncCamp(3, 25);
  // An unreadable record is reported as an error, but the service still starts, without
  // notifications.
  CHECK(city().notClaimedNotifications().empty());
  Get<IApplicationStatusService>().OnApplicationSaveTempDataEvent.Raise();

  // Removing the service stands for closing the game: the next city() builds a new one, which has
  // only the preferences to learn the old level from.
  ioc.Remove<ITownBuildingViewModelsService>();
  SyncCamp(5, 70);
  city();
  ioc.Remove<ITownBuildingViewModelsService>();
  ThePreferences().Delete("OufhRwfekkktOdcbVennjbPkcrzna_BDOH_FHH_mnuf");
  // The change from level 3 survives a second restart, even with one of the stored records gone.
  CHECK(city().notClaimedNotifications().At("boot_camp").fromLevel == 3);
}
