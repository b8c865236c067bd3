#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/core/GUIDialog.h"

namespace gui {
class ScrollRectCarouselView;
}

namespace craft_gui {

class CraftMaterialsView;

// The player's blueprints as a grid of cards, with two rows of tabs.
class BlueprintWindow final : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
  AUTHORED(CraftMaterialsView, materials);
  AUTHORED(SceneObject, sortButtonsParent);
  AUTHORED(SceneObject, sortButtonsMainParent);

  void ShowEmptyBookmarks(bool isEmpty) { _emptyBookmarksGroup->SetActive(isEmpty); }
  // Returns the buttons of the cards. The keys are the blueprints' idents and, for the talent card, the
  // subtype.
  Elements GetElements() const override;

 private:
  AUTHORED(SceneObject, _emptyBookmarksGroup);
};

}  // namespace craft_gui
