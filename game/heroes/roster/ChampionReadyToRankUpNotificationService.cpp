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
      this, [this](const ChampionPtr& one) { OnTryFireNotification(*one); });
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

// It is forced, as its check never agrees: this is the check.
void Self::OnTryFireNotification(const Champion& champion) {
  const std::string key = NotificationHelper::GetNameForChampionGeneralNotif(champion.template_().name);
  if (champion.CanRankUp() && champion.status().state != CharacterState::InDungeon)
    _dispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = key,
                               .checkFunc = GameNotificationCheckFunc::ChampionsReadyToRankUp,
                               .forceAddingToActive = true});
  else
    _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = key});
}

}  // namespace heroes
