#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/FloatContainer.h"
#include "game/data/MilestoneData.h"
#include "game/data/PriceContainer.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

struct CraftableProductTemplate;
struct InventoryItemTemplate;

ENUM(ProductType, int32_t, inv_item = 0, reagent)

// How a good or reagent is crafted, and how that improves with the blueprint's levels.
struct BlueprintTemplate : LibraryEntry {
  struct BlueprintProduct {
    int32_t count = 0;
    ProductType type = ProductType::inv_item;
    std::string item;
    OrderedMap<Rarity, int32_t> rarity_wgt;
    FIELDS(count, type, item, rarity_wgt)
  };

  // The probability that a craft gives `count` products instead of the usual number.
  struct BlueprintMulticraft {
    int32_t count = 0;
    FloatContainer probability;
    FIELDS(count, probability)
  };

  struct UpgradeData {
    std::string target;  // the blueprint that the upgrade gives
    std::vector<PriceContainer> price;
    FIELDS(target, price)

    std::string upgradeFrom;  // the blueprint whose upgrade gives this one
  };

  // Each of the first `goal` crafts takes `value` seconds instead of the blueprint's `duration`.
  struct OverrideDuration {
    int32_t goal = 0;
    double value = 0;
    FIELDS(goal, value)
  };

  struct WorkerData {
    int32_t exp = 0;  // the experience that the worker gets for each product
    FIELDS(exp)
  };

  std::string ident, source;
  double duration = 0;
  int32_t tier = 0;
  int32_t supply_value = 0, energy_value = 0;
  RawJson enhance;
  int32_t player_exp = 0;
  FloatContainer energy_skip_price, hard_skip_price;  // for each skipped second
  OrderedMap<int32_t, MilestoneData> levels;
  BlueprintMulticraft multicraft;
  std::vector<PriceContainer> reagents;      // the cost of one craft
  std::vector<PriceContainer> unlock_price;  // the price of the blueprint; empty: free
  BlueprintProduct product;
  std::vector<Requirement> reqs;
  std::optional<UpgradeData> upgrade;
  std::optional<OverrideDuration> override_duration;
  std::vector<std::string> tags;
  OrderedMap<std::string, WorkerData> workers;
  FIELDS(ident, source, duration, tier, supply_value, energy_value, enhance, player_exp, energy_skip_price,
         hard_skip_price, levels, multicraft, reagents, unlock_price, product, reqs, upgrade,
         override_duration, tags, workers)

  const CraftableProductTemplate* productTemplate = nullptr;  // null if the data doesn't have the product
  // Null if the product is a reagent, or missing in the data.
  const InventoryItemTemplate* productItem() const;
  bool isUpgradable() const;
  double GetDurationByGoal(uint32_t currentCraftsCount) const;

  void AfterRead() { PrepareLevels(levels); }
};

}  // namespace data
