/*
 * Sends the area's type and button to the navigation menu whenever the screen is shown.
 */
#include "gui/hud/navigation/AreaWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "gui/core/GUITriggers.h"
#include "gui/hud/navigation/NavigationButtonWidget.h"

namespace gui {

void AreaWindow::ShowWith(bool isModal) {
  // A closing screen must not bind a button that is about to go.
  if (isClosing()) return;
  BindButton();
  GUIDialog::ShowWith(isModal);
}

void AreaWindow::BindButton() {
  // Without a dispatcher nothing is sent.
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(
        BindNavigationMenuTrigger{.navigationAreaType = area(), .navigationMenuButton = _navigationButton});
}

}  // namespace gui
