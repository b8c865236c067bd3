#pragma once

#include "engine/scene/Component.h"
#include "libs/base/OrderedMap.h"

namespace l10n {

class IL10nManager;
struct LocaleArgs;
struct UpdatedDictionaryArgs;

// Shows a text of an IL10nManager in the label of the same object, or a default text if it is missing.
class BaseGuiLocalization : public engine::Component {
 public:
  MEMBER_ENUM(LocalizationType, int32_t, StaticText = 0, DynamicText)

  // Shows the text. If `trackChanges` is set, the label is updated whenever the manager's locale or
  // dictionaries change.
  virtual void Initialize(IL10nManager& l10NManager);
  virtual void Dispose();

  // These two functions only store the new values. Call FindAndSetLocalizationText to change the label.
  virtual void SetKeyWithParams(std::string key, std::vector<std::string> args);
  virtual void SetParameters(std::vector<std::string> args) { _argValues = std::move(args); }

  void FindAndSetLocalizationText() { SetLocalizationText(GetLocalizationText()); }
  void SetTextToDefault() { SetLocalizationText(_defaultTextValue); }

 protected:
  virtual void SetLocalizationText(std::string textToSet) = 0;

 private:
  using NamedArgs = OrderedMap<std::string, std::string>;

  std::string GetLocalizationText() const;
  void OnLocaleChanged(const LocaleArgs&) { FindAndSetLocalizationText(); }
  void OnLocaleDictionaryUpdated(const UpdatedDictionaryArgs& update);

  SETTING(std::string, _localizationKey);
  SETTING(std::string, _localizationDictionaryName);  // if empty, all dictionaries are searched
  SETTING(std::vector<std::string>, _argValues);
  SETTING(NamedArgs, _namedArgValues);
  SETTING(LocalizationType, _localizationType, LocalizationType::StaticText);
  SETTING(std::string, _defaultTextValue);
  SETTING(bool, _trackChanges, false);

  Ref<IL10nManager> _l10NManager;
};

class TextMeshLocalization final : public BaseGuiLocalization {
  void SetLocalizationText(std::string textToSet) override;
};

class UiTextLocalization final : public BaseGuiLocalization {
  void SetLocalizationText(std::string textToSet) override;
};

}  // namespace l10n
