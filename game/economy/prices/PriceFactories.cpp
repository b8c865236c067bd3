/*
 * Turns game state and settings into prices. Most functions end in Hard, Energy or Ads, which wrap
 * a count in a PriceContainer; nothing is paid or changed here. Time-based prices come from the
 * server's clock, and the overloads for a character or run reduce to the ones that take seconds.
 * Settings and services are looked up in the container at each call, so it must be set up before a
 * price is asked for.
 */
#include "game/economy/prices/PriceFactories.h"

#include <algorithm>
#include <cmath>

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/craft/slots/CraftSlotModel.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/heroes/Character.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace economy {

using craft::BlueprintItem;
using craft::CraftSlotModel;
using heroes::Character;
using inventory::InventoryItem;

namespace {

PriceContainer Hard(int64_t count) { return PriceContainer::FromResource(count, ResourceType::hard); }
PriceContainer Energy(int64_t count) { return PriceContainer::FromResource(count, ResourceType::energy); }
// A started unit is charged in full: 22.5 becomes 23.
int32_t RoundUp(double value) { return ToInt32(std::ceil(value)); }

const SettingsTemplate& Settings() { return TheGame::ioc().Require<ISettingsDict>().template_(); }
double Now() { return TheGame::ioc().Require<IServerTimeModel>().GetTime(); }

// The table's number at `index` or, if the table is too short, its last number.
int32_t EntryOf(const std::vector<int32_t>& table, int64_t index, const char* name) {
  // An empty table has no last number to fall back on, and the clamp below would get an upper
  // bound of -1.
  if (table.empty()) throw KeyNotFoundError(Format("The settings have no {0}", name));
  // With the table {10, 20, 40}, index 1 gives 20, index 7 gives 40 and index -1 gives 10.
  return table[size_t(std::clamp<int64_t>(index, 0, std::ssize(table) - 1))];
}

PriceContainer Ads(int64_t count, AdActionType action) {
  // The subscription manager may be absent; then the player counts as not subscribed and gets the
  // video.
  auto subscriptions = TheGame::ioc().TryGetClass<payments::ISubscriptionManager>();
  bool skips = subscriptions && subscriptions->IsActive(SubscriptionType::ads_premium);
  return {.type = RewardType::advertisement,
          .item = std::string(skips ? PriceContainer::AutoSkip : PriceContainer::Video),
          .count = count,
          .adAction = action};
}

}  // namespace

PriceContainer PriceFactories::FromPerkReRoll(int32_t rerolledCount) {
  // The count is the index, so the first reroll (count 0) costs the first number, and rerolls
  // beyond the table's end keep costing the last one.
  return Hard(EntryOf(Settings().characters.perk_price, rerolledCount, "perk_price"));
}

// ---- skipping time

PriceContainer PriceFactories::FromCharacterRestTime(double timeLeft) {
  // Time that has run out costs nothing, so callers may pass a negative difference.
  return Hard(timeLeft > 0 ? LogicCalculator::CalculateRestSkipPrice(timeLeft) : 0);
}

PriceContainer PriceFactories::FromSkipRestTime(const Character& character, double serverTime) {
  return FromCharacterRestTime(character.stateEndTime() - serverTime);
}

PriceContainer PriceFactories::FromSkipRest(const Character& character) {
  return FromSkipRestTime(character, Now());
}

PriceContainer PriceFactories::FromSkipRest(std::span<const std::shared_ptr<Character>> characters) {
  // The clock is read once, so that the whole group is priced for the same moment.
  double now = Now();
  int64_t sum = 0;
  // Adds up separate prices, not times. A character whose rest ended 50 seconds ago adds 0 and
  // doesn't make the others cheaper. The pointers must not be null.
  for (const auto& character : characters) sum += FromSkipRestTime(*character, now).count;
  return Hard(sum);
}

PriceContainer PriceFactories::FromDungeonRunTime(double timeLeft) {
  return Hard(timeLeft > 0 ? LogicCalculator::CalculateRunSkipPrice(timeLeft) : 0);
}

PriceContainer PriceFactories::FromSkipRun(const RKDungeonRun& run) {
  // A free skip comes first and is a free soft price, not zero hard currency, so callers can't
  // assume the currency.
  if (run.is_free_skip) return PriceContainer::FromFreeSoft();
  // A run that hasn't started has no time left to skip, so it costs 0.
  return FromDungeonRunTime(run.started_at ? run.endTime() - Now() : 0);
}

PriceContainer PriceFactories::FromSkipCraftByEnergy(const CraftSlotModel& slot) {
  // Uses the slot's own duration, where the overload for a blueprint uses the blueprint's. At 0.25
  // energy per second, 90 seconds give 22.5, so 23. An empty slot costs 0.
  return Energy(slot.blueprint() ? RoundUp(slot.blueprint()->energySkipPrice().value() * slot.durartion())
                                 : 0);
}

PriceContainer PriceFactories::FromSkipCraftByEnergy(const BlueprintItem& blueprint) {
  return Energy(RoundUp(blueprint.energySkipPrice().value() * blueprint.duration().value()));
}

PriceContainer PriceFactories::FromSkipCraftByHard(const CraftSlotModel& slot) {
  // The same rule as for energy, but with the hard price per second from the blueprint's template.
  return Hard(slot.blueprint() ? RoundUp(slot.blueprint()->template_().hard_skip_price * slot.durartion())
                               : 0);
}

PriceContainer PriceFactories::FromSkipCraftByHard(const BlueprintItem& blueprint) {
  return Hard(RoundUp(blueprint.template_().hard_skip_price * blueprint.duration().value()));
}

// ---- goods

PriceContainer PriceFactories::FromRepair(const InventoryItemTemplate& item, Rarity rarity) {
  return Hard(item.rarity.At(rarity).hard_repair_price);
}

PriceContainer PriceFactories::FromRepair(const InventoryItem& item) {
  return Hard(item.parameters().hard_repair_price);
}

PriceFactories::Repair PriceFactories::FromRepair(std::span<const std::shared_ptr<InventoryItem>> items) {
  // Without this return, the index of -1 would be clamped to the first entry, and a discount might
  // be reported for repairing nothing.
  if (items.empty()) return {.price = Hard(0)};
  double sum = 0;
  for (const auto& item : items) sum += double(FromRepair(*item).count);
  // The table holds the part that is still to be paid, not the part that is taken off. Its first
  // entry is for one item, and groups larger than the table use the last entry.
  double part =
      EntryOf(Settings().inv_items.repair_hard_discount, std::ssize(items) - 1, "repair_hard_discount") /
      LogicCalculator::Delimeter();
  // Rounds once, after the sum. With a part of 0.75 and single prices of 100 and 150, the sum is
  // 250, the price 187.5 rounded up to 188, and the discount 25 percent.
  return {.price = Hard(RoundUp(part * sum)),
          .withoutDiscount = ToInt32(sum),
          .usedDiscount = ToInt32(RoundToEven((1 - part) * 100))};
}

PriceContainer PriceFactories::FromUpgradeRarityByHard(const InventoryItem& item, int32_t count) {
  // Widened before multiplying, since 50000 items at 50000 each would overflow 32 bits.
  return Hard(int64_t(count) * item.parameters().rarity_up_hard_price);
}

std::optional<PriceContainer> PriceFactories::FromGuildChangeSettings(
    const std::optional<GuildTemplate::GuildChangeSettings>& settings, DealType dealType) {
  // Missing settings also mean a free price. The deal type isn't looked at in these cases, so an
  // unsupported one is reported only when there is something to pay.
  if (!settings ||
      !TheGame::ioc().Require<player::IRequirementService>().InstantCheckRequirements(settings->reqs))
    return PriceContainer::FromFreeSoft();
  if (dealType == DealType::deal_soft)
    return PriceContainer::FromResource(settings->soft_price, ResourceType::soft);
  if (dealType == DealType::deal_hard) return Hard(settings->hard_price);
  CustomLog::LogError("Unable to create price container for dealtype " + NameOf(dealType));
  return std::nullopt;
}

// ---- ads

PriceContainer AdsPriceContainer::FromUpgradeRarityByAds() { return Ads(1, AdActionType::rarity_up); }

PriceContainer AdsPriceContainer::FromSkipTimeByAds(double skipTime, AdActionType adAction) {
  // For ads, the time to skip is passed on as the count, in whole units: 90.5 becomes 91.
  return Ads(RoundUp(skipTime), adAction);
}

PriceContainer AdsPriceContainer::FromRepairByAds(int32_t freeTry) {
  return Ads(freeTry, AdActionType::free_repair);
}

PriceContainer AdsPriceContainer::FromPlayerLevelUpRewardByAds() {
  return Ads(2, AdActionType::up_level_up_reward);
}

PriceContainer AdsPriceContainer::FromIncreaseOfflineRewardByAds() {
  return Ads(1, AdActionType::increase_run_game_offline_reward);
}

}  // namespace economy
