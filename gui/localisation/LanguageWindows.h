#pragma once

#include <span>

#include "gui/core/GUIDialog.h"

namespace gui {

class ChooseLanguageButton;

// Shows a button for each language of the game.
class ChooseLanguageWindow final : public GUIDialog {
 public:
  Event<const std::string&> OnChooseNewLanguage;

  // Makes the buttons. Later calls do nothing.
  void Init(std::string_view currentLocale, std::span<const std::string_view> useBoldForLocalesSettings);

 private:
  void OnChosen(const std::string& code) { OnChooseNewLanguage.Raise(code); }

  AUTHORED(SceneObject, _content);
  AUTHORED(ChooseLanguageButton, _languageButtonPref);
  bool _hasButtons = false;
};

// Asks for confirmation before the language is changed, because a change restarts the game.
class ChangeLanguageDialogWindow final : public GUIDialog {
 public:
  // After the player has confirmed, the window stays open until the game restarts.
  void Init(Delegate<> confirmAction) { _confirmAction = std::move(confirmAction); }

 private:
  void OnCreated() override;
  void OkClick() { Delegate<>{_confirmAction}(); }

  AUTHORED(ButtonProxy, _okButton);
  AUTHORED(ButtonProxy, _cancelButton);
  Delegate<> _confirmAction;
};

}  // namespace gui
