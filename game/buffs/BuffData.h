#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "libs/base/Namespaces.h"

namespace buffs {

// How one buff changes a number. All three parts are fixed-point numbers with the global delimiter.
struct BuffData {
  BuffData() = default;
  // Takes the parts in the order of the data: flat, percentage, compound. Missing ones are 0.
  explicit BuffData(std::span<const int32_t> values);

  int32_t flatMode = 0, percentageMod = 0, compoundInterestMod = 0;

  // The text for the player. It shows the parts that aren't 0: flatMode as a number, the others in percent.
  std::string ToBuffString() const;
  std::string ToServiceString() const;  // for the log
};

// The sum of several buffs, which LogicCalculator applies to a number. Flat parts and percentages are added,
// compound parts are multiplied.
struct BuffDataSum {
  int32_t flatMode = 0, percentageMod = 0;
  double compoundInterestMod = 1;

  BuffDataSum& Add(const BuffData& data);
};

}  // namespace buffs
