/*
 * Checks how a quest and its reward are turned into a deal at the shop's counter. The fixture
 * takes the place of the item library, the player's goods and the texts, and passes itself to the
 * wrapper for all three. One test builds deals from JSON and joins everything they show into one
 * line of text. The other passes objectives and rewards that can't be shown and expects the
 * constructor to throw.
 */
#include "core/commands/payloads/quests/QuestDealWrapper.h"

#include <doctest/doctest.h>

#include "core/commands/payloads/quests/IOwnedGoods.h"
#include "game/data/items/IInventoryLibrary.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "tests/support/TestTexts.h"

using namespace payloads;

namespace {

// A game with one item. Each kind of goods has a different count, so the result shows which kind was counted.
struct Deals : IInventoryLibrary, IOwnedGoods, localisation::TestTexts {
  Deals() { TheConsole().printing = false; }
  // Builds the deal from two JSON texts, so parsing errors and errors of the wrapper both come out
  // of this call.
  QuestDealWrapper Deal(std::string_view objective, std::string_view reward) {
    return {*this, *this, *this, {FromJson<Reward>(reward), FromJson<QuestObjective>(objective)}};
  }

  const std::vector<const InventoryItemTemplate*>& entries() const override { return all; }
  const InventoryItemTemplate* GetEntryByName(std::string_view name) const override {
    return TryGetValue(name);
  }
  // Knows only "sword" and returns null for other names, which is how "spoon" becomes an unknown
  // item.
  const InventoryItemTemplate* TryGetValue(std::string_view name) const override {
    return name == "sword" ? &sword : nullptr;
  }
  // Adds the rarity to the count, so the result also shows which minimum was asked for: 108 for
  // epic and 104 for rare.
  int64_t CountItems(std::string_view ident, Rarity minRarity) const override { return 100 + int(minRarity); }
  int64_t CountReagent(std::string_view ident) const override { return 200; }
  int64_t CountResource(ResourceType type) const override { return 300 + int(type); }

  InventoryItemTemplate sword =
      FromJson<InventoryItemTemplate>(R"({"subtype":"blade","tier":2,"client":{"title":"sword/name"}})");
  std::vector<const InventoryItemTemplate*> all{&sword};
};

// The customer buys with 50 soft, so the reward is the goods and the goal is the price. In `sells`
// it is the other way round: the filters name the goods, the goal is their number, and the
// reward's count is the price.
constexpr const char* buys = R"({"type":"customer_buy_item","item":"soft","goal":50})";
constexpr const char* sells =
    R"({"type":"customer_sell_item","category":"inv_item","goal":5,"filters":{"ident":["sword"],"rarity":["epic"]}})";

}  // namespace

TEST_CASE_FIXTURE(Deals, "a quest's deal shows the goods and their price") {
  struct Row {
    std::string objective, reward, shown;
  };
  // Only goods from the library have a tier; a reagent has neither title nor subtype, which leaves
  // three spaces before the 0. "needs room" appears only where the player receives an inventory
  // item. Experience for a champion has no count to show, and the champion's name follows the
  // price directly.
  for (const Row& row : std::initializer_list<Row>{
           {sells, R"({"item":"soft","count":70})",
            "gives 5 inv_item; 5 sword epic for 70; [sword/name] blade 2; has 108"},
           {sells, R"({"type":"champion_rank_exp","item":"ada","count":7})",
            "gives 5 inv_item; 5 sword epic for 7ada; [sword/name] blade 2; has 108"},
           {buys, R"({"type":"inv_item","item":"sword","count":3,"args":{"rarity":"rare"}})",
            "gives 50 soft; 3 sword rare for 50; [sword/name] blade 2; has 104; needs room"},
           {buys, R"({"item":"metal","count":9})",
            "gives 50 soft; 9 metal common for 50; [resource/metal/name] resources 0; has 360"},
           {buys, R"({"type":"reagent","item":"moss","count":1})",
            "gives 50 soft; 1 moss common for 50;   0; has 200"},
           {buys, R"({"type":"champion_rank_exp","item":"ada","count":4})",
            "gives 50 soft; 4 ada common for 50ada;   0"}}) {
    QuestDealWrapper deal = Deal(row.objective, row.reward);
    const PriceContainer& price = deal.Price();
    // A price with filters doesn't name a single item, so its type is shown instead.
    std::string shown = Format("gives {0} {1}; {2} {3} {4} for {5}{6}; {7} {8} {9}", price.count,
                               price.filters ? NameOf(price.type) : price.item, deal.displayCount(),
                               deal.goods().ident, NameOf(deal.goods().rarity), deal.displayPrice(),
                               deal.champ(), deal.localizedTitleString(), deal.subtype(), deal.itemTier());
    if (deal.CanShowInventoryCount()) shown += Format("; has {0}", deal.GetInventoryCountToShow());
    if (deal.CheckInventoryLimit()) shown += "; needs room";
    CHECK(shown == row.shown);
    // The sword has tier 2 and everything else 0, so the tier tells whether there should be an
    // item.
    CHECK(deal.rarityItem().has_value() == (deal.itemTier() != 0));
  }
}

TEST_CASE_FIXTURE(Deals, "a deal that can't be shown at the shop's counter raises an error") {
  // The first four rows have an unsuitable objective. The last two combine the good objective
  // `buys` with an unsuitable reward.
  for (auto [objective, reward] : std::initializer_list<std::pair<std::string, std::string>>{
           {R"({"type":"craft_item"})", "{}"},
           {R"({"type":"customer_sell_item","category":"reagent","filters":{"ident":["sword"]}})", "{}"},
           {R"({"type":"customer_sell_item","category":"inv_item","filters":{"ident":[]}})", "{}"},
           {R"({"type":"customer_buy_item","item":"sword"})", "{}"},
           {buys, R"({"type":"unlock_blueprint"})"},
           {buys, R"({"type":"inv_item","item":"spoon"})"}}) {
    CAPTURE(objective + reward);
    CHECK_THROWS_AS(Deal(objective, reward), Error);
  }
}
