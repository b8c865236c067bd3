#pragma once

#include "game/heroes/ICharacterManager.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace heroes {

// Gives a badge to each champion who can get his next rank now: the player has enough tokens for it, and the
// champion isn't in a dungeon.
class ChampionReadyToRankUpNotificationService final : public Tracked {
 public:
  ChampionReadyToRankUpNotificationService(IRKCommandDispatcher& dispatcher,
                                           ICharacterManager& characterManager);

 private:
  void OnSyncReady();
  void OnChangeStatus();
  void OnTryFireNotification(const Champion& champion);

  IRKCommandDispatcher& _dispatcher;
  ICharacterManager& _characterManager;
};

}  // namespace heroes
