/*
 * Builds the list of languages and connects the buttons of the confirmation dialog. Each language
 * button reports to OnChosen, which raises the window's own event, so listeners need to know only
 * the window.
 */
#include "gui/localisation/LanguageWindows.h"

#include <algorithm>

#include "core/localisation/Locale.h"
#include "engine/scene/SceneObject.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/ChooseLanguageButton.h"

namespace gui {

void ChooseLanguageWindow::Init(std::string_view currentLocale,
                                std::span<const std::string_view> useBoldForLocalesSettings) {
  // The exchange returns the old value: false at the first call, which goes on, and true later, so
  // buttons aren't added twice.
  if (std::exchange(_hasButtons, true)) return;
  for (std::string_view code : localisation::Locale::allLocals) {
    Ref<ChooseLanguageButton> button =
        _languageButtonPref->object().Copy(_content)->Get<ChooseLanguageButton>();
    // Activates the copy, so the original can stay hidden.
    button->object().SetActive(true);
    button->Init(std::string(code), code == currentLocale,
                 std::ranges::count(useBoldForLocalesSettings, code) > 0);
    button->OnChooseLang.Add(this, &ChooseLanguageWindow::OnChosen);
  }
}

void ChangeLanguageDialogWindow::OnCreated() {
  _okButton->AddClickListener(this, &ChangeLanguageDialogWindow::OkClick);
  _cancelButton->AddClickListener(this, &ChangeLanguageDialogWindow::Close);
}

}  // namespace gui
