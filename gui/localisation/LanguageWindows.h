#pragma once

#include <span>

#include "gui/core/GUIDialog.h"

namespace gui {

class ChooseLanguageButton;

// A button for each language that the game speaks.
class ChooseLanguageWindow final : public GUIDialog {
 public:
  Event<const std::string&> OnChooseNewLanguage;

  // Only the first call counts.
  void Init(std::string_view currentLocale, std::span<const std::string_view> useBoldForLocalesSettings);

 private:
  void OnChosen(const std::string& code) { OnChooseNewLanguage.Raise(code); }

  AUTHORED(SceneObject, _content);
  AUTHORED(ChooseLanguageButton, _languageButtonPref);
  bool _hasButtons = false;
};

// Asks before the language is changed, because that loads the game anew.
class ChangeLanguageDialogWindow final : public GUIDialog {
 public:
  // The window stays open after the answer, until the reconnect closes it.
  void Init(Delegate<> confirmAction) { _confirmAction = std::move(confirmAction); }

 private:
  void OnCreated() override;
  void OkClick() { Delegate<>{_confirmAction}(); }

  AUTHORED(ButtonProxy, _okButton);
  AUTHORED(ButtonProxy, _cancelButton);
  Delegate<> _confirmAction;
};

}  // namespace gui
