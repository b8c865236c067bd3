/*
 * Collects a new name and look for a hero without changing the hero itself. The name stays in the
 * window's input field and the look in _delta, until Accept reports both through onHeroChanged.
 * Accept and Fire raise their events before they close the window, because OnClosing clears the
 * listeners. For the same reason, subscribers have to be added again for another showing.
 */
#include "gui/heroes/card/CharacterInfoPopupWindowPresenter.h"

#include "game/customisation/ICustomisationManager.h"
#include "game/heroes/Hero.h"
#include "game/heroes/RandomizeNameGenerator.h"
#include "game/scene/render/ReColorPalette.h"
#include "gui/controls/GUIUtils.h"
#include "gui/heroes/card/CharacterInfoPopupWindow.h"
#include "gui/heroes/recruit/ConfirmPresenters.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {
namespace {

// The gender is stored as one of the customisation items. The result is empty if the hero has no
// such item.
std::string_view GenderOf(const Hero& hero) {
  for (const auto& item : hero.customisationItems())
    if (item->slot() == CustomisationSlot::Gender) return item->ident();
  return {};
}

}  // namespace

void CharacterInfoPopupWindowPresenter::ShowWindow(std::shared_ptr<Hero> currentHero) {
  _hero = std::move(currentHero);
  _window = LoadWindow<CharacterInfoPopupWindow>();
  _stage.Show(scene::CharacterPreviewViewModel(_hero->looks()));
  // Fills in the name before the listeners are added, so that the hero's present name can't be
  // taken for a new one.
  _window->Init(_hero->name(), _hero->level(), _hero->cantTakeExp());
  _window->onChangeNameClicked.Add(this, &CharacterInfoPopupWindowPresenter::OnRename);
  _window->onNameChanged.Add(this, &CharacterInfoPopupWindowPresenter::OnNameChanged);
  _window->onRandomNameClicked.Add(this, &CharacterInfoPopupWindowPresenter::RandomName);
  _window->onRandomCustomisationClicked.Add(this, &CharacterInfoPopupWindowPresenter::RandomLook);
  _window->onDismissClicked.Add(this, &CharacterInfoPopupWindowPresenter::OnDismiss);
  _window->onAcceptClicked.Add(this, &CharacterInfoPopupWindowPresenter::Accept);
  _window->onCustomCloseClicked.Add(this, &CharacterInfoPopupWindowPresenter::OnClose);
  _window->onClosing.Add(this, &CharacterInfoPopupWindowPresenter::OnClosing);
  _window->Show();
}

// ---- changing the hero's name and look

void CharacterInfoPopupWindowPresenter::OnRename() { _window->ShowNameInput(); }

// Ignores the text, since Accept reads the final name from the window.
void CharacterInfoPopupWindowPresenter::OnNameChanged(const std::string&) {
  _isNewName = true;
  _window->SetChanged(true);
}

void CharacterInfoPopupWindowPresenter::RandomName() {
  std::string name = _names.GetHeroRandomName(_hero->isFemale(), _hero->name());
  _window->SetName(name);
  // Called directly, so that the name counts as new whether or not SetName raises onNameChanged.
  OnNameChanged(name);
}

void CharacterInfoPopupWindowPresenter::RandomLook() {
  constexpr auto Wardrobe = customisation::CustomizationObjectType::heroes;
  // Replaces an earlier random look as a whole, so mainColor is empty again unless a colour is
  // found below.
  _delta = {.customisationItems =
                _customisationManager.GetRandomCustomisationFor(Wardrobe, GenderOf(*_hero))};
  if (const auto* color = _customisationManager.GetRandomColorFor(Wardrobe)) _delta->mainColor = color->name;
  // The preview combines the hero's present gear with the new look.
  _stage.Show({_hero->looks().inventory, _delta->customisationItems, _delta->mainColor});
  _window->SetChanged(true);
}

// ---- dismissing, saving and closing

void CharacterInfoPopupWindowPresenter::OnDismiss() {
  auto question = NewPresenter<ConfirmRemoveCharacterWindowPresenter>();
  // The hero is dismissed only once the question reports OnRemove.
  question->OnRemove.Add(this, &CharacterInfoPopupWindowPresenter::Fire);
  question->Show(_hero);
}

void CharacterInfoPopupWindowPresenter::Fire() {
  fireCharacter.Raise();
  Close();
}

void CharacterInfoPopupWindowPresenter::Accept() {
  // The name is sent even if it is unchanged. The look is a pointer into this presenter, or null
  // if RandomLook was never used.
  onHeroChanged.Raise(_window->GetValidatedName(), _delta ? &*_delta : nullptr);
  Close();
}

void CharacterInfoPopupWindowPresenter::OnClose() {
  // Closes without a question if nothing has changed, or if the name is invalid and so can't be
  // saved; a new look is then dropped too. With a valid, untouched name and a new look, the
  // question is asked.
  if (!_window->isValidName() || (!_isNewName && !_delta)) return Close();
  GUIUtils::ShowTwoButtonsPopup({.title = Localized("gui/window/confirm_hero_customisation/title"),
                                 .message = Localized("gui/window/confirm_hero_customisation/desc"),
                                 .okButton = Localized("gui/general/button/save"),
                                 .cancelButton = Localized("gui/general/button/cancel"),
                                 .onOk = {this, &CharacterInfoPopupWindowPresenter::Accept},
                                 .onCancel = {this, &CharacterInfoPopupWindowPresenter::Close}});
}

void CharacterInfoPopupWindowPresenter::Close() {
  // Uses CloseWith because the window's own Close() merely raises onCustomCloseClicked, which
  // would lead back to OnClose.
  if (_window) _window->CloseWith({});
}

void CharacterInfoPopupWindowPresenter::OnClosing() {
  _stage.Hide();
  onHeroChanged.Clear();
  fireCharacter.Clear();
}

}  // namespace heroes_gui
