#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "gui/hud/sidebar/SideBarCommands.h"

namespace gui {

// Places the visible widgets of the side bar below one another. Hidden widgets leave no gaps.
class SideBarPresenter final : public BaseRKCommandSubscriber {
 public:
  static constexpr float Spacing = 58;
  static void BindHandlers(Handlers& on);

 private:
  void RegisterElement(const RegisterInGlobalCanvasSideBarControllerCommand& command);
  void UnRegisterElement(const UnRegisterInGlobalCanvasSideBarControllerCommand& command);
  void UpdatePositionsOnNextUpdate();
  void UpdatePositions();

  std::vector<Ref<ISidebarElement>> _sideBarElements;
};

}  // namespace gui
