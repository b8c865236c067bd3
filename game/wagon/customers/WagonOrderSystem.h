#pragma once

#include <set>

#include "core/container/LazyInjection.h"
#include "game/wagon/simulation/WagonSystem.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace data {
struct WagonGameTemplate;
}
namespace payloads {
struct WagonSessionConfig;
}

namespace wagon {

class WagonCustomerEntity;
class WagonCustomerPoint;
class WagonCustomerSystem;
class WagonPlayer;
struct WagonGameState;

// Handles orders: gives the customers the products that the player brings, adds up the score, and reports to
// the server.
class WagonOrderSystem final : public WagonSystem {
 public:
  void Create(const WagonGameSetup& setup) override;
  void Update(WagonGameState& gameState) override;
  void Clear(WagonGameState& gameState) override;

  void AddOrder(WagonCustomerEntity& customerEntity);
  void OnPlayerInteract(WagonPlayer& player, WagonCustomerPoint& point);
  void SwitchOrderTimers(bool isActive);  // also for later orders

 private:
  const WagonGameTemplate* _library = nullptr;
  const WagonSessionConfig* _sessionConfig = nullptr;
  WagonGameState* _gameState = nullptr;
  Ref<WagonCustomerSystem> _customerSystem;
  bool _isOrderTimerActive = true;
  std::set<uint32_t> _completedOrders;  // the uids of their customers
  LazyInjection<IRKCommandDispatcher> _commandDispatcher;
  LazyInjection<IRKCommandServer> _server;
};

}  // namespace wagon
