/*
 * Checks what the player sees of quests, achievements, the battle pass, the calendar and the
 * returning player's gift. Some tests call the sorting, icon and milestone helpers directly with
 * prepared data, and others drive the real screens by scripts and look for texts and windows. The
 * quest lists use one-letter idents, so that an order can be compared as a short word. A quest's
 * activation time also sets the level in its text, which lets a script find one particular quest.
 */
#include "game/rewards/IBattlePassManager.h"
#include "gui/quests/bar/QuestsSideBarService.h"
#include "gui/quests/common/QuestIconsGuiHelper.h"
#include "gui/quests/indicator/AchievementsIndicatorService.h"
#include "gui/quests/list/QuestsSortingHelper.h"
#include "tests/play/quests/QuestGame.h"

namespace quests_gui {

namespace {

using enum ResourceType;

// A new player's game, in which the servers give no quests.
struct Unasked : QuestGame {
  // With the servers' own quests emptied, the lists hold nothing but what a test gives, so whole
  // orders can be compared.
  Unasked() : QuestGame(R"(given {"data": {"quests": {}}})") { Play("wait 1"); }

  // `kind` is "common", "story" or "guild"; "day" and "task" are quests of the battle pass.
  QuestPtr GiveOne(const std::string& ident, std::string_view kind, bool isComplete, int32_t time = 1) {
    // Both "story" and "common" become "task" here. They differ by the `story_quest` flag below.
    const char* type = kind == "guild"                   ? "bounty_board"
                       : kind == "day" || kind == "task" ? "battle_pass"
                                                         : "task";
    // A complete quest has goal 1, which a new player has already met. Any other has goal 50 +
    // `time`: a quest with time 7 reads "Reach level 57", out of reach and different from the
    // rest. The double braces are literal ones for `Format`.
    return Give(ident, Format(R"("type": "{0}", "activate_time": {1}, "stash": {{"last_update_time": {1}}},
        "client": {{"sidebar_show": true, "story_quest": {2}}}, "rewards": [{{"item": "soft", "count": 1000}}],
        "objectives": [{{"type": "{3}", "goal": {4}}}])",
                              type, time, kind == "story" ? "true" : "false",
                              kind == "day" ? "collect_battle_pass_point" : "reach_level",
                              isComplete ? 1 : 50 + time));
  }
};

// The idents are joined without a separator, which is readable because each is a single letter.
std::string Idents(const std::vector<QuestPtr>& quests) {
  std::string idents;
  for (const QuestPtr& quest : quests) idents += quest->ident();
  return idents;
}

TEST_CASE_FIXTURE(Unasked,
                  "the window lists complete quests first, and groups those of the story and of the pass") {
  auto sorted = [](std::vector<QuestPtr> quests) {
    QuestsSortingHelper::SortForWindow(quests);
    return Idents(quests);
  };
  QuestPtr a = GiveOne("A", "common", true, 100), b = GiveOne("B", "story", false, 300),
           c = GiveOne("C", "common", false, 200), d = GiveOne("D", "story", true, 50),
           e = GiveOne("E", "guild", false, 10), f = GiveOne("F", "common", false, 250),
           m = GiveOne("M", "day", false), p = GiveOne("P", "task", true);
  // The story leads, with complete D before B. Then come complete A and guild quest E, and the
  // rest by time with the newest first: F at 250 before C at 200.
  CHECK(sorted({a, b, c, d, e, f}) == "DBAEFC");
  // The quests of the pass stay together as P and M, although P is complete and M is not. As the
  // last case shows, P without M comes even before complete A.
  CHECK(sorted({c, f, m, a, p}) == "AFPMC");
  CHECK(sorted({m, a, p}) == "APM");
  CHECK(sorted({c, a, p}) == "PAC");
  Play("expect questsButton/news\n tap questsButton\n inspect\n drag carouselView up 500\n inspect");
  // The mark for news has to be gone once the player has opened the window and left it again.
  Play("key back\n expect no questsButton/news");
}

TEST_CASE_FIXTURE(Unasked, "the side bar has the story on top, and fills a gap with the next quest") {
  auto chart = [&] { return Idents(Get<QuestsSideBarService>().GetTopQuests()); };
  Play("expect no questsButton");
  GiveOne("E", "common", false, 3);
  GiveOne("C", "common", false, 7);
  GiveOne("B", "common", false, 9);
  // The newest comes first: times 9, 7 and 3 give B, C, E.
  CHECK(chart() == "BCE");
  GiveOne("A", "common", true, 5);
  // Complete A goes to the top in spite of its middling time of 5. There is room for three quests,
  // so E, the oldest, drops out.
  CHECK(chart() == "ABC");
  GiveOne("G", "guild", false, 2);
  GiveOne("D", "story", false, 1);
  // D and G have the lowest times of all, 1 and 2, so kind counts before time: first the story,
  // then the guild.
  CHECK(chart().starts_with("DG"));
  for (const char* ident : {"G", "A"})
    Play(Format(R"(say xclient.quests_remove {{"data": {{"quest_id": "{0}"}}}})", ident));
  // With G and A gone, B and C move up into the free places, and E at time 3 still has to wait.
  CHECK(chart() == "DBC");
  // "Reach level 57" is quest C, which was given at time 7.
  Play(R"(wait 4
          inspect
          tap backgroundImage near "Reach level 57"
          expect QuestsWindow)");
}

TEST_CASE_FIXTURE(
    Unasked, "a quest gives its reward once, and only it is removed, even if the list changes meanwhile") {
  GiveOne("A", "common", true, 2);
  GiveOne("B", "common", false, 1);
  int64_t coins = Have(soft);
  Play(R"(tap questsButton
          wait 1
          expect QuestsWindow/"1,000"
          trouble {"delay": 4}
          tap selector near "Reach level 1")");
  // Announces a change of the pass while the answer to the claim is still delayed. The list must
  // keep treating the tapped quest as the claimed one.
  Get<rewards::IBattlePassManager>().battlePassChanged.Shoot(nullptr);
  // A has to vanish before the delayed answer arrives, and B, whose goal is 50 + 1, has to stay.
  // The last wait outlasts the delay of 4, so that a second payment would show in the coins.
  Play(R"(wait 1.5
          expect no QuestsWindow/"Reach level 1" 0.1
          expect QuestsWindow/"Reach level 51"
          wait 8)");
  CHECK(Have(soft) == coins + 1000);
}

TEST_CASE_FIXTURE(Unasked, "an objective has the icon of its subject") {
  // An empty path means no icon. That happens when the filters name no subject, and also for
  // `customer_buy_item`, even though its filter names the same machete that gives `sell_item` an
  // icon.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"type": "collect_resource", "filters": {"type": ["hard"]}})", "Content/MainResources/hard"},
      {R"({"type": "sell_item", "filters": {"ident": ["machete"]}})", "Content/Items/machete"},
      {R"({"type": "sell_item"})", ""},
      {R"({"type": "customer_buy_item", "filters": {"ident": ["machete"]}})", ""},
      {R"({"type": "dungeon_run_win", "filters": {"ident": ["mall"]}})", "Content/Dungeons/Locations/mall"},
      {R"({"type": "collect_reagent", "filters": {"ident": ["duct_tape"]}})",
       "Content/Special_resources/duct_tape"},
      {R"({"type": "bp_talent_node_level", "filters": {"ident": ["blade"]}})",
       "Content/PrioritizedCache/0/Filters/blade"},
  };
  for (auto [objective, address] : cases)
    CHECK(QuestIconsGuiHelper::GetObjectiveIconFullPath(FromJson<QuestObjective>(objective)) == address);
}

