/*
 * Plays dungeon runs from the offer to the collected loot against a fake server, and checks what
 * becomes of slots, heroes, boosters, badges and rooms. `Open` logs the player in and starts
 * listening, so it comes before the other helpers; `Running` then lets the server report a run in
 * battle. The manager's events gather in `told` and its commands in `Sent`, while `Commit` and
 * `Refuse` play the server's answer. Much is already changed when the command is sent, so several
 * checks look at the state before and after that answer.
 */
#include "core/commands/payloads/goals/FinishDungeonRunTrigger.h"
#include "core/commands/time/ISchedulerService.h"
#include "game/buffs/IBuffService.h"
#include "game/dungeons/FinishDungeonRunTriggerProduceService.h"
#include "game/dungeons/list/DungeonsRoomGroupService.h"
#include "game/economy/ICounterService.h"
#include "tests/game/heroes/HeroesGame.h"

using namespace dungeons;

namespace {

struct Dungeons : heroes::HeroesGame {
  Dungeons() { AddDungeons(); }
  // Logs in with two heroes of level 1 and the messages in `more`. Complaints and badges of the
  // login are dropped, and listening begins only afterwards, so that tests see just what they
  // cause themselves.
  void Open(Messages more = {}) {
    SyncHeroes({R"("level": 1)", R"("level": 1)"}, std::move(more));
    TakeComplaints();
    badges.clear();
    listening.push_back(
        manager().onRunRequested.AddListener([this](const RunPtr&) { told += "requested "; }));
    listening.push_back(manager().onRunStarted.AddListener([this](const RunPtr&) { told += "started "; }));
    listening.push_back(manager().onRunReadyToClaim.AddListener([this](const RunPtr&) { told += "ready "; }));
    listening.push_back(manager().onRunFinished.AddListener([this](const RunPtr&) { told += "finished "; }));
  }

  IDungeonManager& manager() { return Get<IDungeonManager>(); }
  Dungeon& mall() { return *manager().GetDungeon("mall"); }
  uint32_t offer() { return mall().FindRoom("duct_tape_easy")->GetCurrentRunData()->ident; }
  double now() { return Get<IServerTimeModel>().GetTime(); }
  // Starts a run of hero 1 that takes 100 seconds, and began `since` seconds ago.
  RKDungeonRun& Running(double since, const std::string& more = "") {
    return SayRun(R"({"ident": 70, "status": "in_battle", "dungeon": "mall", "room": "duct_tape_easy",
      "team": {"characters": {"1": {"uid": 1, "exp": 25}}}, "duration": 100, )" +
                  more + R"("started_at": )" + std::to_string(now() - since) + "}");
  }
  // Hands over the events so far and starts anew, so a check covers only what happened since the
  // last one.
  std::string Told() { return std::exchange(told, ""); }
  // Writes the groups in their order, with a question mark behind those that aren't open.
  std::string Rows(const DungeonsRoomGroupService::Rows& rows) {
    std::string names;
    for (const DungeonListItemData& row : rows) names += row.group() + (row.opened() ? " " : "? ");
    return names;
  }

  std::string told;
  std::vector<Subscription> listening;
};

}  // namespace

