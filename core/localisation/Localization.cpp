/*
 * Keeps a dictionary for each language it has loaded and finds texts in them. SetLocale picks the
 * language and calls Update, which loads the dictionaries; before the first Update no key is
 * found. A lookup tries the player's language, then the default one. Dictionaries hold the texts
 * as they were read, and references to other texts are replaced only at the lookup. This
 * replacement can come back into TryLocalize, so _resolving and _referencesLeft carry the state of
 * the nested calls.
 */
#include "core/localisation/Localization.h"

#include <algorithm>

#include "core/commands/time/TimeUtils.h"
#include "core/filesync/IResourceSyncSystem.h"
#include "core/json/IJsonToDictionary.h"
#include "core/localisation/IFontCallbackManager.h"
#include "core/localisation/Locale.h"
#include "core/localisation/StringInjectExtension.h"
#include "core/localisation/TextValueFormatter.h"
#include "core/platform/IPlatformStuff.h"
#include "core/storage/IWritableStorage.h"
#include "engine/assets/NamedEntries.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace localisation {
namespace {

constexpr std::string_view LogTag = "Localization";
constexpr std::string_view LocalePath = "l10n/client.{0}.loc";
constexpr std::string_view TutorialLocalePath = "tutorial/l10n/tutorial.{0}.loc";
constexpr std::string_view ResourcePath = "PackedLocale/packed_localization_{0}";

// These limits stop texts that refer to each other again and again. Real texts need far fewer references.
constexpr size_t DeepestReference = 32;
// The depth limit alone isn't enough. If each text refers to two others, ten levels already mean 2
// + 4 + ... + 1024 = 2046 references.
constexpr int MaxReferences = 256;

// The result is a view into `msg`, so it is valid only as long as the message. A part without its
// closing tag counts as missing.
std::optional<std::string_view> PartOfMessage(std::string_view msg, std::string_view tag) {
  std::string opening = Format("[{0}]", tag);
  size_t begin = msg.find(opening);
  if (begin == msg.npos) return std::nullopt;
  msg.remove_prefix(begin + opening.size());
  size_t end = msg.find(Format("[/{0}]", tag));
  if (end == msg.npos) return std::nullopt;
  return msg.substr(0, end);
}

std::optional<std::string> ReadFile(const IStorage& storage, const std::string& path) {
  return storage.fileExists(path) ? storage.readText(path) : std::nullopt;
}

}  // namespace

Localization::Localization(IWritableStorage& storage, IStorage& packedFiles, IJsonToDictionary& jsonToDict,
                           IPlatformStuff& platform, IFontCallbackManager& fontCallbackManager,
                           LazyInjection<IResourceSyncSystem> resourceSystem)
    : _storage(storage),
      _packedFiles(packedFiles),
      _jsonToDict(jsonToDict),
      _platform(platform),
      _fontCallbackManager(fontCallbackManager),
      _resourceSystem(resourceSystem),
      _defaultLocale(platform.GetDefaultLocale()) {}

// The device's language, which SetLocale may store, can be one that the game lacks. Then the
// default language is used.
const std::string& Localization::currentLocale() const {
  return Locale::IsSupported(_currentLocale) ? _currentLocale : _defaultLocale;
}

// ---- finding texts

bool Localization::TryLocalize(std::string_view key, std::string& result) const {
  if (key.empty()) {
    CustomLog::LogError("empty locale key, returning default");
    result.clear();
    return false;
  }
  const Entry* entry = Find(key);
  // Most direct way: such a text has nothing to replace, so it is copied without using up any of
  // the allowed references.
  if (entry && entry->isReady) {
    result = *entry->text;
    return true;
  }
  // Find skips entries without a text in the player's language, so this one is from the default
  // dictionary. Its key is known, so the lookup succeeds with an empty text.
  if (entry && !entry->text) {
    CustomLog::log().LogFormat(LogTag, "Empty value for key '{0}' in default locale", key);
    result.clear();
    return true;
  }
  if (entry && Resolve(*entry, result)) return true;
  result = Format("[{0}]", key);
  return false;
}

