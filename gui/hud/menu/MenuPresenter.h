#pragma once

#include "gui/core/Presenter.h"

namespace customisation {
class ICustomisationManager;
}
namespace engine {
class Texture;
}
namespace player {
class IUserInfoService;
}
namespace scene {
class IPhotoService;
}

namespace gui {

class MenuWindow;

// Shows the menu. Each entry closes the menu and opens its feature.
class MenuPresenter final : public Presenter {
 public:
  MenuPresenter(customisation::ICustomisationManager& customisation, scene::IPhotoService& photoService,
                player::IUserInfoService& userInfoService)
      : _customisation(customisation), _photoService(photoService), _userInfoService(userInfoService) {}

  // onHideMenu is raised when the menu is covered or closed.
  Event<> onShowMenu, onHideMenu;
  void Show();

 private:
  template <class OpenCommand>
  void Open();
  void OpenSettings();
  void OpenBank();
  void OnPhotoReady(const Ref<Texture>& texture);
  void TellShown() { onShowMenu.Raise(); }
  void TellHidden() { onHideMenu.Raise(); }

  customisation::ICustomisationManager& _customisation;
  scene::IPhotoService& _photoService;
  player::IUserInfoService& _userInfoService;
  Ref<MenuWindow> _menu;
};

}  // namespace gui
