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

// The editor of the player's avatar. The wardrobe and the checkout share one set of chosen items, which the
// figure in the preview wears. The avatar gets them only when the player saves or buys them. Before a button
// closes the editor, a new portrait is taken.
class PlayerEditorWindowPresenter final : public Presenter {
 public:
  PlayerEditorWindowPresenter(ICustomisationManager& customisationManager, IServerTimeModel& time,
                              player::IUserInfoService& users, scene::IPhotoService& photoService);

  // `onCommit` is called when the player saves, or leaves without changes, but not after a purchase.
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
