/*
 * Calculates a resource's production speed from prestige: a start value plus a scaled power.
 */
#include "game/data/town/OutpostTemplate.h"

#include <cmath>

namespace data {

double ResSpeedData::SpeedAt(double prestige) const {
  return start_value + std::pow(outpost_growth * prestige, global_const) * outpost_coefficient;
}

}  // namespace data
