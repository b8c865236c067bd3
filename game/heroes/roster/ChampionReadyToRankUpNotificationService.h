#pragma once

#include "game/heroes/ICharacterManager.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace heroes {

// Gives a badge to each champion who isn't in a dungeon and has enough tokens for his next rank.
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
