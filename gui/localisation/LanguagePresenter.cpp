/*
 * Leads from the list of languages to the change itself. A choice in the list opens a question,
 * and only the confirm action of this question saves the locale and dispatches the trigger.
 */
#include "gui/localisation/LanguagePresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/localisation/ChangeLocaleTrigger.h"
#include "core/localisation/ILocalization.h"
#include "core/settings/IGameSettingsManager.h"
#include "gui/localisation/LanguageWindows.h"

namespace gui {

void LanguagePresenter::Show() {
  Ref<ChooseLanguageWindow> window = LoadWindow<ChooseLanguageWindow>();
  window->OnChooseNewLanguage.Add(this, &LanguagePresenter::TryChooseNewLanguage);
  window->Init(_localization.currentLocale(), BoldLocales);
  window->Show();
}

void LanguagePresenter::TryChooseNewLanguage(const std::string& code) {
  Ref<ChangeLanguageDialogWindow> question = LoadWindow<ChangeLanguageDialogWindow>();
  // The lambda copies `code`, because the string behind the reference may be gone when the player
  // answers.
  question->Init({this, [this, code] { ConfirmChangeLanguages(code); }});
  question->Show();
}

void LanguagePresenter::ConfirmChangeLanguages(const std::string& code) {
  // Starts from the current settings, so that changing the locale keeps the others.
  RKGameSettings settings = _gameSettings.CloneCurrentGameSettings().value_or(RKGameSettings());
  settings.locale = code;
  // The locale is saved before the trigger is sent, because the change restarts the game.
  _gameSettings.ApplyNewClientSettings(settings);
  _gameSettings.CommitSettings();
  _dispatcher.DispatchCommand(localisation::ChangeLocaleTrigger{.code = code});
}

}  // namespace gui
