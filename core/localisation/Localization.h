#pragma once

#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "core/container/LazyInjection.h"
#include "core/localisation/ILocalization.h"

namespace core {
class IJsonToDictionary;
class IPlatformStuff;
class IResourceSyncSystem;
class IStorage;
class IWritableStorage;
}  // namespace core

namespace localisation {

class IFontCallbackManager;

// Has a dictionary for each language that was chosen. A text is taken from the first of these sources that
// has it: the tutorial's downloaded texts, the game's downloaded texts, the packaged file of the language,
// and for English also assets/texts. This class also sets the language for the formats of times and numbers.
class Localization final : public ILocalization, public Tracked {
 public:
  Localization(IWritableStorage& storage, IStorage& packedFiles, IJsonToDictionary& jsonToDict,
               IPlatformStuff& platform, IFontCallbackManager& fontCallbackManager,
               LazyInjection<IResourceSyncSystem> resourceSystem);

  const std::string& currentLocale() const override;
  void SetLocale(const std::string& locale, bool forceLocal, bool fireEvent) override;
  void Update(bool forceLocal) override;
  bool TryLocalize(std::string_view key, std::string& result) const override;
  std::map<std::string, std::string> LocalesByPath(std::string_view keyPath) const override;
  bool ExtractLocalizedStringFromMsg(std::string_view msg, std::string& result) const override;

 private:
  struct Entry {
    std::optional<std::string> text;
    bool isReady = false;  // the text has no "\n" or "{loc:…}" to replace
  };
  struct KeyHash : std::hash<std::string_view> {
    using is_transparent = void;
  };
  using Dictionary = std::unordered_map<std::string, Entry, KeyHash, std::equal_to<>>;

  static Entry EntryOf(std::string text);
  const Entry* Find(std::string_view key) const;
  bool Resolve(const Entry& entry, std::string& result) const;

  void LoadLocales(const std::string& localeToLoad, bool forceLocal);
  Dictionary LoadPacked(const std::string& locale) const;
  Dictionary ReadDictionary(const std::optional<std::string>& file, const std::string& path) const;
  const Dictionary* DictionaryOf(const std::string& locale) const;

  IWritableStorage& _storage;
  IStorage& _packedFiles;
  IJsonToDictionary& _jsonToDict;
  IPlatformStuff& _platform;
  IFontCallbackManager& _fontCallbackManager;
  LazyInjection<IResourceSyncSystem> _resourceSystem;

  const std::string _defaultLocale;
  std::string _currentLocale;  // empty until SetLocale is called
  std::map<std::string, Dictionary> _localeDicts;
  std::map<std::string, std::pair<size_t, size_t>> _sources;  // hashes of the files read for each language
  const Dictionary *_current = nullptr, *_default = nullptr;

  // The texts whose references are being replaced, and how many more replacements are allowed.
  mutable std::vector<const Entry*> _resolving;
  mutable int _referencesLeft = 0;
};

}  // namespace localisation
