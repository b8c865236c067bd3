/*
 * Checks how a player's resource amounts arise from the server's syncs, the client's own changes,
 * storage limits and factories that produce over time. The tests play the server with
 * server->Say(), let time pass with Frame(), and compare Amount() and the logged complaints.
 * Sync() connects and sends a whole first sync; Factories::Begin() sends its messages itself, as
 * their spawn times are computed from the server time after connecting.
 */
#include <doctest/doctest.h>

#include "core/application/IApplicationStatusService.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/buffs/BuffData.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/workers/IWorkerService.h"
#include "tests/game/player/ShoplessPlayer.h"

using namespace player;
using enum ResourceType;

namespace {

TEST_CASE_FIXTURE(ShoplessPlayer, "a sync sets the resources that it contains, and known ones stay visible") {
  Sync({{"resources", R"({"resources": {"soft": {"value": {"s": "200"}}, "hard": {"value": {"s": "5"}}}})"}});
  // This sync names hard without a value, which sets it to 0, and leaves out soft, which keeps its
  // 200. Type 33 is unknown, so it gets a complaint and no place in the settings.
  server->Say("xclient.sync.resources", R"({"resources": {"hard": {}, "33": {"value": {"s": "1"}}}})");
  CHECK(Amount(soft) == 200);
  CHECK(Amount(hard) == 0);
  CHECK(TakeComplaints() == "Unknown resource type : 33\n");
  CHECK(Get<ILocalUserSettings>().resourcesSettings.value().resources == std::vector{soft, hard});

  Get<IApplicationStatusService>().OnApplicationFocusEvent.Raise(false);
  CHECK(TakeSent() == "");
  Get<IApplicationStatusService>().OnApplicationFocusEvent.Raise(true);
  CHECK(Says(TakeSent(), "xserver.sync_resources"));
  resources().RemoveResource(soft, 50);  // not yet included in the server's answer
  Get<IApplicationStatusService>().OnApplicationFocusEvent.Raise(true);
  server->Say("xclient.sync.resources",
              R"({"resources": {"soft": {"value": {"s": "200"}}, "hard": {"value": {"s": "7"}}}})");
  // The server's 200 doesn't undo the removal made while its answer was pending, so 150 stays.
  // hard has no such change and takes the server's 7.
  CHECK(Amount(soft) == 150);
  CHECK(Amount(hard) == 7);

  // When a later ping is answered, the client stops waiting for the resources that it has requested.
  // Resources that arrive after that replace the client's.
  Get<IApplicationStatusService>().OnApplicationFocusEvent.Raise(true);
  Frame();
  resources().RemoveResource(soft, 50);
  // The pong repeats the arguments of the last sent message, so the ping must still be that
  // message.
  server->Say("xclient.game_pong", server->sent.back()->args.text);
  server->Say("xclient.sync.resources", R"({"resources": {"soft": {"value": {"s": "300"}}}})");
  // The removal before the pong isn't subtracted from the new value: 300, not 250.
  CHECK(Amount(soft) == 300);

  // Until a payment is confirmed, the client ignores the server's resources, which may not include it.
  RKRefillResourcesCommand refill{.resource = "metal"};
  refill.AddPrice(PriceContainer::FromFreeSoft());
  Get<economy::PendingPurchases>().Send("metal", {}, refill);
  Get<IApplicationStatusService>().OnApplicationFocusEvent.Raise(true);
  server->Say("xclient.sync.resources", R"({"resources": {"hard": {"value": {"s": "9"}}}})");
  CHECK(Amount(hard) == 7);
}

TEST_CASE_FIXTURE(ShoplessPlayer, "unknown or broken parts of a sync are logged, and the others are read") {
  SetDictionary("player", "{ broken");
  Sync({{"player", R"({"level": 2, "exp": 7})"},
        {"resources", R"({"resources": {"pebbles": {"type": "pebbles"}, "soft": {"value": {"s": "9"}}}})"},
        {"industries",
         R"({"industries": {"quarry": {"resource": "pebbles"}, "yard": {"resource": "metal"}}})"}});
  std::string complaints = TakeComplaints();
  for (const char* name : {"player", "pebbles", "quarry"}) CHECK_MESSAGE(Says(complaints, name), complaints);
  CHECK(dispatcher().syncComplete());
  CHECK(model().level() == 2);
  CHECK(Amount(soft) == 9);
  CHECK(Get<IIndustriesService>().GetFactory("yard"));
}

TEST_CASE_FIXTURE(ShoplessPlayer,
                  "only AddResourceLimited and RemoveResourceLimited stop at the limit and at zero") {
  Sync();
  limits().SetLimits(energy, 100);
  // From 120, above the limit of 100, AddResourceLimited adds nothing, but doesn't cut the amount
  // to 100 either. INT64_MAX - 1 plus 5 stays at INT64_MAX instead of overflowing. RemoveResource
  // goes below zero, 200 - 500 = -300, where RemoveResourceLimited ends at 0.
  struct {
    void (IResourceService::*change)(ResourceType, int64_t);
    int64_t before, amount, after;
  } cases[] = {
      {&IResourceService::AddResourceLimited, 90, 50, 100},
      {&IResourceService::AddResourceLimited, 120, 50, 120},
      {&IResourceService::AddResource, 90, 50, 140},
      {&IResourceService::AddResource, INT64_MAX - 1, 5, INT64_MAX},
      {&IResourceService::RemoveResourceLimited, 200, 500, 0},
      {&IResourceService::RemoveResource, 200, 500, -300},
  };
  for (const auto& [change, before, amount, after] : cases) {
    SetAmount(energy, before);
    (resources().*change)(energy, amount);
    CHECK(Amount(energy) == after);
  }

  CHECK_FALSE(limits().IsResourceLimitReached(soft));
  // After Connect() without the messages that Sync() adds, soft counts as full, with no room left.
  Connect();
  CHECK(limits().IsResourceLimitReached(soft));
  CHECK(limits().GetMaxValueToReachLimit(soft) == 0);
}

TEST_CASE_FIXTURE(
    ShoplessPlayer,
    "if a storage shrinks, the player loses at most that amount, and nothing below the new limit") {
  Sync();
  // The storage shrinks by 100 to a limit of 200. 150 fits and stays, 250 loses only the 50 above
  // the limit, and 400 loses the full 100 and remains above the limit.
  for (auto [before, after] : {std::pair{150, 150}, {250, 200}, {400, 300}}) {
    SetAmount(metal, before);
    limits().SetLimits(metal, 200);
    limits().OnResourceLimitChange.Raise(metal, -100);
    CHECK(Amount(metal) == after);
  }
}

// base_speed is the time for one unit in milliseconds: the yard needs 60 s, the loom 10 s. The
// forge waits for level 3 of the yard, the loom for a marker, and broken, with a speed of 0, makes
// nothing.
struct Factories : ShoplessPlayer {
  Factories() {
    SetDictionary("factories", R"({
      "forge": {"resource": "steel", "base_speed": 1000, "buildings": ["yard"],
                "reqs": [{"type": "building_level", "item": "yard", "goal": 3}]},
      "yard": {"resource": "metal", "base_speed": 60000, "buildings": ["yard"]},
      "loom": {"resource": "cloth", "base_speed": 10000, "reqs": [{"type": "marker", "item": "loom", "goal": 1}]},
      "broken": {"resource": "plant", "base_speed": 0}})");
  }
  // Starts a session with factories that spawned `age` seconds ago. mint is synced although the
  // dictionary lacks it, which causes a complaint.
  void Begin(double age) {
    Connect();
    auto factory = [&](const char* id, const char* resource) {
      return Format(R"("{0}": {{"resource": "{1}", "spawn": {2}}})", id, resource,
                    Get<IServerTimeModel>().GetTime() - age);
    };
    server->Say("xclient.sync.resources", R"({"resources": {"soft": {}}})");
    server->Say(
        "xclient.sync.industries",
        "{\"industries\": {" +
            Join(std::vector{factory("yard", "metal"), factory("loom", "cloth"), factory("forge", "steel"),
                             factory("broken", "plant"), factory("mint", "hard")},
                 ",") +
            "}}");
    server->Say("xclient.sync.workers", "{}");
    server->Say("xclient.sync.end");
    for (ResourceType type : {metal, cloth, plant}) limits().SetLimits(type, 3);
    Frame();
  }
  IIndustriesService& industries() { return Get<IIndustriesService>(); }
  IResourceFactory& yard() { return *industries().GetFactory("yard"); }
};

