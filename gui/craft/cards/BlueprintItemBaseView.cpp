/*
 * Fills the parts that blueprint cards have in common and leaves the rest to subclasses. Init
 * stores the blueprint, sets the shared texts and pictures, and ends with the virtual CustomInit.
 * OnDispose undoes this, so a card can be given another blueprint by a new Init.
 */
#include "gui/craft/cards/BlueprintItemBaseView.h"

#include "core/commands/badges/NotificationHelper.h"
#include "engine/ui/Text.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"

namespace craft_gui {

// The product is read through the member because the parameter has already been moved from. This
// needs blueprintItem to stay declared before product, and the pointer must not be null.
BlueprintItemData::BlueprintItemData(std::shared_ptr<BlueprintItem> blueprint)
    : blueprintItem(std::move(blueprint)), product(ProductLook::Of(blueprintItem->template_())) {}

void BlueprintItemBaseView::OnCreated() {
  if (_clickButton) _clickButton->AddClickListener(this, onSelectionButtonClicked);
}

void BlueprintItemBaseView::Init(const BlueprintItemData& data) {
  _blueprint = data.blueprintItem;
  _name->SetText(data.product.title);
  _itemTier->SetText(std::to_string(data.product.tier));
  GOUtils::LoadAddressableIcon(_preview, data.product.icon, {.isPool = true});
  GUIConstants::LoadFilterIcon(_subTypeImage, data.product.subtype, false,
                               {.isPool = true, .useDynamicCache = true});
  if (_notificationView)
    _notificationView->SetPattern(NotificationHelper::GetNameForBlueprint(
        _blueprint->type(), _blueprint->subtype(), _blueprint->ident()));
  // Comes last, so that overrides find blueprint() set and can change what was filled in above.
  CustomInit(data);
}

bool BlueprintItemBaseView::NotificationVisibility() const {
  return _notificationView && _notificationView->isVisible();
}

Transform& BlueprintItemBaseView::ClickButtonTransform() const { return _clickButton->transform(); }

void BlueprintItemBaseView::OnDispose() {
  _blueprint = nullptr;
  if (_notificationView) _notificationView->Reset();
  BaseScrollElement::OnDispose();
}

}  // namespace craft_gui
