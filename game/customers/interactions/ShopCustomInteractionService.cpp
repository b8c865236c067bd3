/*
 * Ties the life of each interaction to that of its furniture's visual item: the create trigger
 * makes one, the destroy trigger removes it. The map owns the interactions, so removing an entry
 * runs the destructor, which also takes the bubble away. Around a sync the interactions stay in
 * the map and only hide their bubbles, then decide anew whether to show them.
 */
#include "game/customers/interactions/ShopCustomInteractionService.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/VisualItemTriggers.h"
#include "game/shop/scene/VisualMapItem.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {

ShopCustomInteractionService::ShopCustomInteractionService(IRKCommandDispatcher& dispatcher) {
  dispatcher.onPreSync.Add(this, &ShopCustomInteractionService::OnPreSync);
  dispatcher.onSyncReady.Add(this, &ShopCustomInteractionService::OnSyncReady);
}

void ShopCustomInteractionService::BindHandlers(Handlers& on) {
  on(&ShopCustomInteractionService::OnCreateVisualItem);
  on(&ShopCustomInteractionService::OnDestroyVisualItem);
}

void ShopCustomInteractionService::OnCreateVisualItem(const shop::CreateVisualItemTrigger& trigger) {
  shop::MapItemWrapperPtr piece = trigger.mapItem->data();
  CustomInteractionType type = piece ? piece->template_().custom_interaction : CustomInteractionType::none;
  if (type == CustomInteractionType::none) return;
  // The old interaction must go before the new one is built. Two workbench interactions for one id
  // share a timer id, so the old one's destructor would otherwise kill the timer that the new one
  // has just registered.
  _items.Remove(piece->id);
  if (type == CustomInteractionType::arcade)
    _items.Set(piece->id, std::make_unique<ArcadeInteraction>(trigger.mapItem));
  else if (type == CustomInteractionType::workbench)
    _items.Set(piece->id, std::make_unique<WorkbenchInteraction>(trigger.mapItem));
  else
    CustomLog::LogError(Format("unknown interaction type {0}", type));
}

void ShopCustomInteractionService::OnDestroyVisualItem(const shop::DestroyVisualItemTrigger& trigger) {
  if (trigger.mapItem && trigger.mapItem->data()) _items.Remove(trigger.mapItem->data()->id);
}

void ShopCustomInteractionService::OnPreSync() {
  for (const auto& [id, interaction] : _items) interaction->OnPreSync();
}

void ShopCustomInteractionService::OnSyncReady() {
  for (const auto& [id, interaction] : _items) interaction->OnSyncReady();
}

}  // namespace customers
