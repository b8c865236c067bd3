/*
 * Plays the achievements, the battle pass and the calendar of daily bonuses against the servers of
 * a played game, and checks what the player ends up with. Scripts passed to `Play` move time,
 * drive the screens and send server messages, while direct calls to the managers act as the
 * player's claims and purchases. The usual pattern is to note a balance, claim, call
 * `TakeRewards`, and compare the difference. `Reconnect` between claims forces a new session, so
 * that a reward paid twice would show in the balance.
 */
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "core/commands/payloads/quests/AchievementPayloads.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "core/commands/time/Timer.h"
#include "core/localisation/ILocalization.h"
#include "game/goals/achievements/IAchievementsHelper.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/rewards/IBattlePassManager.h"
#include "game/rewards/IDailyBonusManager.h"
#include "tests/play/quests/QuestGame.h"

using namespace goals;
using namespace rewards;
using enum ResourceType;

namespace {

struct Veteran : QuestGame {
  // `setUp` is appended after the veteran line, so a derived fixture can add its own `given` lines
  // to the same opening script. The wait follows both, before the test's body runs.
  explicit Veteran(const std::string& setUp = "") : QuestGame("as veteran\n" + setUp) { Play("wait 1"); }

  IAchievementManager& achievements() { return Get<IAchievementManager>(); }
  const AchievementWrapper& achievement(std::string_view ident) {
    // The result of the lookup is dereferenced without a check, so `ident` must name an
    // achievement that the manager already has.
    return *achievements().achievements().At(ident);
  }
  IBattlePassManager& pass() { return Get<IBattlePassManager>(); }
  IDailyBonusManager& calendar() { return Get<IDailyBonusManager>(); }
};

// ---- achievements

TEST_CASE_FIXTURE(Veteran, "an achievement gives its reward once, however often it is claimed") {
  const std::string badge = "red_menu.achievement.trade.household_name";
  CHECK(HasBadge(badge));
  CHECK(achievement("household_name").stat == 23);
  auto group = Get<IAchievementsHelper>().CreateAchievementGroupItemViewModel(achievement("household_name"));
  CHECK(AchievementTools::GetAchievementGroupSubHeader(group.value(), Get<localisation::ILocalization>()) ==
        "<#FFFFFF>3</color> of <#FFFFFF>4</color> earned");

  // The balance is noted before two different achievements are claimed, so the 25 at the end is
  // what both give together.
  int64_t gems = Have(hard);
  achievements().CollectAchievement("roaring_trade");
  achievements().CollectAchievement("household_name");
  // An outdated message says that the claimed achievement is unclaimed. The player must not claim it again.
  Happen(RKUpdateAchievementProgressByServerCommand{
      .ident = "household_name", .progress = 10, .status = AchievementStatus::Ready});
  // The message above has set the status back to Ready, so this claim is refused only if the
  // client remembers its own earlier claim.
  achievements().CollectAchievement("household_name");
  TakeRewards();
  CHECK_FALSE(HasBadge(badge));
  Reconnect();
  // After a new session the claim is tried once more, because the memory of the old session may no
  // longer help. The sum below has to stay the same.
  achievements().CollectAchievement("household_name");
  TakeRewards();
  CHECK(Have(hard) == gems + 25);
}

TEST_CASE_FIXTURE(QuestGame, "the client counts full showcases for an achievement, the server counts sales") {
  auto& manager = Get<IAchievementManager>();
  std::string heard;
  // The listener writes to `heard` by reference. `heard` is declared first because locals are
  // destroyed in reverse order, so it outlives the subscription.
  Subscription hears = manager.onAchievementProgressChanged.AddListener(
      [&](const std::string& ident, int32_t now, int32_t before) {
        // The callback gets the new value before the old one, and the record turns them round:
        // "roaring_trade 0>2" is a rise from 0 to 2.
        heard += Format("{0} {1}>{2} ", ident, before, now);
      });
  Get<IRKCommandServer>().SendCommandToServer(RKCustomerActionCommand{
      .action = CustomerActionType::sell_item, .item = RKCustomerItem{"cap", "common", 2}});
  for (int i = 0; i < 6; ++i)
    Get<inventory::IInventoryManager>().AddItemToInventory("machete", 1, inventory::ItemSource::Craft,
                                                           Rarity::common);
  Play("wait 2");
  // The whole record is compared, so it also shows that no progress of `window_dresser` has been
  // reported up to here. That achievement is checked separately below.
  CHECK(heard == "open_all_hours 0>2 roaring_trade 0>2 ");

  GainExperience(60);
  TakeRewards();
  Play("wait 2\n restart\n wait 1");
  // The manager is fetched again instead of using `manager`, which was obtained before the
  // restart.
  CHECK(Get<IAchievementManager>().achievements().At("window_dresser")->status == AchievementStatus::Ready);
}

TEST_CASE_FIXTURE(Veteran, "the server is asked for progress no more often than the settings allow") {
  int checks = 0;
  Subscription hears = Get<IRKCommandServer>().onSendingMessage.Add(
      [&](const std::string& name) { checks += name == "xserver.achievement_check"; });
  Play("wait 12");
  // Messages sent while the game settled are dropped from the count, so that what follows comes
  // after the three requests.
  checks = 0;
  // Three requests in a row lead to one message within the next 3 seconds, and the count reaches 2
  // only after a further wait of 12.
  for (int i = 0; i < 3; ++i) achievements().RequestAchievementsUpdate();
  Play("wait 3");
  CHECK(checks == 1);
  Play("wait 12");
  CHECK(checks == 2);
}

// ---- the battle pass

// A battle pass of two days and a final reward. Each day has one task: a successful chat with a customer.
const std::string ShortPass = R"(given {"data": {"battlePass": {
    "fromLevel": 2, "daySeconds": 3600, "tasksPerDay": 1, "pointsPerTask": 40, "linked_offers": {"pass_day": 1, "pass_premium": 1},
    "tasks": [{"type": "small_talk_win", "local": true, "goal": 1}],
    "days": [{"free_rewards": [{"item": "hard", "count": 1}], "premium_rewards": [{"item": "hard", "count": 10}]},
             {"free_rewards": [{"item": "hard", "count": 100}], "premium_rewards": [{"item": "hard", "count": 1000}]}],
    "final": {"free_rewards": [{"item": "hard", "count": 10000}], "premium_rewards": [{"item": "soft", "count": 1}]}}}})";

