/*
 * Reads the three parts of a buff from a list, formats them as text and combines the parts of
 * several buffs.
 */
#include "game/buffs/BuffData.h"

#include <cmath>

#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace buffs {

using economy::LogicCalculator;

// Values after the third are ignored.
BuffData::BuffData(std::span<const int32_t> values)
    : flatMode(values.size() > 0 ? values[0] : 0),
      percentageMod(values.size() > 1 ? values[1] : 0),
      compoundInterestMod(values.size() > 2 ? values[2] : 0) {}

std::string BuffData::ToServiceString() const {
  return Format("f: {0}, p: {1}, c: {2}", flatMode, percentageMod, compoundInterestMod);
}

std::string BuffData::ToBuffString() const {
  double delimiter = LogicCalculator::Delimeter();
  std::string text;
  if (flatMode != 0) text += Format("{0}", flatMode / delimiter);
  // std::abs drops the sign, so parts of -250 and 250 give the same text.
  for (int32_t part : {percentageMod, compoundInterestMod})
    if (part != 0) text += Format("{0}", std::abs(part * 100.0 / delimiter));
  return text;
}

BuffDataSum& BuffDataSum::Add(const BuffData& data) {
  // Added as double, because the sum of two large int32_t values could overflow before the
  // conversion.
  flatMode = ToInt32(double(flatMode) + data.flatMode);
  percentageMod = ToInt32(double(percentageMod) + data.percentageMod);
  // A part worth 0.1 multiplies by 1.1, and two of them give 1.21.
  compoundInterestMod *= data.compoundInterestMod / LogicCalculator::Delimeter() + 1;
  return *this;
}

}  // namespace buffs
