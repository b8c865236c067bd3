/*
 * Collects the display data of a blueprint's product from one of two sources: the inventory item's
 * template if there is one, otherwise text keys and an icon derived from the reagent's name.
 */
#include "gui/craft/common/ProductLook.h"

#include "game/data/craft/BlueprintTemplate.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace craft_gui {

ProductLook ProductLook::Of(const BlueprintTemplate& blueprint) {
  if (const InventoryItemTemplate* good = blueprint.productItem())
    return {Localized(good->client.title), Localized(good->client.description),
            GUIConstants::LoadInventoryItemIcon.Address(good->sprite), good->subtype, good->tier};
  // A reagent takes its tier from the blueprint itself, and its subtype is empty if the blueprint
  // has no product template.
  const std::string& reagent = blueprint.product.item;
  return {Localized(LocalizationUtils::GetReagentNameKey(reagent)),
          Localized(LocalizationUtils::GetReagentDescriptionKey(reagent)),
          GUIConstants::LoadReagentIcon.Address(reagent),
          blueprint.productTemplate ? blueprint.productTemplate->subtype : "", blueprint.tier};
}

}  // namespace craft_gui
