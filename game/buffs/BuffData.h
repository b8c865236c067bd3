#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "libs/base/Namespaces.h"

namespace buffs {

// What one buff does to a number. All three parts are over the global delimiter.
struct BuffData {
  BuffData() = default;
  // As the data lists them: flat, percentage, compound. What is missing is 0.
  explicit BuffData(std::span<const int32_t> values);

  int32_t flatMode = 0, percentageMod = 0, compoundInterestMod = 0;

  // For the player: the parts that aren't 0, the last two in percent.
  std::string ToBuffString() const;
  std::string ToServiceString() const;  // for the log
};

// What several buffs do together; LogicCalculator applies it. Flat parts and percentages add up, compound
// parts multiply.
struct BuffDataSum {
  int32_t flatMode = 0, percentageMod = 0;
  double compoundInterestMod = 1;

  BuffDataSum& Add(const BuffData& data);
};

}  // namespace buffs
