/*
 * Asks for a fresh badge check when a champion's rank experience, status or rank changes, and
 * after a sync. No condition is tested here: the command carries the badge's name and the kind of
 * check, and whether the badge shows is left to that check. A status change rechecks the whole
 * list, while rank experience rechecks one champion.
 */
#include "game/heroes/roster/ChampionReadyToRankUpNotificationService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"

namespace heroes {

ChampionReadyToRankUpNotificationService::ChampionReadyToRankUpNotificationService(
    IRKCommandDispatcher& dispatcher, ICharacterManager& characterManager)
    : _dispatcher(dispatcher), _characterManager(characterManager) {
  dispatcher.onSyncReady.Add(this, &ChampionReadyToRankUpNotificationService::OnSyncReady);
  characterManager.onChampionRankUp.AddListener(
      this, [this](const ChampionPtr& one) { OnTryFireNotification(*one); },
      TavrekEventListenerStrategy::Persistent);
  // If the sync finished before this object was built, its onSyncReady has already passed, so do
  // the work now.
  if (dispatcher.syncComplete()) OnSyncReady();
}

// Listens to the new champions, because the sync has replaced all of them.
void ChampionReadyToRankUpNotificationService::OnSyncReady() {
  for (const ChampionPtr& champion : std::vector(_characterManager.champions())) {
    champion->onRankExpChanged.Add(this, &ChampionReadyToRankUpNotificationService::OnTryFireNotification);
    champion->status().OnChangeStatus.Add(this, &ChampionReadyToRankUpNotificationService::OnChangeStatus);
  }
  // The new champions may differ from the old ones in rank experience, so recheck them without
  // waiting for an event.
  OnChangeStatus();
}

void ChampionReadyToRankUpNotificationService::OnChangeStatus() {
  for (const ChampionPtr& champion : std::vector(_characterManager.champions()))
    OnTryFireNotification(*champion);
}

void ChampionReadyToRankUpNotificationService::OnTryFireNotification(const Champion& champion) {
  _dispatcher.DispatchCommand(UpdateNotificationCommand{
      .pattern = NotificationHelper::GetNameForChampionGeneralNotif(champion.template_().name),
      .checkFunc = GameNotificationCheckFunc::ChampionsReadyToRankUp});
}

}  // namespace heroes
