#pragma once

#include <cstdint>
#include <span>

#include "game/buffs/BuffData.h"

namespace economy {

// Calculations that must give the same results as on the server: buffs, and prices for skipping time. The
// coefficients are read from the settings only once: a later update of the settings doesn't change them.
class LogicCalculator {
 public:
  // The divisor of the data's fixed-point numbers. Never 0.
  static double Delimeter();

  // Applies buffs: compound × (value + flat) × (1 + percentage). The integer versions cut off the fraction.
  static double CalculateValue(double value, const buffs::BuffDataSum& sum);
  static int32_t CalculateValue(int32_t value, const buffs::BuffDataSum& sum);
  static int32_t CalculateValue(int32_t value, const buffs::BuffData& data);
  // The factor by which a buff with these parts (see BuffData) changes a value.
  static double CalculateModValue(const buffs::BuffData& data);
  static double CalculateModValue(std::span<const int32_t> values);
  // By how many percent a buff with these parts lowers a value. Negative if it raises the value.
  static double CalculateBuffPercent(std::span<const int32_t> values);

  // The price in hard currency for skipping `timeLeft` seconds of a dungeon run or of a rest. `timeLeft` must
  // be greater than 0.
  static int32_t CalculateRunSkipPrice(double timeLeft);
  static int32_t CalculateRestSkipPrice(double timeLeft);
};

}  // namespace economy
