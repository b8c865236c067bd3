#pragma once

#include <vector>

#include "game/data/Reward.h"
#include "game/data/settings/SettingsTemplate.h"

namespace data {
class ISettingsDict;
}
namespace inventory {
class InventoryItem;
}

namespace gui {

// Decides for which rewards and crafted items a window is shown.
class RewardShowSettings {
 public:
  RewardShowSettings() = default;  // shows every crafted item, but no reward
  explicit RewardShowSettings(const ISettingsDict& settings);

  bool NeedToShow(const Reward& reward) const;
  bool NeedToShow(const inventory::InventoryItem& item) const;

 private:
  const SettingsTemplate::RewardPreviewSettings* Find(RewardType type) const;
  std::vector<SettingsTemplate::RewardPreviewSettings> _showSettings;
};

}  // namespace gui
