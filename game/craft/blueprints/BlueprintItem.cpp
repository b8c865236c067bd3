/*
 * Joins a blueprint's template with its changing state, such as level, status and number of
 * crafts, and works out its modified values. Duration, energy skip price, multicraft probability,
 * supply value, workers and rarity weights each have a source value and a value with buffs.
 * ModifySelf changes sources and prices, ModifyBuff derives the buffed value from the source, and
 * ModFunctionUpdated marks a value as outdated. The last two choose the value in the same way, so
 * a new buff needs a branch in both, and a callback from Buffs in the constructor.
 */
#include "game/craft/blueprints/BlueprintItem.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "game/buffs/RequestBuffs.h"
#include "game/craft/CraftCommands.h"
#include "game/data/craft/IBlueprintMilestoneVisual.h"
#include "game/data/items/CraftableProductTemplate.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft {
namespace {

using economy::LogicCalculator;

// Read in both directions, from rarity to buff and back. A rarity without a row here gets
// ModFunction::none and an error in the log.
constexpr std::pair<Rarity, ModFunction> rarityBuffs[] = {
    {Rarity::common, ModFunction::buff_blueprint_craft_probability_common},
    {Rarity::uncommon, ModFunction::buff_blueprint_craft_probability_uncommon},
    {Rarity::rare, ModFunction::buff_blueprint_craft_probability_rare},
    {Rarity::epic, ModFunction::buff_blueprint_craft_probability_epic},
    {Rarity::legendary, ModFunction::buff_blueprint_craft_probability_legendary},
};

// Stays silent when nothing matches, because ModifyBuff and ModFunctionUpdated use it to test
// whether a function concerns rarity at all.
std::optional<Rarity> RarityBuffedBy(ModFunction modFunction) {
  for (auto [rarity, function] : rarityBuffs)
    if (function == modFunction) return rarity;
  return std::nullopt;
}

// The fallback is static because type(), subtype() and sprite() return references into the
// product; a temporary would leave them dangling.
const CraftableProductTemplate& ProductOf(const BlueprintTemplate& blueprint) {
  static const CraftableProductTemplate none;
  return blueprint.productTemplate ? *blueprint.productTemplate : none;
}

// The view points into `args`, so it must not outlive them. A missing argument looks the same as
// an empty one.
std::string_view Arg(const buffs::IModifyAgent::Args& args, std::string_view name) {
  const std::string* value = args.Find(name);
  return value ? *value : std::string_view();
}

void LogUnusable(ModFunction function, std::string_view as) {
  CustomLog::Log(
      Format("ModFuction {0} cant be used on element of type Blueprint as {1}", NameOf(function), as));
}

}  // namespace

ModFunction RarityWgtBuffHelper::GetModFunctionForRarity(Rarity rarity) {
  for (auto [buffed, function] : rarityBuffs)
    if (buffed == rarity) return function;
  CustomLog::LogError("unexpected rarity: " + NameOf(rarity));
  return ModFunction::none;
}

// For a function that buffs no rarity, the result is the zero value of Rarity, so only the log
// reveals the failure.
Rarity RarityWgtBuffHelper::GetRarityForModFunction(ModFunction modFunction) {
  if (std::optional<Rarity> rarity = RarityBuffedBy(modFunction)) return *rarity;
  CustomLog::LogError("unexpected modFunction: " + NameOf(modFunction));
  return Rarity();
}

BlueprintItem::BlueprintItem(const BlueprintTemplate& template_, int32_t level, BluePrintStatus status,
                             double touchTime, bool favorite, uint32_t craftsCount)
    : _template(template_),
      _levels(LevelList::FromDictData(template_.levels)),
      _level(level),
      _status(status),
      _touchTime(touchTime),
      _favorite(favorite),
      _craftsCount(craftsCount),
      _price(template_.reagents),
      _duration(Buffs(ModFunction::buff_blueprint_duration), template_.GetDurationByGoal(craftsCount)),
      _energySkipPrice(Buffs(ModFunction::buff_blueprint_energy_skip_price), template_.energy_skip_price),
      _multicraftProbability(Buffs(ModFunction::buff_blueprint_multicraft), template_.multicraft.probability),
      _supplyValue(Buffs(ModFunction::buff_blueprint_supply_value), template_.supply_value),
      _workers(Buffs(ModFunction::buff_blueprint_worker_exp_gain), template_.workers) {
  // Only rarities listed in the template get a weight. For the others WeightOf returns null, which
  // its callers have to check.
  for (const auto& [rarity, weight] : template_.product.rarity_wgt)
    _rarityWgt.Set(rarity, std::make_unique<economy::LazyModValue<int32_t>>(
                               Buffs(RarityWgtBuffHelper::GetModFunctionForRarity(rarity)), weight));
}

