#pragma once

#include <memory>
#include <string>

#include "core/scenes/SceneType.h"
#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class ISceneController;
}
namespace inventory_gui {
class StockPresenter;
}
namespace outposts {
class IOutpostsManager;
}
namespace shop {
class MapItemsInteractiveService;
}
namespace shop_gui {
class ShopBuilderPresenter;
}

namespace outposts_gui {

class OutpostGuiWindow;
class OutpostHeaderWidgetPresenter;
class OutpostShopItemsPresenter;

// Takes the player to the current outpost. Loads the outpost's scene, and creates its window and presenters.
// When the window has closed, removes the scene and the presenters.
class OutpostPresenter final : public Presenter {
 public:
  OutpostPresenter(IOutpostsManager& outposts, IRKCommandDispatcher& dispatcher, ISceneController& scenes);
  ~OutpostPresenter();

  void Show();
  // May be called while the scene is still loading. If Leave is called twice, only the second `onLeft` is
  // called.
  void Leave(Delegate<> onLeft = {});
  bool hasLeft() const { return _currentOutpostName.empty(); }

 private:
  void OnSceneLoad(bool isLoaded);
  void Init();
  void InitShop();
  void OnSceneChanged(SceneType scene);
  void OnOutpostsUpdated();
  void OnGUIClose();

  void ShowBuilderWindow();
  void ChangeBuildView(bool isHide);

  IOutpostsManager& _outposts;
  IRKCommandDispatcher& _dispatcher;
  ISceneController& _sceneController;

  std::string _currentOutpostName;
  Ref<SceneObject> _sceneRoot;
  // Moves furniture in the player's shop. Switched off while he is in the outpost.
  Ref<shop::MapItemsInteractiveService> _mapInteractiveService;
  Ref<OutpostGuiWindow> _window;
  std::unique_ptr<OutpostHeaderWidgetPresenter> _headerWidgetPresenter;
  std::unique_ptr<shop_gui::ShopBuilderPresenter> _outpostBuildingPresenter;
  std::unique_ptr<OutpostShopItemsPresenter> _shopItemsPresenter;
  std::unique_ptr<inventory_gui::StockPresenter> _outpostStockPresenter;
  Delegate<> _onLeft;
  bool _isLeaving = false;
};

}  // namespace outposts_gui