const Localization::Entry* Localization::Find(std::string_view key) const {
  // Both pointers are equal if the player uses the default language. Then one search is enough.
  if (_current && _current != _default)
    if (auto found = _current->find(key); found != _current->end() && found->second.text)
      return &found->second;
  if (_default)
    if (auto found = _default->find(key); found != _default->end()) return &found->second;
  return nullptr;
}

// Returns false if the text refers to itself, or to too many others.
bool Localization::Resolve(const Entry& entry, std::string& result) const {
  // An empty list means that this is the outermost call, so the count starts anew. Nested calls
  // share what is left of it.
  if (_resolving.empty()) _referencesLeft = MaxReferences;
  if (--_referencesLeft < 0 || _resolving.size() >= DeepestReference ||
      std::ranges::count(_resolving, &entry))
    return false;

  std::string text = ReplaceAll(*entry.text, "\\n", "\n");
  // The entry stays in the list while its references are replaced. If one of them leads back here,
  // the search above finds it and stops the circle.
  _resolving.push_back(&entry);
  try {
    text = StringInjectExtension::InjectAllKeys(text, *this);
  } catch (const Error&) {
    // A placeholder needs a value that is missing: the text isn't changed.
  }
  // This must also happen after an Error. Otherwise the entry would look like part of a circle at
  // its next lookup, and the count would never start anew.
  _resolving.pop_back();
  result = std::move(text);
  return true;
}

std::map<std::string, std::string> Localization::LocalesByPath(std::string_view keyPath) const {
  std::map<std::string, std::string> texts;
  // The default language is used only if the player's dictionary isn't loaded at all. Single keys
  // that it lacks aren't filled in.
  if (const Dictionary* dictionary = _current ? _current : _default)
    for (const auto& [key, entry] : *dictionary)
      if (key.starts_with(keyPath)) texts.emplace(key, entry.text.value_or(""));
  return texts;
}

bool Localization::ExtractLocalizedStringFromMsg(std::string_view msg, std::string& result) const {
  // The order decides which part wins. For "de_DE" with the default "en_US", the tags are ALL, DE,
  // DE_DE, EN and EN_US.
  for (const std::string& tag :
       {std::string(Locale::DirectMessageAnyLocalKey), Locale::ShortName(currentLocale()),
        ToUpper(currentLocale()), Locale::ShortName(_defaultLocale), ToUpper(_defaultLocale)})
    if (std::optional<std::string_view> part = PartOfMessage(msg, tag)) {
      result = *part;
      return true;
    }
  result = msg;
  return false;
}

// ---- loading the dictionaries

void Localization::SetLocale(const std::string& locale, bool forceLocal, bool fireEvent) {
  _currentLocale = Locale::IsSupported(locale) ? locale : _platform.GetCurrentLocale();
  if (_resourceSystem)
    _resourceSystem->AddOptionalFileNameFilterFromSync(
        "required_locale", [ending = _currentLocale + ".loc"](const std::string& fileName) {
          return fileName.find(ending) != fileName.npos;
        });
  // The texts must be loaded before the fonts are checked and listeners are told, so that
  // listeners find the new language. onUpdated is raised in here even if `fireEvent` is false.
  Update(forceLocal);
  _fontCallbackManager.CheckFontCallback(_currentLocale);
  if (fireEvent) onLocaleChanged.Raise();
}

void Localization::Update(bool forceLocal) {
  CustomLog::log().LogFormat(LogTag, "(Re)reading localization dictionaries: <{0}>", _currentLocale);
  // The default language is needed in any case, because Find falls back to it.
  LoadLocales(_defaultLocale, forceLocal);
  if (currentLocale() != _defaultLocale) LoadLocales(currentLocale(), forceLocal);
  // The pointers are set after both loads, since a language has no dictionary before its first
  // one. Everything below looks up texts or tells others to do so, and therefore comes later.
  _default = DictionaryOf(_defaultLocale);
  _current = DictionaryOf(currentLocale());

  commands::TimeUtils::UpdateTimeLocalisation([this](std::string_view key) { return LocalizedOrKey(key); });
  TextValueFormatter::UpdateLocalisation(currentLocale());
  onUpdated.Raise();
}