TEST_CASE("objectives in the fake servers' data have texts and icons") {
  QuestGame game("as veteran");
  game.Play("wait 1");
  const std::pair<const char*, const char*> cases[] = {
      {R"("local": true, "type": "discount")", "Give 4 discounts"},
      {R"("local": true, "type": "surcharge")", "Add 4 surcharges"},
      {R"("local": true, "type": "change_item")", "Suggest other goods 4 times"},
      {R"("local": true, "type": "small_talk_win")", "Charm 4 customers in chats"},
      {R"("type": "hire_hero")", "Hire 4 heroes"},
      {R"("type": "total_prestige", "goal": 99999)", "Reach 99,999 prestige with furniture"},
      {R"("type": "map_item_min_level", "item": "counter", "goal": 5)", "Upgrade the Counter to level 5"},
      {R"("type": "placed_map_items", "filters": {"ident": ["fern"]})", "Tap Design and put up 4× Fern"},
      {R"("local": true, "type": "collect_reagent", "filters": {"ident": ["duct_tape"]})",
       "Find 4× Duct Tape on raids"},
      {R"("type": "bp_talent_node_level", "filters": {"ident": ["blade"]})", "Learn 4 talents: Blade"},
  };
  for (auto [objective, words] : cases) {
    // The goal of 4 is a default written before the row's own text. A row that brings its own goal
    // repeats the key later in the object, and the later value counts: the expected texts show
    // 99,999 and level 5.
    game.Give("one", Format(R"("type": "task", "client": {{"sidebar_show": true, "story_quest": true}},
        "objectives": [{{"goal": 4, {0}}}])",
                            objective));
    // The quest is removed at the end of each round, because the next one gives a quest with the
    // same ident.
    game.Play(Format(R"(expect questsSideBarLocation/"{0}"
                        wait 2
                        inspect
                        say xclient.quests_remove {{"data": {{"quest_id": "one"}}}})",
                     words));
  }
}

