#include "gui/hud/navigation/AreaWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/scenes/ISceneController.h"
#include "gui/core/GUITriggers.h"
#include "gui/hud/navigation/NavigationButtonWidget.h"

namespace gui {

void AreaWindow::ShowWith(bool isModal) {
  if (isClosing()) return;
  BindButton();
  if (LazyInjection<ISceneController> scenes; scenes && !_place) {
    _place = scenes->ActiveScene();
    scenes->onSceneChanged.Add(this, &AreaWindow::OnSceneChanged);
  }
  GUIDialog::ShowWith(isModal);
}

void AreaWindow::BindButton() {
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(
        BindNavigationMenuTrigger{.navigationAreaType = area(), .navigationMenuButton = _navigationButton});
}

void AreaWindow::OnSceneChanged(SceneType scene) {
  if (scene != _place && !isClosing()) CloseWith({.withAnimation = false});
}

}  // namespace gui