TEST_CASE_FIXTURE(Factories, "a factory makes whole units, keeps fractions, and loses what doesn't fit") {
  Begin(90);
  CHECK(TakeComplaints() == "No factory makes hard, so there is no mint\n");
  // 90 s make one unit of 60 s and leave 30 s over. The next 29 s bring that to 59, one short of
  // the second unit, and spawnTime() has moved forward by the 60 s already used.
  CHECK(Amount(metal) == 1);
  Frame(29);
  CHECK(Amount(metal) == 1);
  CHECK(yard().spawnTime() == doctest::Approx(Get<IServerTimeModel>().GetTime() - 59).epsilon(1e-9));
  Frame(1);
  CHECK(Amount(metal) == 2);

  // 615 s make ten units and leave 15 s, but only one unit fits under the limit of 3. The other
  // nine are gone: the emptied storage stays empty, and 15 s more give 30 of 60 s of progress.
  Frame(615);
  CHECK(Amount(metal) == 3);
  SetAmount(metal, 0);
  Frame(15);
  CHECK(Amount(metal) == 0);
  CHECK(yard().Progress() == doctest::Approx(0.5));
  CHECK(Amount(plant) == 0);

  // doctest runs the test from its start for each SUBCASE, so both begin with half a unit. If that
  // half were kept here, metal would appear after 30 s.
  SUBCASE("a new storage restarts the production") {
    limits().OnResourceLimitChange.Raise(metal, 10);
    Frame(59);
    CHECK(Amount(metal) == 0);
  }
  SUBCASE("a buff makes it faster") {
    yard().ModifyBuff(ModFunction::buff_factory_productivity, {.percentageMod = -500});
    Frame(8);
    CHECK(Amount(metal) == 1);
  }
}

TEST_CASE_FIXTURE(Factories, "factories lose nothing if a sync contains the furniture after them") {
  // The furniture sets the storage's limit after the factories' sync.
  Subscription furniture = Get<IWorkerService>().onWorkersUnlocked.Add(
      [&](const auto&) { limits().OnResourceLimitChange.Raise(metal, 3); });
  Begin(150);
  CHECK(Amount(metal) == 2);
}

TEST_CASE_FIXTURE(Factories, "a factory begins to produce when its requirements are met") {
  Begin(1000);
  Frame(25);
  // The time before this message doesn't count for the loom; the 10 s for its first cloth start
  // here.
  server->Say("xclient.markers.add", R"({"marker": "loom", "group": "town"})");
  Frame(9);
  CHECK(Amount(cloth) == 0);
  Frame(1);
  CHECK(Amount(cloth) == 1);

  CHECK(industries().GetBuildingFactories("yard") == std::vector<std::string>{"yard", "forge"});
  CHECK(industries().GetBuildingResources("yard") == std::vector{metal});
}

}  // namespace
