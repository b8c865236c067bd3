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
  // The factor that the buff stands for, and by how many percent it lowers a value.
  static double CalculateModValue(const buffs::BuffData& data);
  static double CalculateModValue(std::span<const int32_t> values);
  static double CalculateBuffPercent(std::span<const int32_t> values);

  // The price in hard currency of skipping this many seconds, above 0, of a dungeon run and of a rest.
  static int32_t CalculateRunSkipPrice(double timeLeft);
  static int32_t CalculateRestSkipPrice(double timeLeft);
};

}  // namespace economy
