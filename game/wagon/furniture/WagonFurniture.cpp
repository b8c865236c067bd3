/*
 * Implements what happens when the player uses each kind of furniture. Use looks at two things,
 * what the player carries and what state the piece is in, and then moves a product between them or
 * tells the player that it can't. Dispensers and workbenches also have a timer: Use starts it,
 * directly or through StartCraft, and its `complete` event later calls OnCooldownComplete or
 * CraftComplete. A product has one holder at a time, so it is moved out of a field with
 * std::exchange, which leaves the field null.
 */
#include "game/wagon/furniture/WagonFurniture.h"

#include <algorithm>
#include <utility>

#include "engine/scene/SceneObject.h"
#include "game/wagon/WagonGameSoundManager.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "game/wagon/player/WagonPlayer.h"

namespace wagon {

using BubbleState = IWagonWorkbenchBubble::State;

// A negative number of charges in the template counts as none: -1 gives `_charges` 0, and
// isChargable() is false.
WagonDispenser::WagonDispenser(const WagonDispenserTemplate& template_, const WagonProductTemplate& product,
                               Ref<WagonDispenserView> view)
    : WagonInteractableEntity(template_.ident, view),
      product(product),
      maxCharges(template_.charges),
      _charges(std::max(maxCharges, 0)),
      _respawnTime(template_.cooldown),
      _view(view) {
  timer.complete.AddListener(this, &WagonDispenser::OnCooldownComplete);
  // The view creates its indicators on this first call, so it must get the full number of charges.
  if (isChargable()) _view->ChangeCharges(_charges);
}

// With 3 charges and a cooldown of 5, the first two products leave 2 and 1 charges and return
// early; the third leaves 0 and starts the timer with 5. Without charges, the cooldown starts
// after each product.
void WagonDispenser::Use(WagonPlayer& player) {
  if (timer.active) return;
  if (player.carryingProduct()) return player.OnPlayerPickupBlocked();
  OnInteraction();
  player.TakeProduct(WagonProductSpawnComponent::Spawn(product), furnitureId());

  if (isChargable()) {
    _view->ChangeCharges(--_charges);
    WagonStats().DispenserChargeChange(furnitureId(), _charges, maxCharges);
    chargesChanged.Raise(_charges, maxCharges);
    if (_charges > 0) return;
  }
  // Without a cooldown, the dispenser is full again at once and no cooldown events are raised.
  if (_respawnTime <= 0) return Refill();
  WagonStats().DispenserCdStart(furnitureId(), _charges, maxCharges);
  OnStartTimer();
  timer.SetTimer(_respawnTime, 0);
  coolDownStarted.Raise();
}

// Refill comes last, so the statistics and the listeners of coolDownFinished still see the old
// number of charges; chargesChanged then brings the new one.
void WagonDispenser::OnCooldownComplete() {
  WagonStats().DispenserCdFinish(furnitureId(), _charges, maxCharges);
  OnEndTimer();
  WagonGameSoundManager::PlaySound(_view->dispenserRefillEndSound);
  coolDownFinished.Raise();
  Refill();
}

void WagonDispenser::Refill() {
  if (!isChargable()) return;
  _charges = maxCharges;
  _view->ChangeCharges(_charges);
  chargesChanged.Raise(_charges, maxCharges);
}

void WagonDispenser::Clear() {
  WagonInteractableEntity::Clear();
  timer.Clear();
}

// Each ingredient gets a slot in `_takenIngredients` with the same index, null at first. The size
// is taken from `ingredients` because `recipe` has been moved from by then.
WagonWorkbench::WagonWorkbench(std::string ident, const WagonProductTemplate& product,
                               std::vector<WagonProductTemplate> recipe, Ref<WagonWorkbenchView> view)
    : WagonInteractableEntity(std::move(ident), view),
      product(product),
      ingredients(std::move(recipe)),
      _takenIngredients(ingredients.size()),
      _view(view) {
  ShowCompleteSlot(false);
  timer.complete.AddListener(this, &WagonWorkbench::CraftComplete);
}

void WagonWorkbench::SetBubble(const Ref<IWagonWorkbenchBubble>& bubbleWidget) {
  _bubbleView = bubbleWidget;
  SetBubbleState(BubbleState::Free);
}

// The bench is crafting, holds a finished product, or collects ingredients, and is checked in that
// order. Empty hands do nothing unless a product is ready.
void WagonWorkbench::Use(WagonPlayer& player) {
  if (timer.active) {
    if (player.carryingProduct()) player.OnGiveWrongProduct();
  } else if (_completedProduct) {
    TakeCompleted(player);
  } else if (player.carryingProduct()) {
    AddIngredient(player);
  }
}

void WagonWorkbench::TakeCompleted(WagonPlayer& player) {
  if (player.carryingProduct()) return player.OnPlayerPickupBlocked();
  OnInteraction();
  player.TakeProduct(std::exchange(_completedProduct, {}), furnitureId());
  ShowCompleteSlot(false);
  SetBubbleState(BubbleState::Free);
}

// Finds the first empty slot for the carried product. If the recipe is flour, flour, egg, the
// first flour goes to slot 0 and the second to slot 1; a third is refused and not dropped.
void WagonWorkbench::AddIngredient(WagonPlayer& player) {
  size_t slot = 0;
  while (slot < ingredients.size() &&
         (_takenIngredients[slot] || ingredients[slot].ident != player.carryingProduct()->key()))
    ++slot;
  if (slot == ingredients.size()) return player.OnPlayerPickupBlocked();

  OnInteraction();
  _takenIngredients[slot] = player.DropProduct(true, furnitureId());
  // A recipe can have more ingredients than the view has slots. With two slots in the view, the
  // third ingredient (slot 2) goes to the craft slot.
  _takenIngredients[slot]->MoveTo(slot < _view->ingredientSlots.size() ? _view->ingredientSlots[slot]
                                                                       : _view->craftSlot);
  if (_bubbleView) _bubbleView->FillIngredient(slot);
  if (std::ranges::all_of(_takenIngredients, [](const auto& taken) { return bool(taken); })) StartCraft();
}

void WagonWorkbench::StartCraft() {
  WagonStats().CraftStart(product.ident, furnitureId());
  // The slots must be null again, or AddIngredient would find no room for the next round.
  for (Ref<WagonProductView>& ingredient : _takenIngredients) std::exchange(ingredient, {})->Despawn();
  // Without a craft time no timer runs, so CraftComplete is called directly and the bubble goes
  // straight to Completed.
  if (product.craft_time <= 0) {
    CraftComplete();
    return SetBubbleState(BubbleState::Completed);
  }
  timer.SetTimer(product.craft_time, 0);
  SetBubbleState(BubbleState::InProduction);
  OnStartTimer();
}

// From here on `_completedProduct` is set, which makes Use hand out the product instead of
// accepting ingredients.
void WagonWorkbench::CraftComplete() {
  WagonStats().CraftFinish(product.ident, furnitureId());
  WagonGameSoundManager::PlaySound(_view->endOfCraftSound);
  OnEndTimer();
  _completedProduct = WagonProductSpawnComponent::Spawn(product);
  _completedProduct->PutAt(_view->craftSlot);
  ShowCompleteSlot(true);
}

void WagonWorkbench::ShowCompleteSlot(bool shown) {
  if (_view->craftCompleteSlot) _view->craftCompleteSlot->SetActive(shown);
}

void WagonWorkbench::SetBubbleState(BubbleState state) {
  if (_bubbleView) _bubbleView->SetState(state);
}

void WagonWorkbench::Clear() {
  WagonInteractableEntity::Clear();
  timer.Clear();
}

WagonShelf::WagonShelf(std::string ident, Ref<WagonShelfView> view)
    : WagonInteractableEntity(std::move(ident), view), _view(view) {}

// Products are never swapped: if the shelf is occupied and the player's hands are full, both keep
// what they have and no event is raised.
void WagonShelf::Use(WagonPlayer& player) {
  OnInteraction();
  if (_stashedProduct) {
    if (player.carryingProduct()) return player.OnPlayerPickupBlocked();
    _stashedProduct->PlayTakeFromFurnitureAnimation();
    player.TakeProduct(std::exchange(_stashedProduct, {}), furnitureId());
  } else {
    if (!player.carryingProduct()) return;
    _stashedProduct = player.DropProduct(true, furnitureId());
    _stashedProduct->MoveTo(_view->stashAnchor);
  }
  stashedProductChanged.Raise(_stashedProduct);
}

WagonTrashBin::WagonTrashBin(std::string ident, Ref<WagonTrashBinView> view)
    : WagonInteractableEntity(std::move(ident), view) {}

// With empty hands there is nothing to drop, so the bin returns before it plays its animation.
void WagonTrashBin::Use(WagonPlayer& player) {
  Ref<WagonProductView> product = player.DropProduct(true, furnitureId());
  if (!product) return;
  OnInteraction();
  product->object().SetParent(&furnitureView().object());
  product->Despawn();
}

}  // namespace wagon
