/*
 * Tests the player's stash: how goods are stacked, filtered, sorted and priced, and how furniture
 * limits them. Each test sends its goods, talents or reagents with Sync() in place of the fake
 * servers' own, then asks the services directly. The filter and sorting tests share the three
 * stacks of `Mixed`, so a change there alters the expected texts of both. The order of the stacks
 * is part of these texts.
 */
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/quests/IOwnedGoods.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/inventory/sorting/SortFunctionsVault.h"
#include "game/shop/items/IMapItemManager.h"
#include "tests/game/inventory/GoodsGame.h"

using namespace inventory;

namespace {

std::string Listed(const IInventoryManager::Stacks& stacks) {
  std::string text;
  for (const auto& stack : stacks)
    text += Format("{0}:{1} ", stack->item->ident(), NameOf(stack->item->rarity()));
  return text;
}

// The times of adding don't follow the order of the entries, so sorting by time can't pass by
// leaving the stacks as they are.
constexpr char Mixed[] = R"({"data": [
  {"ident": "machete", "rarity": "common", "count": 5, "last_adding_time": 10},
  {"ident": "bread_knife", "rarity": "legendary", "count": 1, "socket": ["ruby"], "last_adding_time": 30},
  {"ident": "sandwich", "rarity": "rare", "count": 2, "last_adding_time": 20}]})";

// Stands in for the server's random numbers: it gives the same number for each kind of throw, or
// none if it is empty.
struct Thrown final : IServerThrows {
  explicit Thrown(std::optional<float> number) : number(number) {}
  std::optional<float> TryGetServerThrow(CustomerThrowsType) const override { return number; }
  std::optional<float> number;
};

}  // namespace

TEST_CASE_FIXTURE(GoodsGame,
                  "goods are stacked by rarity, enchantment and socket, and not doubled by a reconnect") {
  Messages sync{{"xclient.sync.inventory_items", R"({"data": [
    {"ident": "machete", "rarity": "common", "count": 2},
    {"ident": "unheard_of", "rarity": "common", "count": 2},
    {"ident": "machete", "rarity": "common", "count": 0, "locked": 1},
    {"ident": "machete", "rarity": "common", "count": 1, "enchant": [""]},
    {"ident": "machete", "rarity": "rare", "count": 4}]})"}};
  // The second sync has to replace the goods; if it added them, each count would double.
  Sync(sync);
  Sync(sync);
  // The entry with count 0 counts as one piece, and its lock covers the stack it joins: 2 + 1 = 3.
  // The enchanted machete and the 4 rare ones are stacks of their own, which makes 8 blades. The
  // unknown ident is left out.
  CHECK(goods().stacks().size() == 3);
  auto plain = goods().GetStackFor("machete", Rarity::common);
  CHECK(plain->count == 3);
  CHECK(plain->item->isLocked());
  CHECK(goods().GetItemsCount("blade") == 8);
  CHECK(goods().GetStackFor("blade", Rarity::common) == nullptr);
  CHECK(Get<IOwnedGoods>().CountItems("machete", Rarity::uncommon) == 4);

  // All 3 pieces of this stack go, so the test gives up its pointer to it in the same step. 1
  // enchanted and 4 rare machetes remain.
  goods().BreakInventoryItem(*std::exchange(plain, nullptr)->item, 3);
  CHECK(goods().GetItemsCount("weapon") == 5);
  CHECK(Sent() == "inventory_break_item ");
  CHECK(ArgsOf("inventory_break_item")["item"]["count"].AsWhole() == 3);
}

TEST_CASE_FIXTURE(GoodsGame, "filters select goods") {
  Sync({{"xclient.sync.inventory_items", Mixed}});
  const std::string machete = "machete:common ", knife = "bread_knife:legendary ",
                    sandwich = "sandwich:rare ";
  // An ident decides alone: the sandwich is found although the type asks for a weapon. Other
  // criteria must all hold, and within a list one match is enough. The unknown rarity `odd` is
  // ignored.
  for (const auto& [filter, expected] :
       OrderedMap<std::string, std::string>{{R"({})", machete + knife + sandwich},
                                            {R"({"ident": ["sandwich"], "type": ["weapon"]})", sandwich},
                                            {R"({"subtype": ["blade"], "min_tier": ["2"]})", machete},
                                            {R"({"type": ["weapon"], "tier": ["1", "3"]})", knife},
                                            {R"({"min_rarity": ["Rare"]})", knife + sandwich},
                                            {R"({"rarity": ["common", "odd"]})", machete},
                                            {R"({"socket": ["ruby"]})", knife},
                                            {R"({"enchant": [""]})", ""}}) {
    CAPTURE(filter);
    InventoryFilter parsed(FromJson<Filters>(filter));
    CHECK(Listed(goods().GetStacksFor(parsed)) == expected);
    // The same filter used piece by piece must select the same stacks in the same order.
    CHECK(Listed(goods().GetStacksFor(
              [&](const InventoryStack& stack) { return parsed.FitsAllFilters(*stack.item); })) == expected);
  }
}

