#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/input/RouterType.h"
#include "gui/core/Presenter.h"
#include "libs/base/Ref.h"

namespace commands {
class Handlers;
class IRKCommandDispatcher;
}  // namespace commands
namespace engine {
class SceneObject;
class Transform;
}  // namespace engine
namespace gui {
class IBubbleManager;
class IGUIManager;
}  // namespace gui
namespace shop {
class IShopStateManager;
}
namespace wagon {
class IWagonGameFacade;
}

namespace wagon_gui {

class WagonGameBubbleWidget;
class WagonGameEventView;
class WagonGameEventWidgetView;
struct BindWagonGameEventViewCommand;
struct BindWagonGameEventWidgetCommand;

// Shows the wagon in the scene and its button in the side bar while the event lasts. A tap on either leads to
// the start window.
class WagonGameEventWidgetPresenter final : public BaseRKCommandSubscriber {
 public:
  WagonGameEventWidgetPresenter(IWagonGameFacade& wagonGameFacade, IGUIManager& guiManager,
                                IRKCommandDispatcher& commandDispatcher,
                                shop::IShopStateManager& shopStateManager);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

 private:
  void BindWagonView(const BindWagonGameEventViewCommand& command);
  void BindWidget(const BindWagonGameEventWidgetCommand& command);
  void OnClick(const Ref<SceneObject>& object, RouterType routerType);
  void ShowWagonEventWindow();
  void OnStartLoadNeighbor();
  void OnReturnFromNeighbor();
  void Refresh();
  void RefreshWidget();
  void RefreshWagonEventView();

  IWagonGameFacade& _wagonGameFacade;
  IGUIManager& _guiManager;
  IRKCommandDispatcher& _commandDispatcher;
  Ref<WagonGameEventWidgetView> _widget;
  Ref<WagonGameEventView> _wagonView;
  bool _lockedBuyNeighbor = false;
};

// A bubble over the wagon. A tap opens the start window, or shows the wagon if it is off the screen.
class WagonGameBubblePresenter final : public Presenter {
 public:
  explicit WagonGameBubblePresenter(IBubbleManager& bubbleManager) : _bubbleManager(bubbleManager) {}

  void CreateBubble(const Ref<Transform>& focusPoint);
  void Clear();

 private:
  void OnBubbleClick();

  IBubbleManager& _bubbleManager;
  Ref<WagonGameBubbleWidget> _bubble;
};

}  // namespace wagon_gui
