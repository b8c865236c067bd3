/*
 * Follows one customer's order from the start of its timer until it is fully served or time runs
 * out. TakeProduct marks products as served, and OnTick turns the time used into the customer's
 * mood. Both endings set the score and then go through SetCompleted, which announces the result.
 */
#include "game/wagon/customers/WagonOrderEntity.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/WagonGUISettings.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/customers/WagonCustomerEntity.h"
#include "game/wagon/customers/WagonCustomerModel.h"
#include "game/wagon/customers/WagonCustomerPoint.h"
#include "game/wagon/customers/WagonCustomerView.h"

namespace wagon {

// `_productState` takes its size from the member `products`, since `ordered` has been moved from.
// `products` must therefore be declared before it.
WagonOrderEntity::WagonOrderEntity(WagonCustomerEntity& customerEntity,
                                   std::vector<WagonProductTemplate> ordered,
                                   const WagonSessionConfig& sessionConfig)
    : customer(&customerEntity),
      point(customerEntity.model.stand),
      products(std::move(ordered)),
      maxScore(customerEntity.model.score),
      waitTime(customerEntity.model.waitTime),
      _sessionConfig(sessionConfig),
      _productState(products.size()) {
  timer.SetTimer(waitTime, sessionConfig.config.order_delay);
  timer.tick.AddListener(this, &WagonOrderEntity::OnTick);
  timer.complete.AddListener(this, &WagonOrderEntity::OnTimeOut);
  WagonStats().CustomerTimerStart(customerEntity.model);
}

// Serves the first open product with this ident and returns the message about it, or nothing if no
// open product matches. In an order of A, B, A, the first A fills position 0 and the second fills
// position 2.
std::optional<RKWagonGameDealCompleteCommand> WagonOrderEntity::TakeProduct(
    const WagonProductTemplate& product) {
  const WagonCustomerModel& model = customer->model;
  std::optional<RKWagonGameDealCompleteCommand> deal;
  for (size_t i = 0; i < products.size() && !deal; ++i) {
    if (_productState[i] || products[i].ident != product.ident) continue;
    _productState[i] = true;
    deal = {.customer = {.uid = model.uid, .product = product.ident, .time = timer.timePassed()}};
    orderPartCompleted.Raise(i);
  }

  if (!std::ranges::count(_productState, false)) {
    // Multiplied in 64 bits, so a large score can't overflow before the division. Fractions are
    // dropped: 255 at 50 percent gives 127.
    _totalScore = int32_t(int64_t(maxScore) * GetScoreKoef() / 100);
    _fullyCompleted = true;
    SetCompleted();
    WagonStats().CustomerOrderComplete(model, timer.timeLeft);
  } else if (deal) {
    // The bonus is a percentage of the full waiting time: 10 percent of 60 seconds adds 6. AddTime
    // stops at the start time, so 57 seconds left become 60. The cast keeps 10 / 100 from being
    // cut to 0.
    timer.AddTime(float(_sessionConfig.config.bonus_duration_per_product) / 100 * waitTime);
    customer->view->PlayProductTakenAnimation();
    WagonStats().CustomerOrderProgress(model, timer.timeLeft, _productState, product.ident);
  }
  return deal;
}

int32_t WagonOrderEntity::GetKoefIndex() const {
  return customer->model.inHurry ? 1 : _sessionConfig.GetKoefIndex(1 - GetRelativeTimeLeft());
}

int32_t WagonOrderEntity::GetScoreKoef() const {
  int32_t koefIndex;
  return customer->model.inHurry ? maxScore
                                 : _sessionConfig.GetScoreKoef(1 - GetRelativeTimeLeft(), koefIndex);
}

// A start time of 0 would mean a division by zero; it counts as no time left.
float WagonOrderEntity::GetRelativeTimeLeft() const {
  return timer.startTime > 0 ? Clamp01(timer.timeLeft / timer.startTime) : 0;
}

void WagonOrderEntity::SpawnBubble() {
  _dispatcher->DispatchCommand(WagonCreateOrderCommand{.orderEntity = this});
}

void WagonOrderEntity::Clear() {
  timer.Clear();
  orderCompleted.Clear();
}

void WagonOrderEntity::OnTick() {
  // Runs on each tick, but an unchanged mood has no visible effect.
  customer->SetCustomerSatisfaction(
      WagonGUISettings::GetTimerVisualSettings(GetKoefIndex()).satisfactionEmoji);
}

// The customer pays only for what he has got, at the percentage for customers who waited too long.
void WagonOrderEntity::OnTimeOut() {
  if (_completed) return;  // served in this same frame
  // The 1 means that the whole time is used up.
  int32_t koefIndex, koef = _sessionConfig.GetScoreKoef(1, koefIndex);
  // Each product is rounded down by itself, and the bonus isn't paid: at 50 percent, served
  // products worth 30 and 25 give 15 + 12 = 27.
  for (size_t i = 0; i < products.size(); ++i)
    if (_productState[i]) _totalScore += koef * products[i].score / 100;
  SetCompleted();
  WagonStats().CustomerTimerExpired(customer->model, _productState);
}

// Set `_totalScore` before calling this, because the handlers run inside it. `_completed` comes
// first so that they already see a finished order.
void WagonOrderEntity::SetCompleted() {
  _completed = true;
  _dispatcher->DispatchCommand(WagonCompleteOrderCommand{.orderEntity = this});
  orderCompleted.Raise();
}

}  // namespace wagon
