#pragma once

#include <cstdint>
#include <span>

#include "game/buffs/BuffData.h"

namespace economy {

// Calculations that must give the same results as on the server: buffs, and prices for skipping time. The
// coefficients are read from the settings only once: a later update of the settings doesn't change them.
class LogicCalculator {
 public:
  // The game's data stores fractions as whole numbers. Divide them by this number, which is never 0.
  static double Delimeter();

  // Applies buffs to a value: compound × (value + flat) × (1 + percentage). The integer versions cut off the
  // fraction of the result.
  static double CalculateValue(double value, const buffs::BuffDataSum& sum);
  static int32_t CalculateValue(int32_t value, const buffs::BuffDataSum& sum);
  static int32_t CalculateValue(int32_t value, const buffs::BuffData& data);
  // The factor by which a buff changes a value. `values` are the parts of the buff (see BuffData).
  static double CalculateModValue(const buffs::BuffData& data);
  static double CalculateModValue(std::span<const int32_t> values);
  // By how many percent a buff with the parts `values` (see BuffData) lowers a value. Negative if the buff
  // raises the value.
  static double CalculateBuffPercent(std::span<const int32_t> values);

  // The price in hard currency for skipping `timeLeft` seconds of a dungeon run or of a rest. `timeLeft` must
  // be greater than 0.
  static int32_t CalculateRunSkipPrice(double timeLeft);
  static int32_t CalculateRestSkipPrice(double timeLeft);
};

}  // namespace economy
