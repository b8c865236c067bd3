#include "gui/heroes/widgets/AvatarWidgetPresenters.h"

#include "game/heroes/ICharacterManager.h"
#include "game/scene/photo/IPhotoService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/heroes/card/CharacterInfoPopupWindowPresenter.h"
#include "gui/heroes/widgets/PreviewWidget.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

void IAvatarWidgetPresenter::ShowExperience(const Character& character) {
  _view->SetExperience(character.isMaxLevel(), character.cantTakeExp(), character.experience(),
                       character.isMaxLevel() ? character.experience() : character.expToNextLevel());
}

// ---- a hero

HeroAvatarWidgetPresenter::HeroAvatarWidgetPresenter(scene::IPhotoService& photoService,
                                                     ICharacterManager& characterManager,
                                                     Ref<PreviewPresenter> preview,
                                                     Ref<AvatarWidgetView> view)
    : IAvatarWidgetPresenter(std::move(view)),
      _photoService(photoService),
      _characterManager(characterManager),
      _preview(std::move(preview)) {
  _view->onEditClicked.Add(this, &HeroAvatarWidgetPresenter::OpenPopup);
}

void HeroAvatarWidgetPresenter::Show(const CharacterPtr& character) {
  _previewPhoto.Dispose();
  if (character != _hero) _newPhoto.Dispose();
  _hero = std::dynamic_pointer_cast<Hero>(character);
  if (!_hero) return CustomLog::LogError("Missing hero on initing HeroAvatarWidgetPresenter");
  RefreshPhotoFromPreview();
  ShowExperience(*_hero);
  _view->SetHeroLevel(_hero->level());
  _view->SetInteractable(_hero->status().state);
  AllowEdit(true);
}

void HeroAvatarWidgetPresenter::RefreshPhotoFromPreview() {
  Ref<SceneObject> figure = _preview ? _preview->previewTransform() : nullptr;
  if (!figure) return CustomLog::LogError("Missing hero preview on initing HeroAvatarWidgetPresenter");
  ShowPhoto(GUIConstants::settings().textureLoaderStub);
  _previewPhoto = _photoService.GetHeroPhotoFromPreview(_hero->looks(), figure)
                      .OnLoaded({this, &HeroAvatarWidgetPresenter::ShowPhoto});
}

void HeroAvatarWidgetPresenter::UpdatePhoto() {
  if (!_hero) return;
  _newPhoto.Dispose();
  _photoService.ClearSavedHeroPhoto(_hero->uid());
  _newPhoto =
      _photoService.GetHeroPhoto(_hero->looks()).OnLoaded({this, &HeroAvatarWidgetPresenter::ShowPhoto});
}

void HeroAvatarWidgetPresenter::OpenPopup() {
  auto popup = NewPresenter<CharacterInfoPopupWindowPresenter>();
  popup->fireCharacter.Add(this, &HeroAvatarWidgetPresenter::Fire);
  popup->onHeroChanged.Add(this, &HeroAvatarWidgetPresenter::Change);
  popup->ShowWindow(_hero);
}

void HeroAvatarWidgetPresenter::Fire() {
  _characterManager.RemoveHero(_hero->uid());
  onHeroFired.Raise();
}

void HeroAvatarWidgetPresenter::Change(const std::string& newName, const HeroCustomisationDelta* delta) {
  if (!newName.empty()) _characterManager.RenameHero(_hero->uid(), newName);
  if (delta)
    _characterManager.ChangeHeroAppearance(
        _hero->uid(),
        delta->customisationItems.empty() ? _hero->customisationItems() : delta->customisationItems,
        {.main = delta->mainColor});
  if (!newName.empty() || delta) onHeroChanged.Raise();
}

// ---- a champion

void ChampionAvatarWidgetPresenter::Show(const CharacterPtr& character) {
  // The frame may show a hero by the time the picture comes.
  GOUtils::LoadAddressableTexture(
      _view->avatarImage(), Format(GUIConstants::ITEM_CHAMPION_PATH, character->template_().client.icon),
      {.onComplete = {this, [this](Ref<Texture> picture) { _view->SetPortrait(picture); }},
       .validateFunc = [self = Ref<ChampionAvatarWidgetPresenter>(this)] { return bool(self); }});
  ShowExperience(*character);
  _view->SetChampionLevel(character->level());
  AllowEdit(false);
}

}  // namespace heroes_gui
