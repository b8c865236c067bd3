#include "gui/inventory/info/SupplyLook.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/reagents/ReagentItem.h"
#include "game/player/resources/Resource.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {

namespace {

bool CanAnybodyLearn(const heroes::ICharacterManager& characters) {
  using State = heroes::CharacterState;
  auto canLearn = [](const auto& character) {
    return character->status().state != State::InDungeon && !character->isMaxLevel();
  };
  auto isHisAndCanLearn = [&](const auto& champion) {
    return champion->status().state != State::Lock && canLearn(champion);
  };
  return std::ranges::any_of(characters.heroes(), canLearn) ||
         std::ranges::any_of(characters.champions(), isHisAndCanLearn);
}

}  // namespace

SupplyLook SupplyLook::Of(const MiscItemTemplate& consumable) {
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
  LazyInjection<heroes::ICharacterManager> characters;
  useButton.SetLock(ButtonLockReasons::no_characters_to_gain_exp,
                    type == ConsumableType::gain_exp && !CanAnybodyLearn(*characters));
  useButton.SetLock(ButtonLockReasons::no_characters_to_heal,
                    type == ConsumableType::heal_character && characters->GetAllRestingCharacters().empty());
}

}  // namespace inventory_gui
