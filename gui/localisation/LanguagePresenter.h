#pragma once

#include <array>

#include "core/localisation/Locale.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class IGameSettingsManager;
}
namespace localisation {
class ILocalization;
}

namespace gui {

// Lets the player choose a language, asks for confirmation, and restarts the game in the new language.
class LanguagePresenter final : public Presenter {
 public:
  // The names of these languages are shown in bold, because they are hard to read in thin letters.
  static constexpr std::array BoldLocales{localisation::Locale::Japanese, localisation::Locale::Korean,
                                          localisation::Locale::ChineseSimplified,
                                          localisation::Locale::ChineseTraditional};

  LanguagePresenter(localisation::ILocalization& localization, IGameSettingsManager& gameSettings,
                    IRKCommandDispatcher& dispatcher)
      : _localization(localization), _gameSettings(gameSettings), _dispatcher(dispatcher) {}

  void Show();

 private:
  void TryChooseNewLanguage(const std::string& code);
  void ConfirmChangeLanguages(const std::string& code);

  localisation::ILocalization& _localization;
  IGameSettingsManager& _gameSettings;
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace gui
