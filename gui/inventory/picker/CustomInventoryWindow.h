/*
 * Joins a dialog with the interface through which tutorials find elements, so the same window
 * serves both the player's choice and a tutorial.
 */
#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Text;
}
namespace gui {
class ScrollRectCarouselView;
}

namespace inventory_gui {

// A grid of items from which the player chooses one.
class CustomInventoryWindow final : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  static constexpr std::string_view MainTitle = "gui/window/inventory/title",
                                    BoostTitle = "gui/window/preview_run/boost/title";

  // Public because the presenter sets its cell path and binds its own carousel to it.
  AUTHORED(ScrollRectCarouselView, carouselView);

  void SetEmptyState(bool isEmpty);
  void SetBoostTitle();
  Elements GetElements() const override;

 private:
  void OnCreated() override;

  AUTHORED(Text, _title);
  OPTIONAL(SceneObject, _emptyInventory);
};

}  // namespace inventory_gui
