#pragma once

#include <cstdint>

namespace player {

// Asks the player to rate the game.
class IRateService {
 public:
  virtual ~IRateService() = default;
  // Asks for a rating only if the player has just made enough deals with gamblers (a kind of customer). New
  // players, and players who were asked not long ago, aren't asked.
  virtual void TryRateAfterBuy(int32_t buyCount, int32_t gamblerTransactionsCountInRow) = 0;
  // Asks for a rating at once, without any condition.
  virtual void RequestShowRate() = 0;
};

}  // namespace player
