#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/UIMode.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace dungeons_gui {

// The window of a picker: the slot, and below it the cards of all candidates.
class SelectCharacterWindowBase : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  UIMode uiMode() const override {
    return GUIDialog::uiMode() | UIMode::Block3dInput | UIMode::ShowHeroLevelUp;
  }
  WarningMode warningMode() const override { return WarningMode::top_team_preview; }
  BubbleTag visibleBubbles() const override { return BubbleTag::DungeonTeamInfo; }

  void SetContentEmpty(bool isEmpty) { _emptyParty->SetActive(isEmpty); }
  // The window's cells, numbered from 0.
  Elements GetElements() const override;

  AUTHORED(ScrollRectCarouselView, carouselView);

 private:
  AUTHORED(SceneObject, _emptyParty);
};

}  // namespace dungeons_gui
