#include "game/heroes/roster/ChampionReadyToRankUpNotificationService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"

namespace heroes {

using Self = ChampionReadyToRankUpNotificationService;

Self::ChampionReadyToRankUpNotificationService(IRKCommandDispatcher& dispatcher,
                                               ICharacterManager& characterManager)
    : _dispatcher(dispatcher), _characterManager(characterManager) {
  dispatcher.onSyncReady.Add(this, &Self::OnSyncReady);
  characterManager.onChampionRankUp.AddListener(
      this, [this](const ChampionPtr& one) { OnTryFireNotification(*one); },
      TavrekEventListenerStrategy::Persistent);
  if (dispatcher.syncComplete()) OnSyncReady();
}

// A sync has replaced them all.
void Self::OnSyncReady() {
  for (const ChampionPtr& champion : std::vector(_characterManager.champions())) {
    champion->onRankExpChanged.Add(this, &Self::OnTryFireNotification);
    champion->status().OnChangeStatus.Add(this, &Self::OnChangeStatus);
  }
  OnChangeStatus();
}

void Self::OnChangeStatus() {
  for (const ChampionPtr& champion : std::vector(_characterManager.champions()))
    OnTryFireNotification(*champion);
}

void Self::OnTryFireNotification(const Champion& champion) {
  _dispatcher.DispatchCommand(UpdateNotificationCommand{
      .pattern = NotificationHelper::GetNameForChampionGeneralNotif(champion.template_().name),
      .checkFunc = GameNotificationCheckFunc::ChampionsReadyToRankUp});
}

}  // namespace heroes
