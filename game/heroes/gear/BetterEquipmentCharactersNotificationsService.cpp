/*
 * Keeps a notification for each hero who could wear better gear, and disposes of it when he no
 * longer can. A request starts a coroutine that checks the roster hero by hero, spread over many
 * frames.
 */
#include "game/heroes/gear/BetterEquipmentCharactersNotificationsService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/loop/IHomeThreadHelper.h"
#include "game/heroes/ICharacterManager.h"
#include "game/heroes/gear/EquipmentOptimisationHelper.h"

namespace heroes {

void BetterEquipmentCharactersNotificationsService::RequestUpdateCharactersNotifications() {
  // A new request starts again at the first hero, so two runs never overlap.
  if (_update) _update->Cancel();
  _update = _homeThread.ExecuteCoroutine(UpdateNotifications());
}

Routine BetterEquipmentCharactersNotificationsService::UpdateNotifications() {
  // The roster may change between frames, so the list and its size are read anew at each step.
  for (size_t index = 0; index < _characters.heroes().size(); ++index) {
    const Hero& hero = *_characters.heroes()[index];
    std::string pattern = NotificationHelper::GetNameForBetterEquipHero(hero.uid());
    if (_optimiser.HasBetterEquipmentFor(hero))
      _dispatcher.DispatchCommand(
          NewNotificationCommand{.pattern = pattern,
                                 .checkFunc = GameNotificationCheckFunc::DontLocalSave,
                                 .forceAddingToActive = true});
    else
      _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = pattern});
    // Two frames pass after each hero: ten heroes take about twenty frames.
    co_yield NextFrame;
    co_yield NextFrame;
  }
}

}  // namespace heroes
