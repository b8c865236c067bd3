/*
 * Brings customers into the scene and takes them out again. WagonCustomerSpawnSystem asks the
 * server for customers at an interval, queues the answers, and turns one at a time into a model
 * when a place is free. WagonCustomerSystem then takes a place, dresses the customer, and creates
 * his view and entity. The place comes back through ReturnStandToActivePool, while the customer
 * himself stays in the list until his state machine marks him ready for despawn.
 */
#include "game/wagon/customers/WagonCustomerSystems.h"

#include <algorithm>
#include <memory>
#include <string>
#include <utility>

#include "core/commands/BackName.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/customers/looks/IGearService.h"
#include "game/customisation/CustomizationObjectType.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/Rarity.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "game/scene/render/ReColorPalette.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/customers/WagonCustomerEntity.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/customers/WagonCustomerView.h"
#include "game/wagon/customers/WagonOrderSystem.h"
#include "game/wagon/simulation/WagonGameState.h"
#include "game/wagon/simulation/WagonSystems.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon {

void WagonCustomerSystem::Create(const WagonGameSetup& setup) {
  WagonGameState& state = setup.gameState;
  for (const auto& view : state.wagonRoot->GetAllInChildren<WagonCustomerPointView>()) {
    // The game state owns the points; `_activePoints` refers to the same objects and lists those
    // that are free.
    state.customerPoints.push_back(std::make_shared<WagonCustomerPoint>(view));
    _activePoints.push_back(state.customerPoints.back().get());
  }
  _despawnPoints = state.wagonRoot->GetAllInChildren<WagonCustomerDespawnPointView>();
  _orderSystem = &setup.systems.orderSystem;
}

void WagonCustomerSystem::Update(WagonGameState& gameState) {
  // Loops over a copy, because the erase below changes the real list and would break the
  // iteration. The copy also keeps the customer alive until the loop ends.
  for (const std::shared_ptr<WagonCustomerEntity>& customer : std::vector(gameState.customers)) {
    customer->Update();
    if (!customer->readyForDespawn()) continue;
    customer->Despawn();
    std::erase(gameState.customers, customer);
  }
}

void WagonCustomerSystem::Clear(WagonGameState& gameState) {
  // The list is emptied before the first Despawn, so nothing called from there finds a customer
  // who is half gone.
  for (const auto& customer : std::exchange(gameState.customers, {})) customer->Despawn();
  for (const auto& point : gameState.customerPoints) point->Clear();
}

// At least one place must be free, so check CanSpawnNow first. The place is chosen before the
// entity is made, because the view's Init takes the spawn position from it.
void WagonCustomerSystem::SpawnCustomer(WagonGameState& state, WagonCustomerModel model) {
  model.stand = _activePoints.at(Chance().Range(0, int32_t(_activePoints.size())));
  std::erase(_activePoints, model.stand);
  Dress(model);
  auto view = TheTemplates().Copy<WagonCustomerView>(RESOURCE_PATH, state.wagonRoot);
  // Reads the model before it is moved into the entity below.
  WagonStats().CustomerSpawn(model.uid);
  // The exit function and the order delegate are kept by the customer. The first captures this
  // system, which must therefore outlive him.
  state.customers.push_back(std::make_shared<WagonCustomerEntity>(
      std::move(model), view, [this](const Vector3& from) { return GetClosestDespawn(from); },
      Delegate<WagonCustomerEntity&>(_orderSystem.get(), &WagonOrderSystem::AddOrder)));
}

void WagonCustomerSystem::Dress(WagonCustomerModel& model) {
  constexpr auto kind = customisation::CustomizationObjectType::customers;
  LazyInjection<customisation::ICustomisationManager> wardrobes;
  model.customisationItems = wardrobes->GetRandomCustomisationFor(kind);
  // Without a color from the manager, the model's color stays empty.
  if (const scene::ReColorPaletteColor* color = wardrobes->GetRandomColorFor(kind)) model.color = color->name;

  IInventoryLibrary& goods = *LazyInjection<IInventoryLibrary>();
  customers::ForbiddenGearFilter noWeapons(customers::ForbiddenGearFilter::Names{"Weapon"});
  for (const auto& gear :
       LazyInjection<customers::IGearService>()->CreateGear({}, customers::IGearService::AnyLevel, noWeapons))
    if (const InventoryItemTemplate* item = goods[gear.item])
      model.inventory.push_back({item, Rarity::common});
}