TEST_CASE_FIXTURE(Dungeons, "a started run occupies its slot and team, even before the server answers") {
  // Four passes that skip a run's time, of which just one may be used: "elsewhere" is for another
  // dungeon, "lacking" isn't in stock, and "spare" isn't needed once "pass" is taken.
  SetDictionary("misc_items", R"({
    "elsewhere": {"ident": "elsewhere", "type": "consumable",
                  "extra": {"type": "free_skip_run", "args": {"autoapply": 1, "dungeon": "hospital"}}},
    "lacking": {"ident": "lacking", "type": "consumable", "extra": {"type": "free_skip_run", "args": {"autoapply": 1}}},
    "pass": {"ident": "pass", "type": "consumable", "extra": {"type": "free_skip_run", "args": {"autoapply": 1}}},
    "spare": {"ident": "spare", "type": "consumable", "extra": {"type": "free_skip_run", "args": {"autoapply": 1}}}})");
  Open({{"xclient.sync.inventory_miscs", R"({"data": [{"ident": "elsewhere", "count": 1},
    {"ident": "pass", "count": 1}, {"ident": "spare", "count": 1}]})"}});
  const IDungeonManager::Team team{{.uid = 1, .checks = {0, 2}}};
  // No hero, or an unknown offer: both are refused before a command is sent.
  CHECK_FALSE(manager().StartRun({}, "", offer()));
  CHECK_FALSE(manager().StartRun(team, "", 999));
  CHECK(TakeComplaints() ==
        "Dungeon run failed:: Room needs 1 characters min\nRun with id 999 is not found in possible runs\n");
  CHECK(Sent() == "");

  REQUIRE(manager().StartRun(team, "map", offer()));
  CHECK(Sent() == "start_dungeon_run ");
  CHECK(ArgsOf("start_dungeon_run")["consumable"].ToText() == R"(["map","pass"])");
  // Of the three passes in stock one is gone at once, without waiting for the answer.
  CHECK(misc().items().size() == 2);
  CHECK(hero().status().state == heroes::CharacterState::InDungeon);
  // Hero 2 would be free, but the only slot is taken by the run that was just requested.
  CHECK_FALSE(manager().StartRun({{.uid = 2}}, "", manager().possibleRuns().at(0)->ident));
  CHECK(TakeComplaints() == "Dungeon run failed:: Need more dungeon slots\n");
  // The server hasn't reported the run yet, so its duration is still unknown and given as 0.
  CHECK(mall().FindRoom("duct_tape_easy")->GetDuration() == 0);

  Running(0);
  // The first event comes from the player's request, the second from the server's report.
  CHECK(Told() == "requested started ");
  CHECK(hero().status().runId == 70);
  // A run that is reported twice is on the list once, and frees no slot.
  Running(0);
  CHECK(manager().runs().size() == 1);
  CHECK(manager().GetFreeRunSlotCount() == 0);
  // If the server sends the heroes again, the hero stays in the run.
  server->Say("xclient.sync.heroes", R"({"data": {"1": )" + Record(1, R"("level": 1)") + "}}");
  CHECK(hero().status().runId == 70);
}

TEST_CASE_FIXTURE(Dungeons,
                  "if a start is refused, the run is on offer again, unless there is a newer offer") {
  Open();
  const uint32_t first = offer();
  // In the first round the refused offer comes back. In the second the server sends offer 99
  // before it refuses, and the old offer must not replace it.
  for (uint32_t next : {first, 99u}) {
    const int32_t boosters = misc().GetCount("consumable_heal");
    REQUIRE(manager().StartRun({{.uid = 1}}, "consumable_heal", first));
    Sent();
    if (next != first)
      server->Say(
          "xclient.dungeons.run.new",
          R"({"data": {"ident": 99, "status": "pending", "dungeon": "mall", "room": "duct_tape_easy"}})");
    Refuse("start_dungeon_run");
    CHECK(offer() == next);
    CHECK(misc().GetCount("consumable_heal") == boosters + 1);
    // The hero is free again at once, or the second round couldn't start with the same one.
    CHECK(hero().status().state == heroes::CharacterState::Ready);
  }
}

TEST_CASE_FIXTURE(Dungeons, "a run is reported as ready once, however its time ends") {
  // doctest runs the test once for each subcase, with a new fixture every time. The checks at the
  // end therefore hold for each way in which the time can end.
  Open();
  SUBCASE("the time runs out") {
    Running(0);
    // After 99 of the 100 seconds nothing is reported; two more pass the end.
    Frame(99);
    CHECK(Told() == "started ");
    Frame(2);
    CHECK(Told() == "ready ");
  }
  SUBCASE("the run arrives when its time is over") {
    Running(101);
    // For a run that arrives when it is over, ready is told before started.
    CHECK(Told() == "ready started ");
  }
  SUBCASE("the server changes the time") {
    RKDungeonRun& run = Running(0);
    // The run now began 40 seconds ago and takes 50, so 10 are left and a step of 11 ends it.
    server->Say("xclient.dungeons.run_skip_time",
                Format(R"({{"id": 70, "started_at": {0}, "duration": 50}})", now() - 40));
    // The hero's end time has to follow the run's, and `run` still refers to the manager's own
    // record after the change.
    CHECK(hero().status().stateEndTime == run.endTime());
    Frame(11);
    CHECK(Told() == "started ready ");
  }
  SUBCASE("the player pays") {
    Running(0);
    // Skipping the 100 seconds costs 5: with 4 it is refused, and with 5 nothing is left. Run 71
    // doesn't exist.
    SetAmount(ResourceType::hard, 4);
    CHECK_FALSE(manager().SkipRunTimeByPrice(70));
    CHECK_FALSE(manager().SkipRunTimeByPrice(71));
    SetAmount(ResourceType::hard, 5);
    CHECK(manager().SkipRunTimeByPrice(70));
    CHECK(Amount(ResourceType::hard) == 0);
    CHECK(Sent() == "skip_time_on_dungeon_run ");
    // The price is paid at once, but the run becomes ready only when the server has confirmed.
    CHECK(Told() == "started ");
    Commit("skip_time_on_dungeon_run");
    CHECK(Told() == "ready ");
  }
  CHECK(manager().GetStartedRun(70)->status == DungeonRunStatus::finished);
  CHECK(badges.contains("city.run.70"));
  CHECK_FALSE(Get<ISchedulerService>().HasTimer("run_70"));
}

