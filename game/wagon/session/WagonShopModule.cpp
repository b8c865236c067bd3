/*
 * Spends what the player has in the event. Extra time is given to the round at once and then
 * reported to the server. Lots are all checked against the local store and stars before a single
 * command buys them, and the rewards are shown without waiting for an answer.
 */
#include "game/wagon/session/WagonShopModule.h"

#include <string>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "game/data/Reward.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/economy/rewards/RewardEnums.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/WagonGameData.h"
#include "game/wagon/session/WagonGameMainModule.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon {
namespace {

bool Refuse(const std::string& why) {
  CustomLog::LogError(why);
  return false;
}

}  // namespace

void WagonShopModule::BuyAdditionalTime() {
  WagonGameData* event = _mainModule->wagonGameData();
  if (!event) return _mainModule->LoseStars();  // the event has ended meanwhile
  // Counted here as well as on the server; a round prepared later sees a count above 0 as extended
  // time.
  ++event->extra_time.current;
  _commandDispatcher.DispatchCommand(
      WagonBuyAdditionalTimeGameCommand{.time = float(event->extra_time.value)});
  _commandServer.SendCommandToServer(RKWagonGameTryBuyExtraTimeCommand());
}

bool WagonShopModule::TryBuyShopItems(const std::vector<int32_t>& lotIndexes) {
  const WagonGameData* event = _mainModule->wagonGameData();
  if (!event) return Refuse("Can't buy item because wagon game data is null!");
  if (event->store.empty()) return Refuse("Can't buy item because _wagonGameData.store data is null!");

  // The sum covers the whole choice: with 10 stars, lots for 6 and 5 cost 11 and neither is
  // bought, while a total of exactly 10 passes. An index given twice is paid for twice.
  int64_t price = 0;
  std::vector<Reward> rewards;
  for (int32_t index : lotIndexes) {
    if (index < 0 || index >= std::ssize(event->store))
      return Refuse(Format("Can't buy item because index {0} is wrong!", index));
    const WagonStoreItem& lot = event->store[index];
    if (lot.rewards.empty()) return Refuse("Can't buy item because selected index is null!");
    price += lot.star_price;
    // Only the first reward of a lot is handed out.
    rewards.push_back(lot.rewards.front());
  }
  if (price > event->current_stars) return Refuse("No stars available!");

  _commandServer.SendCommandToServer(RKWagonGameBuyStoreLotsCommand{.lots = lotIndexes});
  _rewardTaskService.HandleReward(rewards, {.handleContext = economy::RewardHandleContext::ForceShow});
  return true;
}

}  // namespace wagon
