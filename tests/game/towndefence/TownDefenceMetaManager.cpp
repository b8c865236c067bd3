/*
 * Checks the siege around a battle: preparing, starting, finishing, and repairing the damage
 * afterwards. Say() plays the server and moves the siege to a phase, and the manager answers with
 * commands, resource changes and buffs. Commit() confirms a command, and Frame() lets phases and
 * effects run out. The phases are timed from the moment at which the message is made, since its
 * start time is the current one.
 */
#include "game/buffs/IBuffService.h"
#include "game/data/town/TownDefencePresetTemplate.h"
#include "game/economy/ICounterService.h"
#include "game/towndefence/FinishBattleState.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceServices.h"
#include "tests/game/inventory/GoodsGame.h"
#include "tests/support/ExpectErrors.h"

using namespace towndefence;

namespace {

constexpr ResourceType Supply = ResourceType::defence_supply;

struct Siege : inventory::GoodsGame {
  Siege() {
    // Services and subscribers have to be in place before Sync(), so that its messages reach them.
    // The complaints it causes are dropped, as later tests compare the text exactly.
    TownDefenceServices().RegisterServices(ioc);
    RegisterTownDefenceSubscribers(subscriberList);
    Sync();
    TakeComplaints();
  }
  // Returns the server's message about a siege whose phase `status` takes 60 seconds. Its damage affects the
  // weavery for 100 seconds, and trade for 200.
  std::string Record(const std::string& status, int uid = 5) {
    const std::string now = std::to_string(Get<IServerTimeModel>().GetTime());
    return R"({"instance": {"uid": )" + std::to_string(uid) + R"(, "status": ")" + status +
           R"(", "started_at": )" + now +
           R"(, "duration": 60, "supply": 20, "min_supply_to_start": 25, "cap_supply": 30, "preset": "lost",
      "result": {"nodes": [
        {"key": "weavery", "result": "lose", "duration": 100, "start_time": )" +
           now + R"(, "actions": {"spawn_buff": [{"ident": "factory_weavery", "value": [50, 200]}]}},
        {"key": "trade", "duration": 200, "start_time": )" +
           now + R"(, "actions": {"add_amount_modifier": [{}, {"value": [1300]}]}}]}}})";
  }
  void Say(const std::string& status, int uid = 5) {
    server->Say("xclient.sync.town_defence", Record(status, uid));
  }

  ITownDefenceMetaManager& siege() { return Get<ITownDefenceMetaManager>(); }
  int64_t finished() { return Get<economy::ICounterService>().GetCounter("town_defence_finish"); }
  auto buffCount() {
    // The buffs' source carries the siege's uid, so this counts only those of siege 5, the default
    // in Record().
    return std::ranges::count(Get<buffs::IBuffService>().GetBuffs(), "town_defence_5",
                              &buffs::Buff::sourceIdent);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Siege, "supplies are collected up to their limit while a siege is being prepared") {
  ExpectErrors expected("A siege has no phase");
  CHECK_FALSE(siege().AddBlueprintSupplies(2, 3));
  std::string expired;
  Subscription listening =
      siege().onPhaseExpired.AddListener([&](DefenceStatus status) { expired += NameOf(status); });
  Say("prepare");
  CHECK(siege().HasUnShownBattlePrepare());
  // Marks the preparation as shown, so that it isn't announced to the player again.
  siege().SaveBattleAsShown();
  CHECK_FALSE(siege().readyToShowBattleUpdate());
  // The record names the preset "lost", yet the siege goes on with this one.
  CHECK(siege().GetCurrentPreset()->name == "first_night");
  TakeComplaints();

  siege().AddInvestSupplies(24);
  // 24 supplies are one short of the 25 needed, and the phase still has time left.
  CHECK_FALSE(siege().StartTownBattle());
  CHECK(TakeComplaints() == "Not enough supplies 24 require 25, but prepare time not expired\n");
  // Four blueprints of 2 would give 8, but from 24 there is room for only 6 up to the cap of 30.
  // After that nothing more is taken.
  CHECK(siege().AddBlueprintSupplies(4, 2)->count == 6);
  CHECK_FALSE(siege().AddBlueprintSupplies(4, 2));

  // An unreadable message changes neither the siege nor its timer.
  CatchAndLog("a sync", [&] { Say("Battle"); });
  Frame(61);
  CHECK(expired == "prepare");

  // If a phase is already over when its message arrives, the client reports its end at once, and only once.
  std::string late = Record("finish");
  // The first match is the duration of the siege itself, because those of the damage come later in
  // the text.
  late.replace(late.find("\"duration\": 60"), 14, "\"duration\": 0");
  server->Say("xclient.sync.town_defence", late);
  CHECK(expired == "preparefinish");
  Frame(5);
  CHECK(expired == "preparefinish");
}

TEST_CASE_FIXTURE(Siege, "the result of the player's own battle is applied once") {
  Say("prepare");
  SetAmount(Supply, 25);
  SetAmount(ResourceType::hard, 20);
  SUBCASE("the player fights") {
    REQUIRE(siege().StartTownBattle());
    CHECK(Sent() == "start_town_battle ");
    // Starting takes no supplies until the server has agreed.
    CHECK(Amount(Supply) == 25);
    Commit("start_town_battle");
    // The second report is ignored: one command, and the supplies are taken once, 25 - 20 = 5.
    for (int report = 0; report < 2; ++report) siege().FinishTownBattle({{{"shop", 1}}, 2, 3});
    CHECK(Sent() == "finish_town_battle ");
    CHECK(ArgsOf("finish_town_battle")["result"].ToText() ==
          R"({"buildings":{"shop":1},"alive_heroes":3,"alive_champions":2})");
    CHECK(siege().defenceStatus() == DefenceStatus::safely);
    CHECK(Amount(Supply) == 5);
  }
  SUBCASE("the player pays to win without fighting") {
    REQUIRE(siege().StartAutoBattle());
    CHECK(Sent() == "run_auto_battle_town_defence ");
    CHECK(Amount(ResourceType::hard) == 0);
    // Paying takes the 20 gems and 20 supplies at once, without waiting for an answer.
    CHECK(Amount(Supply) == 5);
  }
  SUBCASE("the player fights because the server has refused to decide the battle") {
    REQUIRE(siege().StartAutoBattle());
    // The server puts the siege back into preparation, which must allow another start, this time
    // as a real battle.
    Say("prepare");
    SetAmount(Supply, 25);
    REQUIRE(siege().StartTownBattle());
    Sent();
    Commit("start_town_battle");
    Frame(61);
    CHECK(Sent() == "sync_time ");  // the player's battle outlasts the siege's phase
    siege().FinishTownBattle({});
  }
  SUBCASE("the connection breaks during the battle") {
    // After a new sync in the battle phase there is no battle to go on with, so the client asks
    // for an automatic one.
    Sync({{"xclient.sync.town_defence", Record("battle")}});
    CHECK(last.Contains("run_auto_battle_town_defence"));
    CHECK(Amount(ResourceType::hard) == 120);
  }
  // This message is about another siege, so siege 5 gets no buffs from it, and the finish isn't
  // counted.
  Say("finish", 6);
  CHECK(buffCount() == 0);
  // The server may repeat the result with each sync, but the counter and the buff must not double.
  for (int sync = 0; sync < 2; ++sync) Say("finish");
  CHECK(finished() == 1);
  CHECK(buffCount() == 1);
  CHECK(Amount(Supply) == 0);
  server->Say("xclient.town_defence.remove_result_node", R"({"key": "weavery"})");
  CHECK(buffCount() == 0);
}

TEST_CASE_FIXTURE(Siege, "the damage of a siege can be repaired, for a price that falls with time") {
  Say("finish");
  // An empty name asks without regard to the building. Trade has damage of the other kind only,
  // hence 0 for it below.
  CHECK(siege().GetBuffValue(ActionType::spawn_buff, "") == 25);
  CHECK(siege().GetBuffValue(ActionType::spawn_buff, "trade") == 0);
  CHECK(siege().GetBuffValue(ActionType::add_amount_modifier, "") == 30);
  CHECK(*siege().GetPriceAmountEffect() == doctest::Approx(200));
  CHECK_FALSE(siege().HasBuildingDefenceEffect("weavery").value().isBuff);

  Frame(10);
  using enum DealType;
  // Repair by coins costs one for each second left: 100 - 10 = 90 for the weavery. Trade has 190
  // seconds left, for 2 gems. There is no price in guild coins, nor for a building without damage.
  for (auto [building, deal, price] : {std::tuple("weavery", deal_soft, "90 soft"),
                                       {"trade", deal_hard, "2 hard"},
                                       {"weavery", deal_guildcoin, ""},
                                       {"inn", deal_soft, ""}}) {
    const std::optional<PriceContainer> asked = siege().GetDebuffPrice(building, deal);
    CHECK((asked ? Format("{0} {1}", asked->count, asked->item) : "") == price);
  }

  // An effect that is over can't be cancelled. Its price would be negative, so the player would get money.
  Frame(100);
  SetAmount(ResourceType::soft, 89);
  CHECK_FALSE(siege().CancelDebuff("weavery", deal_soft));
  // After 110 seconds trade has 90 left, so 89 coins are one too few.
  CHECK_FALSE(siege().CancelDebuff("trade", deal_soft));
  SetAmount(ResourceType::soft, 90);
  CHECK(siege().CancelDebuff("trade", deal_soft));
  CHECK(Amount(ResourceType::soft) == 0);
  // Only the end is compared, because other commands may have been sent while the time passed.
  CHECK(Sent().ends_with("cancel_town_defence_debuff "));
  CHECK_FALSE(siege().GetPriceAmountEffect());
}
