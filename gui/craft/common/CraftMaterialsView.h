#pragma once

#include <memory>
#include <vector>

#include "engine/ui/UIElement.h"
#include "gui/hud/resources/SmallResourcePresenter.h"

namespace craft_gui {

// A row with the materials that the player has or that his town produces.
class CraftMaterialsView final : public UIElement {
 public:
  void Init();

 private:
  std::vector<std::unique_ptr<SmallResourcePresenter>> _smallResourcePresenters;
};

}  // namespace craft_gui
