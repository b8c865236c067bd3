#pragma once

#include <cstdint>

namespace player {

// Asks the player to rate the game.
class IRateService {
 public:
  virtual ~IRateService() = default;
  // Asks for a rating after several deals with gamblers, unless the player is new or was asked not long ago.
  virtual void TryRateAfterBuy(int32_t buyCount, int32_t gamblerTransactionsCountInRow) = 0;
  // Asks for a rating at once, without any condition.
  virtual void RequestShowRate() = 0;
};

}  // namespace player
