/*
 * Connects the hero system to the rest of the game. RegisterServices tells the container which
 * class implements each service, and RegisterHeroSubscribers enters the character manager in the
 * list of command subscribers.
 */
#include "game/heroes/HeroServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/goals/levels/LevelGoalManagers.h"
#include "game/heroes/RandomizeNameGenerator.h"
#include "game/heroes/gear/BetterEquipmentCharactersNotificationsService.h"
#include "game/heroes/gear/EquipmentOptimisationHelper.h"
#include "game/heroes/roster/CharacterLevelUpManager.h"
#include "game/heroes/roster/CharacterManager.h"
#include "game/heroes/roster/CharactersStatHelper.h"

namespace heroes {

void HeroServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<ICharacterManager, CharacterManager>();
  ioc.Register<CharacterLevelUpManager, CharacterLevelUpManager>();
  ioc.Register<goals::CharactersLevelGoalManager, goals::CharactersLevelGoalManager>();
  ioc.Register<CharactersStatHelper, CharactersStatHelper>();
  // The same class also stands behind IStatHeroes, so code that needs just this interface doesn't
  // have to know CharactersStatHelper.
  ioc.RegisterAs<IStatHeroes, CharactersStatHelper>();
  ioc.Register<EquipmentOptimisationHelper, EquipmentOptimisationHelper>();
  ioc.Register<BetterEquipmentCharactersNotificationsService,
               BetterEquipmentCharactersNotificationsService>();
  ioc.Register<RandomizeNameGenerator, RandomizeNameGenerator>();
}

void RegisterHeroSubscribers(commands::SubscriberList& list) {
  // This is the same pair of types as in RegisterServices. If another class is to implement
  // ICharacterManager, change both places.
  list.AtStart<ICharacterManager, CharacterManager>();
}

}  // namespace heroes
