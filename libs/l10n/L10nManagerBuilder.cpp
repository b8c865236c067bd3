/*
 * Joins the text storage, the order of locales and the tag functions into one manager. Texts go
 * through PreProcessors on their way into the storage. A request looks its key up by the context's
 * locale priorities, fills in the arguments if there are some, and sends the result through
 * PostProcessors. Failures on this path go to the error resolver; if that returns, the caller gets
 * a fallback text. SetActiveLocale has to be called before the first request for a text.
 */
#include "libs/l10n/L10nManagerBuilder.h"

#include "libs/l10n/L10nErrors.h"
#include "libs/l10n/LocaleModel.h"
#include "libs/l10n/LocalesContext.h"
#include "libs/l10n/LocalizationDataStorage.h"
#include "libs/l10n/syntax/StandardTagFunctions.h"
#include "libs/l10n/syntax/TokenProcessor.h"

namespace l10n {
namespace {

// `processors` is a copy, because a processor may add or remove processors.
std::string Processed(std::vector<std::shared_ptr<ITextProcessor>> processors, std::string_view key,
                      std::string_view dictionaryName, std::string text, Culture locale) {
  // Each processor gets the output of the one before it, so their order in the list matters.
  for (const auto& processor : processors)
    text = processor->Process(key, dictionaryName, std::move(text), locale);
  return text;
}

class L10nManager final : public IL10nManager {
 public:
  explicit L10nManager(L10nManagerBuilder parts) : _parts(std::move(parts)) {}

  Culture ActiveLocale() const override { return _localesContext.ActiveLocale(); }
  const std::vector<Culture>& AvailableLocales() const override { return _localesContext.AvailableLocales(); }
  bool IsLocaleAvailable(Culture locale) const override { return _localesContext.LocaleAvailable(locale); }
  void SetSystemPreferredLocaleAsActive() override { _localesContext.SetSystemPreferredLocaleAsActive(); }
  Event<const LocaleArgs&>& OnLocaleChanged() override { return _localesContext.OnLocaleChanged; }

  void SetActiveLocale(Culture locale) override {
    // Set this before the locale changes: listeners to the change ask for texts, which fails without it.
    if (IsLocaleAvailable(locale)) _activeLocaleWasSet = true;
    _localesContext.SetActiveLocale(locale);
    // For an unavailable locale this is reached only if the error resolver returned. Texts can
    // then be requested, and the previous active locale stays in use.
    _activeLocaleWasSet = true;
  }

  std::string GetStaticText(std::string_view key, std::string_view dictionaryName) override {
    return GetText(key, dictionaryName, nullptr);
  }
  std::string GetDynamicText(std::string_view key, std::string_view dictionaryName,
                             const ArgumentValuesStorage& args) override {
    return GetText(key, dictionaryName, &args);
  }

  bool Has(std::string_view dictionaryName, std::string_view key,
           std::optional<Culture> locale) const override {
    // With a locale, the list has this one element, so no related locale can stand in for it.
    // Without one, the element is a filler: null is passed instead, which accepts any locale.
    std::vector<Culture> only{locale.value_or(Culture())};
    return _dataStorage.TryGetStaticData(key, dictionaryName, locale ? &only : nullptr) != nullptr;
  }
  LocaleModelKeyProvider& localeModelKeyProvider() override { return _keyProvider; }

  void AddTextsData(LocaleObject dictionary) override {
    // `dictionary` is the caller's copy, so its texts can be changed in place before they are
    // stored.
    for (auto& [key, text] : dictionary.LocalesData)
      text = Processed(PreProcessors, key, dictionary.Name, std::move(text), dictionary.Locale);
    _dataStorage.AddDictionary(dictionary);
  }
  void ClearAllTextsData() override { _dataStorage.Clear(); }
  void ClearTextsData(std::optional<std::string_view> dictionaryName,
                      std::optional<Culture> locale) override {
    _dataStorage.Clear(dictionaryName, locale);
  }
  Event<const UpdatedDictionaryArgs&>& OnLocaleDictionaryUpdated() override {
    return _dataStorage.OnLocaleDictionaryUpdated;
  }
  OrderedMap<std::string, std::string> MergeDictionaries(
      Culture mainLocale, std::span<const LocaleObject> dataToMerge) const override {
    return DictionariesMerger{*_parts.culturesGetter, *_parts.cultureResolveStrategy}.MergeDictionaries(
        mainLocale, dataToMerge);
  }

