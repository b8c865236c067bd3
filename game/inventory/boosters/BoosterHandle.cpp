/*
 * Delivers the result of opening a loot box as soon as both the result and a callback are there,
 * whichever comes first.
 */
#include "game/inventory/boosters/BoosterHandle.h"

namespace inventory {

BoosterHandle& BoosterHandle::OnComplete(OnOpened action) {
  _onComplete = std::move(action);
  Tell();
  return *this;
}

BoosterHandle& BoosterHandle::OnFailed(OnRefused action) {
  _onFailed = std::move(action);
  Tell();
  return *this;
}

void BoosterHandle::SetResult(bool success, std::vector<Reward> rewards) {
  _success = success;
  _rewards = std::move(rewards);
  Tell();
}

void BoosterHandle::Tell() {
  if (!_success) return;
  // Both callbacks are emptied before the call, so neither can run a second time.
  OnOpened onComplete = std::exchange(_onComplete, {});
  OnRefused onFailed = std::exchange(_onFailed, {});
  if (*_success)
    onComplete(*_item, _rewards);
  else
    onFailed(_item);
}

}  // namespace inventory
