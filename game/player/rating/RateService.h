#pragma once

#include "engine/device/services/AppReview.h"
#include "game/player/rating/IRateService.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace commands {
class IServerTimeModel;
}
namespace data {
class ISettingsDict;
}

namespace player {

class IPlayerManager;

// Asks for a rating with the store's own dialog. If that fails, opens the game's page in the store.
class RateService final : public IRateService, public Tracked {
 public:
  RateService(ISettingsDict& settings, IServerTimeModel& time, IPlayerManager& player)
      : _settings(settings), _time(time), _player(player) {}

  void TryRateAfterBuy(int32_t buyCount, int32_t gamblerTransactionsCountInRow) override;
  void RequestShowRate() override;

 private:
  void OnReviewEnded(ReviewError error);

  ISettingsDict& _settings;
  IServerTimeModel& _time;
  IPlayerManager& _player;
};

}  // namespace player
