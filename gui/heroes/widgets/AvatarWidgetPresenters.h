/*
 * Connects an avatar view to the character it displays, with a shared base for portrait and
 * experience and a subclass each for heroes and champions. Show may be called again to switch
 * characters. The hero version also subscribes to the view and reports edits through its events.
 */
#pragma once

#include "game/scene/photo/PhotoLoadHandle.h"
#include "gui/heroes/widgets/AvatarWidgetView.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace scene {
class IPhotoService;
}

namespace heroes_gui {

struct HeroCustomisationDelta;

// Holds what both kinds of avatar share. The protected constructor leaves creation to the
// subclasses, which implement Show.
class IAvatarWidgetPresenter : public ICharacterWidgetPresenter {
 public:
  void AllowEdit(bool allow) { _view->AllowEdit(allow); }  // applies until the next Show

 protected:
  IAvatarWidgetPresenter(scene::IPhotoService& photoService, Ref<AvatarWidgetView> view)
      : _view(std::move(view)), _photoService(photoService) {}
  void ShowPortrait(const Character& character);
  void ShowExperience(const Character& character);

  Ref<AvatarWidgetView> _view;

 private:
  // Receives the placeholder as well as the loaded photo.
  void ShowPhoto(const Ref<Texture>& photo) { _view->SetPortrait(photo); }

  scene::IPhotoService& _photoService;
  // Belongs to the latest photo request; ShowPortrait disposes it before starting another.
  scene::PhotoLoadHandle _photo;
};

// Shows a hero's portrait, level and experience. Also changes or dismisses him if the player wants that.
class HeroAvatarWidgetPresenter final : public IAvatarWidgetPresenter {
 public:
  HeroAvatarWidgetPresenter(scene::IPhotoService& photoService, ICharacterManager& characterManager,
                            Ref<AvatarWidgetView> view);

  Event<> onHeroFired, onHeroChanged;  // a listener may destroy this object

  void Show(const CharacterPtr& character) override;

 private:
  void OpenPopup();
  void Fire();
  // An empty name or a null delta leaves that part of the hero as it is.
  void Change(const std::string& newName, const HeroCustomisationDelta* delta);

  ICharacterManager& _characterManager;
  // Null until Show is given a hero, and again after it is given anything else. Sharing ownership
  // keeps the hero's data alive here after Fire removes him from the manager.
  std::shared_ptr<Hero> _hero;
};

class ChampionAvatarWidgetPresenter final : public IAvatarWidgetPresenter {
 public:
  ChampionAvatarWidgetPresenter(scene::IPhotoService& photoService, Ref<AvatarWidgetView> view)
      : IAvatarWidgetPresenter(photoService, std::move(view)) {}
  void Show(const CharacterPtr& character) override;
};

}  // namespace heroes_gui
