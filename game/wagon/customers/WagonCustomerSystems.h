#pragma once

#include <deque>
#include <string_view>
#include <vector>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/container/LazyInjection.h"
#include "engine/Math.h"
#include "game/wagon/customers/WagonCustomerModel.h"
#include "game/wagon/simulation/WagonSystem.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace data {
struct WagonGameTemplate;
}

namespace wagon {

class WagonCustomerDespawnPointView;
class WagonCustomerEntity;
class WagonCustomerPoint;
class WagonOrderSystem;
struct WagonGameState;

// Manages the places at the counter, and the customers who come and go.
class WagonCustomerSystem final : public WagonSystem {
 public:
  static constexpr std::string_view RESOURCE_PATH = "WagonGame/Characters/WagonCustomer";

  void Create(const WagonGameSetup& setup) override;
  void Update(WagonGameState& gameState) override;
  void Clear(WagonGameState& gameState) override;

  bool CanSpawnNow() const { return !_activePoints.empty(); }
  void SpawnCustomer(WagonGameState& state, WagonCustomerModel model);
  // Frees the customer's place at the counter. A new customer can take it while this one is still leaving.
  void ReturnStandToActivePool(WagonCustomerEntity& customer, bool isOrderCompletedWithScore,
                               bool orderFullyCompleted);

 private:
  static void Dress(WagonCustomerModel& model);
  Vector3 GetClosestDespawn(const Vector3& forPosition) const;

  std::vector<Ref<WagonCustomerDespawnPointView>> _despawnPoints;
  std::vector<Ref<WagonCustomerPoint>> _activePoints;  // free places at the counter
  Ref<WagonOrderSystem> _orderSystem;
};

// Regularly asks the server for customers. Each customer comes in as soon as a place at the counter is free.
class WagonCustomerSpawnSystem final : public WagonSystem {
 public:
  void Create(const WagonGameSetup& setup) override;
  void Update(WagonGameState& gameState) override;
  void Clear(WagonGameState& gameState) override;

  bool CanSpawn() const { return _customerSystem->CanSpawnNow(); }

 private:
  void OnSpawnCustomer(const RKWagonGameSpawnCustomerCommand& message) { _pending.push_back(message); }
  void OnSetTick(const RKWagonGameSetTickCommand& message) { _stageSpawnInterval = message.value; }
  void Spawn(WagonGameState& gameState, const RKWagonGameSpawnCustomerCommand& message);

  const WagonGameTemplate* _library = nullptr;
  Ref<WagonCustomerSystem> _customerSystem;
  float _walkSpeed = 0, _spawnCooldown = 0;
  float _stageSpawnInterval = -1;  // seconds between requests for customers; -1 or less: none
  std::deque<RKWagonGameSpawnCustomerCommand> _pending;
  LazyInjection<IRKCommandDispatcher> _dispatcher;
  LazyInjection<IRKCommandServer> _server;
};

}  // namespace wagon
