#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/core/GUIDialog.h"

namespace gui {
class ScrollRectCarouselView;
}

namespace craft_gui {

class CraftMaterialsView;

// The grid of the player's blueprints, between his materials and two rows of tabs.
class BlueprintWindow final : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
  AUTHORED(CraftMaterialsView, materials);
  AUTHORED(SceneObject, sortButtonsParent);
  AUTHORED(SceneObject, sortButtonsMainParent);

  void ShowEmptyBookmarks(bool isEmpty) { _emptyBookmarksGroup->SetActive(isEmpty); }
  // The visible cards by their names: a blueprint's ident, or the subtype for the card of the talents.
  Elements GetElements() const override;

 private:
  AUTHORED(SceneObject, _emptyBookmarksGroup);
};

}  // namespace craft_gui
