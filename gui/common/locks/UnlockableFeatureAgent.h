#pragma once

#include "game/data/FeatureType.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Subscription.h"

namespace gui {

// Tells its owner whether a feature is unlocked. `onStatusChanged` is called by Bind, and at each change.
//
//   _unlockable.Bind(FeatureType::guild, {this, &MenuItemView::OnStatusChanged});
class UnlockableFeatureAgent {
 public:
  UnlockableFeatureAgent() = default;
  UnlockableFeatureAgent(const UnlockableFeatureAgent&) = delete;
  UnlockableFeatureAgent& operator=(const UnlockableFeatureAgent&) = delete;

  // Replaces the feature that was bound before.
  void Bind(FeatureType featureType, Delegate<bool> onStatusChanged);
  void Clear() { _binding = {}; }
  bool isAvalable() const { return _isAvailable; }

 private:
  Subscription _binding;
  bool _isAvailable = false;
};

}  // namespace gui
