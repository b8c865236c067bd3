#pragma once

#include "game/data/FeatureType.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Tells buttons and other objects whether a feature is unlocked. Each feature has one presenter.
class IUnlockableFeaturePresenter : public Tracked {
 public:
  virtual ~IUnlockableFeaturePresenter() = default;
  Event<bool> onStatusChanged;  // true: the feature is unlocked

  virtual FeatureType feature() const = 0;
  virtual bool status() const = 0;
};

}  // namespace gui
