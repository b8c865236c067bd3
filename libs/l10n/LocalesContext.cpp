/*
 * Chooses the active locale and keeps the list of locales in which texts are searched. Both ways
 * of setting a locale end in ChangeLocale, where the strategy picks from the candidates, the list
 * is rebuilt and listeners are told. The list is also rebuilt when the storage announces a new
 * locale. DictionariesMerger uses the same lookup on a temporary storage and context.
 */
#include "libs/l10n/LocalesContext.h"

#include <algorithm>

#include "libs/base/Text.h"
#include "libs/l10n/L10nErrors.h"
#include "libs/l10n/LocalizationDataStorage.h"

namespace l10n {

LocalesContext::LocalesContext(const ICulturesGetter& culturesGetter,
                               const ICultureResolveStrategy& cultureResolveStrategy,
                               LocalizationDataStorage& storage, IExceptionsThrower& exceptionsThrower)
    : _systemCulturesGetter(culturesGetter),
      _cultureResolveStrategy(cultureResolveStrategy),
      _storage(storage),
      _exceptionsThrower(exceptionsThrower) {
  storage.OnNewLocaleAdded.Add(this, &LocalesContext::OnNewLocaleAdded);
}

const std::vector<Culture>& LocalesContext::AvailableLocales() const {
  return _storage.GetAllAvailableLocales();
}

bool LocalesContext::LocaleAvailable(Culture locale) const { return LocaleAvailable(locale.name()); }

bool LocalesContext::LocaleAvailable(std::string_view localeCode) const {
  return std::ranges::count(AvailableLocales(), localeCode, &Culture::name) > 0;
}

std::vector<Culture> LocalesContext::GetRelatedLocales(Culture locale) const {
  std::vector<Culture> related = AvailableLocales();
  // The locale itself is left out, because UpdateLocalePriorities has already put it first.
  std::erase_if(related,
                [&](Culture other) { return other == locale || other.language() != locale.language(); });
  return related;
}

std::vector<Culture> LocalesContext::SystemPreferredLocales() const {
  std::vector<Culture> preferred = _systemCulturesGetter.GetCultures();
  // Compares languages, not full names: de-AT stays a candidate if only de-DE has texts.
  std::erase_if(preferred, [&](Culture culture) {
    return std::ranges::count(AvailableLocales(), culture.language(), &Culture::language) == 0;
  });
  return preferred;
}

void LocalesContext::SetActiveLocale(Culture locale) {
  if (LocaleAvailable(locale))
    ChangeLocale({locale});
  else
    _exceptionsThrower.ThrowException(LocaleFailedToChangeException(locale));
}

void LocalesContext::UpdateLocalePriorities() {
  // A locale may occur twice, for example as a related and as a preferred one. The search uses its
  // first position, so the repetition changes nothing.
  std::vector<Culture> priorities{_activeLocale};
  for (Culture locale : GetRelatedLocales(_activeLocale)) priorities.push_back(locale);
  for (Culture locale : SystemPreferredLocales()) priorities.push_back(locale);
  _localePriorities = std::move(priorities);
}

void LocalesContext::ChangeLocale(const std::vector<Culture>& candidates) {
  // Happens if no language of the device's user has texts. The active locale stays, and no error
  // is reported.
  if (candidates.empty()) return;
  std::optional<Culture> resolved = _cultureResolveStrategy.ResolveCulture(candidates, AvailableLocales());
  // If the error is ignored, the invariant culture becomes the choice.
  if (!resolved && !_exceptionsThrower.ThrowException(LocaleFailedToChangeException())) return;
  Culture chosen = resolved.value_or(Culture());
  if (chosen == _activeLocale && !_exceptionsThrower.ThrowException(NotSupportedError(
                                     Format("Impossible to set the same locale as active {0}", chosen))))
    return;
  Culture previous = std::exchange(_activeLocale, chosen);
  // Must come before the event, or listeners that ask for texts would still search in the old
  // order.
  UpdateLocalePriorities();
  OnLocaleChanged.Raise({chosen, previous});
}

OrderedMap<std::string, std::string> DictionariesMerger::MergeDictionaries(
    Culture locale, std::span<const LocaleObject> dataToMerge) const {
  ErrorResolver thrower;
  LocalizationDataStorage storage(thrower);
  LocalesContext context(culturesGetter, cultureResolveStrategy, storage, thrower);
  // The context exists by now, so it hears of each new locale and updates its priorities.
  for (const LocaleObject& dictionary : dataToMerge) storage.AddDictionary(dictionary);
  // The context starts in the invariant culture, and setting the same locale again would raise an
  // error. So does a locale that none of the dictionaries has.
  if (locale != context.ActiveLocale()) context.SetActiveLocale(locale);

  OrderedMap<std::string, std::string> merged;
  // A key is left out if none of its locales is among the priorities.
  for (const LocaleObject& dictionary : dataToMerge)
    for (const auto& [key, text] : dictionary.LocalesData)
      if (auto entry = storage.TryGetStaticData(key, "", &context.LocalePriorities()))
        merged.TryAdd(key, entry->LocalizedString);
  return merged;
}

}  // namespace l10n
