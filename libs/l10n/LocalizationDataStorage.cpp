/*
 * Keeps the texts of each key as a list of entries and picks the one that suits a request best.
 * Storing and announcing are separate steps, so that listeners find the new texts already in place
 * when they are called. A request ranks the entries by the caller's locale priorities; a template
 * is parsed on its first dynamic request, and the tokens stay in the shared entry.
 */
#include "libs/l10n/LocalizationDataStorage.h"

#include <algorithm>

#include "libs/base/Text.h"
#include "libs/l10n/L10nErrors.h"

namespace l10n {

void LocalizationDataStorage::AddDictionary(const LocaleObject& dictionary) {
  if (dictionary.Name.empty()) throw ArgumentMissingError("dictionaryName");
  if (dictionary.Locale.isInvariant()) throw ArgumentError("Invariant culture can not be added", "locale");
  Announce(dictionary, Store(dictionary));
}

bool LocalizationDataStorage::Store(const LocaleObject& dictionary) {
  for (const auto& [key, text] : dictionary.LocalesData) {
    // A changed text gets a new entry instead of an update of the old one. Whoever holds the old
    // entry keeps its text, and the new one starts without tokens, so it is parsed anew.
    auto entry = std::make_shared<LocalizedStringEntry>(
        LocalizedStringEntry{dictionary.Name, dictionary.Locale, text});
    std::vector<Entry>& entries = _entries[key];
    auto old = std::ranges::find_if(entries, [&](const Entry& other) {
      return other->DictionaryName == dictionary.Name && other->Locale == dictionary.Locale;
    });
    // A replacement keeps its place in the list. Otherwise the first entry goes to the front and
    // later ones to the second place: adding one, two, three gives one, three, two.
    if (old != entries.end())
      *old = std::move(entry);
    else
      entries.insert(entries.begin() + !entries.empty(), std::move(entry));
  }
  // A dictionary without texts makes its locale available too.
  bool isNewLocale = std::ranges::count(_availableLocales, dictionary.Locale) == 0;
  if (isNewLocale) _availableLocales.push_back(dictionary.Locale);
  return isNewLocale;
}

void LocalizationDataStorage::Announce(const LocaleObject& dictionary, bool isNewLocale) const {
  // This comes first, so that the context's priorities include the locale when listeners to the
  // second event ask for texts.
  if (isNewLocale) OnNewLocaleAdded.Raise(dictionary.Locale);
  if (OnLocaleDictionaryUpdated.empty()) return;
  UpdatedDictionaryArgs args{dictionary.Name, {}, dictionary.Locale};
  for (const auto& [key, text] : dictionary.LocalesData) args.EntryNames.push_back(key);
  OnLocaleDictionaryUpdated.Raise(args);
}

// Returns the entry whose locale comes first in `priorities`, or null if there is none. Among equals, the
// first wins if `dictionaryName` is given, otherwise the last.
LocalizationDataStorage::Entry LocalizationDataStorage::Choose(std::string_view key,
                                                               std::string_view dictionaryName,
                                                               Priorities priorities) const {
  const std::vector<Entry>* entries = _entries.Find(key);
  if (!entries) return nullptr;
  Entry best;
  size_t bestRank = 0;
  for (const Entry& entry : *entries) {
    if (!dictionaryName.empty() && entry->DictionaryName != dictionaryName) continue;
    // The rank is the position in `priorities`. With en-GB, en-US, de-DE an entry in en-US gets 1,
    // and one in fr-FR gets 3, the size of the list, which excludes it. Without priorities all
    // entries rank equal.
    size_t rank = priorities ? std::ranges::find(*priorities, entry->Locale) - priorities->begin() : 0;
    if (priorities && rank == priorities->size()) continue;
    if (!best || rank < bestRank || (rank == bestRank && dictionaryName.empty())) {
      best = entry;
      bestRank = rank;
    }
  }
  return best;
}

LocalizationDataStorage::Found LocalizationDataStorage::TryGetStaticData(std::string_view key,
                                                                         std::string_view dictionaryName,
                                                                         Priorities priorities) const {
  return Choose(key, dictionaryName, priorities);
}

LocalizationDataStorage::Found LocalizationDataStorage::TryGetDynamicData(std::string_view key,
                                                                          std::string_view dictionaryName,
                                                                          Priorities priorities) {
  Entry entry = Choose(key, dictionaryName, priorities);
  if (!entry || entry->Tokens) return entry;
  try {
    entry->Tokens = StringTokenizer::TokenizeString(entry->LocalizedString);
  } catch (const ParseException&) {
    // If this raises, `Tokens` stays empty, and the next request parses and reports again. If it
    // returns, the plain token below prevents that.
    _exceptionThrower.ThrowException(
        ParseException(Format(R"("{0}" value with key = "{1}" from dictionary = "{2}" was parsed with error)",
                              entry->LocalizedString, key, dictionaryName),
                       ErrorPtr::Current()));
    entry->Tokens = std::vector<ParsedToken>{{TokenType::PlainText, entry->LocalizedString}};
  }
  return entry;
}

// Raises no event, so a LocalesContext keeps its active locale and priorities. Locales that are
// added afterwards count as new.
void LocalizationDataStorage::Clear() {
  _entries.Clear();
  _availableLocales.clear();
}

void LocalizationDataStorage::Clear(std::optional<std::string_view> dictionaryName,
                                    std::optional<Culture> locale) {
  if (!dictionaryName && !locale) return;
  // The remaining texts are copied and grouped by name and locale, because Store takes whole
  // dictionaries.
  std::vector<LocaleObject> kept;
  for (const auto& [key, entries] : _entries)
    for (const Entry& entry : entries) {
      if ((!dictionaryName || entry->DictionaryName == dictionaryName) &&
          (!locale || entry->Locale == locale))
        continue;
      auto group = std::ranges::find_if(kept, [&](const LocaleObject& dictionary) {
        return dictionary.Name == entry->DictionaryName && dictionary.Locale == entry->Locale;
      });
      if (group == kept.end()) group = kept.insert(group, LocaleObject{entry->DictionaryName, entry->Locale});
      group->AddOrUpdateEntry(key, entry->LocalizedString);
    }

  // Starting from nothing also drops locales that have no texts left, and the parsed tokens of all
  // entries.
  Clear();
  // All dictionaries are stored before the first event, or a listener could miss texts that are
  // still to come. Whether a locale is new is noted at that time, since afterwards every one is
  // known.
  std::vector<bool> isNewLocale;
  for (const LocaleObject& dictionary : kept) isNewLocale.push_back(Store(dictionary));
  for (size_t i = 0; i < kept.size(); ++i) Announce(kept[i], isNewLocale[i]);
}

}  // namespace l10n
