/*
 * Tracks whether a side bar widget is allowed to appear, and reports its coming and going to the
 * side bar by command.
 */
#include "gui/hud/sidebar/BaseSidebarElement.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "gui/hud/sidebar/SideBarCommands.h"

namespace gui {

void BaseSidebarElement::SetVisibility(bool isVisible) {
  // Runs once, on the first permission, and before OnVisibilityChanged, so that the widget is
  // prepared by then.
  if (isVisible && std::exchange(_init, false)) OnInitiallyEnableVisibility();
  if (std::exchange(_isVisible, isVisible) != isVisible) OnVisibilityChanged(isVisible);
}

void BaseSidebarElement::Show() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      RegisterInGlobalCanvasSideBarControllerCommand{.element = this});
}

void BaseSidebarElement::Hide() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      UnRegisterInGlobalCanvasSideBarControllerCommand{.element = this});
}

void BaseSidebarElement::UpdateYPosition(float yPos) {
  // yPos counts downwards, but the y axis points up: 158 becomes -158.
  rectTransform().SetAnchoredPosition({rectTransform().anchoredPosition().x, -yPos});
}

}  // namespace gui