const std::string& BlueprintItem::type() const { return ProductOf(_template).type; }
const std::string& BlueprintItem::subtype() const { return ProductOf(_template).subtype; }
const std::string& BlueprintItem::sprite() const { return ProductOf(_template).sprite; }

// The status is stored before the event is raised, so listeners already see the new one. The event
// is raised even if the status stays the same.
void BlueprintItem::ChangeStatus(BluePrintStatus status) {
  _status = status;
  onUpdated.Raise();
}

PriceContainer BlueprintItem::UnlockedPrice() const {
  const PriceContainer* price = FirstPrice(_template.unlock_price);
  return price ? *price : PriceContainer::FromFreeSoft();
}

// The duration is calculated anew from the template, since it depends on the number of crafts.
// That would drop what action_blueprint_duration has added, so the increment is added again: a
// template duration of 100 with an increment of -10 gives 90.
void BlueprintItem::AddCraftAmountAndRefreshDuration(int32_t amount) {
  _craftsCount += uint32_t(amount);
  _duration.SetSourceValue(_template.GetDurationByGoal(_craftsCount) + _durationIncrement);
}

// Adds the goals of the levels reached to the progress in the current one. With goals of 10, 20
// and 50 for levels 1 to 3, level 2 and _exp 5, the total is 5 + 10 + 20 = 35. The sum is 64-bit
// so that it can be capped at INT32_MAX instead of overflowing.
int32_t BlueprintItem::GetTotalProductionCount() const {
  int64_t total = _exp;
  for (const auto& [number, level] : _template.levels)
    if (number >= 1 && number <= _level) total += level.goal;
  return int32_t(std::min<int64_t>(total, INT32_MAX));
}

// The level always changes; the conditions below only decide whether the reward window opens.
// `force` sets the level without a window, as do a level without a milestone, a hidden blueprint
// and a milestone that has no visual.
void BlueprintItem::SetLevel(int32_t level, bool force) {
  _level = level;
  const MilestoneData* reached = _levels.TryGetLevelData(level);
  if (force || !reached || reached->milestone_info.empty() || _status == BluePrintStatus::Hidden) return;
  if (const auto* visual = LazyInjection<IBlueprintMilestoneVisual>()->TryGetValue(reached->milestone_info))
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        ShowLevelUpBlueprintRewardCommand{.blueprintItem = shared_from_this(), .levelUpRewardInfo = visual});
}

// The callback keeps a plain pointer to this item, so the item must stay at its address for as
// long as the values hold the callback.
std::function<void()> BlueprintItem::Buffs(ModFunction function) {
  return [this, function] { buffs::RequestBuffs(*this, function); };
}

// Null means that the function doesn't concern one of these three values; the callers then try the
// other kinds.
economy::IModValue<double>* BlueprintItem::FractionOf(ModFunction function) {
  switch (function) {
    case ModFunction::buff_blueprint_duration:
      return &_duration;
    case ModFunction::buff_blueprint_multicraft:
      return &_multicraftProbability;
    case ModFunction::buff_blueprint_energy_skip_price:
      return &_energySkipPrice;
    default:
      return nullptr;
  }
}

economy::IModValue<int32_t>* BlueprintItem::WeightOf(Rarity rarity) {
  auto* weight = _rarityWgt.Find(rarity);
  return weight ? weight->get() : nullptr;
}

