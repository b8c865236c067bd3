/*
 * Turns a blueprint's weights and probability and a given random number into a product's rarity
 * and amount; it draws no numbers itself, so equal input gives equal results.
 */
#include "game/craft/slots/CraftRolls.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft {

std::optional<Rarity> CraftRolls::TakeWeights(std::vector<ValueWeight> weights, int32_t random) {
  if (random < 0) return std::nullopt;
  // Without this, a first entry of weight 0 would reach 0 % and win the number 0.
  std::erase_if(weights, [](const ValueWeight& entry) { return entry.weight <= 0; });
  std::ranges::sort(weights, {}, &ValueWeight::value);

  int64_t total = 0, sum = 0;
  for (const ValueWeight& entry : weights) total += entry.weight;
  for (const ValueWeight& entry : weights) {
    sum += entry.weight;
    // Must be a float: with double, 29 % would become 28.99… and then 28.
    float percentage = float(sum) / float(total) * 100.f;
    // Weights 3 and 1 give limits of 75 and 100: the first rarity gets 0 to 75, the second 76 to
    // 100.
    if (int32_t(percentage) >= random) return entry.value;
  }
  return std::nullopt;
}

Rarity CraftRolls::RollRarity(const BlueprintItem& blueprint, int32_t random) {
  std::vector<ValueWeight> weights;
  for (const auto& [rarity, weight] : blueprint.rarityWgt()) weights.push_back({rarity, weight->value()});
  std::optional<Rarity> rolled = TakeWeights(std::move(weights), random);
  if (!rolled)
    CustomLog::LogError(
        Format("Blueprint {0} has no rarity for the random number {1}", blueprint.ident(), random));

  Rarity rarity = rolled.value_or(Rarity::common);
  CustomLog::Log(Format("CRAFT RARITY: {0}, rnd {1}", NameOf(rarity), random));
  return rarity;
}

int32_t CraftRolls::RollAmount(const BlueprintItem& blueprint, int32_t random) {
  // The comparison is strict: a probability of 0.25 is lucky for 0 to 24, not for 25.
  bool isLucky = random >= 0 && blueprint.multicraftProbability().value() * 100.0 > random;
  int32_t amount = isLucky ? blueprint.multicraftCount() : blueprint.baseCount();
  CustomLog::Log(Format("CRAFT AMOUNT: {0}, rnd {1}", amount, random));
  return amount;
}

}  // namespace craft
