#include "gui/inventory/cells/ReagentItemView.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/player/resources/Resource.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"

namespace inventory_gui {

void ReagentItemView::InitFromReagent(const std::string& itemId, int64_t quantity, int64_t maxQuantity) {
  _change = {};
  _rechange = {};
  _maxQuantity = maxQuantity;
  _name->SetText(Localized(LocalizationUtils::GetReagentNameKey(itemId)));
  GUIConstants::LoadReagentIcon(_preview, itemId, {.isPool = true});
  UpdateProgress(quantity);
}

void ReagentItemView::InitFromResource(player::Resource& resource, int64_t quantity, int64_t maxQuantity) {
  _maxQuantity = maxQuantity;
  _name->SetText(Localized(LocalizationUtils::GetResourceNameKey(resource.type())));
  GUIConstants::LoadResourceSprite(_preview, resource.type(), {.isPool = true});
  UpdateProgress(quantity);
  auto follow = [this](ResourceType, int64_t total, int64_t) { UpdateProgress(total); };
  _change = resource.onChange.Add(follow);
  _rechange = resource.onRechange.Add(follow);
}

void ReagentItemView::UpdateProgress(int64_t quantity) {
  float progress = _maxQuantity > 0 ? float(quantity) / float(_maxQuantity) : quantity > 0;
  _progress->SetProgress(progress);
  const ResourceIcons& looks = GUIConstants::settings().resourceIcons;
  std::string count = TextValueFormatter::FormatNumerical(quantity);
  if (progress <= looks.minProgressToUseRedColor)
    count = Format("<color=#{0}>{1}</color>", GUIUtils::ColorToHexWithoutAlpha(looks.NoEnoughColor), count);
  _textProgress->SetText(count + "/" + TextValueFormatter::FormatNumerical(_maxQuantity));
}

void ReagentItemView::OnDispose() {
  _change = {};
  _rechange = {};
  BaseScrollElement::OnDispose();
}

}  // namespace inventory_gui
