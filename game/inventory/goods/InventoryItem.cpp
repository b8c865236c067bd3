/*
 * Works out an item's price, haggling energy, sale bonuses and stats from the data for its rarity.
 * SetRarity loads the data into lazy values, whose callbacks request buffs; ModifyBuff stores the
 * buffed results, and ModFunctionUpdated marks them as outdated. Talents aren't stored in the
 * item: they are looked up at each call and, for haggling, compared with the customer's server
 * throws.
 */
#include "game/inventory/goods/InventoryItem.h"

#include "core/commands/payloads/shop/RKInventoryItem.h"
#include "core/container/LazyInjection.h"
#include "game/buffs/RequestBuffs.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/player/markers/IInspectModifiersService.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace inventory {
namespace {

using economy::LogicCalculator;
using player::InspectModifiers;

// Nullopt stands both for a talent without a modifier and for a service that isn't available, so
// callers treat the two alike.
std::optional<player::InspectModifierData> Talent(std::string_view talent, std::string_view subtype) {
  LazyInjection<player::IInspectModifiersService> modifiers;
  return modifiers ? modifiers->TryGetModifierValue(talent, subtype) : std::nullopt;
}

// The fallback is static because SetRarity keeps a pointer to the result. An unknown rarity
// therefore logs an error but still leaves the item with a valid `_parameters`.
const InventoryItemParameters& ParametersOf(const InventoryItemTemplate& item, Rarity rarity) {
  if (const InventoryItemParameters* parameters = item.rarity.Find(rarity)) return *parameters;
  CustomLog::LogError(Format("Item {0} has no rarity {1}", item.ident, NameOf(rarity)));
  static const InventoryItemParameters none;
  return none;
}

}  // namespace

// The item keeps a reference to the template, not a copy, so the template must outlive it.
InventoryItem::InventoryItem(const InventoryItemTemplate& template_,
                             Ref<craft::IBlueprintManager> blueprintManager, Rarity rarity, ItemExtra enchant,
                             ItemExtra socket)
    : _template(template_),
      _blueprintManager(std::move(blueprintManager)),
      _enchant(std::move(enchant)),
      _socket(std::move(socket)) {
  SetRarity(rarity);
}

// Replaces the source values of all buffable values that depend on rarity. A new one must be added
// here too, or it keeps the 0 from its initializer.
void InventoryItem::SetRarity(Rarity rarity) {
  _rarity = rarity;
  _parameters = &ParametersOf(_template, rarity);
  // A stat that the data doesn't list for this rarity counts as 0.
  auto stat = [this](Stats which) {
    const int32_t* value = _parameters->stats.Find(which);
    return value ? *value : 0;
  };
  const EnergyStats& energy = _parameters->energy;
  _softPrice.SetSourceValue(_parameters->soft_price);
  _breakdown.SetSourceValue(_parameters->breakdown_chance);
  _playerXP.SetSourceValue(_parameters->player_xp);
  _surcharge.SetSourceValue(energy.surcharge);
  _discount.SetSourceValue(energy.discount);
  _suggest.SetSourceValue(energy.suggest);
  _payLess.SetSourceValue(energy.pay_less);
  _payMore.SetSourceValue(energy.pay_more);
  _primary.SetSourceValue(stat(Stats::primary));
  _stamina.SetSourceValue(stat(Stats::stamina));
  _luck.SetSourceValue(stat(Stats::luck));
  _sell.SetSourceValue(energy.sell);
  _sellSupply.SetSourceValue(_parameters->sell_supply);
  // Its source value is 1 for every rarity, so there is nothing to load, only a buffed result to
  // renew.
  _freeRepairChance.SetDirty();
}

// Raises the event only for a real change. The new state is already stored when the listeners run.
void InventoryItem::SetLock(bool isLocked) {
  if (std::exchange(_isLocked, isLocked) != isLocked) onLockChanged.Raise(isLocked);
}

RKInventoryItem InventoryItem::ToRKInventoryItem(int32_t count) const {
  return RKInventoryItem::From(_template, _rarity, count, _enchant.value_or(""), _socket.value_or(""));
}

// The blueprint is cached weakly and looked up again once it has expired. While the player hasn't
// unlocked one, the factor is 1 and each call repeats the lookup. With a buffed price of 100 and a
// multiplier of 1.5, the result is 150.
int32_t InventoryItem::GetSoftPrice() const {
  std::shared_ptr<craft::BlueprintItem> blueprint = _blueprint.lock();
  if (!blueprint && _template.blueprint && _blueprintManager)
    _blueprint = blueprint = _blueprintManager->GetUnlockedBlueprint(*_template.blueprint);
  return ToInt32((blueprint ? blueprint->productPriceMultiplyer() : 1) * _softPrice.value());
}

bool InventoryItem::TalentWins(std::string_view talent, double baseChance, const IServerThrows& customer,
                               CustomerThrowsType throwsType) const {
  std::optional<player::InspectModifierData> modifier = Talent(talent, subtype());
  std::optional<float> thrown = customer.TryGetServerThrow(throwsType);
  return modifier && thrown && modifier->GetModifiedValue(baseChance) >= double(*thrown);
}

// The data holds the surcharge as a cost, so it is negated here: 20 becomes -20, or 0 if the
// talent wins.
InventoryItem::Haggle InventoryItem::GetEnergySurcharge(const IServerThrows& customer, bool enhanced) const {
  bool wins = enhanced && TalentWins(InspectModifiers::FreeSurcharge, _template.extra_chances.free_surcharge,
                                     customer, CustomerThrowsType::free_surcharge);
  return {wins ? 0 : -_surcharge.value(), wins};
}

