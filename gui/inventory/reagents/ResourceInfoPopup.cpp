#include "gui/inventory/reagents/ResourceInfoPopup.h"

#include "engine/assets/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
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
  _name->SetText(Localized(Format(InventoryItemConstant::ItemLocalizeKey, itemId)));
  _shortDescription->SetText(Localized(Format(ShortDescriptionLocalizeKey, itemId)));
  _description->SetText(Localized(Format(DescriptionLocalizeKey, itemId)));
  _icon->SetSprite(FindAsset<Sprite>(Format(IconPathKey, itemId)));
  _quantity->SetText(std::to_string(quantity));
}

}  // namespace inventory_gui
