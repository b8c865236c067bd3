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
  // The visible cards: those of blueprints by their idents, that of the talents by its subtype.
  Elements GetElements() const override;

 private:
  AUTHORED(SceneObject, _emptyBookmarksGroup);
};

}  // namespace craft_gui
