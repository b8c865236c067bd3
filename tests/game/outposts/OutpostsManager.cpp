/*
 * Checks how outposts gather resources, stop and start work, grant income for a video and are
 * announced, and how an income is written. The fixture opens one outpost and records badges and
 * announcements from the dispatcher's commands. Frame moves the clock by a number of seconds, and
 * amounts follow from the speed per hour and the time; later steps of a test build on the amounts
 * that earlier ones left.
 */
#include "core/commands/badges/NotificationCommands.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostCommands.h"
#include "game/outposts/OutpostServices.h"
#include "game/outposts/ResourcePerPeriodFormatHelper.h"
#include "game/outposts/UnlockedOutpostRewardService.h"
#include "tests/game/inventory/GoodsGame.h"
#include "tests/support/TestTexts.h"

using namespace outposts;

namespace {

// A game with an outpost that gathers 20 units of its first resource per hour, and 10 of its second.
struct Outposts : inventory::GoodsGame {
  Outposts() {
    OutpostServices().RegisterServices(ioc);
    RegisterOutpostSubscribers(subscriberList);
    Sync({{"xclient.sync.outposts", R"({"outposts": {"outpost_1": {"status": "open", "is_worked": 1}}})"}});
    // Removes the furniture, but not the resource limits that it has set.
    manager().SetOutpostMapData(id, {});
    dispatcher().AddHandler(this, &Outposts::OnBadge);
    dispatcher().AddHandler(this, &Outposts::OnBadgeGone);
    dispatcher().AddHandler(this, &Outposts::OnShow);
  }
  void OnBadge(const NewNotificationCommand& badge) { badges.insert(badge.pattern); }
  void OnBadgeGone(const DisposeNotificationCommand& badge) { badges.erase(badge.pattern); }
  void OnShow(const ShowOpenedOutpostCommand& show) {
    told += show.outpostId + " ";
    // Closes the announcement at once, as a player would, so the next one can follow.
    show.onClosed();
  }

  IOutpostsManager& manager() { return Get<IOutpostsManager>(); }
  OutpostState& state() { return *manager().GetOutpostState(id); }
  ResourceInfo& first() { return state().resources.At("res_outpost_1"); }

  const std::string id = "outpost_1";
  // A multiset keeps equal badges apart, so a badge that is shown twice counts as 2.
  std::multiset<std::string> badges;
  std::string told;
};

}  // namespace

TEST_CASE_FIXTURE(Outposts,
                  "an outpost's resources grow up to their limit, and are claimed in whole pieces") {
  int changes = 0;
  Subscription listening = manager().onChangeResource.Add(
      [&](const std::string& name, const Resources&) { changes += name == id; });
  // 3825 s at 20 per hour give 3825 / 3600 * 20 = 21.25.
  Frame(3825);
  CHECK(first().amount == doctest::Approx(21.25));
  Frame(1);
  // The clock goes back by an hour, which must not take away resources.
  Frame(-3600);
  CHECK(first().amount == doctest::Approx(21.25).epsilon(0.001));
  CHECK(changes == 1);

  manager().ClaimReward(id);
  CHECK(Amount(ResourceType::res_outpost_1) == 21);
  CHECK(first().amount == doctest::Approx(0.25).epsilon(0.01));
  CHECK(Sent().ends_with("claim_outpost_resources "));
  changes = 0;
  Frame(1);
  CHECK(changes == 0);  // no event until the amount reaches the next whole number

  server->Say("xclient.outposts.change_working", R"({"outposts_id": "outpost_1", "is_worked": 0})");
  server->Say("xclient.outposts.recalc", R"({"outposts": {"outpost_1": {"res_outpost_1": 200}}})");
  Frame(3600);
  // While the outpost is stopped, the server's 200 stays, though it is over the limit, and no
  // badge appears. Working again cuts it to the limit of 60, and the badge comes once, not in each
  // frame.
  CHECK(first().amount == 200);
  CHECK(first().speed == 0);
  CHECK_FALSE(badges.contains("global_map.rescap.outpost_1"));
  manager().SetCounterBlockedIfChanged(id, false);
  for (int frame = 0; frame < 3; ++frame) Frame(1);
  CHECK(first().amount == 60);
  CHECK(badges.count("global_map.rescap.outpost_1") == 1);
  manager().ClaimReward(id);
  CHECK_FALSE(badges.contains("global_map.rescap.outpost_1"));
}