// Every branch starts from the source value, not from the last buffed one. Applying a new sum
// therefore replaces the old result, and buffs don't pile up when they are requested again.
void BlueprintItem::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  if (auto* value = FractionOf(function)) {
    value->SetValue(LogicCalculator::CalculateValue(value->sourceValue(), sum));
  } else if (std::optional<Rarity> rarity = RarityBuffedBy(function)) {
    auto* weight = WeightOf(*rarity);
    if (!weight) return CustomLog::LogError("Unexpected rarity: " + NameOf(*rarity));
    weight->SetValue(LogicCalculator::CalculateValue(weight->sourceValue(), sum));
  } else if (function == ModFunction::buff_blueprint_worker_exp_gain) {
    // Works on a copy, so the experience in the source stays unbuffed for the next calculation.
    Workers workers = _workers.sourceValue();
    for (auto& [type, worker] : workers) worker.exp = LogicCalculator::CalculateValue(worker.exp, sum);
    _workers.SetValue(std::move(workers));
  } else if (function == ModFunction::buff_blueprint_supply_value) {
    // Supply values are small integers, so a bonus could be lost by rounding. That's why it adds at least 1.
    int32_t source = _supplyValue.sourceValue(), supply = LogicCalculator::CalculateValue(source, sum);
    // A source of 3 that is still 3 after a positive percentage becomes 4. Without a positive
    // percentage, the calculated value is kept.
    _supplyValue.SetValue(sum.percentageMod > 0 && supply == source ? source + 1 : supply);
  } else {
    LogUnusable(function, "BUFF");
  }
}

void BlueprintItem::ModFunctionUpdated(ModFunction function) {
  if (auto* value = FractionOf(function)) {
    value->SetDirty();
  } else if (std::optional<Rarity> rarity = RarityBuffedBy(function)) {
    // A rarity that the blueprint has no weight for is skipped without an error, unlike in
    // ModifyBuff: there is nothing to mark.
    if (auto* weight = WeightOf(*rarity)) weight->SetDirty();
  } else if (function == ModFunction::buff_blueprint_worker_exp_gain) {
    _workers.SetDirty();
  } else if (function == ModFunction::buff_blueprint_supply_value) {
    _supplyValue.SetDirty();
  } else {
    LogUnusable(function, "BUFF");
  }
}

// Changes the source values, so later buffs are calculated on top of the result. Repeated calls
// add up.
void BlueprintItem::ModifySelf(ModFunction function, int32_t value, const Args& args) {
  switch (function) {
    case ModFunction::action_blueprint_craft_price:
      return UpdateSelfPrice(value, args);
    case ModFunction::action_blueprint_worker_exp: {
      Workers workers = _workers.sourceValue();
      auto* worker = workers.Find(Arg(args, "type"));
      // An upgrade for a type of worker that this blueprint doesn't use has no effect and isn't
      // logged.
      if (!worker) return;
      worker->exp += value;
      return _workers.SetSourceValue(std::move(workers));
    }
    case ModFunction::action_blueprint_min_rarity_wgt: {
      auto rarity = tryParseEnum<Rarity>(Arg(args, "rarity"));
      if (auto* weight = WeightOf(rarity)) return weight->SetSourceValue(weight->sourceValue() + value);
      return CustomLog::LogError(
          Format("Blueprint {0} dont have rarity weight {1}", ident(), NameOf(rarity)));
    }
    case ModFunction::action_blueprint_multicraft_chance:
      return _multicraftProbability.SetSourceValue(_multicraftProbability.sourceValue() + value);
    case ModFunction::action_blueprint_duration:
      // Recorded separately as well, because AddCraftAmountAndRefreshDuration replaces the source
      // value and needs the increment to restore it.
      _durationIncrement += value;
      return _duration.SetSourceValue(_duration.sourceValue() + value);
    case ModFunction::action_blueprint_product_price:
      _productPriceMultiplyer += value / LogicCalculator::Delimeter();
      return;
    default:
      LogUnusable(function, "update_self");
  }
}

// Changes every price that matches both type and item, not just the first. With a value of -2, a
// count of 5 becomes 3.
void BlueprintItem::UpdateSelfPrice(int32_t value, const Args& args) {
  if (!args.Contains("type")) return CustomLog::LogError("detected UpdateSelfPrice without type");
  std::optional<RewardType> type = ParseEnum<RewardType>(Arg(args, "type"));
  for (PriceContainer& price : _price) {
    // If the type can't be parsed, the empty optional differs from every price type, so no price
    // changes. A missing "item" argument matches only prices whose item is empty.
    if (price.type != type || price.item != Arg(args, "item")) continue;
    if (const std::string* rarity = args.Find("rarity")) {
      if (!price.filters) {
        CustomLog::LogError(Format("Blueprint {0} has no filter for the rarity of {1}", ident(), price.item));
        // Skips the count too, so a price never gets the new amount without the rarity that
        // belongs to it.
        continue;
      }
      price.filters->Set("min_rarity", {*rarity});
    }
    price.count += value;
  }
}

}  // namespace craft
