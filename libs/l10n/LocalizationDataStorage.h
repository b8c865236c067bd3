#pragma once

#include <functional>
#include <memory>

#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"
#include "libs/l10n/LocaleObject.h"
#include "libs/l10n/syntax/StringTokenizer.h"

namespace l10n {

class IExceptionsThrower;

// All texts of an IL10nManager, by key, dictionary and locale. The placeholders in a text are parsed when it
// is first needed.
class LocalizationDataStorage {
 public:
  struct LocalizedStringEntry {
    std::string DictionaryName;
    Culture Locale;
    std::string LocalizedString;
    std::optional<std::vector<ParsedToken>> Tokens;
  };
  // An entry that was found. Its text stays valid while somebody holds the entry, even if the storage is
  // cleared.
  using Found = std::shared_ptr<const LocalizedStringEntry>;
  using Priorities = const std::vector<Culture>*;  // the most preferred first; null means any locale

  explicit LocalizationDataStorage(IExceptionsThrower& exceptionThrower)
      : _exceptionThrower(exceptionThrower) {}

  Event<Culture> OnNewLocaleAdded;
  Event<const UpdatedDictionaryArgs&> OnLocaleDictionaryUpdated;

  // A dictionary without a name, or in the invariant culture, raises an ArgumentError.
  void AddDictionary(const LocaleObject& dictionary);
  // The locales that have texts, in the order in which they were added.
  const std::vector<Culture>& GetAllAvailableLocales() const { return _availableLocales; }

  // An empty `dictionaryName` means any dictionary.
  Found TryGetStaticData(std::string_view key, std::string_view dictionaryName, Priorities priorities) const;
  // Like TryGetStaticData, but parses the text as a template. If that fails and the IExceptionsThrower raises
  // no error, the template is treated as plain text from then on.
  Found TryGetDynamicData(std::string_view key, std::string_view dictionaryName, Priorities priorities);

  void Clear();
  // Removes the texts that match all given arguments. Without arguments, removes nothing. The remaining texts
  // are added anew, which raises the events for new texts.
  void Clear(std::optional<std::string_view> dictionaryName, std::optional<Culture> locale);

 private:
  using Entry = std::shared_ptr<LocalizedStringEntry>;

  Entry Choose(std::string_view key, std::string_view dictionaryName, Priorities priorities) const;
  bool Store(const LocaleObject& dictionary);  // returns whether the dictionary's locale is new
  void Announce(const LocaleObject& dictionary, bool isNewLocale) const;

  IExceptionsThrower& _exceptionThrower;
  // The entries of each key. `Choose` depends on their order: the oldest, then the others from the newest on.
  OrderedMap<std::string, std::vector<Entry>> _entries;
  std::vector<Culture> _availableLocales;
};

}  // namespace l10n