TEST_CASE_FIXTURE(Outposts, "furniture sets an outpost's speed and limits, and may block it") {
  shop::MapData map;
  map.map_items.Set("c", std::make_shared<MapItem>(
                             MapItem{.name = "outpost_counter", .level = 2, .type = "outpost_counter"}));
  Get<shop::IOutpostMaps>().SetOutpostMapData(id, map);
  // The limit follows the counter's level, with 60 for each: 2 * 60 = 120, and 180 at level 3.
  CHECK(first().limit == 120);
  manager().OnUpdateCounter(id, 3);
  CHECK(first().limit == 180);
  manager().ChangePrestige(id, 44);
  Frame();
  CHECK(first().speed == doctest::Approx(20 + 16));

  // The second call changes nothing, so it sends no message and gives no second warning.
  for (bool blocked : {true, true}) manager().SetCounterBlockedIfChanged(id, blocked);
  CHECK(Sent() == "outpost_change_working ");
  CHECK(warnings == "outpost_counter_block ");
  CHECK_FALSE(state().isWorked);

  // If a sync shows that the server has missed the last message, it is sent again.
  manager().SetCounterBlockedIfChanged(id, false);
  // Discards the message about unblocking, so that the check below sees only the repeated one.
  Sent();
  server->Say("xclient.sync.outposts", R"({"outposts": {"outpost_1": {"status": "open", "is_worked": 0}}})");
  manager().SetCounterBlockedIfChanged(id, false);
  CHECK(Sent() == "outpost_change_working ");
}

TEST_CASE_FIXTURE(Outposts, "a video gives the income of some hours, and the next one is available later") {
  const IOutpostsManager::Amounts skipped = manager().CalculateSkippedResources(id);
  // Two hours of income: 2 * 10 = 20 and 2 * 20 = 40.
  CHECK(skipped == IOutpostsManager::Amounts{{"res_outpost_2", 20}, {"res_outpost_1", 40}});
  manager().TakeAdReward(skipped);
  CHECK(Amount(ResourceType::res_outpost_1) == 40);
  manager().UpdateLastAdvertisement(id);
  Frame(600);
  CHECK_FALSE(manager().CanShowAdByServer(id));
  // The wait must be longer than 600 s, so it ends with this second.
  Frame(1);
  CHECK(manager().CanShowAdByServer(id));
  // A last ad dated in the far future doesn't prevent the next.
  server->Say("xclient.sync.outposts",
              R"({"outposts": {"outpost_1": {"status": "open", "last_advertisement": 4e9}}})");
  CHECK(manager().CanShowAdByServer(id));
  server->Say("xclient.outposts.close", R"({"outpostId": "outpost_1"})");
  CHECK_FALSE(manager().CanShowAdByServer(id));
}

TEST_CASE_FIXTURE(Outposts, "a new outpost is announced when a screen allows it, also after a restart") {
  for (const char* won : {"a", "b", "a"}) manager().unlockOutpostRewardService().OpenOutpost(won);
  CHECK(badges ==
        std::multiset<std::string>{"global_map.outpost_unlocked.a", "global_map.outpost_unlocked.b"});

  // This second service gets only the dispatcher, so it must find a and b in what the first one
  // has stored.
  UnlockedOutpostRewardService restarted(dispatcher());
  restarted.SetOnCompleteAction([&] { told += "done "; });
  for (int opening = 0; opening < 3; ++opening) restarted.TryShowOpenedOutpost();
  for (bool show : {true, true}) restarted.EnableShow(show);
  restarted.OpenOutpost("c");
  // Each outpost is announced once, in the order in which it was won. The lone "done" shows that
  // the action also runs when nothing is left to announce.
  CHECK(told == "a done b done done c done ");
  CHECK(badges.empty());
}

TEST_CASE("an income is shown per day, hour, minute or second, so that the number is small") {
  TheGame::ioc().Register<localisation::ILocalization, localisation::TestTexts>();
  auto& texts =
      static_cast<localisation::TestTexts&>(TheGame::ioc().Require<localisation::ILocalization>()).texts;
  for (std::string period : {"day", "hour", "min", "sec"})
    texts["gui/resource/speed_" + period] = "{0}/" + period;
  // From hours on, a smaller period is used only above 60, so 60 per hour, which is 1 per minute,
  // stays as it is. 3601 per hour is about 60.02 per minute, so it is shown as 1 per second.
  for (auto [perDay, text] : {std::pair(0, "0/day"),
                              {23, "23/day"},
                              {48, "2/hour"},
                              {60 * 24, "60/hour"},
                              {3600 * 24, "60/min"},
                              {3601 * 24, "1/sec"}})
    CHECK(ResourcePerPeriodFormatHelper::LocalizedIncomePerDay(perDay) == text);
}
