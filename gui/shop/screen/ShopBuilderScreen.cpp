/*
 * Adds to the shared shop screen what differs between the player's own shop and a visited one. The
 * base class calls CreateItemTrigger for a new piece that isn't on trial, and DestroyItemTrigger
 * before a piece goes. The own shop turns these calls into commands for the rest of the game,
 * while a visited shop fills its showcases on the spot and changes the shopkeeper.
 */
#include "gui/shop/screen/ShopBuilderScreen.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/SceneObject.h"
#include "game/customisation/avatar/PlayerAvatarView.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/inventory/stock/ShowcaseView.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/VisualItemTriggers.h"
#include "game/shop/scene/VisualMapItem.h"

namespace shop_gui {
namespace {

using inventory::ShowcaseView;

// Puts the item's goods into the showcase's unlocked slots. Each gets the first good that fits its filters.
void FillShowcase(ShowcaseView& showcase, MapItemWrapper& item) {
  const IInventoryLibrary& library = *LazyInjection<IInventoryLibrary>();
  const std::vector<StockSlotTemplate>& slots = item.template_().item_slots;
  std::vector<MapItemInventoryItem>& goods = item.item();
  for (int32_t slot = 0; slot < item.currentLvlTemplate().slots_unlocked && slot < std::ssize(slots);
       ++slot) {
    inventory::InventoryFilter filter(slots[size_t(slot)].filters);
    // A good whose kind the library doesn't know is passed over, so the lookup below finds its
    // entry.
    auto good = std::ranges::find_if(goods, [&](const MapItemInventoryItem& stored) {
      const InventoryItemTemplate* kind = library.TryGetValue(stored.ident);
      return kind && filter.FitsAllFilters(*kind);
    });
    // This slot stays empty, but later slots may have other filters and are still tried.
    if (good == goods.end()) continue;
    showcase.AddedItemByTemplate(*library[good->ident], good->rarity, slot, inventory::ItemSource::Sync);
    // Each good fills one slot. With a sword and a potion, a slot for potions takes the potion and
    // the next slot can get just the sword. The erasure comes last, because it invalidates `good`.
    goods.erase(good);
  }
}

}  // namespace

// ---- ShopBuilderScreen

Ref<VisualMapItem> ShopBuilderScreen::CreateTrialMapItem(const MapItemWrapperPtr& wrapper) {
  // A trial piece gets no CreateVisualItemTrigger, so the command's receivers don't learn of it.
  PlaceMapItem(wrapper, true);
  return GetVisualShopItem(wrapper->id);
}

// A showcase with a new level will get a new model. Until then, the old one must ignore changes of the stock,
// because it may have too few places.
void ShopBuilderScreen::OnBeforeMapItemWrapperResync(const MapItemWrapper& wrapper) {
  Ref<VisualMapItem> visual = GetVisualShopItem(wrapper.id);
  if (!visual || visual->data()->currentLvl() == wrapper.currentLvl()) return;
  if (Ref<ShowcaseView> showcase = visual->object().Get<ShowcaseView>()) showcase->UnBind();
}

void ShopBuilderScreen::CreateItemTrigger(const Ref<VisualMapItem>& visual) {
  _commandDispatcher->DispatchCommand(CreateVisualItemTrigger{.mapItem = visual});
}

void ShopBuilderScreen::DestroyItemTrigger(const Ref<VisualMapItem>& visual) {
  // The showcase is released first, while the object still exists: DeleteShopItem destroys it
  // after this call.
  if (Ref<ShowcaseView> showcase = visual->object().Get<ShowcaseView>()) showcase->UnBind();
  _commandDispatcher->DispatchCommand(DestroyVisualItemTrigger{.mapItem = visual});
}

// ---- TemporaryShopBuilderScreen

void TemporaryShopBuilderScreen::CreateItemTrigger(const Ref<VisualMapItem>& visual) {
  if (Ref<ShowcaseView> showcase = visual->object().Get<ShowcaseView>())
    FillShowcase(*showcase, *visual->data());
  if (auto keeper = visual->object().GetInChildren<customisation::PlayerAvatarView>()) {
    // The visiting view is added through the old view's object, so the old view has to be removed
    // after it.
    keeper->object().Add<customisation::VisitingShopPlayerAvatarView>();
    keeper->RemoveNow();
  }
}

}  // namespace shop_gui
