#pragma once

#include <memory>

#include "libs/base/Event.h"
#include "libs/l10n/LocaleObject.h"
#include "libs/l10n/syntax/Arguments.h"

namespace l10n {

class ITagFunction;
class LocaleModelKeyProvider;

// Changes texts when they are added to a manager, or when they are asked for.
class ITextProcessor {
 public:
  virtual ~ITextProcessor() = default;
  virtual std::string Process(std::string_view key, std::string_view dictionaryName,
                              std::string originalValue, Culture locale) = 0;
};

// Texts by key, from named dictionaries in many locales, with templates and plural forms. Add texts, set the
// active locale, then ask for texts. An empty dictionary name means any dictionary. Errors in requests go to
// the manager's IExceptionsThrower. The game's own texts don't come from here but from ILocalization.
class IL10nManager : public Tracked {
 public:
  static constexpr std::string_view DefaultTranslatedEntry = "translated_value_not_found";

  virtual ~IL10nManager() = default;

  // ---- locales
  virtual Culture ActiveLocale() const = 0;
  virtual const std::vector<Culture>& AvailableLocales() const = 0;
  virtual bool IsLocaleAvailable(Culture locale) const = 0;
  virtual void SetActiveLocale(Culture locale) = 0;
  // This call isn't enough to ask for texts: SetActiveLocale must have been called, too.
  virtual void SetSystemPreferredLocaleAsActive() = 0;
  virtual Event<const LocaleArgs&>& OnLocaleChanged() = 0;

  // ---- asking for texts
  // The text as it is stored.
  virtual std::string GetStaticText(std::string_view key, std::string_view dictionaryName = {}) = 0;
  // Fills the text as a template, by the rules of the locale in which it was found. If that fails, the text
  // is returned as it is stored.
  virtual std::string GetDynamicText(std::string_view key, std::string_view dictionaryName,
                                     const ArgumentValuesStorage& args) = 0;
  template <class... Values>
  std::string GetDynamicTextFromKey(std::string_view key, const Values&... values) {
    return GetDynamicText(key, "", ArgumentValuesStorage::Of(values...));
  }
  // If no locale is given, all locales are searched.
  virtual bool Has(std::string_view dictionaryName, std::string_view key,
                   std::optional<Culture> locale = {}) const = 0;
  bool Has(std::string_view key, std::optional<Culture> locale = {}) const { return Has("", key, locale); }
  // Finds keys that have a text in the active locale.
  virtual LocaleModelKeyProvider& localeModelKeyProvider() = 0;

  // ---- adding and removing texts
  virtual void AddTextsData(LocaleObject localeObject) = 0;
  void AddTextsData(std::span<const LocaleObject> localeObjects) {
    for (const LocaleObject& localeObject : localeObjects) AddTextsData(localeObject);
  }
  void AddTextsData(std::string dictionaryName, Culture locale, std::string key, std::string value) {
    AddTextsData({std::move(dictionaryName), locale, {{std::move(key), std::move(value)}}});
  }
  virtual void ClearAllTextsData() = 0;
  // Removes the texts that match all given arguments.
  virtual void ClearTextsData(std::optional<std::string_view> dictionaryName,
                              std::optional<Culture> locale = {}) = 0;
  void ClearTextsData(Culture locale) { ClearTextsData(std::nullopt, locale); }
  virtual Event<const UpdatedDictionaryArgs&>& OnLocaleDictionaryUpdated() = 0;
  // The texts that a reader of `mainLocale` would get if there were only these dictionaries.
  virtual OrderedMap<std::string, std::string> MergeDictionaries(
      Culture mainLocale, std::span<const LocaleObject> dataToMerge) const = 0;

  // ---- extensions
  virtual void RegisterFunction(std::shared_ptr<ITagFunction> function) = 0;  // the name must not exist yet
  virtual void RegisterAndOverrideFunction(std::shared_ptr<ITagFunction> function) = 0;
  // Pre-processors change each text that is added; post-processors each text that is asked for and found.
  std::vector<std::shared_ptr<ITextProcessor>> PreProcessors, PostProcessors;
};

}  // namespace l10n
