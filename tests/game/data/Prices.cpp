/*
 * Checks how prices are added up and compared, and which rewards count as the same kind.
 */
#include <doctest/doctest.h>

#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"
#include "libs/base/Console.h"

using namespace data;

TEST_CASE("prices are combined and printed, and know their lowest rarity") {
  TheConsole().printing = false;
  auto price = [](std::string item, int64_t count) {
    return PriceContainer{.item = std::move(item), .count = count};
  };
  PriceContainer soft[] = {price("soft", 10), price("soft", 5)},
                 mixed[] = {price("soft", 10), price("hard", 5)};
  CHECK(PriceContainer::Combine(soft)->Print() == "soft : 15");
  // Amounts are added only for one and the same item, as 10 + 5 above. Different items, or no
  // prices at all, give no result.
  CHECK_FALSE(PriceContainer::Combine(mixed));
  CHECK_FALSE(PriceContainer::Combine({}));

  PriceContainer item{.type = RewardType::inv_item, .count = 1};
  CHECK(item.ExtractMinRarity() == Rarity::common);
  item.filters = {{"ident", {"sword"}}, {"min_rarity", {"Epic", "rare"}}};
  // Upper and lower case don't matter, and of the two names epic counts. An unknown name ends as
  // the value 0.
  CHECK(item.ExtractMinRarity() == Rarity::epic);
  item.filters->Set("min_rarity", {"best"});
  CHECK(item.ExtractMinRarity() == Rarity(0));
  // The comparison ignores the filters, which only `item` has.
  CHECK(item.SameAs({.type = RewardType::inv_item, .count = 1}));
}

TEST_CASE("rewards of one kind have one key") {
  Reward sword{.type = RewardType::inv_item, .item = "sword", .count = 2};
  CHECK(sword.GetTypeAndRarityHashCode() == sword.GetTypeHash());
  Reward epic = sword;
  epic.args = {{"rarity", "epic"}};
  CHECK(epic.GetTypeHash() == sword.GetTypeHash());
  CHECK(epic.GetTypeAndRarityHashCode() != sword.GetTypeAndRarityHashCode());
  CHECK(sword.Print() == "inv_item : sword X 2");
  CHECK(GetNextRarity(Rarity::epic) == Rarity::legendary);
  // The highest rarity is its own successor.
  CHECK(GetNextRarity(Rarity::legendary) == Rarity::legendary);
}
