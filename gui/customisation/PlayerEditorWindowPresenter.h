#pragma once

#include "game/customisation/preview/PlayerPreviewCustomizationService.h"
#include "gui/controls/previews/PreviewCharacterPresenter.h"
#include "gui/core/Presenter.h"
#include "gui/customisation/PlayerCustomizationShoppingListPresenter.h"
#include "gui/customisation/PlayerCustomizationWindowPresenter.h"

namespace player {
class IUserInfoService;
}
namespace scene {
class IPhotoService;
}

namespace customisation_gui {

class PlayerEditorWindow;

// The editor of the player's avatar. Its wardrobe and its till share one fitting room, which the figure on
// the stage follows; nothing of it counts until he saves. Every way out takes a new portrait of him.
class PlayerEditorWindowPresenter final : public Presenter {
 public:
  PlayerEditorWindowPresenter(ICustomisationManager& customisationManager, IServerTimeModel& time,
                              player::IUserInfoService& users, scene::IPhotoService& photoService);

  // `onCommit` is called when he leaves neither by cancelling nor by a purchase.
  void Show(Delegate<> onCommit = {});

 private:
  void RefreshButtons();
  std::string nickname() const;
  void Commit();
  void AskToCancel();
  void SetCustomisationItems();
  void Finish();
  void MakePhoto(bool forceClose);

  ICustomisationManager& _customisationManager;
  player::IUserInfoService& _users;
  scene::IPhotoService& _photoService;

  PlayerPreviewCustomizationService _tryOn;
  PlayerCustomizationWindowPresenter _wardrobe{_tryOn};
  PlayerCustomizationShoppingListPresenter _shoppingList{_tryOn};
  PreviewCharacterPresenter _preview;
  Ref<PlayerEditorWindow> _window;
  Delegate<> _onCommit;
};

}  // namespace customisation_gui
