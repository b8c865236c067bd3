#pragma once

#include <vector>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace economy {
class IRewardTaskService;
}

namespace wagon {

class WagonGameMainModule;

// Buys extra time for a round, and rewards from the event's store.
class WagonShopModule {
 public:
  WagonShopModule(IRKCommandDispatcher& commandDispatcher, IRKCommandServer& commandServer,
                  economy::IRewardTaskService& rewardTaskService, Ref<WagonGameMainModule> mainModule)
      : _commandDispatcher(commandDispatcher),
        _commandServer(commandServer),
        _rewardTaskService(rewardTaskService),
        _mainModule(std::move(mainModule)) {}

  void BuyAdditionalTime();
  // Buys rewards by their indices in WagonGameData::store. Buys none and returns false if it can't buy all.
  bool TryBuyShopItems(const std::vector<int32_t>& lotIndexes);

 private:
  IRKCommandDispatcher& _commandDispatcher;
  IRKCommandServer& _commandServer;
  economy::IRewardTaskService& _rewardTaskService;
  Ref<WagonGameMainModule> _mainModule;
};

}  // namespace wagon
