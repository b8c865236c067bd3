/*
 * Checks and shortens language codes, and looks up the names of the days.
 */
#include "core/localisation/Locale.h"

#include <algorithm>

#include "core/localisation/Localized.h"

namespace localisation {
namespace {

std::array<std::string, 7> Days(std::string_view keyPattern) {
  std::array<std::string, 7> days;
  // The keys count from Sunday as 0, but the array starts with Monday: index 0 gives "day.1",
  // index 5 "day.6" and index 6 "day.0".
  for (size_t i = 0; i < days.size(); ++i) days[i] = Localized(Format(keyPattern, (i + 1) % 7));
  return days;
}

}  // namespace

bool Locale::IsSupported(std::string_view locale) { return std::ranges::count(allLocals, locale) > 0; }

std::string Locale::ShortName(std::string_view locale) {
  return locale.size() < 3 ? std::string(locale) : ToUpper(locale.substr(0, 2));
}

std::array<std::string, 7> LocPath::daysShort() { return Days("day.{0}.short"); }
std::array<std::string, 7> LocPath::daysLong() { return Days("day.{0}"); }

}  // namespace localisation
