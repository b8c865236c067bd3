#pragma once

#include "game/data/FeatureType.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Whether one feature is unlocked. Everything that this feature locks shares one such object.
class IUnlockableFeaturePresenter : public Tracked {
 public:
  virtual ~IUnlockableFeaturePresenter() = default;
  Event<bool> onStatusChanged;

  virtual FeatureType feature() const = 0;
  virtual bool status() const = 0;
};

}  // namespace gui
