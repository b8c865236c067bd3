/*
 * Builds the rows of the reagent and consumable lists from inventory stacks and from player
 * resources. Each row keeps its source in `model`, and type() derives the kind from the variant's
 * index, so the order of the variant's types must match the Type enum. Resources and misc
 * templates are held as raw pointers, so they must outlive the rows.
 */
#include "game/inventory/sorting/ItemViewModels.h"

#include "core/container/LazyInjection.h"
#include "game/data/items/IReagentLibrary.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/data/player/IResourcesLibrary.h"
#include "game/inventory/reagents/ReagentItem.h"
#include "game/player/resources/Resource.h"
#include "libs/base/Numbers.h"

namespace inventory {
namespace {

// A type name that doesn't parse keeps the entry's current source type, which is building for a
// new entry.
void SetSource(ReagentItemViewModel& entry, const std::string& type, const std::string& ident) {
  entry.sourceType = ParseEnum<ReagentItemViewModel::ReagentSourceType>(type).value_or(entry.sourceType);
  entry.sourceIdent = ident;
}

}  // namespace

ReagentItemViewModel ReagentItemViewModel::InitByReagentStack(std::string ident, const ReagentStack* stack) {
  const ReagentTemplate* template_ =
      stack ? &stack->item->template_() : LazyInjection<IReagentLibrary>()->TryGetValue(ident);
  // This must stay before the move of `ident` below, since the message still needs it.
  if (!template_) throw KeyNotFoundError("There is no reagent " + ident);
  ReagentItemViewModel entry{.ident = std::move(ident),
                             .model = stack ? stack->item : std::make_shared<ReagentItem>(*template_),
                             .reagentCount = stack ? stack->count : 0};
  SetSource(entry, template_->source_type, template_->source_ident);
  return entry;
}

ReagentItemViewModel ReagentItemViewModel::InitByResource(const player::Resource& resource) {
  // reagentCount stays 0 here, because count() reads the amount from the resource itself.
  ReagentItemViewModel entry{.ident = NameOf(resource.type()), .model = &resource};
  if (const ResourceTemplate* template_ = LazyInjection<IResourcesLibrary>()->GetEntryByName(entry.ident))
    SetSource(entry, template_->source_type, template_->source_ident);
  return entry;
}

int32_t ReagentItemViewModel::count() const {
  const auto* resource = std::get_if<const player::Resource*>(&model);
  return resource ? ToInt32(double((*resource)->value())) : reagentCount;
}

ConsumableItemViewModel ConsumableItemViewModel::InitByConsumableStack(const MiscStack& stack) {
  const std::optional<ConsumableExtras>& extras = stack.item->consumableExtra;
  return {stack.item, stack.count, extras ? extras->type : ConsumableType::none};
}

ConsumableItemViewModel ConsumableItemViewModel::InitByResource(const player::Resource& resource) {
  // Unlike the reagent entry for a resource, this one copies the amount, so later changes don't
  // show in it.
  return {&resource, ToInt32(double(resource.value()))};
}

}  // namespace inventory
