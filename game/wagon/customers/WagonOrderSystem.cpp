/*
 * Follows an order from its creation to its payment. AddOrder puts it into the game state's list,
 * a tap on a counter place leads to OnPlayerInteract, which offers the carried product to the
 * order there, and Update takes completed orders off the list, adds their score and hands the
 * customer back to the customer system. Create must run first, because it stores the pointers that
 * these methods use.
 */
#include "game/wagon/customers/WagonOrderSystem.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/commands/BackName.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/customers/WagonCustomerEntity.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/customers/WagonCustomerSystems.h"
#include "game/wagon/customers/WagonOrderEntity.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "game/wagon/player/WagonPlayer.h"
#include "game/wagon/simulation/WagonGameState.h"
#include "game/wagon/simulation/WagonSystems.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon {

void WagonOrderSystem::Create(const WagonGameSetup& setup) {
  _library = &setup.library;
  _sessionConfig = &setup.sessionConfig;
  _gameState = &setup.gameState;
  _customerSystem = &setup.systems.customerSystem;
  for (const auto& point : _gameState->customerPoints)
    point->BindPlayerInteract({this, &WagonOrderSystem::OnPlayerInteract});
}

void WagonOrderSystem::AddOrder(WagonCustomerEntity& customerEntity) {
  std::vector<WagonProductTemplate> products;
  for (const std::string& ident : customerEntity.model.products)
    products.push_back(_library->products.At(ident));
  auto order = std::make_shared<WagonOrderEntity>(customerEntity, std::move(products), *_sessionConfig);
  // An order that comes in while the timers are switched off must not run down, so it takes over
  // the current setting.
  if (!_isOrderTimerActive) order->SwitchTimer(false);
  _gameState->orders.push_back(order);
  order->SpawnBubble();
}

void WagonOrderSystem::OnPlayerInteract(WagonPlayer& player, WagonCustomerPoint& point) {
  // A completed order stays in the list until Update removes it, so it is skipped here. Otherwise
  // it could catch a tap meant for a newer order at the same place.
  auto order = std::ranges::find_if(_gameState->orders,
                                    [&](const auto& it) { return !it->completed() && it->point == &point; });
  if (!player.carryingProduct() || order == _gameState->orders.end()) return;

  std::optional<RKWagonGameDealCompleteCommand> deal =
      (*order)->TakeProduct(player.carryingProduct()->product());
  // The order decides before the product is dropped, so after a refusal this method leaves the
  // product with the player.
  if (!deal) return player.OnGiveWrongProduct();
  Ref<WagonProductView> product = player.DropProduct(false);
  product->Despawn();
  deal->key = _gameState->key;
  if (_server->IsOpen(BackName::WagonGame)) _server->SendCommandToServer(*deal, BackName::WagonGame);
}

void WagonOrderSystem::SwitchOrderTimers(bool isActive) {
  for (const auto& order : _gameState->orders) order->SwitchTimer(isActive);
  _isOrderTimerActive = isActive;
}

void WagonOrderSystem::Update(WagonGameState& gameState) {
  bool hasScored = false;
  // The loop goes over a copy, because it erases from the real list. The copy's shared pointers
  // also keep each order alive for the lines after the erase.
  for (const std::shared_ptr<WagonOrderEntity>& order : std::vector(gameState.orders)) {
    if (!order->completed()) continue;
    std::erase(gameState.orders, order);
    order->Clear();
    uint32_t uid = order->customer->model.uid;
    // The insertion succeeds only for a new uid, so a customer is counted and reported once: of
    // two completed orders for uid 7, only the first adds its score.
    if (_completedOrders.insert(uid).second) {
      gameState.score += order->totalScore();
      hasScored |= order->totalScore() != 0;
      if (_server->IsOpen(BackName::WagonGame))
        _server->SendCommandToServer(
            RKWagonGameCustomerLeaveCommand{.key = gameState.key,
                                            .customer = {.uid = uid, .time = order->timer.timePassed()}},
            BackName::WagonGame);
    } else {
      CustomLog::LogError(Format("Customer uid {0} is already in completed list, aborting!", uid));
    }
    _customerSystem->ReturnStandToActivePool(*order->customer, hasScored, order->fullyCompleted());
  }
  if (!hasScored) return;
  // Sent once per call with the new total: two orders worth 30 and 20 raise the score by 50, but
  // cause one command.
  _commandDispatcher->DispatchCommand(WagonUpdateScoreCommand{.score = gameState.score});
  WagonStats().CheckStarAquire();
}

void WagonOrderSystem::Clear(WagonGameState& gameState) {
  for (const auto& order : gameState.orders) order->Clear();
}

}  // namespace wagon
