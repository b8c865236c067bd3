/*
 * Checks how prices are built, whether the player can pay them, and what is taken. Purse gives the
 * player known amounts and Knives adds stacks of two rarities; the tests pay through the price
 * service and read the amounts back. CanPay only answers, while TryPay takes the things and
 * reports a failure through its callback or the payment context. The context carries the player's
 * permissions from one attempt to the next, so a refused price can be tried again.
 */
#include <doctest/doctest.h>

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/prices/IRefillService.h"
#include "game/economy/prices/PaymentContext.h"
#include "game/economy/prices/PriceFactories.h"
#include "gui/core/GUITriggers.h"
#include "tests/game/player/ShoplessPlayer.h"
#include "tests/support/ExpectErrors.h"

using namespace economy;
using player::Says;
using enum ResourceType;

namespace {

using Prices = std::vector<PriceContainer>;

PriceContainer Of(RewardType type, std::string item, int64_t count) {
  return {.type = type, .item = std::move(item), .count = count};
}
PriceContainer Money(std::string name, int64_t count) {
  return Of(RewardType::resource, std::move(name), count);
}
// No item is named here: the filters decide which goods fit, so one price can be met from several
// stacks.
PriceContainer Goods(std::string tag, int64_t count, std::string minRarity = "common") {
  return {.type = RewardType::inv_item,
          .filters = Filters{{"ident", {tag}}, {"min_rarity", {minRarity}}},
          .count = count};
}

struct Purse : player::ShoplessPlayer {
  Purse() {
    Sync();
    SetAmount(soft, 20);
    SetAmount(hard, 3);
    reagents().AddReagent("duct_tape", 4);
    Get<inventory::IMiscItemsManager>().AddItems("consumable_heal", 1, inventory::ItemSource::Sync);
  }
  IPriceService& prices() { return Get<IPriceService>(); }
  inventory::IReagentManager& reagents() { return Get<inventory::IReagentManager>(); }
  std::string Left() {
    return Format("{0} {1} {2}", Amount(soft), Amount(hard), reagents().GetCount("duct_tape"));
  }
};

TEST_CASE_FIXTURE(Purse, "prices are paid all together, or not at all") {
  PriceContainer tape = Of(RewardType::reagent, "duct_tape", 3),
                 heal = Of(RewardType::inv_misc, "consumable_heal", 1);
  // Entries for the same thing are added up: 10 + 10 soft are just covered, 10 + 15 aren't, and
  // two tapes would need 6 of 4. Resource names match regardless of letter case, but a number such
  // as "31" isn't accepted as one. A count of 0 is free even for an unknown resource, yet a hero
  // is no means of payment, even with 0.
  struct {
    Prices prices;
    const char *left, *error = "";
  } cases[] = {
      {{Money("Soft", 10), tape, Money("soft", 10)}, "0 3 1"},
      {{Money("soft", 10), Money("hard", 5)}, "20 3 4", "Not enough hard"},
      {{Money("soft", 10), Money("SOFT", 15)}, "20 3 4", "Not enough SOFT"},
      {{tape, tape}, "20 3 4", "Not enough duct_tape"},
      {{heal, Of(RewardType::advertisement, "video", 1), Money("soft", 1)}, "19 3 4"},
      {{heal, heal}, "20 3 4", "Not enough consumable_heal"},
      {{Money("pebbles", 0), Of(RewardType::reagent, "batteries", 0)}, "20 3 4"},
      {{Money("pebbles", 1)}, "20 3 4", "Not enough pebbles"},
      {{Money("31", 1)}, "20 3 4", "Not enough 31"},
      {{Of(RewardType::hero, "medic", 0)}, "20 3 4", "Not enough medic"},
  };
  for (const auto& [list, left, expected] : cases) {
    // Only soft and tape are restored, since no row succeeds in taking hard currency and the one
    // consumable is paid in a single row.
    SetAmount(soft, 20);
    reagents().GetStackFor("duct_tape")->count = 4;
    CAPTURE(ToJson(list));
    std::string error;
    // Asked first, because TryPay changes what the answer depends on.
    bool canPay = prices().CanPay(list);
    bool paid(prices().TryPay(list, [&](const std::string& text) { error = text; }));
    CHECK(canPay == paid);
    CHECK(paid == error.empty());
    CHECK(error == expected);
    CHECK(Left() == left);
  }
}

TEST_CASE_FIXTURE(Purse,
                  "if a listener spends the money during a payment, the payment fails and is refunded") {
  // The listener runs when soft is paid, before the turn of hard, so the last part fails. The 5
  // soft and 4 tape come back; the hard currency that the listener took doesn't.
  Subscription spending = resources().GetResource(soft).onChange.Add([&](auto...) { SetAmount(hard, 0); });
  CHECK_FALSE(
      prices().TryPay(Prices{Of(RewardType::reagent, "duct_tape", 4), Money("soft", 5), Money("hard", 3)}));
  CHECK(Left() == "20 0 4");
}

TEST_CASE_FIXTURE(Purse, "a payment succeeds even if its listeners fail") {
  ExpectErrors expected("a listener");
  // An exception from a listener is reported as an error, but it must not undo the payment: 20 - 5
  // = 15.
  Subscription failing =
      resources().GetResource(soft).onChange.Add([](auto...) { throw IoError("a listener"); });
  CHECK(prices().TryPay(Money("soft", 5)));
  CHECK(Left() == "15 3 4");
}

struct Knives : Purse {
  IPriceService::Refund TryPay(Prices list) { return prices().TryPay(list, {}, context); }
  std::string Counts() { return Format("{0} {1}", common->count, rare->count); }

