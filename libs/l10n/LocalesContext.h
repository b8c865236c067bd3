#pragma once

#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"
#include "libs/l10n/LocaleObject.h"
#include "libs/l10n/cultures/DeviceLocaleResolver.h"

namespace l10n {

class IExceptionsThrower;
class LocalizationDataStorage;

// Knows the active locale, and the order in which locales are searched for a key: the active one, others of
// the same language, then those that the device's user prefers. The constructor's arguments must outlive this
// object.
class LocalesContext final : public Tracked {
 public:
  LocalesContext(const ICulturesGetter& culturesGetter, const ICultureResolveStrategy& cultureResolveStrategy,
                 LocalizationDataStorage& storage, IExceptionsThrower& exceptionsThrower);

  Event<const LocaleArgs&> OnLocaleChanged;

  Culture ActiveLocale() const { return _activeLocale; }
  const std::vector<Culture>& LocalePriorities() const { return _localePriorities; }
  const std::vector<Culture>& AvailableLocales() const;
  bool LocaleAvailable(Culture locale) const;
  bool LocaleAvailable(std::string_view localeCode) const;
  std::vector<Culture> GetRelatedLocales(Culture locale) const;
  // The locales that the device's user prefers, without those whose language has no texts.
  std::vector<Culture> SystemPreferredLocales() const;

  // Choosing a locale without texts, or the active one again, is reported as an error.
  void SetActiveLocale(Culture locale);
  void SetSystemPreferredLocaleAsActive() { ChangeLocale(SystemPreferredLocales()); }
  void UpdateLocalePriorities();

 private:
  void OnNewLocaleAdded(Culture) { UpdateLocalePriorities(); }
  void ChangeLocale(const std::vector<Culture>& candidates);

  const ICulturesGetter& _systemCulturesGetter;
  const ICultureResolveStrategy& _cultureResolveStrategy;
  const LocalizationDataStorage& _storage;
  IExceptionsThrower& _exceptionsThrower;
  Culture _activeLocale;
  std::vector<Culture> _localePriorities;
};

// Merges dictionaries of several locales into one: for each key the text that a user would see if `locale`
// were active.
struct DictionariesMerger {
  const ICulturesGetter& culturesGetter;
  const ICultureResolveStrategy& cultureResolveStrategy;

  OrderedMap<std::string, std::string> MergeDictionaries(Culture locale,
                                                         std::span<const LocaleObject> dataToMerge) const;
  OrderedMap<std::string, std::string> MergeDictionaries(std::string_view localeCode,
                                                         std::span<const LocaleObject> dataToMerge) const {
    return MergeDictionaries(Culture::Named(localeCode), dataToMerge);
  }
};

}  // namespace l10n