// Each gem reward of the short pass is a different power of ten, so the digits of a balance tell
// which rewards were paid: 1 and 10 for the free and premium rewards of day 1, 100 and 1000 for
// day 2, and 10000 for the free final reward.
struct WithPass : Veteran {
  WithPass() : Veteran(ShortPass) {}
  // One trigger is enough to finish a day, since the pass has one task per day and that task has a
  // goal of 1. `TakeRewards` then clears what the quests give.
  void DoTask() {
    Happen(CustomerActionTrigger{.action = CustomerActionType::roll_energy, .isSuccess = true});
    TakeRewards();
  }
  // The jump of 1h equals the pass's `daySeconds` of 3600. The request must have been sent before
  // the wait, which leaves time for the server's answer to arrive.
  void NextDay() { Play("jump 1h\n expect sent xserver.battle_pass_try_new_day\n wait 2"); }
};

TEST_CASE_FIXTURE(WithPass, "a battle pass can be played from its first day to the next pass") {
  int64_t gems = Have(hard);
  CHECK_FALSE(HasBadge("battle_pass_quest.reward_ready.basic.1"));
  DoTask();
  CHECK(pass().currentDay()->is_complete);
  CHECK(quests().IsQuestCompleted("pass_day1_main"));
  Play("restart same\n wait 1");
  CHECK(HasBadge("battle_pass_quest.reward_ready.basic.1"));
  // The second tap comes before any answer to the first, so the client itself has to ignore it.
  // The badge must go at once too, before the rewards are taken.
  for (int tap = 0; tap < 2; ++tap) pass().ClaimDayReward("1", false);
  CHECK_FALSE(HasBadge("battle_pass_quest.reward_ready.basic.1"));
  TakeRewards();
  Reconnect();
  pass().ClaimDayReward("1", false);
  TakeRewards();
  CHECK(Have(hard) == gems + 1);

  NextDay();
  CHECK_FALSE(quests().GetQuest("pass_day1_main"));
  CHECK_FALSE(pass().CanClaimMainReward(false));
  DoTask();
  // Premium is bought on the second day, after both days' tasks are done. The badge of day 1 shows
  // that premium rewards open for days already completed.
  pass().SetPremium("1");
  CHECK(HasBadge("battle_pass_quest.reward_ready.prem.1"));
  NextDay();
  // The final reward is treated as day 3, one past the two real days, both in the badge's key and
  // on the screen.
  CHECK(HasBadge("battle_pass_quest.reward_ready.basic.3"));
  Play(R"(tap backgroundImage near "days of the pass"
          tap normalReward near "Day 3"
          expect sent xserver.battle_pass_claim_final "free"
          expect sent xserver.battle_pass_claim_day "\"day\":3")");
  // Checked right after the tap and before `TakeRewards`, so the final reward is closed to a
  // second claim without waiting for the player to accept it.
  CHECK_FALSE(pass().CanClaimMainReward(false));
  TakeRewards();
  // 10001 is 1 for day 1 and 10000 for the final reward. The free 100 of day 2 has not been
  // claimed.
  CHECK(Have(hard) == gems + 10001);

  NextDay();
  CHECK(pass().current()->id == 2);
  CHECK(pass().daysCompleted() == 0);
  TakeRewards();
  // 11011 is the earlier 10001 plus the premium 10 and 1000. The hundreds digit stays 0, so the
  // unclaimed free reward of day 2 is not paid out at the end.
  CHECK(Have(hard) == gems + 11011);  // includes the unclaimed premium rewards
  CHECK_FALSE(HasBadge("battle_pass_quest.reward_ready.prem.1"));
  Play("wait 1\n restart same");
}

