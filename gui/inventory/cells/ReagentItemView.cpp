/*
 * Shows an amount against a limit, as a bar and as a text. A reagent's amount stays as given until
 * UpdateProgress is called; a resource's card subscribes to both of its events and follows the
 * total.
 */
#include "gui/inventory/cells/ReagentItemView.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/player/resources/Resource.h"
#include "gui/controls/GUIConstants.h"
#include "gui/inventory/info/CountTooltip.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"

namespace inventory_gui {

void ReagentItemView::InitFromReagent(const std::string& itemId, int64_t quantity, int64_t maxQuantity) {
  // A card that showed a resource before would otherwise go on showing that resource's totals over
  // the reagent.
  _change = {};
  _rechange = {};
  _maxQuantity = maxQuantity;
  _name->SetText(Localized(LocalizationUtils::GetReagentNameKey(itemId)));
  GUIConstants::LoadReagentIcon(_preview, itemId, {.isPool = true});
  UpdateProgress(quantity);
}

void ReagentItemView::InitFromResource(player::Resource& resource, int64_t quantity, int64_t maxQuantity) {
  // Must be set before UpdateProgress, which measures the amount against it.
  _maxQuantity = maxQuantity;
  _name->SetText(Localized(LocalizationUtils::GetResourceNameKey(resource.type())));
  GUIConstants::LoadResourceSprite(_preview, resource.type(), {.isPool = true});
  UpdateProgress(quantity);
  auto follow = [this](ResourceType, int64_t total, int64_t) { UpdateProgress(total); };
  _change = resource.onChange.Add(follow);
  _rechange = resource.onRechange.Add(follow);
}

void ReagentItemView::UpdateProgress(int64_t quantity) {
  _progress->SetProgress(FillLevel(quantity, _maxQuantity));
  _textProgress->SetText(FillLevelText(quantity, _maxQuantity));
}

// The handlers capture `this`, so they are dropped when the card is cleared.
void ReagentItemView::OnClearResources() {
  _change = {};
  _rechange = {};
}

}  // namespace inventory_gui
