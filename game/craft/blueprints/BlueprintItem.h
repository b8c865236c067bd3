#pragma once

#include <memory>

#include "core/commands/payloads/shop/CraftEnums.h"
#include "game/buffs/IModifyAgent.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "game/data/craft/BlueprintTemplate.h"
#include "game/economy/values/ModValue.h"

namespace craft {

// A blueprint with the player's progress. Levels and buffs change the cost and the results of a craft.
//
// A sync replaces all BlueprintItems of the player. Code that waits for the server should therefore keep the
// ident and not the object.
class BlueprintItem final : public ILevelUpAbleEntity,
                            public buffs::IModifyAgent,
                            public Tracked,
                            public std::enable_shared_from_this<BlueprintItem> {
 public:
  using Workers = OrderedMap<std::string, BlueprintTemplate::WorkerData>;
  using RarityWeights = OrderedMap<Rarity, std::unique_ptr<economy::IModValue<int32_t>>>;

  BlueprintItem(const BlueprintTemplate& template_, int32_t level, BluePrintStatus status, double touchTime,
                bool favorite, uint32_t craftsCount);
  BlueprintItem(const BlueprintItem&) = delete;

  Event<> onUpdated;  // the status has changed

  const BlueprintTemplate& template_() const { return _template; }
  const std::string& ident() const { return _template.ident; }
  int32_t tier() const { return _template.tier; }
  // The product's type and so on. Empty if the game's data doesn't have the product.
  const std::string& type() const;
  const std::string& subtype() const;
  const std::string& sprite() const;

  // ---- the player's progress with this blueprint

  BluePrintStatus status() const { return _status; }
  void ChangeStatus(BluePrintStatus status);
  PriceContainer UnlockedPrice() const;
  bool IsPurchaseFree() const { return UnlockedPrice().IsFree(); }

  bool Favorite() const { return _favorite; }
  void ChangeFavorite() { _favorite = !_favorite; }
  // The server's time when the player last unlocked or used the blueprint, or changed Favorite().
  double TouchTime() const { return _touchTime; }
  void ChangeTouchTime(double time) { _touchTime = time; }

  uint32_t craftsCount() const { return _craftsCount; }
  void AddCraftAmountAndRefreshDuration(int32_t amount);
  // How many products the player has crafted: the blueprint's experience, as each product gives one point.
  int32_t GetTotalProductionCount() const;

  // ---- cost and results of a craft

  const std::vector<Requirement>& requirements() const { return _template.reqs; }
  const std::vector<PriceContainer>& price() const { return _price; }
  const economy::IModValue<double>& duration() const { return _duration; }
  // The price in energy for each skipped second.
  const economy::IModValue<double>& energySkipPrice() const { return _energySkipPrice; }

  const BlueprintTemplate::BlueprintProduct& product() const { return _template.product; }
  const RarityWeights& rarityWgt() const { return _rarityWgt; }
  int32_t baseCount() const { return _template.product.count; }
  // The probability, from 0 to 1, that a craft gives multicraftCount() products.
  const economy::IModValue<double>& multicraftProbability() const { return _multicraftProbability; }
  int32_t multicraftCount() const { return _template.multicraft.count; }
  double productPriceMultiplyer() const { return _productPriceMultiplyer; }

  // The workers, and the experience that each of them gains per product.
  const economy::IModValue<Workers>& workers() const { return _workers; }
  const economy::IModValue<int32_t>& supplyValue() const { return _supplyValue; }
  int32_t playerExp() const { return _template.player_exp; }
  int32_t energyValue() const { return _template.energy_value; }

  std::string sourceIdent() const override { return "blueprint_" + ident(); }
  int32_t experience() const override { return _exp; }
  int32_t level() const override { return _level; }
  std::string id() const override { return ident(); }
  const LevelList& levels() const override { return _levels; }
  void SetExp(int32_t exp) override { _exp = exp; }
  void SetLevel(int32_t level, bool force) override;

  ModTargetType modTargetType() const override { return ModTargetType::blueprint; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

 private:
  std::function<void()> Buffs(ModFunction function);
  economy::IModValue<double>* FractionOf(ModFunction function);
  economy::IModValue<int32_t>* WeightOf(Rarity rarity);
  void UpdateSelfPrice(int32_t value, const Args& args);

  const BlueprintTemplate& _template;
  LevelList _levels;
  int32_t _level, _exp = 0;
  BluePrintStatus _status;
  double _touchTime;
  bool _favorite;
  uint32_t _craftsCount;

  std::vector<PriceContainer> _price;
  economy::LazyModValue<double> _duration, _energySkipPrice, _multicraftProbability;
  economy::ModValue<int32_t> _supplyValue;
  economy::LazyModValue<Workers> _workers;
  RarityWeights _rarityWgt;
  double _productPriceMultiplyer = 1;
  int32_t _durationIncrement = 0;  // the sum of what the levels have added to the duration
};

// Each rarity has a ModFunction for the buffs that change its weight in the random choice. If there is no
// match, these functions log an error and return 0.
struct RarityWgtBuffHelper {
  static ModFunction GetModFunctionForRarity(Rarity rarity);
  static Rarity GetRarityForModFunction(ModFunction modFunction);
};

}  // namespace craft