  std::shared_ptr<inventory::InventoryStack> rare = Give("bread_knife", 5, Rarity::rare),
                                             common = Give("bread_knife", 2);
  std::shared_ptr<PaymentContext> context = std::make_shared<PaymentContext>();
  std::vector<AskUserRarityPermissionCommand>& rarityQuestions = Listen<AskUserRarityPermissionCommand>();
  std::vector<AskUserUnlockItemPermissionCommand>& lockQuestions =
      Listen<AskUserUnlockItemPermissionCommand>();
};

TEST_CASE_FIXTURE(Knives, "the most common goods are paid first, and rarer ones only with permission") {
  CHECK_FALSE(prices().TryPay(Goods("bread_knife", 1)));
  CHECK(Says(TakeComplaints(), "not implemented for this case"));
  CHECK(prices().CountByPlayer(Goods("blade", 1, "uncommon")) == 5);
  // The two prices compete for the same 7 knives. 4 must be rare, which leaves 1 rare and 2 common
  // for the other 3; 4 + 4 would count a knife twice.
  CHECK(prices().CanPay(Prices{Goods("blade", 3), Goods("bread_knife", 4, "rare")}));
  CHECK_FALSE(prices().CanPay(Prices{Goods("blade", 4), Goods("bread_knife", 4, "rare")}));

  // 2 common knives aren't enough and the third would be rare, so the player is asked and nothing
  // is taken, not even the 5 soft.
  CHECK_FALSE(TryPay({Money("soft", 5), Goods("bread_knife", 3)}));
  REQUIRE(rarityQuestions.size() == 1);
  CHECK(rarityQuestions[0].item == rare->item);
  CHECK(Amount(soft) == 20);

  context->acceptedItemsRarities.push_back(rare->item);
  CHECK(TryPay({Money("soft", 5), Goods("bread_knife", 3)}));
  CHECK(Counts() == "0 4");
}

TEST_CASE_FIXTURE(Knives, "goods that the player has locked are never taken") {
  common->item->SetLock(true);
  // Rare knives are allowed from the start, so only the lock stands in the way.
  context->acceptedItemsRarities.push_back(rare->item);
  // CanPay counts the locked knives too: 5 + 2 = 7.
  CHECK(prices().CanPay(Goods("bread_knife", 7)));
  CHECK_FALSE(TryPay({Goods("bread_knife", 3)}));
  CHECK(lockQuestions.size() == 1);

  // Now the player has refused the locked knives. 6 is more than the 5 rare ones, while 3 can be
  // taken from them and leave 2.
  context->itemsBlockedByUser.push_back(common->item);
  CHECK_FALSE(TryPay({Goods("bread_knife", 6)}));
  CHECK(context->error == "cancelled by user");
  CHECK(TryPay({Goods("bread_knife", 3)}));
  CHECK(Counts() == "2 2");
}

TEST_CASE_FIXTURE(player::ShoplessPlayer, "prices that change over time follow the settings") {
  SetDictionary("settings",
                R"({"global_delimiter": 1000, "inv_items": {"repair_hard_discount": [1000, 900, 800]},
    "characters": {"perk_price": [5, 10], "rest_price_mod_a": 100, "rest_price_mod_b": 1000},
    "dungeon_run": {"run_skip_price_mod_a": 500, "run_skip_price_mod_b": 500, "run_skip_price_mod_c": 1000}})");
  Sync();
  double now = Get<IServerTimeModel>().GetTime();
  auto knife = goods().CreateItemPreview("bread_knife", Rarity::rare);
  auto blueprint = Get<craft::IBlueprintManager>().CreateBlueprintPreview("bread_knife");
  GuildTemplate::GuildChangeSettings renaming{.hard_price = 7},
      first{.reqs = {{RequirementType::counter, 1}}, .hard_price = 7};
  using Factories = PriceFactories;
  // Past the end of the perk price list its last entry, 10, applies. The run settings are in
  // thousandths: with 3600 of 4000 seconds left, skipping costs 0.5 * 3600^0.5 + 1 = 31. A run
  // without a start time and a negative rest time cost nothing. A part of a video counts as a
  // whole one, so 12.2 becomes 13.
  std::pair<PriceContainer, std::string> cases[] = {
      {Factories::FromPerkReRoll(0), "hard : 5"},
      {Factories::FromPerkReRoll(9), "hard : 10"},
      {Factories::FromCharacterRestTime(-5), "hard : 0"},
      {Factories::FromCharacterRestTime(21), "hard : 3"},
      {Factories::FromSkipRun({.duration = 4000, .started_at = now - 400}), "hard : 31"},
      {Factories::FromSkipRun({.duration = 4000}), "hard : 0"},
      {Factories::FromSkipRun({.duration = 4000, .is_free_skip = 1, .started_at = now}), "soft : 0"},
      {Factories::FromSkipCraftByEnergy(*blueprint), "energy : 3"},
      {Factories::FromSkipCraftByHard(*blueprint), "hard : 1"},
      {Factories::FromUpgradeRarityByHard(*knife, 2), "hard : 18"},
      {Factories::FromGuildChangeSettings(renaming, DealType::deal_hard).value(), "hard : 7"},
      {Factories::FromGuildChangeSettings(first, DealType::deal_hard).value(), "soft : 0"},
      {AdsPriceContainer::FromSkipTimeByAds(12.2, AdActionType::outpost_skip), "video : 13"},
  };
  for (const auto& [price, text] : cases) CHECK(price.Print() == text);

