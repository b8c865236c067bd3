#pragma once

#include "engine/ui/Controls.h"
#include "gui/dungeons/DungeonParts.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace dungeons_gui {

// Invites the player to put a team together.
class AddTeamDungeonBubbleWidget final : public UIBubble {
 public:
  Transform& Button() const;

 private:
  void OnAwake() override;

  AUTHORED(ButtonProxy, _button);
};

// A mark that comes and goes, and keeps its room.
class RoomToggleWidget final : public UIElement {
 public:
  void SetVisible(bool isVisible);

 private:
  AUTHORED(CanvasGroup, _canvasGroup);
};

}  // namespace dungeons_gui
