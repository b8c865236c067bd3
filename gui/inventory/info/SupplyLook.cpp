/*
 * Turns three unrelated kinds of supply into the same icon address and texts, so a popup can show
 * them without knowing their types. Also decides whether a use button is locked, by asking which
 * characters could gain from the consumable.
 */
#include "gui/inventory/info/SupplyLook.h"

#include "game/data/items/MiscItemTemplate.h"
#include "game/inventory/reagents/ReagentItem.h"
#include "game/player/resources/Resource.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/heroes/consumables/ConsumablePresenterHelper.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {

SupplyLook SupplyLook::Of(const MiscItemTemplate& consumable) {
  // Takes the sprite's address and loads nothing here; whoever shows the look loads the icon.
  return {GUIConstants::LoadMiscSprite.Address(consumable.ident), Localized(consumable.client.title),
          LocalizationUtils::GetConsumableLocalizedDescription(consumable.ident)};
}

SupplyLook SupplyLook::Of(const player::Resource& resource) {
  return {GUIConstants::LoadResourceSprite.Address(resource.type()),
          Localized(LocalizationUtils::GetResourceNameKey(resource.type())),
          Localized(LocalizationUtils::GetResourceDescriptionKey(resource.type()))};
}

SupplyLook SupplyLook::Of(const ReagentItem& reagent) {
  return {GUIConstants::LoadReagentIcon.Address(reagent.ident()),
          Localized(LocalizationUtils::GetReagentNameKey(reagent.ident())),
          Localized(LocalizationUtils::GetReagentDescriptionKey(reagent.ident()))};
}

void LockWhileNobodyNeeds(ButtonProxy& useButton, ConsumableType type) {
  using Needy = heroes_gui::ConsumablePresenterHelper;
  // Both reasons are set on each call, to true or false, so a lock left from another type is
  // cleared. For heal_character with an empty heal list, the first reason is false and the second
  // true. The character list is fetched only if the type matches.
  useButton.SetLock(ButtonLockReasons::no_characters_to_gain_exp,
                    type == ConsumableType::gain_exp && Needy::GetCharactersForGainExp().empty());
  useButton.SetLock(ButtonLockReasons::no_characters_to_heal,
                    type == ConsumableType::heal_character && Needy::GetCharactersForHeal().empty());
}

}  // namespace inventory_gui
