/*
 * Fills a card from a resource or a consumable. Both ways turn the source into a SupplyLook and
 * pass through Fill, which ends in SetCount. Only a consumable's card also listens to the item
 * manager, whose later changes go straight to SetCount.
 */
#include "gui/inventory/cells/ConsumableItemView.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/player/resources/Resource.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/inventory/info/SupplyLook.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"

namespace inventory_gui {

void ConsumableItemView::OnCreated() {
  _selector->AddClickListener(this, onClick);
  _infoButton->AddClickListener(this, onClickInfoButton);
}

void ConsumableItemView::InitFromResource(const player::Resource& resource) {
  // Drops the subscription left by a consumable shown earlier; otherwise its changes would
  // overwrite the resource's count.
  _change = {};
  Fill(SupplyLook::Of(resource), resource.value());
}

void ConsumableItemView::InitFromConsumable(const MiscItemTemplate& consumable, int32_t count) {
  Fill(SupplyLook::Of(consumable), count);
  // Storing the new subscription replaces that of the previous consumable. The handler keeps its
  // own copy of the ident, so it doesn't depend on `consumable` after this call.
  _change = LazyInjection<IMiscItemsManager>()->onChangeItems.Add(
      [this, ident = consumable.ident](const IMiscItemsManager::Stack& stack, int32_t, ItemSource) {
        // Changes to other items arrive here too and are left out by ident. The stack is tested
        // first, because the comparison reads its item.
        if (stack && stack->item->ident == ident) SetCount(stack->count);
      });
}

void ConsumableItemView::Fill(const SupplyLook& look, int64_t count) {
  _title->SetText(look.title);
  _description->SetText(TextValueFormatter::FormatNumerical(look.description, {.shortValue = true}));
  GOUtils::LoadAddressableIcon(_icon, look.icon, {.isPool = true});
  SetCount(count);
}

void ConsumableItemView::SetCount(int64_t count) {
  _count->SetText(TextValueFormatter::FormatNumerical(Format("x{0}", count)));
  // A count of 0 shows "x0" on a grey card; a later change to 3 shows "x3" and brings the colours
  // back.
  _grayscaler->SetGrayscaleMode(count == 0);
}

void ConsumableItemView::InfoButtonSetEnabled(bool isEnabled) { SetShown(_infoButton, isEnabled); }

}  // namespace inventory_gui