// ---- achievements

TEST_CASE("an achievement is announced at its start, at certain percentages and when it is complete") {
  const struct {
    // No value and 0 are different cases: without a value there are no steps of progress to
    // announce, while the last row has a step of 0.
    std::optional<int32_t> chunkPercents;
    bool showsStart;
    int32_t from, to;
    // No value means that nothing is announced, which is not the same as a milestone of 0.
    std::optional<int32_t> milestone;
  } cases[] = {{10, false, 35, 41, 20},  {10, false, 41, 55, {}}, {10, false, 55, 100, 50},
               {10, true, 0, 3, 1},      {10, false, 0, 3, {}},   {{}, true, 3, 150, {}},
               {{}, false, 3, 200, 100}, {0, false, 3, 4, 0}};
  // The target is 200, so progress is halved to get percents. From 35 to 41 is 17.5 to 20.5, which
  // passes 20. From 41 to 55 ends at 27.5 and passes no step of 10. From 55 to 100 passes 30, 40
  // and 50, and the highest is reported. Completion gives 100 even without steps.
  for (const auto& row : cases) {
    CAPTURE(&row - cases);
    AchievementTemplate template_;
    template_.client = {.progress_chunk_size_percents = row.chunkPercents,
                        .show_progress_start = row.showsStart};
    // The status has to agree with the progress, so it is Ready exactly when the row reaches 200.
    AchievementWrapper achievement{template_, 200, row.to,
                                   row.to == 200 ? AchievementStatus::Ready : AchievementStatus::Active};
    CHECK(AchievementsIndicatorService::ReachedMilestone(achievement, row.from) == row.milestone);
  }
}

TEST_CASE("the shop's screen shows the newest milestone of each achievement") {
  QuestGame game("as veteran");
  // The messages come while the quests window covers the shop, so their indicators must wait until
  // it is closed. `cottage_industry` reports 260 and then 380, and the player is expected to see
  // the later value, 380/500.
  game.Play(R"(tap questsButton
    say xclient.achievements_update {"ident": "cottage_industry", "progress": 260}
    say xclient.achievements_update {"ident": "roaring_trade", "progress": 750}
    say xclient.achievements_update {"ident": "cottage_industry", "progress": 380}
    wait 1
    expect no AchievementIndicatorView
    trouble {"delay": 8}
    tap closeButton
    expect AchievementIndicatorView/"Roaring Trade"
    expect AchievementIndicatorView/"380/500" 4
    expect no AchievementIndicatorView 4)");
}

// ---- the battle pass and the calendar of daily bonuses