// Unlike the surcharge, the cost keeps its sign, so the caller has to subtract it.
InventoryItem::Haggle InventoryItem::GetSuggestValueFor(const IServerThrows& customer, bool enhanced) const {
  bool wins = enhanced && TalentWins(InspectModifiers::FreeSuggest, _template.extra_chances.free_suggest,
                                     customer, CustomerThrowsType::free_suggest);
  return {wins ? 0 : _suggest.value(), wins};
}

// A value of 10 becomes 20 if the talent wins. Without `enhanced`, the talent isn't even looked
// up.
InventoryItem::Haggle InventoryItem::EnergyPricePayMore(const IServerThrows& customer, bool enhanced) const {
  bool wins = enhanced && TalentWins(InspectModifiers::BonusPayMore, _template.extra_chances.bonus_pay_more,
                                     customer, CustomerThrowsType::bonus_pay_more);
  return {_payMore.value() * (wins ? 2 : 1), wins};
}

InventoryItem::Haggle InventoryItem::GetDiscountValueFor(const IServerThrows& customer, bool enhanced) const {
  bool wins = enhanced && TalentWins(InspectModifiers::BonusDiscount, _template.extra_chances.bonus_discount,
                                     customer, CustomerThrowsType::bonus_discount);
  return {_discount.value() * (wins ? 2 : 1), wins};
}

// The talent's modifier works on the value with buffs, not on the data's value.
int32_t InventoryItem::TalentBonus(std::string_view talent, const Value& value) const {
  std::optional<player::InspectModifierData> modifier = Talent(talent, subtype());
  return modifier ? modifier->GetModifiedValue(value.value()) : 0;
}

int32_t InventoryItem::GetSellEnergyBonusValue() const {
  return TalentBonus(InspectModifiers::SellEnergy, _sell);
}

int32_t InventoryItem::GetSellSupplyBonusValue() const {
  return TalentBonus(InspectModifiers::SellSupply, _sellSupply);
}

int32_t InventoryItem::GetStatValue(Stats stat) const {
  switch (stat) {
    case Stats::primary:
      return _primary.value();
    case Stats::luck:
      return _luck.value();
    case Stats::stamina:
      return _stamina.value();
    default:
      return 0;
  }
}

OrderedMap<Stats, int32_t> InventoryItem::ExtractStats() const {
  OrderedMap<Stats, int32_t> stats;
  // Only zeros are left out; a negative stat would stay in the map.
  for (Stats stat : {Stats::primary, Stats::luck, Stats::stamina})
    if (int32_t value = GetStatValue(stat)) stats.Set(stat, value);
  return stats;
}

// The member initializers call this before the constructor's body runs, so it may only capture
// `this` and not read the values. The captured pointer is also a reason why items can't be copied:
// a copy's values would request buffs for the original.
std::function<void()> InventoryItem::Buffs(ModFunction function) {
  return [this, function] { buffs::RequestBuffs(*this, function); };
}

// Null means that no int32_t value belongs to the function. The free repair chance is missing here
// because it is a double, so ModifyBuff and ModFunctionUpdated handle it themselves. A new Lazy
// value needs a case here, or its buffs are only logged and not applied.
InventoryItem::Lazy* InventoryItem::ValueOf(ModFunction function) {
  switch (function) {
    case ModFunction::buff_item_soft_price:
      return &_softPrice;
    case ModFunction::buff_item_breakdown:
      return &_breakdown;
    case ModFunction::buff_item_player_xp:
      return &_playerXP;
    case ModFunction::buff_item_surcharge:
      return &_surcharge;
    case ModFunction::buff_item_discount:
      return &_discount;
    case ModFunction::buff_item_suggest:
      return &_suggest;
    case ModFunction::buff_item_pay_less:
      return &_payLess;
    case ModFunction::buff_item_pay_more:
      return &_payMore;
    case ModFunction::buff_item_main_stat:
      return &_primary;
    case ModFunction::buff_item_stamina:
      return &_stamina;
    case ModFunction::buff_item_luck:
      return &_luck;
    case ModFunction::buff_item_sell_energy:
      return &_sell;
    case ModFunction::buff_item_sell_supply:
      return &_sellSupply;
    default:
      return nullptr;
  }
}

// Calculates from the source value, not from the current one, so applying the same sum twice
// doesn't add the buffs twice.
void InventoryItem::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  if (Lazy* value = ValueOf(function))
    value->SetValue(LogicCalculator::CalculateValue(value->sourceValue(), sum));
  else if (function == ModFunction::buff_item_free_repair_chance)
    _freeRepairChance.SetValue(LogicCalculator::CalculateValue(_freeRepairChance.sourceValue(), sum));
  else
    CustomLog::Log(
        Format("ModFuction {0} cant be used on element of type Inventory as BUFF", NameOf(function)));
}

// Only marks the value and calculates nothing. Functions that don't concern items are ignored
// without a log entry.
void InventoryItem::ModFunctionUpdated(ModFunction function) {
  if (Lazy* value = ValueOf(function))
    value->SetDirty();
  else if (function == ModFunction::buff_item_free_repair_chance)
    _freeRepairChance.SetDirty();
}

// Items take changes only as buffs, so this logs the call and changes nothing.
void InventoryItem::ModifySelf(ModFunction function, int32_t, const Args&) {
  CustomLog::Log(
      Format("ModFuction {0} cant be used on element of type Inventory as update_self", NameOf(function)));
}

}  // namespace inventory
