/*
 * Fills a small blueprint card and passes changes of its star on as a click sound and
 * onToggleClick.
 */
#include "gui/inventory/cells/ItemMicroView.h"

#include "core/audio/AudioHelper.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "gui/controls/GUIConstants.h"

namespace inventory_gui {

void ItemMicroView::Created() { _favoriteToggle->onValueChanged.Add(this, &ItemMicroView::ToggleClick); }

void ItemMicroView::Init(const craft::BlueprintItem& blueprint) {
  // Set silently, so that filling the card doesn't run ToggleClick as if the player had tapped the
  // star.
  _favoriteToggle->SetIsOnSilently(blueprint.Favorite());
  _itemTier->SetText(std::to_string(blueprint.tier()));
  GUIConstants::LoadInventoryItemIcon(_preview, blueprint.sprite());
}

void ItemMicroView::ToggleClick(bool) {
  AudioHelper::PlayGUISound(GUISound::click_carousel);
  onToggleClick.Raise();
}

}  // namespace inventory_gui
