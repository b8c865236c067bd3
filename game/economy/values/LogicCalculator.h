#pragma once

#include <cstdint>
#include <span>

#include "game/buffs/BuffData.h"

namespace economy {

// The arithmetic that client and server share: buffs, and the prices of not waiting. Its coefficients are
// those of the settings when it first finds them; a renewed file changes nothing before the next start.
class LogicCalculator {
 public:
  // What stands for 1 in the data's fixed-point numbers. Never 0.
  static double Delimeter();

  // compound × (value + flat) × (1 + percentage). Whole numbers lose their fraction.
  static double CalculateValue(double value, const buffs::BuffDataSum& sum);
  static int32_t CalculateValue(int32_t value, const buffs::BuffDataSum& sum);
  static int32_t CalculateValue(int32_t value, const buffs::BuffData& data);
  // What the buff makes of 1, and by how many percent that is less.
  static double CalculateModValue(const buffs::BuffData& data);
  static double CalculateModValue(std::span<const int32_t> values);
  static double CalculateBuffPercent(std::span<const int32_t> values);

  // Hard currency for so many seconds, above 0, of a dungeon run and of a rest.
  static int32_t CalculateRunSkipPrice(double timeLeft);
  static int32_t CalculateRestSkipPrice(double timeLeft);
};

}  // namespace economy
