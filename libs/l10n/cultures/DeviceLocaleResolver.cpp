/*
 * Turns the device's locale names into cultures and finds the closest of the available ones. Names
 * pass from a names getter through CultureNameCorrector and then CultureNameResolver, so
 * SystemCultureGetter yields one culture per name, in the same order. CultureResolver takes such a
 * list and climbs from each culture through its parents until something available is found.
 * Nothing is cached: each call reads the device again.
 */
#include "libs/l10n/cultures/DeviceLocaleResolver.h"

#include "engine/device/Device.h"
#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace l10n {
namespace {

// Compared exactly and with case, after underscores have become hyphens, so the left names need
// hyphens: "se_FI" becomes "se-FI" and then "sv-FI". The replacement isn't looked up again.
constexpr std::pair<std::string_view, std::string_view> FixedNames[] = {
    {"quz-BO", "es-BO"}, {"arn-CL", "es-CL"}, {"sr-Cyrl-BA", "en"}, {"sr-Cyrl-ME", "en"}, {"quz-EC", "es-EC"},
    {"se-FI", "sv-FI"},  {"sms-FI", "sv-FI"}, {"smn-FI", "sv-FI"},  {"br-FR", "fr-FR"},   {"oc-FR", "fr-FR"},
    {"co-FR", "fr-FR"},  {"hsb-DE", "de-DE"}, {"dsb-DE", "de-DE"},  {"bn-IN", "hi-IN"},   {"or-IN", "hi-IN"},
    {"ml-IN", "hi-IN"},  {"as-IN", "hi-IN"},  {"ga-IE", "en"},      {"lb-LU", "de-LU"},   {"fy-NL", "nl-NL"},
    {"se-NO", "nb-NO"},  {"smj-NO", "nb-NO"}, {"sma-NO", "nb-NO"},  {"ba-RU", "ru"},      {"sah-RU", "ru"},
    {"se-SE", "sv-SE"},  {"smj-SE", "sv-SE"}, {"sma-SE", "sv-SE"},  {"cy-GB", "en-GB"},   {"gd-GB", "en-GB"},
    {"be-RU", "be"}};

// Tries the culture, then each parent, up to the invariant culture, which itself never matches.
// With "de-DE" and "de-CH" available, "de-AT" finds nothing in the first round; in the round for
// "de" both are children, and the later one, "de-CH", is taken.
std::optional<Culture> ResolveFamily(Culture culture, std::span<const Culture> availableCultures) {
  for (; !culture.isInvariant(); culture = culture.parent()) {
    std::optional<Culture> child;
    for (Culture available : availableCultures) {
      if (available == culture) return culture;
      // Only remembered, not returned, because the culture itself may still follow in the list and
      // takes precedence.
      if (available.parent() == culture) child = available;
    }
    if (child) return child;
  }
  return std::nullopt;
}

}  // namespace

std::vector<std::string> DefaultNamesGetter::GetCulturesNames() const {
  engine::SystemLanguage language = engine::TheDevice().language;
  if (language == engine::SystemLanguage::ChineseSimplified) return {"zh-CHS"};
  if (language == engine::SystemLanguage::ChineseTraditional) return {"zh-CHT"};
  for (Culture culture : Culture::All())
    if (culture.englishName() == NameOf(language)) return {culture.name()};
  // One empty name instead of an empty list. It resolves to the invariant culture, so callers can
  // take the front of the resulting cultures.
  return {""};
}

std::vector<std::string> PlatformNamesGetter::GetCulturesNames() const {
  const std::vector<std::string>& names = engine::TheDevice().preferredLocales;
  return names.empty() ? DefaultNamesGetter().GetCulturesNames() : names;
}

std::string CultureNameCorrector::CorrectName(std::string_view oldName) {
  std::string name = ReplaceAll(oldName, "_", "-");
  for (const auto& [from, to] : FixedNames)
    if (name == from) return std::string(to);
  return name;
}

Culture CultureNameResolver::ResolveCulture(std::string_view name) {
  for (;; name = name.substr(0, name.rfind('-'))) {
    if (std::optional<Culture> culture = Culture::Find(name)) return *culture;
    // Needed to end the loop: without a hyphen, rfind returns npos and substr would keep the name
    // unchanged forever.
    if (name.find('-') == name.npos) return {};
  }
}

SystemCultureGetter::SystemCultureGetter(std::shared_ptr<const ICultureNamesGetter> getter)
    : _getter(std::move(getter)) {
  if (!_getter) throw ArgumentMissingError("getter");
}

std::vector<Culture> SystemCultureGetter::GetCultures() const {
  std::vector<Culture> cultures;
  for (const std::string& name : _getter->GetCulturesNames())
    cultures.push_back(CultureNameResolver::ResolveCulture(CultureNameCorrector::CorrectName(name)));
  return cultures;
}

std::optional<Culture> CultureResolver::ResolveCulture(std::span<const Culture> preferredCultures,
                                                       std::span<const Culture> availableCultures,
                                                       Culture defaultCulture) const {
  // The whole family of one preferred culture is searched before the next one gets its turn: for
  // "de-AT", "fr" and the available "fr", "de-DE", the result is "de-DE".
  for (Culture preferred : preferredCultures)
    if (std::optional<Culture> found = ResolveFamily(preferred, availableCultures)) return found;
  return defaultCulture;
}

std::shared_ptr<const ICulturesGetter> DeviceLocaleResolverFactory::CreateCulturesGetter() {
  return std::make_shared<SystemCultureGetter>(std::make_shared<PlatformNamesGetter>());
}

std::shared_ptr<const ICultureResolveStrategy> DeviceLocaleResolverFactory::CreateCultureResolveStrategy() {
  return std::make_shared<CultureResolver>();
}

}  // namespace l10n
