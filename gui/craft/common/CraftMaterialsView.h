#pragma once

#include <memory>
#include <vector>

#include "engine/ui/UIElement.h"
#include "gui/hud/resources/SmallResourcePresenter.h"

namespace craft_gui {

// The row of the materials that the player has, or that the town makes for him.
class CraftMaterialsView final : public UIElement {
 public:
  void Init();

 private:
  std::vector<std::unique_ptr<SmallResourcePresenter>> _smallResourcePresenters;
};

}  // namespace craft_gui
