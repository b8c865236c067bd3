/*
 * Fills a small popup with a reagent's texts, picture and quantity, taking the popup's own texts
 * and picture where they exist and the general reagent ones otherwise. Init leaves the visibility
 * alone; Show and the close button change that.
 */
#include "gui/inventory/reagents/ResourceInfoPopup.h"

#include "engine/assets/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/inventory/InventoryItemConstant.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {
namespace {

constexpr std::string_view ShortDescriptionLocalizeKey = "Item/ShortDescription/{0}",
                           DescriptionLocalizeKey = "Item/Description/{0}", IconPathKey = "Item/Reagents/{0}";

}  // namespace

void ResourceInfoPopup::Created() {
  _close->AddClickListener(this, [this] { Show(false); });
}

void ResourceInfoPopup::Init(const std::string& itemId, int32_t quantity) {
  // What a reagent lacks for this popup is replaced by its usual name, description or picture.
  auto text = [&](std::string_view pattern, std::string otherwise) {
    // TryLocalize reports whether the key exists and puts the text into `own`; the fallback has
    // already been built by the caller either way.
    std::string own;
    return TheLocalization()->TryLocalize(Format(pattern, itemId), own) ? own : otherwise;
  };
  _name->SetText(
      text(InventoryItemConstant::ItemLocalizeKey, Localized(LocalizationUtils::GetReagentNameKey(itemId))));
  // There is no general short description to fall back on, so the text becomes empty.
  _shortDescription->SetText(text(ShortDescriptionLocalizeKey, ""));
  _description->SetText(
      text(DescriptionLocalizeKey, Localized(LocalizationUtils::GetReagentDescriptionKey(itemId))));
  if (Ref<Sprite> own = FindAsset<Sprite>(Format(IconPathKey, itemId)))
    GOUtils::SetIcon(_icon, own);
  else
    GUIConstants::LoadReagentIcon(_icon, itemId);
  _quantity->SetText(std::to_string(quantity));
}

}  // namespace inventory_gui
