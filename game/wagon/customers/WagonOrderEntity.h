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
  Event<size_t> orderPartCompleted;  // with the product's index in `products`

  // If the customer takes the product, returns the report for the server. The caller must set its `key`.
  std::optional<RKWagonGameDealCompleteCommand> TakeProduct(const WagonProductTemplate& product);

  // The index in `score_tips_coef` for the time that the customer has waited. Always 1 if he is in a hurry.
  int32_t GetKoefIndex() const;
  // The percentage of `maxScore` that the customer pays if he is served now. If he is in a hurry, `maxScore`
  // is also the percentage.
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
