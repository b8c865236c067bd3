#pragma once

#include <memory>

#include "libs/base/Ref.h"
#include "libs/base/Routine.h"

namespace commands {
class IRKCommandDispatcher;
}  // namespace commands
namespace core {
class ICoroutineState;
class IHomeThreadHelper;
}  // namespace core

namespace heroes {

class EquipmentOptimisationHelper;
class ICharacterManager;

// Gives a badge to each hero for whom there is better gear in stock. Updated only when a window requests it.
class BetterEquipmentCharactersNotificationsService final : public Tracked {
 public:
  BetterEquipmentCharactersNotificationsService(IHomeThreadHelper& homeThread, ICharacterManager& characters,
                                                EquipmentOptimisationHelper& optimiser,
                                                IRKCommandDispatcher& dispatcher)
      : _homeThread(homeThread), _characters(characters), _optimiser(optimiser), _dispatcher(dispatcher) {}

  // Restarts the check of all heroes. It takes two frames for each hero.
  void RequestUpdateCharactersNotifications();

 private:
  Routine UpdateNotifications();

  IHomeThreadHelper& _homeThread;
  ICharacterManager& _characters;
  EquipmentOptimisationHelper& _optimiser;
  IRKCommandDispatcher& _dispatcher;
  std::shared_ptr<ICoroutineState> _update;
};

}  // namespace heroes