  // Four knives go beyond the list of three discounts, so its last entry applies, 800 of 1000: 12
  // * 0.8 = 9.6, which becomes 10.
  Factories::Repair repair = Factories::FromRepair(std::vector(4, knife));
  CHECK(repair.withoutDiscount == 12);
  CHECK(repair.usedDiscount == 20);
  CHECK(repair.price.count == 10);
}

struct Refills : player::ShoplessPlayer {
  Refills() {
    SetDictionary("resource_packs", R"({"cloth": {"size": 0, "hard_price": 1},
      "metal": {"size": 100, "hard_price": 5, "guildcoin_price": 3, "guildcoin_min_price": 10}})");
    Sync();
    for (ResourceType type : {metal, cloth, plant}) limits().SetLimits(type, 300);
    SetAmount(metal, 50);
    SetAmount(hard, 15);
    SetAmount(guildcoin, 25);
  }
  IRefillService& refills() { return Get<IRefillService>(); }
};

TEST_CASE_FIXTURE(Refills, "a refill buys whole packs up to the limit") {
  SUBCASE("for hard currency") {
    // 250 metal are missing, which takes 3 packs of 100 for 5 each. What goes beyond the limit of
    // 300 is lost.
    refills().RefillByHard(metal);
    CHECK(Amount(hard) == 0);
    CHECK(Says(TakeSent(), R"("item":"hard","filters":null,"count":15)"));
  }
  SUBCASE("for guild coins, and only once") {
    // 3 packs would cost 9, but the lowest price is 10. The second call finds the stock full, so
    // it must neither charge nor send anything.
    refills().RefillByGuildCoin(metal);
    CHECK(Says(TakeSent(), R"("deal_type":"deal_guildcoin")"));
    refills().RefillByGuildCoin(metal);
    CHECK(Amount(guildcoin) == 15);
    CHECK(TakeSent() == "");
  }
  CHECK(Amount(metal) == 300);
}

TEST_CASE_FIXTURE(Refills, "a refill that isn't possible says why") {
  SetAmount(hard, 10);
  using enum RefillErrorReason;
  // 10 hard buy 2 packs. A target of 250 needs just those, 40 is below the 50 in stock and needs
  // none, and no target means the limit, which takes 3. For the last three types there is no pack,
  // or one of size 0.
  struct {
    ResourceType type;
    std::optional<int64_t> target;
    RefillErrorReason reason;
  } cases[] = {{metal, 250, None},
               {metal, 40, None},
               {metal, {}, NotEnoughResources},
               {metal, 301, NotEnoughCapacity},
               {soft, {}, Internal},
               {plant, {}, Internal},
               {cloth, {}, Internal}};
  for (const auto& [type, target, expected] : cases) {
    // Left unset, because the service has to write a reason even on success.
    RefillErrorReason reason;
    CHECK(refills().CanRefillByHard(type, target, reason) == (expected == None));
    CHECK(reason == expected);
  }
  refills().RefillByHard(plant);
  CHECK(Amount(plant) == 0);
  CHECK(TakeSent() == "");
}

TEST_CASE_FIXTURE(player::ShoplessPlayer,
                  "if the player lacks something, listeners are told, and a warning is shown on request") {
  auto& warnings = Listen<gui::ShowWarningTrigger>();
  auto& notices = Get<INotEnoughResourceService>();
  std::string heard;
  Subscription resource = notices.onResourceNotEnough.Add([&](ResourceType type) { heard += NameOf(type); });
  Subscription level = notices.onPlayerLevelRequirement.Add([&] { heard += " level"; });
  // With true the shortage opens a warning and doesn't reach the listener, so "hard" is missing
  // from the text below; with false it's the other way round.
  notices.NotEnoughResource(hard, true);
  notices.NotEnoughResource(Money("Soft", 1), false);
  notices.NotEnoughResource(Goods("cap", 1), true);
  for (RequirementType type : {RequirementType::player_level, RequirementType::marker})
    notices.LockedButtonClick(gui::ButtonLockReasons::requirement_not_met, Requirement{type});
  CHECK(heard == "soft level");
  REQUIRE(warnings.size() == 1);
  CHECK(warnings[0].code == "not_enough_hard");
}

}  // namespace
