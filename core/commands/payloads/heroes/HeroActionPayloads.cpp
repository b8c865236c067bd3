/*
 * Adds the commands for actions with heroes and champions to a CommandList, and fills in the two
 * paid heal requests. Each Init stores the fields and then settles whether a price is needed,
 * which setting deal_type directly would skip.
 */
#include "core/commands/payloads/heroes/HeroActionPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterHeroActionPayloads(CommandList& list) {
  list.Add<RKBuyHeroCommand>();
  list.Add<RKBuyHeroSlot>();
  list.Add<RKRemoveHeroCommand>();
  list.Add<RKRenameHeroCommand>();
  list.Add<RKHeroAppearenceChangeCommand>();
  list.Add<RKHeroGearChangeCommand>();
  list.Add<RKHeroesRerollPerkCommand>();
  list.Add<RKHeroSetPerkCommand>();
  list.Add<RKHeroesCreatePerkRequestCommand>();
  list.Add<RKHeroesProcessPerkRequestCommand>();
  list.Add<RKHeroesFinishPerkRequestCommand>();
  list.Add<RKHealCharacterCommand>();
  list.Add<RKHealAllCharactersCommand>();
  list.Add<RKAddCharacterExperienceCommand>();
  list.Add<RKRankUpChampionCommand>();
  list.Add<RKChooseSkinChampionCommand>();

  list.AddForDevelopers<RK_Dev_AddCharacterExp>();
  list.AddForDevelopers<RK_Dev_AddChampionRankExp>();
  list.AddForDevelopers<RK_Dev_AddCharacterPerks>();
  list.AddForDevelopers<RKDevPrepareHeroExpJobCommand>();
}

void RKHealCharacterCommand::Init(uint32_t uid, CharacterType type, DealType dealType,
                                  std::optional<std::string> consumable) {
  // The parameter hides the field of the same name; without this-> it would be assigned to itself.
  this->uid = uid;
  character_type = type;
  deal_type = dealType;
  this->consumable = std::move(consumable);
  // The deal type decides, not the presence of an item: a consumable passed with deal_soft doesn't
  // lead to SetWithoutPrice.
  if (dealType == DealType::deal_consumable) SetWithoutPrice();
}

void RKHealAllCharactersCommand::Init(DealType dealType, std::optional<std::string> consumable) {
  deal_type = dealType;
  this->consumable = std::move(consumable);
  if (dealType == DealType::deal_consumable) SetWithoutPrice();
}

}  // namespace payloads
