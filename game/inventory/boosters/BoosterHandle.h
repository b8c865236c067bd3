#pragma once

#include <optional>
#include <vector>

#include "game/data/Reward.h"
#include "game/data/items/MiscItemTemplate.h"
#include "libs/base/Delegate.h"

namespace inventory {

// Reports whether the opening of a loot box succeeded. There is one callback for success and one for failure.
// If the result is already known when its callback is set, the callback is called at once.
class BoosterHandle {
 public:
  using OnOpened = Delegate<const MiscItemTemplate&, const std::vector<Reward>&>;
  using OnRefused = Delegate<const MiscItemTemplate*>;  // null if the game's data has no such box

  explicit BoosterHandle(const MiscItemTemplate* item) : _item(item) {}

  std::string_view booster() const { return _item ? _item->ident : std::string_view(); }

  BoosterHandle& OnComplete(OnOpened action);
  BoosterHandle& OnFailed(OnRefused action);
  void SetResult(bool success, std::vector<Reward> rewards = {});

 private:
  void Tell();

  const MiscItemTemplate* _item;
  OnOpened _onComplete;
  OnRefused _onFailed;
  std::optional<bool> _success;
  std::vector<Reward> _rewards;
};

}  // namespace inventory
