/*
 * Tests the items that aren't goods: boxes with their keys, and consumables for dungeon runs. The
 * box tests start with the stock in `Boxes`, and `told` collects the results in the order in which
 * they arrive, since a box is opened by a request that the server answers later. The consumable
 * tests use items on a run or on the request that starts one, and the first of them checks that a
 * refused item isn't spent.
 */
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "game/buffs/SkillEffect.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "tests/game/inventory/GoodsGame.h"

using namespace inventory;

namespace {

struct Boxes : GoodsGame {
  // The body runs after all members are initialised, so `sync` is ready here although it is
  // declared further down.
  Boxes() {
    Sync(sync);
    TakeComplaints();
  }
  IBoosterService& boxes() { return Get<IBoosterService>(); }
  void Open(std::string name, std::string_view box, DealType deal) {
    boxes()
        .OpenBooster(box, deal)
        ->OnComplete([this, name](const auto&, const std::vector<Reward>& rewards) {
          told += name + ":" + rewards.back().item + " ";
        })
        .OnFailed([this, name](const auto*) { told += name + ":failed "; });
  }

  Messages sync{{"xclient.sync.inventory_miscs", R"({"data": [{"ident": "booster_tier_01", "count": 3},
    {"ident": "booster_key_tier_01", "count": 1}, {"ident": "booster_tier_02", "count": 1}]})"}};
  std::string told;
};

// A run with room for one consumable. A second is refused until the first is removed, and removal
// works only with the effect that was set.
struct Run final : IConsumableRun, Tracked {
  bool SetConsumable(const ConsumableWrapper& consumable, const Effect& skill) override {
    if (!ident.empty()) return false;
    ident = consumable.ident(), effect = skill;
    return true;
  }
  void RemoveConsumable(const ConsumableWrapper&, const Effect& skill) override {
    if (skill == effect) ident.clear();
  }
  std::string ident;
  Effect effect;
};

}  // namespace

TEST_CASE_FIXTURE(Boxes, "a box is opened with a key or for its price, and answers are matched in order") {
  CHECK(boxes().GetBoosters().front().keyCount == 1);  // the cheaper box comes first
  Open("key", "booster_tier_01", DealType::deal_soft);
  Open("keyless", "booster_tier_01", DealType::deal_soft);
  Open("paid", "booster_tier_01", DealType::deal_hard);
  // The only key went to the first box, so the second opening fails at once, without a request and
  // without losing a box: 3 - 2 = 1.
  CHECK(Sent() == "open_booster open_booster ");
  CHECK(Amount(ResourceType::hard) == 105);
  CHECK(misc().GetCount("booster_tier_01") == 1);
  CHECK(boxes().GetBoosters().front().template_->ident == "booster_tier_02");

  int64_t coins = Amount(ResourceType::soft);
  // Two requests are waiting and the answer names neither, so it goes to the older one, `key`. The
  // key is the last reward the caller gets, though the coins follow it in the message.
  server->Say("xclient.open_booster", R"({"booster": "booster_tier_01", "rewards": [
    {"type": "inv_misc", "item": "booster_key_tier_02", "count": 2, "client": {"tags": ["special"]}},
    {"type": "resource", "item": "soft", "count": 7}]})");
  CHECK(told == "keyless:failed key:booster_key_tier_02 ");
  CHECK(Amount(ResourceType::soft) == coins + 7);

  CHECK(boxes().newBoostersAndKeys().at(0).count == 2);
  Open("second", "booster_tier_02", DealType::deal_soft);
  CHECK(boxes().newBoostersAndKeys().at(0).count == 1);
}

TEST_CASE_FIXTURE(
    Boxes, "if the opening of a box is refused or interrupted, it fails, and later answers are ignored") {
  Open("refused", "booster_tier_01", DealType::deal_hard);
  Sent();
  Refuse("open_booster");
  Open("cut", "booster_tier_01", DealType::deal_hard);
  // The reconnect ends the open request. It also restores the boxes and the key, which the third
  // opening needs.
  Sync(sync);
  CHECK(told == "refused:failed cut:failed ");

  Open("third", "booster_tier_01", DealType::deal_soft);
  LetTownAnswer();
  CHECK(told.starts_with("refused:failed cut:failed third:"));
  CHECK_FALSE(told.ends_with("failed "));
}

TEST_CASE_FIXTURE(GoodsGame, "a dungeon run takes one consumable, and returns it only once") {
  Sync({{"xclient.sync.inventory_miscs", R"({"data": [{"ident": "consumable_map", "count": 1},
    {"ident": "consumable_no_hazards", "count": 1}, {"ident": "consumable_heal", "count": 1}]})"}});
  auto action = Get<IConsumableService>().GetConsumptionActionContext(ConsumptionActionType::UseOnRun);
  Run run;
  auto use = [&](std::string_view ident) {
    return action->Use(*Get<IMiscItemsLibrary>()[ident], Ref<IConsumableRun>(&run));
  };

  CHECK_FALSE(use("consumable_heal"));
  auto handle = use("consumable_map");
  CHECK(run.effect->source.scope == SkillScope::Run);
  // The run is taken, so this item is refused and not spent: of three, only the map is gone.
  CHECK_FALSE(use("consumable_no_hazards"));
  CHECK(misc().items().size() == 2);
  CHECK_FALSE(use("consumable_map"));
  CHECK(warnings == "consumable_ended ");

  handle->Cancel();
  handle->Cancel();
  CHECK(run.ident == "");
  CHECK(misc().GetCount("consumable_map") == 1);
}

TEST_CASE_FIXTURE(
    GoodsGame, "items that skip the time of a run are offered for their dungeon, and sent with the request") {
  SetDictionary("misc_items", R"({
    "any": {"ident": "any", "type": "consumable", "extra": {"type": "free_skip_run", "args": {"autoapply": 1}}},
    "mall": {"ident": "mall", "type": "consumable",
             "extra": {"type": "free_skip_run", "args": {"autoapply": 1, "dungeon": "mall"}}},
    "hand": {"ident": "hand", "type": "consumable", "extra": {"type": "free_skip_run"}}})");
  Sync({{"xclient.sync.inventory_miscs", R"({"data": [{"ident": "mall", "count": 1}]})"}});
  auto action = Get<IConsumableService>().GetConsumptionActionContext(ConsumptionActionType::FreeSkipForRun);
  auto offered = [&](ActionArgs args) {
    std::string idents;
    for (const ConsumableWrapper& item : action->GetItemsFor(args)) idents += item.ident() + " ";
    return idents;
  };
  // The player owns only `mall`, but `any` and `hand` are offered too, so the list doesn't depend
  // on the stock. The first argument has to match `autoapply`, which counts as false where it is
  // missing. An item without a dungeon fits both dungeons.
  CHECK(offered({true, "mall"}) == "any mall ");
  CHECK(offered({true, "hospital"}) == "any ");
  CHECK(offered({false, "mall"}) == "hand ");

  RKStartDungeonRunCommand request;
  // Index 1 is `mall` because the items keep the order of the dictionary above.
  CHECK(action->Use(*action->possibleItems()[1].template_, &request));
  CHECK(request.consumable == std::vector<std::string>{"mall"});
}
