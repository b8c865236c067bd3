/*
 * Writes the gem price and the item count of the heal-all offer and colours both. The two entry
 * points differ in how they determine the count and whether the player has an item, then share
 * Show.
 */
#include "gui/heroes/cells/HealAllWidget.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "game/data/PriceContainer.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"

namespace heroes_gui {

void HealAllWidget::Init(int64_t hardPrice, std::string_view possibleItemIdent) {
  auto stack = LazyInjection<inventory::IConsumableService>()->GetItem(possibleItemIdent);
  // The card asks for one item whatever the stack holds. A missing stack is treated like an empty
  // one.
  Show(hardPrice, 1, stack && stack->count > 0);
}

void HealAllWidget::InitForDungeonCharacterList(int64_t hardPrice,
                                                std::span<const inventory::ConsumableWrapper> consumables) {
  // Counts list entries, not the units in each. An empty list shows 0 in the colour for too few.
  Show(hardPrice, consumables.size(), !consumables.empty());
}

void HealAllWidget::Show(int64_t hardPrice, size_t itemCount, bool hasItem) {
  const ResourceIcons& colors = GUIConstants::settings().resourceIcons;
  _hard->SetText(std::to_string(hardPrice));
  _hard->SetColor(colors.GetPriceColor(PriceContainer::FromResource(hardPrice, ResourceType::hard)));
  _soft->SetText(std::to_string(itemCount));
  _soft->SetColor(hasItem ? colors.NormalColor : colors.NoEnoughColor);
}

}  // namespace heroes_gui
