#pragma once

#include <memory>

#include "libs/base/Event.h"
#include "libs/l10n/LocaleObject.h"
#include "libs/l10n/syntax/Arguments.h"

namespace l10n {

class ITagFunction;
class LocaleModelKeyProvider;

// Changes texts of an IL10nManager: PreProcessors when a text is added, PostProcessors when it is asked for.
class ITextProcessor {
 public:
  virtual ~ITextProcessor() = default;
  virtual std::string Process(std::string_view key, std::string_view dictionaryName,
                              std::string originalValue, Culture locale) = 0;
};

// Texts by key, from named dictionaries in many locales, with templates and plural forms. Add texts, set the
// active locale, then ask for texts. An empty dictionary name means any dictionary. Errors in requests go to
// the manager's IExceptionsThrower. The game gets its own texts from another class, ILocalization.
class IL10nManager : public Tracked {
 public:
  static constexpr std::string_view DefaultTranslatedEntry = "translated_value_not_found";

  virtual ~IL10nManager() = default;

  // ---- locales
  virtual Culture ActiveLocale() const = 0;
  virtual const std::vector<Culture>& AvailableLocales() const = 0;
  virtual bool IsLocaleAvailable(Culture locale) const = 0;
  virtual void SetActiveLocale(Culture locale) = 0;
  // Activates the available locale that the device's user prefers most. Requests for texts still fail until
  // SetActiveLocale is called.
  virtual void SetSystemPreferredLocaleAsActive() = 0;
  virtual Event<const LocaleArgs&>& OnLocaleChanged() = 0;

  // ---- asking for texts
  // Returns the text without treating it as a template.
  virtual std::string GetStaticText(std::string_view key, std::string_view dictionaryName = {}) = 0;
  // Fills a template with values. Numbers and plural forms follow the locale in which the template was found.
  // If that fails and the IExceptionsThrower raises no error, returns the template unfilled.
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
  // Removes the texts that match all given arguments. Without arguments, removes nothing.
  virtual void ClearTextsData(std::optional<std::string_view> dictionaryName,
                              std::optional<Culture> locale = {}) = 0;
  void ClearTextsData(Culture locale) { ClearTextsData(std::nullopt, locale); }
  virtual Event<const UpdatedDictionaryArgs&>& OnLocaleDictionaryUpdated() = 0;
  // For each key the text that would be shown in `mainLocale` if there were only these dictionaries.
  virtual OrderedMap<std::string, std::string> MergeDictionaries(
      Culture mainLocale, std::span<const LocaleObject> dataToMerge) const = 0;

  // ---- extensions. The function's name must be new, except for RegisterAndOverrideFunction.
  virtual void RegisterFunction(std::shared_ptr<ITagFunction> function) = 0;
  virtual void RegisterAndOverrideFunction(std::shared_ptr<ITagFunction> function) = 0;
  // PreProcessors change each text when it is added, PostProcessors each text when it is asked for.
  std::vector<std::shared_ptr<ITextProcessor>> PreProcessors, PostProcessors;
};

}  // namespace l10n
