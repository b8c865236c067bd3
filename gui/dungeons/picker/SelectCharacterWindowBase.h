#pragma once

#include "game/goals/ITutorialElementsWrapper.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/UIMode.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace dungeons_gui {

// A window in which the player chooses a character for a slot. The candidates' cards are below the slot.
class SelectCharacterWindowBase : public GUIDialog, public goals::ITutorialElementsWrapper {
 public:
  UIMode uiMode() const override {
    return GUIDialog::uiMode() | UIMode::Block3dInput | UIMode::ShowHeroLevelUp;
  }
  WarningMode warningMode() const override { return WarningMode::top_team_preview; }
  BubbleTag visibleBubbles() const override { return BubbleTag::DungeonTeamInfo; }

  void SetContentEmpty(bool isEmpty) { _emptyParty->SetActive(isEmpty); }
  // For the tutorial: the buttons of the window's cells, numbered from 0.
  Elements GetElements() const override;

  AUTHORED(ScrollRectCarouselView, carouselView);

 private:
  AUTHORED(SceneObject, _emptyParty);
};

}  // namespace dungeons_gui
