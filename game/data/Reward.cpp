/*
 * Derives a reward's rarity, adds to its count, and joins its fields into strings for comparing or
 * printing rewards.
 */
#include "game/data/Reward.h"

#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace data {

Rarity Reward::rarity() const {
  const std::string* name = args.Find("rarity");
  return (name ? ParseEnum<Rarity>(*name) : std::nullopt).value_or(Rarity::common);
}

// The sum is computed in double because adding two int32_t values could overflow, which is
// undefined behaviour; ToInt32 then converts the result back.
void Reward::AddCount(int32_t more) { count = ToInt32(double(count) + more); }

std::string Reward::GetTypeHash() const { return Format("{0}_{1}", type, item); }
std::string Reward::GetTypeAndRarityHashCode() const {
  const std::string* rarity = args.Find("rarity");
  return rarity ? Format("{0}_{1}_{2}", type, item, *rarity) : GetTypeHash();
}
std::string Reward::GetTypeCountHash() const { return Format("{0}_{1}_{2}", type, item, count); }
std::string Reward::Print() const { return Format("{0} : {1} X {2}", type, item, count); }

}  // namespace data
