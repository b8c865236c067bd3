#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "libs/base/Namespaces.h"

namespace buffs {

// How one buff changes a number. All members are fixed-point numbers: LogicCalculator::Delimeter() stands
// for 1.
struct BuffData {
  BuffData() = default;
  // `values` are the flat, the percentage and the compound part, in this order. Missing parts are 0.
  explicit BuffData(std::span<const int32_t> values);

  int32_t flatMode = 0, percentageMod = 0, compoundInterestMod = 0;

  // The text for the player: `flatMode` as a number, other parts in percent. Leaves out parts that are 0.
  std::string ToBuffString() const;
  std::string ToServiceString() const;  // for the log
};

// The effect of several buffs on a number (see LogicCalculator::CalculateValue). Flat parts and percentages
// are added, compound parts are multiplied.
struct BuffDataSum {
  int32_t flatMode = 0, percentageMod = 0;
  double compoundInterestMod = 1;

  BuffDataSum& Add(const BuffData& data);
};

}  // namespace buffs
