#pragma once

#include "gui/core/Presenter.h"
#include "gui/craft/factories/DebugPanelFactoryWindow.h"
#include "gui/widgets/lists/Carousel.h"

namespace player {
class IIndustriesService;
class IResourceFactory;
}  // namespace player

namespace craft_gui {

class DebugPanelFactoryPresenter final : public Presenter {
 public:
  explicit DebugPanelFactoryPresenter(player::IIndustriesService& industries) : _industries(industries) {}

  // Shows all factories, or only those in `idents`, in the order of `idents`.
  void ShowWindow();
  void ShowWindow(const std::vector<std::string>& idents);

 private:
  void Show(const std::vector<player::IResourceFactory*>& factories);

  player::IIndustriesService& _industries;
  Carousel<std::string, DebugPanelFactoryItem> _rows;
};

}  // namespace craft_gui
