#pragma once

#include "engine/ui/controls/Controls.h"
#include "game/goals/ITutorialTargets.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace dungeons_gui {

// Invites the player to put a team together.
class AddTeamDungeonBubbleWidget final : public UIBubble, public goals::ITutorialBubble {
 public:
  Transform& Button() const;

  Kind tutorialKind() const override { return Kind::addTeam; }
  std::string tutorialIdent() const override { return "addTeamBubble"; }
  Ref<SceneObject> tutorialButton() const override { return &Button().object(); }

 private:
  void OnAwake() override;

  AUTHORED(ButtonProxy, _button);
};

// An icon that can be hidden without moving its neighbours in the layout.
class RoomToggleWidget final : public UIElement {
 public:
  void SetVisible(bool isVisible);

 private:
  AUTHORED(CanvasGroup, _canvasGroup);
};

}  // namespace dungeons_gui