void Localization::LoadLocales(const std::string& localeToLoad, bool forceLocal) {
  const std::string tutorialPath = Format(TutorialLocalePath, localeToLoad),
                    clientPath = Format(LocalePath, localeToLoad);
  // `forceLocal` leaves out only the client file. The tutorial file is still read from the
  // storage.
  const std::optional<std::string> tutorial = ReadFile(_storage, tutorialPath),
                                   client = forceLocal ? std::nullopt : ReadFile(_storage, clientPath);
  // Unchanged files aren't parsed again, because that would take a second on a phone at each connect.
  constexpr std::hash<std::optional<std::string>> hash;
  const std::pair source(hash(tutorial), hash(client));
  // A new language is always parsed. For a known one, the exchange stores the new hashes and
  // returns the old ones for the comparison. The packaged texts aren't part of it, so a change in
  // them alone doesn't cause a reload.
  if (auto [known, isNew] = _sources.try_emplace(localeToLoad, source);
      !isNew && std::exchange(known->second, source) == source)
    return;

  // `merge` adds only the keys that `texts` lacks. So downloaded texts replace the packaged ones.
  Dictionary texts = ReadDictionary(tutorial, tutorialPath);
  // The tutorial's texts come first and win over both other sources. A key whose value is null
  // also counts as present, so it hides the same key in the later ones.
  texts.merge(ReadDictionary(client, clientPath));
  texts.merge(LoadPacked(localeToLoad));
  _localeDicts[localeToLoad] = std::move(texts);
}

Localization::Dictionary Localization::LoadPacked(const std::string& locale) const {
  std::string path = Format(ResourcePath, locale);
  Dictionary texts = ReadDictionary(ReadFile(_packedFiles, path), path);
  if (texts.empty()) CustomLog::log().LogError(LogTag, "no packed loc in " + path);
  if (locale != _defaultLocale) return texts;
  // These texts are added only to the default language; others reach them through the fallback in
  // Find. They don't replace a text of the packed file, because try_emplace keeps existing keys.
  const engine::NamedEntries own("texts");
  for (const auto& [_, entry] : own.all())
    engine::NamedEntries::Read(
        entry, [&](JsonReader& in) { texts.try_emplace(entry.name, EntryOf(std::string(in.ReadText()))); });
  return texts;
}

Localization::Entry Localization::EntryOf(std::string text) {
  // Decides whether TryLocalize may skip Resolve. Placeholders like "{0}" don't matter here, as
  // they are left to the caller. If LocPath::InjectionKeys gets another key, it must be tested
  // here too, or texts with only that placeholder would be returned unchanged.
  bool isReady = text.find("\\n") == text.npos && text.find("{loc") == text.npos;
  return {std::move(text), isReady};
}

// Returns an empty dictionary if the file is missing or damaged, so that the game can start even after a bad
// download.
Localization::Dictionary Localization::ReadDictionary(const std::optional<std::string>& file,
                                                      const std::string& path) const {
  if (!file) return {};
  try {
    std::optional<Json::Object> members = _jsonToDict.parse(*file);
    if (!members) throw FormatError("it is empty");
    Dictionary texts(members->size());
    for (const auto& [key, value] : *members) {
      // The entry is created before the check for null, so that the key stays known without a
      // text. TryLocalize relies on this to tell an empty text from a missing key.
      Entry& entry = texts[key];
      if (value.isNull()) continue;
      bool isFlag = value.kind() == JsonKind::boolean;
      entry = EntryOf(value.isText() ? value.AsText()
                      : isFlag       ? Format("{0}", value.AsBool())
                                     : value.ToText());
    }
    return texts;
  } catch (const Error& error) {
    CustomLog::log().LogErrorFormat(LogTag, "Couldn't read localization dictionary {0}: {1}", path,
                                    error.message());
    return {};
  }
}

// Returns null for a language that was never loaded, so users of _current and _default must check
// them.
const Localization::Dictionary* Localization::DictionaryOf(const std::string& locale) const {
  auto found = _localeDicts.find(locale);
  return found == _localeDicts.end() ? nullptr : &found->second;
}

}  // namespace localisation
