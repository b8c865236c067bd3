#include "libs/account/BrambleLocale.h"

#include "libs/account/BrambleHelper.h"
#include "libs/base/Text.h"
#include "libs/l10n/cultures/DeviceLocaleResolver.h"

namespace account {

using l10n::Culture;

std::optional<Culture> BrambleLocaleGetter::Locale() {
  std::vector<Culture> cultures = l10n::DeviceLocaleResolverFactory::CreateCulturesGetter()->GetCultures();
  return cultures.empty() ? std::nullopt : std::optional(cultures.front());
}

std::string BrambleLocaleExtensions::ToBrambleString(Culture culture) {
  std::vector<std::string> subtags = Split(culture.name(), '-');
  bool hasRegion = subtags.size() > 1 && subtags.back().size() == 2;
  return hasRegion ? Format("{0}_{1}", culture.language(), subtags.back()) : std::string(culture.language());
}

std::optional<Culture> BrambleLocaleExtensions::BrambleLocaleToCultureInfo(std::string_view text) {
  if (text.empty()) return std::nullopt;
  std::string name = text.starts_with("ar_") ? "ar-SA" : ReplaceAll(text, "_", "-");
  if (std::optional<Culture> culture = Culture::Find(name)) return culture;
  BrambleHelper::Log("BrambleLocaleToCultureInfo couldn't GetCultureInfo for " + name, LogLevel::Error);
  if (Culture near = l10n::CultureNameResolver::ResolveCulture(name); !near.isInvariant()) return near;
  BrambleHelper::Log("BrambleLocaleToCultureInfo couldn't CreateSpecificCulture for " + name,
                     LogLevel::Error);
  return std::nullopt;
}

}  // namespace account
