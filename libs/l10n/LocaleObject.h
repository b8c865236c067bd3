#pragma once

#include <utility>

#include "libs/l10n/cultures/Culture.h"

namespace l10n {

// A named dictionary in one locale. If two texts have the same key, the later one is used.
struct LocaleObject {
  using Entries = std::vector<std::pair<std::string, std::string>>;

  std::string Name;
  Culture Locale;
  Entries LocalesData;

  void AddOrUpdateEntry(std::string key, std::string text) {
    LocalesData.emplace_back(std::move(key), std::move(text));
  }
  void AddOrUpdateEntries(const Entries& entries) {
    LocalesData.insert(LocalesData.end(), entries.begin(), entries.end());
  }
  bool RemoveEntry(std::string key) {
    return std::erase_if(LocalesData, [&](const auto& entry) { return entry.first == key; }) > 0;
  }
  void Clear() { LocalesData.clear(); }
};

struct UpdatedDictionaryArgs {
  std::string DictionaryName;
  std::vector<std::string> EntryNames;  // the keys that were added
  Culture Locale;
};

struct LocaleArgs {
  Culture NewLocale, OldLocale;
};

}  // namespace l10n
