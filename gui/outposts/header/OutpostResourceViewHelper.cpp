/*
 * Turns an outpost's income into short localised text. Both public methods look up the resource's
 * factor in the template, multiply the value by it, choose the number of decimals and let
 * `PerPeriod` add the wording for day or hour.
 */
#include "gui/outposts/header/OutpostResourceViewHelper.h"

#include "game/data/town/OutpostTemplate.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace outposts_gui {
namespace {

// A resource without an entry in `income_view` gets factor 1, so its value is shown unchanged and
// per hour.
int32_t FactorOf(const OutpostTemplate& outpost, const std::string& resource) {
  const double* factor = outpost.client.income_view.Find(resource);
  return factor ? ToInt32(*factor) : 1;
}

std::string PerPeriod(int32_t factor, const std::string& number) {
  return Localized(
      factor == 24 ? OutpostResourceViewHelper::SpeedDayLoc : OutpostResourceViewHelper::SpeedHourLoc,
      number);
}

}  // namespace

std::string OutpostResourceViewHelper::CreateResourceSpeedStringColored(const OutpostTemplate& template_,
                                                                        const std::string& resourceName,
                                                                        double value) {
  const int32_t factor = FactorOf(template_, resourceName);
  // Counting in tenths shows whether a decimal is needed. With factor 24, 0.5 gives 120 tenths and
  // the text "12"; with factor 1, 2.5 gives 25 tenths and "2.5".
  const int64_t tenths = ToInt64(factor * value * 10);
  const std::string text =
      PerPeriod(factor, tenths % 10 ? Format("{0:f1}", double(tenths) / 10) : std::to_string(tenths / 10));
  // Tests the value and not the text: 0.01 with factor 1 reads "0" but isn't red.
  return value == 0 ? "<color=#FF6332>" + text + "</color>" : text;
}

std::string OutpostResourceViewHelper::CreateResourceSpeedString(const OutpostTemplate& template_,
                                                                 const std::string& resourceName,
                                                                 double value, bool isFloat) {
  const int32_t factor = FactorOf(template_, resourceName);
  const double shown = factor * value;
  if (!isFloat || ToInt64(shown * 100) % 100 == 0) return PerPeriod(factor, std::to_string(ToInt64(shown)));
  // A second decimal appears only if the first would be lost: 0.04 is shown with two decimals,
  // 1.25 with one.
  return PerPeriod(factor, ToInt64(shown * 10) != 0 ? Format("{0:f1}", shown) : Format("{0:f2}", shown));
}

}  // namespace outposts_gui
