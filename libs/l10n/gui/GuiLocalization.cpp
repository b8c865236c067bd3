/*
 * Looks up a label's text by its key and writes it into the text component of the same object.
 * Initialize binds the label to a manager, subscribes to its events if wanted, and shows the text
 * at once; later events repeat the same lookup and write. The subclasses differ only in the
 * component that receives the text.
 */
#include "libs/l10n/gui/GuiLocalization.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Decorations.h"
#include "engine/ui/Text.h"
#include "libs/l10n/IL10nManager.h"

namespace l10n {

void BaseGuiLocalization::Initialize(IL10nManager& l10NManager) {
  // A repeated call with the same manager neither subscribes twice nor refreshes the label. For
  // another manager, Dispose first takes the handlers off the old one.
  if (_l10NManager.get() == &l10NManager) return;
  Dispose();
  _l10NManager = &l10NManager;
  if (_trackChanges) {
    l10NManager.OnLocaleChanged().Add(this, &BaseGuiLocalization::OnLocaleChanged);
    l10NManager.OnLocaleDictionaryUpdated().Add(this, &BaseGuiLocalization::OnLocaleDictionaryUpdated);
  }
  FindAndSetLocalizationText();
}

void BaseGuiLocalization::Dispose() {
  if (!_l10NManager) return;
  // Doesn't ask _trackChanges, so a flag that was changed after Initialize leaves no handler
  // behind.
  _l10NManager->OnLocaleChanged().Remove(this, &BaseGuiLocalization::OnLocaleChanged);
  _l10NManager->OnLocaleDictionaryUpdated().Remove(this, &BaseGuiLocalization::OnLocaleDictionaryUpdated);
  _l10NManager = nullptr;
}

void BaseGuiLocalization::SetKeyWithParams(std::string key, std::vector<std::string> args) {
  _localizationKey = std::move(key);
  SetParameters(std::move(args));
}

std::string BaseGuiLocalization::GetLocalizationText() const {
  // Doubles as the mark for "nothing found": an empty key or a missing manager leaves it in place,
  // and the last line swaps it for the label's own default.
  std::string text(IL10nManager::DefaultTranslatedEntry);
  if (!_localizationKey.empty() && _l10NManager)
    CatchAndLog("the text of a label", [&] {
      if (_localizationType == LocalizationType::StaticText)
        text = _l10NManager->GetStaticText(_localizationKey, _localizationDictionaryName);
      else if (_localizationType == LocalizationType::DynamicText)
        text = _l10NManager->GetDynamicText(_localizationKey, _localizationDictionaryName,
                                            ArgumentValuesStorage::Of(_argValues, _namedArgValues));
    });
  return text == IL10nManager::DefaultTranslatedEntry ? _defaultTextValue : text;
}

void BaseGuiLocalization::OnLocaleDictionaryUpdated(const UpdatedDictionaryArgs& update) {
  // A label without a dictionary name relies on the second test, which finds its key among the
  // updated entries.
  if (update.DictionaryName == _localizationDictionaryName ||
      std::ranges::count(update.EntryNames, _localizationKey) > 0)
    FindAndSetLocalizationText();
}

void TextMeshLocalization::SetLocalizationText(std::string textToSet) {
  object().Get<engine::TextMesh>()->text = std::move(textToSet);
}

void UiTextLocalization::SetLocalizationText(std::string textToSet) {
  object().Get<engine::Text>()->SetText(std::move(textToSet));
}

}  // namespace l10n
