/*
 * Keeps a list of the registered side bar widgets and stacks them in a column. Every change of the
 * list posts a layout pass, which computes all positions from scratch, so several passes in a row
 * give the same result.
 */
#include "gui/hud/sidebar/SideBarPresenter.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "gui/hud/sidebar/ISidebarElement.h"
#include "libs/base/Delegate.h"
#include "libs/base/MainThread.h"

namespace gui {

void SideBarPresenter::BindHandlers(Handlers& on) {
  on(&SideBarPresenter::RegisterElement, CreateInstance);
  on(&SideBarPresenter::UnRegisterElement, CreateInstance);
}

void SideBarPresenter::RegisterElement(const RegisterInGlobalCanvasSideBarControllerCommand& command) {
  // A widget that registers again is moved to the end instead of being listed twice.
  std::erase(_sideBarElements, command.element);
  _sideBarElements.push_back(command.element);
  UpdatePositionsOnNextUpdate();
}

void SideBarPresenter::UnRegisterElement(const UnRegisterInGlobalCanvasSideBarControllerCommand& command) {
  std::erase(_sideBarElements, command.element);
  UpdatePositionsOnNextUpdate();
}

// Waits for the next update, because a widget that has just been shown doesn't have its final height yet.
void SideBarPresenter::UpdatePositionsOnNextUpdate() {
  MainThread::Post(Delegate<>(this, &SideBarPresenter::UpdatePositions));
}

void SideBarPresenter::UpdatePositions() {
  // Null entries must go first, because the sort and the loop below call each element.
  std::erase(_sideBarElements, nullptr);
  // Widgets of the same type keep the order in which they registered.
  std::ranges::stable_sort(_sideBarElements, {},
                           [](const Ref<ISidebarElement>& element) { return element->type(); });
  float y = 0;
  // With heights of 100 and 80, the widgets start at 0 and 158, and a third one at 296.
  for (const Ref<ISidebarElement>& element : _sideBarElements) {
    element->UpdateYPosition(y);
    y += element->YSize() + Spacing;
  }
}

}  // namespace gui
