#pragma once

#include "game/data/FeatureType.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Knows whether one feature is unlocked. All windows and buttons that the feature locks share one presenter.
class IUnlockableFeaturePresenter : public Tracked {
 public:
  virtual ~IUnlockableFeaturePresenter() = default;
  Event<bool> onStatusChanged;

  virtual FeatureType feature() const = 0;
  virtual bool status() const = 0;
};

}  // namespace gui
