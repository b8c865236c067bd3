/*
 * Passes clicks on the bubble's button to `onClick`, and turns an icon's visibility into an alpha
 * of 1 or 0.
 */
#include "gui/dungeons/map/SmallMapWidgets.h"

#include "engine/ui/Canvas.h"
#include "gui/controls/ButtonProxy.h"

namespace dungeons_gui {

void AddTeamDungeonBubbleWidget::OnAwake() { _button->AddClickListener(this, onClick); }

Transform& AddTeamDungeonBubbleWidget::Button() const { return _button->transform(); }

void RoomToggleWidget::SetVisible(bool isVisible) { _canvasGroup->SetAlpha(isVisible); }

}  // namespace dungeons_gui
