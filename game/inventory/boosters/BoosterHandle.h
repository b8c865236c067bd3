#pragma once

#include <optional>
#include <vector>

#include "game/data/Reward.h"
#include "game/data/items/MiscItemTemplate.h"
#include "libs/base/Delegate.h"

namespace inventory {

// The opening of one loot box. It has one callback for success and one for a refusal; setting a new callback
// replaces the earlier one. If the outcome is already known, its callback is called at once.
class BoosterHandle {
 public:
  using OnOpened = Delegate<const MiscItemTemplate&, const std::vector<Reward>&>;
  using OnRefused = Delegate<const MiscItemTemplate*>;  // null for a box that the data doesn't know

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
