#pragma once

#include <memory>
#include <optional>
#include <span>

#include "game/data/DealType.h"
#include "game/data/guild/GuildTemplate.h"

namespace craft {
class BlueprintItem;
class CraftSlotModel;
}  // namespace craft
namespace data {
struct InventoryItemTemplate;
}
namespace heroes {
class Character;
}
namespace inventory {
class InventoryItem;
}
namespace payloads {
struct RKDungeonRun;
}

namespace economy {

// Calculates prices that depend on the current state of the game. The prices are in hard currency unless the
// function's name says otherwise. Times are in seconds.
struct PriceFactories {
  static PriceContainer FromPerkReRoll(int32_t rerolledCount);

  // ---- skipping time. Rests and runs are paid for the time that is left, crafts for their whole duration.
  static PriceContainer FromCharacterRestTime(double timeLeft);
  static PriceContainer FromSkipRestTime(const heroes::Character& character, double serverTime);
  static PriceContainer FromSkipRest(const heroes::Character& character);
  static PriceContainer FromSkipRest(std::span<const std::shared_ptr<heroes::Character>> characters);
  static PriceContainer FromDungeonRunTime(double timeLeft);
  static PriceContainer FromSkipRun(const RKDungeonRun& run);
  static PriceContainer FromSkipCraftByEnergy(const craft::CraftSlotModel& slot);
  static PriceContainer FromSkipCraftByEnergy(const craft::BlueprintItem& blueprint);
  static PriceContainer FromSkipCraftByHard(const craft::CraftSlotModel& slot);
  static PriceContainer FromSkipCraftByHard(const craft::BlueprintItem& blueprint);

  // ---- goods
  static PriceContainer FromRepair(const InventoryItemTemplate& item, Rarity rarity);
  static PriceContainer FromRepair(const inventory::InventoryItem& item);
  // Repairing several items together costs less than repairing each of them.
  struct Repair {
    PriceContainer price;
    int32_t withoutDiscount = 0, usedDiscount = 0;  // the full price, and the discount in percent
  };
  static Repair FromRepair(std::span<const std::shared_ptr<inventory::InventoryItem>> items);
  static PriceContainer FromUpgradeRarityByHard(const inventory::InventoryItem& item, int32_t count);

  // The price of founding or renaming a guild. It is free for players who don't meet the requirements in
  // `settings`. For others, `dealType` must be soft or hard: otherwise logs an error and returns nullopt.
  static std::optional<PriceContainer> FromGuildChangeSettings(
      const std::optional<GuildTemplate::GuildChangeSettings>& settings, DealType dealType);
};

// Prices that are paid by watching an ad. Subscribers can skip the ad.
struct AdsPriceContainer {
  static PriceContainer FromUpgradeRarityByAds();
  static PriceContainer FromSkipTimeByAds(double skipTime, AdActionType adAction);
  static PriceContainer FromRepairByAds(int32_t freeTry);
  static PriceContainer FromPlayerLevelUpRewardByAds();
  static PriceContainer FromIncreaseOfflineRewardByAds();
};

}  // namespace economy