TEST_CASE_FIXTURE(
    WithPass, "premium rewards that are claimed after the end of the pass are granted only by the server") {
  DoTask();
  pass().SetPremium("1");
  const int64_t gems = Have(hard);
  // The empty sync takes the pass away while the premium 10 of day 1 is still unclaimed. The
  // client must neither credit it by itself nor lose its session over it.
  Play(
      "refuse \n say xclient.sync.battle_pass {\"data\": {}} \n wait 1 \n expect no warning 0 \n expect "
      "ready");
  TakeRewards();
  CHECK(Have(hard) == gems);
}

TEST_CASE_FIXTURE(
    WithPass, "the screen is unblocked after the purchase of a day of the pass, even without enough gems") {
  Play(R"(say xclient.offers.activate {"data": {"ident": "pass_day", "type": "inner",
      "price": [{"type": "resource", "item": "hard", "count": 12}], "contents": [{"type": "battle_pass_day", "item": "1", "count": 1}],
      "client": {"layout": {"type": "service"}}}})");
  for (int64_t gems : {12, 0}) {
    // Adds the difference, which may be negative, so that the balance is exactly 12 or 0 before
    // the purchase. In the first round the price of 12 uses up everything, and in the second
    // nothing can be paid, so both end at 0.
    Get<player::IResourceService>().AddResource(hard, gems - Have(hard));
    pass().BuyDay("1");
    Play("wait 1 \n expect no screenBlocker");
    CHECK(Have(hard) == 0);
  }
}

TEST_CASE_FIXTURE(WithPass,
                  "the client asks for a new day until it begins, and reports the end of the pass") {
  int asked = 0;
  Subscription counts = Get<IRKCommandServer>().onSendingMessage.Add(
      [&](const std::string& name) { asked += name == "xserver.battle_pass_try_new_day"; });
  // The pass has ended, but the server says that it goes on.
  Play(
      R"(say xclient.sync.battle_pass {"data": {"7": {"id": 7, "status": "active", "current_day": 1, "started_at": 9e9,
            "days": {"1": {"finished_at": 5, "started_at": 1}}}}}
          wait 65)");
  // Day 1 is long finished in the synced data, so the client keeps asking. Two requests in 65
  // seconds show that it repeats the question, but at a slow pace.
  CHECK(asked == 2);

  bool isOver = false;
  // The end of a pass is announced by a null pointer, so listeners must check `now` before they
  // use it.
  Subscription hears = pass().battlePassChanged.AddListener([&](const BattlePassPtr& now) { isOver = !now; });
  Play(R"(say xclient.sync.battle_pass {"data": {"7": {"id": 7, "status": "finished"}}})");
  CHECK(isOver);
  // With no pass left, these queries must still be callable and give an empty or false answer.
  CHECK_FALSE(pass().currentDay());
  CHECK_FALSE(pass().DayRewardsClaimed());
}

