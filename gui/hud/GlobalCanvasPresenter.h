/*
 * Declares the presenter that owns the HUD view and its navigation menu. Commands reach the
 * private methods through BindHandlers, while other code asks for parts of the HUD through
 * IGlobalCanvas. The getters for slots depend on the mode stored by the last window trigger, so
 * their answers can change with each window.
 */
#pragma once

#include <optional>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/outposts/OutpostHeaderCommands.h"
#include "gui/core/GUITriggers.h"
#include "gui/hud/IGlobalCanvas.h"
#include "gui/hud/navigation/NavigationMenuPresenter.h"

namespace gui {

class GlobalCanvasView;
class IGUIManager;

// Creates the HUD, and then adapts the HUD and the camera to the window on top.
class GlobalCanvasPresenter final : public IGlobalCanvas, public BaseRKCommandSubscriber {
 public:
  GlobalCanvasPresenter(IGUIManager& guiManager, IRKCommandDispatcher& dispatcher);
  ~GlobalCanvasPresenter() override;
  static void BindHandlers(Handlers& on);

  TopBarModeSetName GetCurrentTopBarModeSet() const override;
  Ref<SceneObject> GetSlotTransform(TopBarMode element) const override;
  Ref<SceneObject> GetAchievementIndicatorView() const override;

 private:
  void ChangeTopBarModeAndCameraMode(const OpenWindowTrigger& trigger);
  void ChangeTopBarMode(TopBarMode mode);
  static void ChangeCameraMode(UIMode uiMode);

  void ShowWarning(const ShowWarningTrigger& trigger);
  void ShowWorkerWarning(const WorkerLevelTrigger& trigger);
  void ShowRebootWarning(const RebootPreparingTrigger& trigger);
  // Empty if the current window gives no place for a warning.
  std::optional<int32_t> WarningPosition() const;

  void ShowCameraResetButton(const ShowCameraResetTrigger& trigger);
  void HideCameraResetButton(const HideCameraResetTrigger&);
  void BindNavigationMenu(const BindNavigationMenuTrigger& trigger);
  void NavigateNavigationMenu(const NavigationMenuNavigateTrigger& trigger);
  void ReturnNavigationMenu(const NavigationMenuReturnTrigger& trigger);
  void AttachOutpostHeader(const outposts::AttachOutpostHeaderCommand& command);
  void ClearOutpostHeader(const outposts::ClearOutpostHeaderCommand&);

  IGUIManager& _guiManager;
  // Declared before `_navigation`, because members are constructed in this order and the menu's
  // constructor needs the view.
  Ref<GlobalCanvasView> _view;
  NavigationMenuPresenter _navigation;
  // The mode of the last change, kept to see whether the top bar appears or disappears.
  TopBarMode _mode = TopBarMode::none;
  // Decides which slot set is current.
  UIMode _lastUIMode = UIMode::None;
};

}  // namespace gui
