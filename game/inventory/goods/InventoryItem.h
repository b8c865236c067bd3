#pragma once

#include <memory>
#include <optional>
#include <string>

#include "game/buffs/IModifyAgent.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "game/economy/values/ModValue.h"
#include "game/inventory/ICraftableProduct.h"
#include "game/inventory/goods/IServerThrows.h"

namespace craft {
class BlueprintItem;
class IBlueprintManager;
}  // namespace craft
namespace payloads {
struct RKInventoryItem;
}

namespace inventory {

// The name of an enchantment, or of what is in a socket. Nullopt if there is none.
using ItemExtra = std::optional<std::string>;

// An item that the player can sell or give to a hero, for example a sword. In the inventory, one object
// stands for a whole stack. IInventoryManager creates the objects.
class InventoryItem final : public ICraftableProduct, public buffs::IModifyAgent, public Tracked {
 public:
  using Value = economy::IModValue<int32_t>;

  // How much energy the player gains or loses by haggling with a customer.
  struct Haggle {
    int32_t energy = 0;           // negative for a loss, except in GetSuggestValueFor
    bool hasServerThrow = false;  // whether a talent has improved `energy`
  };

  InventoryItem(const InventoryItemTemplate& template_, Ref<craft::IBlueprintManager> blueprintManager,
                Rarity rarity, ItemExtra enchant = {}, ItemExtra socket = {});
  InventoryItem(const InventoryItem&) = delete;

  Event<bool> onLockChanged;

  const InventoryItemTemplate& template_() const { return _template; }
  const std::string& ident() const override { return _template.ident; }
  const std::string& type() const { return _template.type; }
  const std::string& subtype() const { return _template.subtype; }
  int32_t tier() const { return _template.tier; }
  const ItemExtra& enchant() const { return _enchant; }
  const ItemExtra& socket() const { return _socket; }

  Rarity rarity() const { return _rarity; }
  void SetRarity(Rarity rarity) override;
  // The data's values for the item's rarity, without buffs.
  const InventoryItemParameters& parameters() const { return *_parameters; }

  // Locked goods stay off the showcases. IInventoryManager::SetLock also informs the server.
  bool isLocked() const { return _isLocked; }
  void SetLock(bool isLocked);

  // The server's time when the last piece of this kind was added.
  double lastChangeTime() const { return _lastChangeTime; }
  void SetChangeTime(double time) { _lastChangeTime = time; }

  // The record of `count` such items for a request to the server.
  RKInventoryItem ToRKInventoryItem(int32_t count) const;

  // ---- selling

  // The price, including the bonuses from the level of the player's blueprint.
  int32_t GetSoftPrice() const;
  int32_t softPrice() const { return GetSoftPrice(); }
  const Value& playerXP() const { return _playerXP; }
  const Value& surcharge() const { return _surcharge; }
  const Value& discount() const { return _discount; }
  const Value& suggest() const { return _suggest; }
  const Value& payLess() const { return _payLess; }
  const Value& payMore() const { return _payMore; }

  // `enhanced` includes the player's talents: they can make a surcharge or a suggestion free, and double the
  // energy for paying more and for a discount.
  Haggle GetEnergySurcharge(const IServerThrows& customer, bool enhanced) const;  // 0 or less
  Haggle GetSuggestValueFor(const IServerThrows& customer, bool enhanced) const;  // the cost, 0 or more
  Haggle EnergyPricePayMore(const IServerThrows& customer, bool enhanced) const;
  Haggle GetDiscountValueFor(const IServerThrows& customer, bool enhanced) const;
  // The bonuses of the player's talents for a sale, or 0.
  int32_t GetSellEnergyBonusValue() const;
  int32_t GetSellSupplyBonusValue() const;

  // ---- stats for the hero who wears the item

  const Value& primary() const { return _primary; }
  const Value& stamina() const { return _stamina; }
  const Value& luck() const { return _luck; }
  int32_t power() const { return _primary.value() + _luck.value() + _stamina.value(); }
  int32_t GetStatValue(Stats stat) const;
  // The item's stats that aren't 0.
  OrderedMap<Stats, int32_t> ExtractStats() const;
  const Value& breakdown() const { return _breakdown; }
  const economy::IModValue<double>& freeRepairChance() const { return _freeRepairChance; }

  ModTargetType modTargetType() const override { return ModTargetType::inv_item; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

 private:
  using Lazy = economy::LazyModValue<int32_t>;

  std::function<void()> Buffs(ModFunction function);
  Lazy* ValueOf(ModFunction function);
  bool TalentWins(std::string_view talent, double baseChance, const IServerThrows& customer,
                  CustomerThrowsType throwsType) const;
  int32_t TalentBonus(std::string_view talent, const Value& value) const;

  const InventoryItemTemplate& _template;
  const InventoryItemParameters* _parameters = nullptr;
  Ref<craft::IBlueprintManager> _blueprintManager;
  mutable std::weak_ptr<craft::BlueprintItem> _blueprint;  // expires when a sync replaces the blueprint
  Rarity _rarity = Rarity::common;
  ItemExtra _enchant, _socket;
  bool _isLocked = false;
  double _lastChangeTime = 0;

  Lazy _softPrice{Buffs(ModFunction::buff_item_soft_price), 0};
  Lazy _breakdown{Buffs(ModFunction::buff_item_breakdown), 0};
  Lazy _playerXP{Buffs(ModFunction::buff_item_player_xp), 0};
  Lazy _surcharge{Buffs(ModFunction::buff_item_surcharge), 0};
  Lazy _discount{Buffs(ModFunction::buff_item_discount), 0};
  Lazy _suggest{Buffs(ModFunction::buff_item_suggest), 0};
  Lazy _payLess{Buffs(ModFunction::buff_item_pay_less), 0};
  Lazy _payMore{Buffs(ModFunction::buff_item_pay_more), 0};
  Lazy _primary{Buffs(ModFunction::buff_item_main_stat), 0};
  Lazy _stamina{Buffs(ModFunction::buff_item_stamina), 0};
  Lazy _luck{Buffs(ModFunction::buff_item_luck), 0};
  Lazy _sell{Buffs(ModFunction::buff_item_sell_energy), 0};
  Lazy _sellSupply{Buffs(ModFunction::buff_item_sell_supply), 0};
  economy::LazyModValue<double> _freeRepairChance{Buffs(ModFunction::buff_item_free_repair_chance), 1};
};

}  // namespace inventory
