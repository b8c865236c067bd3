/*
 * Fills the avatar view from a character and carries the player's edits of a hero to the character
 * manager. Showing a character puts up a placeholder, requests the photo and sets level and
 * experience. For heroes, the view's edit click opens a popup, whose events lead to Fire or
 * Change; these update the manager and then raise this presenter's own events.
 */
#include "gui/heroes/widgets/AvatarWidgetPresenters.h"

#include "game/heroes/ICharacterManager.h"
#include "game/scene/photo/IPhotoService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/heroes/card/CharacterInfoPopupWindowPresenter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

void IAvatarWidgetPresenter::ShowPortrait(const Character& character) {
  // The handle of the earlier request goes first, since a late photo of the previous character
  // would replace the new one. The stub is shown before the new request, so that it can't cover a
  // photo that arrives at once.
  _photo.Dispose();
  ShowPhoto(GUIConstants::settings().textureLoaderStub);
  _photo = _photoService.GetHeroPhoto(character.looks()).OnLoaded({this, &IAvatarWidgetPresenter::ShowPhoto});
}

void IAvatarWidgetPresenter::ShowExperience(const Character& character) {
  // At the highest level the experience serves as its own maximum, so 500 is shown as 500 of 500
  // and the bar is full.
  _view->SetExperience(character.isMaxLevel(), character.cantTakeExp(), character.experience(),
                       character.isMaxLevel() ? character.experience() : character.expToNextLevel());
}

// ---- HeroAvatarWidgetPresenter

HeroAvatarWidgetPresenter::HeroAvatarWidgetPresenter(scene::IPhotoService& photoService,
                                                     ICharacterManager& characterManager,
                                                     Ref<AvatarWidgetView> view)
    : IAvatarWidgetPresenter(photoService, std::move(view)), _characterManager(characterManager) {
  _view->onEditClicked.Add(this, &HeroAvatarWidgetPresenter::OpenPopup);
}

void HeroAvatarWidgetPresenter::Show(const CharacterPtr& character) {
  _hero = std::dynamic_pointer_cast<Hero>(character);
  // Null and champions both end up here, with _hero null and the view unchanged.
  if (!_hero) return CustomLog::LogError("Missing hero on initing HeroAvatarWidgetPresenter");
  ShowPortrait(*_hero);
  ShowExperience(*_hero);
  _view->SetHeroLevel(_hero->level());
  _view->SetInteractable(_hero->status().state);
  AllowEdit(true);
}

void HeroAvatarWidgetPresenter::OpenPopup() {
  auto popup = NewPresenter<CharacterInfoPopupWindowPresenter>();
  popup->fireCharacter.Add(this, &HeroAvatarWidgetPresenter::Fire);
  popup->onHeroChanged.Add(this, &HeroAvatarWidgetPresenter::Change);
  popup->ShowWindow(_hero);
}

void HeroAvatarWidgetPresenter::Fire() {
  _characterManager.RemoveHero(_hero->uid());
  // Raised last, because a listener may destroy this presenter and no member may be touched
  // afterwards.
  onHeroFired.Raise();
}

void HeroAvatarWidgetPresenter::Change(const std::string& newName, const HeroCustomisationDelta* delta) {
  if (!newName.empty()) _characterManager.RenameHero(_hero->uid(), newName);
  // An empty name means no renaming, and a null delta means no change of looks. A delta without
  // items changes the colour and passes on the hero's present items.
  if (delta)
    _characterManager.ChangeHeroAppearance(
        _hero->uid(),
        delta->customisationItems.empty() ? _hero->customisationItems() : delta->customisationItems,
        {.main = delta->mainColor});
  // One event covers both kinds of change, and it too must stay the last step.
  if (!newName.empty() || delta) onHeroChanged.Raise();
}

// ---- ChampionAvatarWidgetPresenter

void ChampionAvatarWidgetPresenter::Show(const CharacterPtr& character) {
  ShowPortrait(*character);
  ShowExperience(*character);
  _view->SetChampionLevel(character->level());
  // This class doesn't listen to onEditClicked, so the button would do nothing for a champion.
  AllowEdit(false);
}

}  // namespace heroes_gui