// Call it once per customer. A second call would list his place twice, and two new customers could
// be sent to it.
void WagonCustomerSystem::ReturnStandToActivePool(WagonCustomerEntity& customer,
                                                  bool isOrderCompletedWithScore, bool orderFullyCompleted) {
  _activePoints.push_back(customer.model.stand);
  customer.OrderCompleted(isOrderCompletedWithScore, orderFullyCompleted);
  WagonStats().CustomerLeave(customer.model);
}

// If the scene has no exits, the customer vanishes where he stands.
Vector3 WagonCustomerSystem::GetClosestDespawn(const Vector3& forPosition) const {
  auto nearest = std::ranges::min_element(_despawnPoints, {}, [&](const auto& exit) {
    // Squared lengths give the same order as real distances without a square root: 9 and 4 compare
    // like 3 and 2.
    return (exit->transform().position() - forPosition).squaredLength();
  });
  return nearest == _despawnPoints.end() ? forPosition : (*nearest)->transform().position();
}

// ---- new customers

void WagonCustomerSpawnSystem::Create(const WagonGameSetup& setup) {
  _library = &setup.library;
  _customerSystem = &setup.systems.customerSystem;
  _walkSpeed = setup.sessionConfig.config.customer_speed;
  // This is the starting value; a RKWagonGameSetTickCommand from the server replaces it.
  _stageSpawnInterval = setup.sessionConfig.spawn_tick;
  _dispatcher->AddHandler(this, &WagonCustomerSpawnSystem::OnSpawnCustomer);
  _dispatcher->AddHandler(this, &WagonCustomerSpawnSystem::OnSetTick);
}

void WagonCustomerSpawnSystem::Update(WagonGameState& gameState) {
  // The cooldown starts at 0, so the first request goes out as soon as time passes and the server
  // is open. While it is closed the cooldown keeps falling, and the request follows on opening.
  // With an interval of 3, the next one comes a little over 3 seconds later; an interval of 0 asks
  // in every frame in which time passes.
  if (_stageSpawnInterval > -1 && (_spawnCooldown -= gameState.deltaTime) < 0 &&
      _server->IsOpen(BackName::WagonGame)) {
    _server->SendCommandToServer(
        RKWagonGameTickSpawnCommand{.key = gameState.key, .time = gameState.elapsedTimer.timePassed()},
        BackName::WagonGame);
    _spawnCooldown = _stageSpawnInterval;
  }
  // At most one customer enters per frame, in order of arrival. The others stay queued until a
  // place is free.
  if (_pending.empty() || !CanSpawn()) return;
  RKWagonGameSpawnCustomerCommand message = std::move(_pending.front());
  // Removed before Spawn, so a message that Spawn rejects isn't tried again.
  _pending.pop_front();
  Spawn(gameState, message);
}

void WagonCustomerSpawnSystem::Spawn(WagonGameState& gameState,
                                     const RKWagonGameSpawnCustomerCommand& message) {
  // The score starts with the bonus, and the loop below adds the products: a bonus of 10 with
  // products worth 30 and 20 gives 60. A speed factor of 0 counts as 1, so the customer doesn't
  // stand still.
  WagonCustomerModel model{.uid = message.uid,
                           .ident = message.ident,
                           .waitTime = message.wait_time,
                           .orderDelay = message.order_delay,
                           .products = message.products,
                           .inHurry = message.in_hurry > 0,
                           .score = message.bonus_score,
                           .walkSpeed = _walkSpeed * (message.speed_koef == 0 ? 1 : message.speed_koef)};
  for (const std::string& ident : message.products) {
    const WagonProductTemplate* product = _library->products.Find(ident);
    // One unknown product cancels the whole customer. No place has been taken yet, so nothing
    // needs to be undone.
    if (!product)
      return CustomLog::LogError(Format("Customer {0} orders the unknown product {1}", message.uid, ident));
    model.score += product->score;
  }
  _customerSystem->SpawnCustomer(gameState, std::move(model));
}

// Undoes Create: the handlers were added with a pointer to this system, so they must go before it
// does.
void WagonCustomerSpawnSystem::Clear(WagonGameState&) {
  _pending.clear();
  _dispatcher->RemoveHandler<RKWagonGameSpawnCustomerCommand>();
  _dispatcher->RemoveHandler<RKWagonGameSetTickCommand>();
}

}  // namespace wagon