TEST_CASE_FIXTURE(GoodsGame, "the inventory can be sorted in each order") {
  Sync({{"xclient.sync.inventory_items", Mixed}});
  using enum SubSortFunc;
  // `none` keeps the order of the sync. Time, count and rarity put the greatest first, but tier
  // puts the lowest first, so the knife comes before the machete.
  for (auto [order, expected] : {std::pair{none, "mbs"},
                                 {recent, "bsm"},
                                 {quantity, "msb"},
                                 {type, "mbs"},
                                 {tier, "bms"},
                                 {rarity, "bsm"},
                                 {soft_price, "bms"}}) {
    CAPTURE(NameOf(order));
    std::string initials;
    for (const auto& stack : SortFactory::CreateForInventory(order).Sort(goods().stacks()))
      initials += stack->item->ident()[0];
    CHECK(initials == expected);
  }
}

TEST_CASE_FIXTURE(GoodsGame, "a talent makes haggling free or doubles it, by the server's random number") {
  Sync({{"xclient.sync.inspect_modifiers", R"({"data": {
    "bp_talents_free_surcharge:blade": [500, 0],
    "bp_talents_bonus_discount:blade": [500, 0],
    "bp_talents_sell_energy:blade": [2000, 500]}})"}});
  auto knife = goods().CreateItemPreview("bread_knife", Rarity::common);
  struct Case {
    std::optional<float> thrown;
    bool enhanced, wins;
  };
  // With 500 for the talent, 0.5 still wins and 0.51 doesn't. Even the lowest number fails without
  // the enhancement, and so does a haggle without a number from the server.
  for (Case row : {Case{.5f, true, true}, {.51f, true, false}, {0.f, false, false}, {{}, true, false}}) {
    InventoryItem::Haggle surcharge = knife->GetEnergySurcharge(Thrown(row.thrown), row.enhanced);
    CHECK(surcharge.hasServerThrow == row.wins);
    CHECK(surcharge.energy == (row.wins ? 0 : -16));
    CHECK(knife->GetDiscountValueFor(Thrown(row.thrown), row.enhanced).energy == (row.wins ? 16 : 8));
    // Without the matching talent, a suggestion always costs 6 energy.
    CHECK(knife->GetSuggestValueFor(Thrown(row.thrown), row.enhanced).energy == 6);
  }
  CHECK(knife->GetSellEnergyBonusValue() == 4);
  CHECK(knife->GetSellSupplyBonusValue() == 0);

  CHECK(knife->softPrice() == 50);
  knife->SetRarity(Rarity::epic);
  CHECK(knife->softPrice() == 150);
  CHECK(knife->power() == 12);
}

TEST_CASE_FIXTURE(GoodsGame, "the furniture limits how many goods and reagents the player can store") {
  Sync({{"xclient.sync.inventory_reagents",
         R"({"data": [{"ident": "duct_tape", "count": 7}, {"ident": "batteries", "count": -5}]})"}});
  auto& room = Get<IStashLimitService<InventoryItemTemplate>>();
  const InventoryItemTemplate& machete = *Get<IInventoryLibrary>()["machete"];
  CHECK(room.HasPlaceFor(machete, 14));
  CHECK_FALSE(room.HasPlaceFor(machete, 15));

  auto& reagents = Get<IReagentManager>();
  // 7 + 28 = 35 is over the limit of 30, so 5 are lost. The count of -5 has become 0, but its
  // stack stays, whereas duct tape loses its stack when all 30 are removed.
  CHECK(reagents.AddReagentLimited("duct_tape", 28)->count == 30);
  CHECK(reagents.GetStackFor("batteries")->count == 0);
  CHECK(reagents.GetStacksFor("batteries").size() == 1);
  reagents.RemoveReagent(reagents.GetStackFor("duct_tape")->item->template_(), 30);
  CHECK(reagents.GetStackFor("duct_tape") == nullptr);
  CHECK(Get<ILocalUserSettings>().resourcesSettings.value().reagents ==
        std::vector<std::string>{"duct_tape", "batteries"});

  std::vector<int32_t> told;
  Subscription listening = room.onLimitChanged.Add([&](int32_t limit) { told.push_back(limit); });
  Get<shop::IMapItemManager>().HideMapItem("table_1");
  Get<shop::IMapItemManager>().HideMapItem("chest_1");
  // Only one of the two pieces changes the limit, and hiding the other isn't reported. Afterwards
  // there is no room for reagents either.
  CHECK(told == std::vector{0});
  CHECK(reagents.AddReagentLimited("duct_tape", 8)->count == 0);
}
