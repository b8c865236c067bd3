#pragma once

#include <optional>
#include <vector>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/WagonTimerComponent.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace wagon {

class WagonCustomerEntity;
class WagonCustomerPoint;

// What a customer at the counter has ordered, how long he still waits, and what he pays.
class WagonOrderEntity final : public Tracked {
 public:
  WagonOrderEntity(WagonCustomerEntity& customer, std::vector<WagonProductTemplate> products,
                   const WagonSessionConfig& sessionConfig);

  const Ref<WagonCustomerEntity> customer;
  const Ref<WagonCustomerPoint> point;
  const std::vector<WagonProductTemplate> products;
  const int32_t maxScore;
  const float waitTime;
  WagonTimerComponent timer;
  Event<> orderCompleted;
  Event<size_t> orderPartCompleted;  // passes the index of the served product in `products`

  // Offers the customer a product. If he takes it, returns the command that reports this to the server. The
  // caller must set the command's `key`.
  std::optional<RKWagonGameDealCompleteCommand> TakeProduct(const WagonProductTemplate& product);

  // Returns the index in WagonSessionConfig's `score_tips_coef` for the time that the customer has waited.
  // For a customer in a hurry, the index is always 1.
  int32_t GetKoefIndex() const;
  // Returns the percentage of `maxScore` that the customer pays if he is served now. For a customer in a
  // hurry, the number `maxScore` is also the percentage.
  int32_t GetScoreKoef() const;
  float GetRelativeTimeLeft() const;

  bool completed() const { return _completed; }  // served, or timed out
  bool fullyCompleted() const { return _fullyCompleted; }
  int32_t totalScore() const { return _totalScore; }

  void SwitchTimer(bool active) { timer.active = active; }
  void SpawnBubble();
  void Clear();

 private:
  void OnTick();
  void OnTimeOut();
  void SetCompleted();

  const WagonSessionConfig& _sessionConfig;
  std::vector<bool> _productState;
  int32_t _totalScore = 0;
  bool _completed = false, _fullyCompleted = false;
  LazyInjection<IRKCommandDispatcher> _dispatcher;
};

}  // namespace wagon