TEST_CASE_FIXTURE(WithPass, "if the server prolongs the pass, its countdown follows at once") {
  // The timer is fetched once and the same object is read again after the sync. A countdown on the
  // screen that holds it therefore sees the new end without asking for another timer.
  const auto countdown = pass().remainTimer();
  const double before = countdown->duration();
  RKBattlePass longer = *pass().current();
  // `duration` counts whole days: one more adds 86,400 seconds to the timer, although a day of
  // this pass lasts 3600 seconds.
  ++longer.duration;
  Happen(RKSyncBattlePassCommand{.data = {{std::to_string(longer.id), longer}}});
  CHECK(countdown->duration() == before + 86'400);

  longer.id = 0;  // a number like any other
  Happen(RKSyncBattlePassCommand{.data = {{"0", longer}}});
  CHECK(pass().remainTimer());
  // A sync with no passes at all means that there is none, and the timer becomes null.
  Happen(RKSyncBattlePassCommand());
  CHECK_FALSE(pass().remainTimer());
}

TEST_CASE_FIXTURE(WithPass,
                  "days of the pass are bought one at a time, and a failed purchase doesn't block others") {
  // `why` stays empty when `CanBuyDay` gives no reason, so "" in the checks below means that the
  // day can be bought.
  auto whyNot = [&](const char* day) {
    std::string why;
    pass().CanBuyDay(day, &why);
    return why;
  };
  CHECK(whyNot("2") == "Cant buy future days");
  pass().BuyDay("1");
  Play("expect StoreSheet");
  CHECK(whyNot("1") == "Another battle pass action already in progress");
  CHECK_FALSE(pass().CanBuyPremiumPass());
  // Each way out of a purchase has to release the lock that blocks the others: cancelling the
  // sheet here, giving up on a slow answer next, and losing the connection last.
  Play("tap StoreSheet/cancel \n wait 1");
  CHECK(whyNot("1") == "");
  Play(R"(trouble {"delay": 13})");
  pass().BuyDay("1");
  // `trouble {}` ends the delay for later messages, but the purchase already under way is still
  // slow, so the player can stop waiting for it.
  Play("wait 0.2 \n trouble {} \n until \"Stop waiting\" \n tap \"Stop waiting\"");
  CHECK(whyNot("1") == "");
  // The answer to the abandoned purchase may still come, and must not open a sheet that the player
  // no longer wants.
  Play("wait 5 \n expect no StoreSheet 0");
  Play(R"(trouble {"silent": true})");
  pass().BuyDay("1");
  Reconnect();
  CHECK(whyNot("1") == "");
  pass().BuyDay("1");
  Play("expect StoreSheet");
  int64_t gems = Have(hard);
  Play("tap StoreSheet/pay");
  TakeRewards();
  CHECK(Have(hard) == gems + 11);
  CHECK(quests().IsQuestCompleted("pass_day1_main"));
  CHECK(whyNot("1") == "Cant buy complete days");
}

TEST_CASE_FIXTURE(Veteran, "a day that was bought in an earlier pass gives that pass's rewards") {
  Play(R"(say xclient.sync.battle_pass {"data": {
      "4": {"id": 4, "days": {"1": {"free_rewards": [{"item": "hard", "count": 4}]}}},
      "5": {"id": 5, "status": "active", "current_day": 1,
            "days": {"1": {"goal": 9, "finished_at": 9e9, "free_rewards": [{"item": "hard", "count": 50}]}}}}})");
  int64_t gems = Have(hard);
  // Pass 4 is paid for while pass 5 is active. Their day 1 rewards differ, 4 and 50, so the
  // balance shows which pass was used, and the active day must not be marked as claimed.
  pass().AddPaidDay("1", "4");
  TakeRewards();
  CHECK(Have(hard) == gems + 4);
  CHECK_FALSE(pass().currentDay()->is_free_claim);
}

// ---- the daily bonus

const std::string BonusComes = R"(given {"data": {"dailyBonusComes": true}})";

struct WithCalendar : Veteran {
  WithCalendar() : Veteran(BonusComes) {}
};

TEST_CASE_FIXTURE(QuestGame,
                  "the calendar and the battle pass begin when the player reaches the level for them") {
  // This starts from a new player instead of a veteran, because the level has to be reached during
  // the test.
  Play(ShortPass + "\n" + BonusComes + "\n wait 2");
  CHECK(Get<IDailyBonusManager>().totalDays() == 0);
  // A calendar of daily bonuses that comes too early waits until the player reaches level 2.
  Play(R"(say xclient.sync.daily_bonus {"data": {"current_day": 1, "finished_day": 9e9, "days": {"1": {}},
            "elite_days": {"1": {}}}}
          wait 1
          expect no DailyBonusWindow)");
  // The early calendar is stored although its window stays closed, so nothing has to be sent again
  // when the level is reached.
  CHECK(Get<IDailyBonusManager>().totalDays() == 1);
  CHECK_FALSE(Get<IBattlePassManager>().current());
  GainExperience(60);
  TakeRewards();
  Play("wait 3");
  CHECK(Get<IDailyBonusManager>().currentDay() == 1);
  CHECK(Get<IBattlePassManager>().current());
  CHECK(quests().GetQuest("pass_day1_main"));
}

