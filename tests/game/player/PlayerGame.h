/*
 * Builds the base for tests of player features by registering the economy, player and goal
 * services and then their subscribers.
 */
#pragma once

#include "core/settings/LocalUserSettingsInitializer.h"
#include "game/economy/EconomyServices.h"
#include "game/goals/GoalServices.h"
#include "game/player/PlayerServices.h"
#include "game/player/resources/IResourceService.h"
#include "tests/support/NoRewardWindows.h"
#include "tests/support/OfflineGame.h"

namespace player {

// The player with his resources and goals. Fixtures for more features derive from this.
struct PlayerGame : demo::OfflineGame, Tracked {
  // A derived fixture's constructor runs after this one, so it can still add services or data
  // before the first Sync.
  PlayerGame() {
    LocalUserSettingsInitializer().RegisterServices(ioc);
    economy::EconomyServices().RegisterServices(ioc);
    AddService<economy::NoRewardWindows, economy::NoRewardWindows>();
    PlayerServices().RegisterServices(ioc);
    goals::GoalServices().RegisterServices(ioc);
    economy::RegisterEconomySubscribers(subscriberList);
    RegisterPlayerSubscribers(subscriberList);
    goals::RegisterGoalSubscribers(subscriberList);
  }

  IResourceService& resources() { return Get<IResourceService>(); }
  int64_t Amount(ResourceType type) { return resources().GetResourceValue(type); }
  // Writes to the resource itself, so a test can give the player money after a Sync without a
  // message from the server.
  void SetAmount(ResourceType type, int64_t amount) { resources().GetResource(type).Set(amount); }
};

}  // namespace player
