/*
 * Scales one reagent's loot by a factor kept in a mod value: AddModification shifts the source of
 * that value, and ModifyDrop reads its result.
 */
#pragma once

#include "game/buffs/IModifyAgent.h"
#include "game/economy/values/ModValue.h"

namespace dungeons {

// Multiplies the amount of one reagent that heroes find in one dungeon.
class DropModifier final : public buffs::IModifyAgent {
 public:
  DropModifier(std::string dungeon, std::string item, double baseValue);
  DropModifier(const DropModifier&) = delete;

  const std::string dungeon, item;
  const economy::IModValue<double>& modifier() const { return _modifier; }

  // Deltas add up in the source value and don't multiply each other: 1.2 changed by 0.1 becomes
  // 1.3.
  void AddModification(double delta) { _modifier.SetSourceValue(_modifier.sourceValue() + delta); }
  // The product isn't rounded: a factor of 1.25 turns 10 into 12.5.
  double ModifyDrop(int32_t baseDropValue) const { return _modifier.value() * baseDropValue; }

  ModTargetType modTargetType() const override { return ModTargetType::reagent_modifier; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

 private:
  economy::LazyModValue<double> _modifier;
};

}  // namespace dungeons