TEST_CASE_FIXTURE(WithCalendar,
                  "each day of the calendar gives its reward once, and missed days can be claimed later") {
  int64_t coins = Have(soft), scrolls = Have(scroll), gems = Have(hard);
  calendar().ClaimDailyBonus(1);
  // An outdated message about some days says that day 1 is unclaimed. The player must not claim it again.
  Happen(RKRecieveChunkDaysCommand{
      .daily_bonus_chunk_days = {.days = {{1, {.rewards = {{.item = "soft", .count = 500}}}}, {99, {}}}}});
  calendar().ClaimDailyBonus(1);
  // The same holds after an outdated sync of the whole calendar.
  DailyBonusData late{.current_day = 1, .finished_day = 9e9};
  late.days.emplace().Set(1, {.rewards = {{.item = "soft", .count = 500}}});
  // The elite days are copied from the present calendar, so the ordinary days, with day 1
  // unclaimed, are the part that is out of date.
  for (const DailyBonusPtr& elite : calendar().eliteDaysBonuses())
    late.elite_days.Set(uint32_t(elite->day), *elite->dailyBonus);
  Happen(RKDailyBonusSyncCommand{.data = late});
  calendar().ClaimDailyBonus(1);
  TakeRewards();
  Reconnect();
  CHECK(calendar().currentDayClaimed());

  Play("restart 3d\n wait 2\n restart 1d\n wait 1");
  // Absences of 3 days and 1 day move the calendar from day 1 to day 3, not to day 5: each return
  // advances it by one day, however long the gap was.
  CHECK(calendar().currentDay() == 3);
  for (int tap = 0; tap < 2; ++tap) calendar().AutoclaimAvailableBonuses();
  TakeRewards();
  // Totals for days 1 to 3, where day 1 was claimed by hand and the rest by the first of the two
  // automatic claims.
  CHECK(std::tuple(Have(soft) - coins, Have(scroll) - scrolls, Have(hard) - gems) == std::tuple(5000, 2, 5));
}

TEST_CASE_FIXTURE(WithCalendar, "the calendar is loaded page by page, and replaced by the next one") {
  // Pages hold 12 days and count from 0, so day 12 is on page 0 and day 13 on page 1. Day 50 would
  // be on page 4 by that rule, but falls back to page 0.
  for (auto [day, page] : {std::pair{1, 0}, {12, 0}, {13, 1}, {48, 3}, {50, 0}})
    CHECK(calendar().FindCurrentPage(day) == page);
  // False means that there is nothing to ask for, as the first page came with the calendar.
  CHECK_FALSE(calendar().DownloadPageIfNeed(0));
  calendar().ClaimDailyBonus(14);  // ignored: its page isn't loaded yet
  CHECK(calendar().DownloadPageIfNeed(1));
  Play(R"(expect sent xserver.get_chunk_daily_bonus "\"day\":13,\"chunk_length\":12"
          wait 1)");
  // The argument is a day, not a page: day 24 is the last one of page 1, which holds days 13 to
  // 24. The size is required first because `back()` needs a page that isn't empty.
  auto page = calendar().GetDailyBonusesPage(24);
  REQUIRE(page.size() == 12);
  CHECK(page.back()->dailyBonus.value().is_special == 1);

  // The next calendar arrives while the window shows a late day of the old one. The window has to
  // leave that day and show the new data, with nothing of the old left.
  Play(R"(until DailyBonusWindow
          tap EliteDailyRewardCarouselItem near eliteCarouselView/"100"
          expect "Day 48"
          say xclient.sync.daily_bonus {"data": {"current_day": 2, "finished_day": 9e9,
            "days": {"2": {}, "40": {}}, "elite_days": {"2": {}}}}
          expect sent xserver.get_chunk_daily_bonus "\"chunk_length\":2"
          expect "Days claimed: 0"
          expect "Day 2"
          expect no eliteCarouselView/"100")");
  // The new data has days 2 and 40, so the total is not the highest day number. Day 3 has no
  // entry, and asking for it gives null.
  CHECK(calendar().totalDays() == 2);
  CHECK_FALSE(calendar().GetBonusInfo(3));
}

}  // namespace