TEST_CASE_FIXTURE(Dungeons, "collecting a run gives loot, supplies for a siege, and levels that open rooms") {
  Open({{"xclient.sync.town_defence",
         R"({"instance": {"status": "prepare", "cap_supply": 50, "duration": 9}})"}});
  // This is a copy, because collecting takes the run off the manager's list while the producer
  // needs it again afterwards.
  const RKDungeonRun run = Running(101, R"("dungeon_exp": 85, "rewards": [
    {"type": "resource", "item": "soft", "count": 3}, {"type": "resource", "item": "soft", "count": 4}],
    "result": {"0": true, "1": false, "2": true},)");
  FinishDungeonRunTriggerProduceService producer;
  FinishDungeonRunTrigger trigger;
  // Has to come before the run is collected, since it notes the levels and experience from which
  // the progress starts. `ConstructPostFinishData` adds where they ended.
  producer.ConstructPreFinishRunData(run, trigger);
  const int64_t soft = Amount(ResourceType::soft);

  manager().FinishDungeonRun(70);
  // Collecting twice must give the loot only once: the second call finds no run and just logs
  // that.
  manager().FinishDungeonRun(70);
  CHECK(TakeComplaints() == "Run with id 70 not found\n");
  CHECK(Told() == "ready started finished ");
  // The two rewards of the same resource are both paid out, 3 + 4 = 7.
  CHECK(Amount(ResourceType::soft) == soft + 7);
  CHECK(Amount(ResourceType::defence_supply) == 2);
  CHECK(manager().GetFreeRunSlotCount() == 1);
  // A hero with a new level needn't rest.
  CHECK(hero().status().state == heroes::CharacterState::Ready);

  auto checksPassed = [this] { return Get<economy::ICounterService>().GetCounter("dungeons_check_pass"); };
  Sent();
  CHECK(checksPassed() == 0);  // counted only after the server's answer
  Commit("finish_dungeon_run");
  // Checks 0 and 2 were passed and check 1 wasn't, which makes two.
  CHECK(checksPassed() == 2);

  producer.ConstructPostFinishData(run, trigger);
  const auto& [uid, type, fromLevel, toLevel, fromExp, toExp] = trigger.characterLevelUpProgressDatas.At(1);
  // The run brought 25 experience. The hero goes from level 1 with 0 to level 2 with 5, so the
  // step took 20.
  CHECK(std::tuple(fromLevel, toLevel, fromExp, toExp) == std::tuple(1, 2, 0, 5));
  CHECK(trigger.dungeonLevelUpProgressData.toLevel == 4);
  CHECK(trigger.dungeonLevelUpProgressData.toExp == 5);
  // Leaves only the badges of the city: the dungeons and rooms that the new levels have opened.
  std::erase_if(badges, [](const std::string& badge) { return !badge.starts_with("city."); });
  CHECK(badges == std::set<std::string>{
                      "city.dungeon.batteries.mall", "city.dungeon.mall.batteries.batteries_easy",
                      "city.dungeon.mall.duct_tape.duct_tape_normal", "city.dungeon.glow_mould.hospital",
                      "city.dungeon.hospital.glow_mould.glow_mould_easy"});
}