TEST_CASE("a missed day can be bought, and the window of the battle pass closes when the pass ends") {
  QuestGame game("as veteran", "pass");
  // After two days away, today's reward is refused until its tasks are done, while a missed day is
  // for sale. Closing the purchase window once checks that it can be opened again afterwards.
  game.Play(R"(tap backgroundImage near "pass points"
    jump 2d
    expect "Today's tasks 0/3"
    until buyDayButton
    wait 3
    shot third_day
    tap normalReward near "Day 3"
    expect "Finish this day's tasks first"
    wait 3
    tap buyDayButton
    shot for_sale
    tap BattlePassBuyDayWindow/closeButton
    expect no BattlePassBuyDayWindow
    tap buyDayButton
    tap BattlePassBuyDayWindow/selector near BattlePassBuyDayWindow/"Day 2"
    tap StoreSheet/pay)");
  game.TakeRewards();
  // The bought day must no longer be on offer. The purchase window is left open over the pass when
  // time jumps, so that both have to close when the pass ends.
  game.Play(R"(expect "120/120"
    shot bought
    tap buyDayButton
    expect no BattlePassBuyDayWindow/"Day 2"
    jump 5d
    expect no BattlePassWindow 5
    expect no BattlePassBuyDayWindow)");
  CHECK(game.Get<rewards::IBattlePassManager>().current()->id == 2);
}

TEST_CASE("claiming a missed day doesn't claim today's, and closing the calendar claims all others") {
  QuestGame game("as veteran\n given {\"data\": {\"dailyBonusComes\": true}}");
  // Two restarts of a day each, with nothing claimed, bring the calendar to its third day with two
  // days missed.
  game.Play(
      "until DailyBonusWindow\n restart 1d\n until DailyBonusWindow\n restart 1d\n until DailyBonusWindow");
  int64_t coins = Have(soft), scrolls = Have(scroll), gems = Have(hard);
  // The count goes from 0 to 1, so the button claimed Day 1 alone, and tapping the other item
  // claimed nothing. Closing the window is what claims the remaining days.
  game.Play(R"(expect "Days claimed: 0"
    tap NormalDailyRewardCarouselItem near "Day 1"
    tap commitButton
    tap NormalDailyRewardCarouselItem near normalCarouselView/"5,000"
    expect "Days claimed: 1"
    tap closeButton)");
  game.TakeRewards();
  game.Reconnect();
  // With everything claimed, the window has no reason to open by itself in the new session.
  game.Play("wait 3\n expect no DailyBonusWindow");
  CHECK(std::tuple(Have(soft) - coins, Have(scroll) - scrolls, Have(hard) - gems) == std::tuple(5000, 2, 5));
}

// ---- the gift after a long absence

TEST_CASE("a player who has been away for long gets a gift, which waits until he collects it") {
  QuestGame game("as veteran", "returning");
  // The longest absence that brings no gift is tested first: 13 days are too few, and the 14 days
  // below are enough.
  game.Play("wait 2\n restart 13d\n wait 3\n expect no RetargetingRewardWindow");
  int64_t gems = Have(hard);
  // Closing the window is not collecting. The gift must return after a plain restart, and the
  // claim may be sent only when the button is tapped.
  game.Play(R"(restart 14d
    until RetargetingRewardWindow
    shot gift
    tap closeButton
    restart
    until RetargetingRewardWindow
    tap collectButton
    expect sent xserver.retargeting_apply_rewards)");
  game.TakeRewards();
  game.Play("wait 2\n restart\n wait 3\n expect no RetargetingRewardWindow");
  // The gift was shown twice but is paid once.
  CHECK(Have(hard) == gems + 50);
}

TEST_CASE("a returning player's gift names its champion, and explains each reward that is tapped") {
  // The sync sets exactly two rewards, so there must be no third slot. The second slot holds the
  // reagent, and a tap on it has to name it.
  QuestGame game(R"(given {"sync": {"xclient.sync.retargeting": {"data": [
      {"type": "champion_rank", "item": "champ_2", "count": 1}, {"type": "reagent", "item": "duct_tape", "count": 3}]}}})",
                 "returningChampion");
  game.Play(R"(until mainRewardType/"Mayor"
    expect no slots3
    tap slots2
    expect "Duct Tape"
    shot champion)");
}

}  // namespace

}  // namespace quests_gui
