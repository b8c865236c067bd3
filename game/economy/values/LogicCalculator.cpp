/*
 * Calculates buffed values and skip prices from coefficients in the settings. Each calculation
 * gets them through TheCoefficients, which fills a shared object on the first successful read and
 * then returns it unchanged. The other overloads wrap their input into a BuffDataSum and end in
 * the CalculateValue that works with doubles, so the formula exists only once.
 */
#include "game/economy/values/LogicCalculator.h"

#include <cmath>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/data/settings/ISettingsDict.h"
#include "libs/base/Numbers.h"
#include "libs/base/ResettableSingleton.h"

namespace economy {

using buffs::BuffData;
using buffs::BuffDataSum;

namespace {

struct SkipCurve {
  double a = 0, b = 0, c = 0;
  // Rounds up, so a fraction costs a whole unit: with a = 2, b = 0.5, c = 1 and a time of 10, 7.32
  // becomes 8.
  int32_t PriceOf(double time) const { return ToInt32(std::ceil(a * std::pow(time, b) + c)); }
};

// Until the settings are known, the defaults apply: dividing by 1 changes nothing, and both curves
// give a price of 0.
struct Coefficients {
  bool known = false;
  double delimiter = 1;
  SkipCurve run, rest;
};

const Coefficients& TheCoefficients() {
  Coefficients& coefficients = ResettableSingleton<Coefficients>();
  if (coefficients.known) return coefficients;
  // Before the game's data is downloaded, there are no settings. The next call tries again.
  Ref<ISettingsDict> dict = TheGame::ioc().TryGetClass<ISettingsDict>();
  // A delimiter of 0 counts as not loaded, because CalculateValue divides by it.
  if (!dict || dict->template_().global_delimiter == 0) return coefficients;
  const SettingsTemplate& settings = dict->template_();
  const auto& run = settings.dungeon_run;
  const auto& rest = settings.characters;
  coefficients = {.known = true,
                  .delimiter = double(settings.global_delimiter),
                  .run = {run.run_skip_price_mod_a, run.run_skip_price_mod_b, run.run_skip_price_mod_c},
                  .rest = {rest.rest_price_mod_a, rest.rest_price_mod_b, rest.rest_price_mod_c}};
  return coefficients;
}

}  // namespace

double LogicCalculator::Delimeter() { return TheCoefficients().delimiter; }

double LogicCalculator::CalculateValue(double value, const BuffDataSum& sum) {
  double delimiter = Delimeter();
  // With a delimiter of 1000, a value of 100, a flat part of 50, a percentage part of 200 and a
  // compound factor of 1, this is 100.05 × 1.2 = 120.06, or 120 as an integer.
  return sum.compoundInterestMod * (value + sum.flatMode / delimiter) * (1 + sum.percentageMod / delimiter);
}
int32_t LogicCalculator::CalculateValue(int32_t value, const BuffDataSum& sum) {
  return ToInt32(CalculateValue(double(value), sum));
}
int32_t LogicCalculator::CalculateValue(int32_t value, const BuffData& data) {
  return CalculateValue(value, BuffDataSum().Add(data));
}

double LogicCalculator::CalculateModValue(const BuffData& data) {
  // The factor is the result for a value of 1, so a flat part is included as if it were added to
  // 1.
  return CalculateValue(1.0, BuffDataSum().Add(data));
}
double LogicCalculator::CalculateModValue(std::span<const int32_t> values) {
  return CalculateModValue(BuffData(values));
}
double LogicCalculator::CalculateBuffPercent(std::span<const int32_t> values) {
  // A factor of 0.8 gives 20, and a factor of 1.25 gives -25.
  return (1 - CalculateModValue(values)) * 100;
}

int32_t LogicCalculator::CalculateRunSkipPrice(double timeLeft) {
  return TheCoefficients().run.PriceOf(timeLeft);
}
int32_t LogicCalculator::CalculateRestSkipPrice(double timeLeft) {
  return TheCoefficients().rest.PriceOf(timeLeft);
}

}  // namespace economy
