#pragma once

#include <cstdint>

namespace player {

// Asks the player to rate the game, if he has just been lucky, wasn't asked lately and isn't new.
class IRateService {
 public:
  virtual ~IRateService() = default;
  virtual void TryRateAfterBuy(int32_t buyCount, int32_t gamblerTransactionsCountInRow) = 0;
  // Asks at once, whatever the player has done.
  virtual void RequestShowRate() = 0;
};

}  // namespace player