  void RegisterFunction(std::shared_ptr<ITagFunction> function) override {
    // SetFunction replaces a function of the same name, so the name has to be checked first.
    // `function` must not be null.
    if (_tokenProcessor.HasFunction(function->Name()))
      throw InvalidOperationError(Format("Tag function '{0}' is already registered", function->Name()));
    _tokenProcessor.SetFunction(std::move(function));
  }
  void RegisterAndOverrideFunction(std::shared_ptr<ITagFunction> function) override {
    _tokenProcessor.SetFunction(std::move(function));
  }

 private:
  void Report(const ErrorPtr& error) { _parts.errorResolver->ThrowException(error); }

  // Null `args` asks for a static text, which is returned without a search for placeholders.
  // Arguments that are present but empty still make the text a template.
  std::string GetText(std::string_view key, std::string_view dictionaryName,
                      const ArgumentValuesStorage* args) {
    if (!_activeLocaleWasSet) {
      Report(InvalidOperationError(
          "It is impossible to translate text, because at first you must set active locale, using "
          "SetActiveLocale method."));
      return "";
    }
    const std::vector<Culture>* priorities = &_localesContext.LocalePriorities();
    auto entry = args ? _dataStorage.TryGetDynamicData(key, dictionaryName, priorities)
                      : _dataStorage.TryGetStaticData(key, dictionaryName, priorities);
    if (!entry) {
      Report(TranslatedEntryNotFoundException(key, dictionaryName, ActiveLocale()));
      // This fallback is returned as it is, without PostProcessors.
      return std::string(_parts.returnKeyAfterFailedTranslation ? key : DefaultTranslatedEntry);
    }
    // A copy is changed, as the entry is shared with later requests. Holding `entry` keeps its
    // strings valid even if a tag function or processor clears the storage.
    std::string text = entry->LocalizedString;
    try {
      // TryGetDynamicData has filled `Tokens`, even for a template that could not be parsed.
      if (args) text = _tokenProcessor.ProcessTokens(*entry->Tokens, *args, entry->Locale);
    } catch (const std::exception&) {
      // If this returns, `text` is still the template with its placeholders, because the
      // assignment did not take place.
      Report(ErrorPtr::Current());
    }
    // Processors are told where the text was found, which may be another locale than the active
    // one.
    return Processed(PostProcessors, key, entry->DictionaryName, std::move(text), entry->Locale);
  }

  // The order of these members matters: the storage and the context keep references to objects
  // that `_parts` owns, and the context also refers to the storage.
  const L10nManagerBuilder _parts;
  TokenProcessor _tokenProcessor;
  LocalizationDataStorage _dataStorage{*_parts.errorResolver};
  LocalesContext _localesContext{*_parts.culturesGetter, *_parts.cultureResolveStrategy, _dataStorage,
                                 *_parts.errorResolver};
  // Searches all dictionaries, but only the active locale: a key that has a text just in a
  // fallback locale does not count as found.
  LocaleModelKeyProvider _keyProvider{
      [this](const std::string& key) { return Has("", key, ActiveLocale()); }};
  bool _activeLocaleWasSet = false;
};

}  // namespace

std::unique_ptr<IL10nManager> L10nManagerBuilder::Build() const {
  // Defaults are put into a copy, so the builder stays unchanged and can be used again. Objects
  // that were set in it are shared by the managers it builds.
  L10nManagerBuilder parts = *this;
  if (!errorResolver) parts.errorResolver = std::make_shared<ErrorResolver>();
  if (!culturesGetter) parts.culturesGetter = DeviceLocaleResolverFactory::CreateCulturesGetter();
  if (!cultureResolveStrategy)
    parts.cultureResolveStrategy = DeviceLocaleResolverFactory::CreateCultureResolveStrategy();
  // The three pointers must be set by now, since the manager's members dereference them during
  // construction.
  auto manager = std::make_unique<L10nManager>(std::move(parts));
  StandardTagFunctions::Register(*manager);
  return manager;
}

}  // namespace l10n