TEST_CASE_FIXTURE(Dungeons, "levels and buffs change a room's numbers and loot, also after a reconnect") {
  SetDictionary("buffs", R"({
    "tape": {"func_name": "buff_dungeon_reagent_modifier", "value": [0, 500],
             "filters": {"target": ["reagent_modifier"], "ident": ["duct_tape"]}},
    "nap": {"func_name": "buff_dungeon_rest", "value": [0, -500],
            "filters": {"target": ["dungeon_room"], "dungeon": ["mall"]}}})");
  // The second round logs in again in the same game. Buffs left over from the first would show at
  // once, as the numbers before `AddBuff` must be the plain ones again. The unknown dungeon
  // "atlantis" must not disturb the sync.
  for (int connection = 0; connection < 2; ++connection) {
    Open({{"xclient.sync.dungeons", R"({"data": {"mall": {"level": 9}, "atlantis": {}}})"}});
    auto most = [&](const char* room) { return mall().FindRoom(room)->GetPossibleDropForStatCheck(0).max; };
    // A reference on purpose: it has to show the buff's change without being fetched again.
    const auto& rest = mall().FindRoom("batteries_normal")->restDuration();
    CHECK(mall().FindRoom("duct_tape_normal")->characterExp().value() == 50);
    CHECK(rest.value() == 60);
    CHECK(most("duct_tape_hard") == doctest::Approx(12));

    for (const char* buff : {"tape", "nap"}) Get<buffs::IBuffService>().AddBuff("test", buff);
    // The buffs' values are thousandths: -500 halves the rest from 60 to 30, and 500 adds half to
    // the loot, from 12 to 18. The filter names only duct_tape, so batteries stay at 10.
    CHECK(rest.value() == 30);
    CHECK(most("duct_tape_hard") == doctest::Approx(18));
    CHECK(most("batteries_hard") == 10);
    CHECK(mall().FindRoom("duct_tape_hard")->GetPossibleDropForStatCheck(3).item.empty());
  }
}

TEST_CASE_FIXTURE(Dungeons, "the list begins with open rooms, and says what the others require") {
  static_cast<localisation::TestTexts&>(Get<localisation::ILocalization>()).texts = {
      {"gui/general/required", "Needs"},
      {"gui/window/dungeon/req/dungeon_level", "{0} {1}"},
      {"dungeon/mall/name", "Mall"}};
  Open();
  auto& groups = Get<DungeonsRoomGroupService>();
  DungeonsRoomGroupService::Rows rows = groups.ConstructRoomsGroupList();
  REQUIRE(Rows(rows) == "duct_tape batteries? glow_mould? gold_tooth? ");
  CHECK(groups.ConstructBoosRoomsGroupList().at(0).defaultRoomData()->ident() == "theatre");
  CHECK(rows[0].localizedRequirement() == "");
  CHECK(rows[2].localizedRequirement() ==
        "<color=#7C6D6B>Needs</color> <color=#FF9763>Mall <color=#FF6332>4</color></color>");
  // The row requires level 2 and the mall has level 1, so the progress stands at 1 of 2.
  CHECK(rows[1].reqProgress().goal == 2);
  CHECK(rows[1].reqProgress().current == 1);
  manager().ToggleFavoriteRoom("mall", "batteries_hard");
  // The row was built before the change and shows it all the same, so it doesn't keep a copy of
  // the mark.
  CHECK(rows[1].favorite());
  // The stripped list ends after three rows, so gold_tooth falls away.
  CHECK(Rows(groups.StripSortedRoomsGroups(rows)) == "duct_tape batteries? glow_mould? ");
  manager().DungeonUnlock("hospital");
  // The unlocked hospital opens glow_mould, which moves ahead of the rows that are still closed.
  CHECK(Rows(groups.ConstructRoomsGroupList()) == "duct_tape glow_mould batteries? gold_tooth? ");

  DungeonListItemData row({mall().FindRoom("duct_tape_hard"), mall().FindRoom("duct_tape_easy")});
  // The row sorts its rooms itself: the easy one comes first although it was passed last.
  CHECK(row.rooms()[0]->ident() == "duct_tape_easy");
  // A room that isn't in the row is refused without a complaint, and the chosen room stays.
  CHECK_FALSE(row.TryChangeRoom("batteries_easy"));
  CHECK(row.defaultRoomData()->ident() == "duct_tape_hard");
  // Rooms of two groups can't share a row. The mistake is logged, and the row doesn't count as
  // open.
  CHECK_FALSE(DungeonListItemData({row.rooms()[0], mall().FindRoom("batteries_easy")}).opened());
  CHECK(TakeComplaints() == "different groups of dungeons rooms not possible\n");
}
