/*
 * Declares the HUD's single view, which gathers the widgets of the top bar, side bar, warnings and
 * navigation menu, and the calls that change what they show. Accessors hand several of these
 * widgets to other code, while the rest can be reached only through the view's own methods. The
 * mode given to SetPanels is a set of flags. The camera reset spans two calls: one supplies an
 * action, and a later click needs it.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "engine/ui/UIElement.h"
#include "gui/core/IStatInfo.h"
#include "gui/hud/TopBarMode.h"
#include "libs/base/Delegate.h"

namespace wagon {
class IWagonGameFacade;
}

namespace gui {

class BaseSidebarElement;
class ButtonProxy;
class GUIAnimationSetter;
class NavigationMenuWidget;
class RebootWarningView;
class TopBarSlot;
class WarningView;
class WorkerWarningView;

// The HUD: the top bar, the side bar, warnings and the navigation menu. Each BaseSidebarElement belongs to
// another feature.
class GlobalCanvasView final : public UIElement, public IStatInfo {
 public:
  static constexpr std::string_view TemplatePath = "GlobalCanvas/GlobalCanvasView";

  // ---- the top bar, and the widgets below it
  const std::vector<Ref<TopBarSlot>>& slots() const { return _resourceSlots; }
  // One call can name several elements, because the mode is a set of bits: hard, soft and energy
  // together are 1 + 2 + 4 = 7.
  void SetPanels(TopBarMode mode);
  void ShowMainPanelGroup(bool show);  // a hidden top bar is transparent, but active
  void AnimateShow();
  void AnimateHide();

  // ---- warnings
  void ShowWarning(std::string text, const Color& color, int32_t topPosition);
  void ShowMasterLevelUpWarning(std::string_view masterId, std::string_view nameKey, int32_t topPosition);
  void ShowRebootWarning(int32_t topPosition, double timeToReboot);
  void HideRebootWarning();

  // ---- the button that resets the camera
  void ShowCameraReset(Delegate<> cameraResetAction);
  void HideCameraReset();

  // The accessors from here on return references to the view's own members. A caller that may
  // outlive the view must copy the Ref instead of keeping the reference.
  const Ref<NavigationMenuWidget>& navigationMenuWidget() const { return _navigationMenuWidget; }
  const Ref<SceneObject>& outpostHeaderRoot() const { return _outpostHeaderRoot; }
  const Ref<SceneObject>& questsBarWidget() const { return _questsBarWidget; }
  const Ref<SceneObject>& achievementIndicatorView() const { return _achievementIndicatorView; }
  const Ref<BaseSidebarElement>& offerWidgetView() const { return _offerWidgetView; }

  // The reference isn't const, so a caller can change the view's own copy.
  UIStatInfo& statInfo() override { return _uiStatInfo; }
  const std::string& itemName() const override;

 private:
  void Created() override;
  void FitSafeArea(int indent);
  void OnCameraResetClick();

  SETTING(UIStatInfo, _uiStatInfo);
  AUTHORED_LIST(RectTransform, _safeAreas, 1);
  AUTHORED(SceneObject, _mainPanel);
  AUTHORED_LIST(TopBarSlot, _resourceSlots, 5);
  AUTHORED(GUIAnimationSetter, _showTopBar);
  AUTHORED(GUIAnimationSetter, _hideTopBar);

  AUTHORED(SceneObject, _sidebarRoot);
  AUTHORED(BaseSidebarElement, _defenceWidgetView);  // the last siege's effect on trade
  AUTHORED(BaseSidebarElement, _offerWidgetView);
  AUTHORED(BaseSidebarElement, _defenceWidget);
  AUTHORED(BaseSidebarElement, _wagonGameEventWidget);
  AUTHORED(SceneObject, _questsBarWidget);
  AUTHORED(SceneObject, _achievementIndicatorView);
  AUTHORED(SceneObject, _outpostHeaderRoot);

  AUTHORED(NavigationMenuWidget, _navigationMenuWidget);
  AUTHORED(ButtonProxy, _cameraResetButton);
  AUTHORED(WarningView, _warning);
  AUTHORED(WorkerWarningView, _workerWarning);
  AUTHORED(RebootWarningView, _rebootWarning);

  LazyInjection<wagon::IWagonGameFacade> _wagonFacade;
  // OnCameraResetClick has no parameters, so the action has to be kept here between
  // ShowCameraReset and the click.
  Delegate<> _cameraResetAction;
};

}  // namespace gui
