#pragma once

#include "engine/scene/Component.h"
#include "gui/common/locks/UnlockableFeatureAgent.h"
#include "gui/controls/ButtonLockReasons.h"
#include "libs/base/Event.h"

namespace gui {

// Locks a button or hides an object until a feature is unlocked. If the game's data doesn't contain the
// feature, nothing is locked or hidden.
class UnlockableFeatureComponent : public Component {
 public:
  Event<bool> onStatusChanged;  // true: the feature is unlocked

  FeatureType featureType() const { return _featureType; }
  void SetFeature(FeatureType type);
  bool locked() const { return _locked; }

 protected:
  virtual void Apply(bool isAvailable) = 0;
  void Started() override;

 private:
  void OnStatusChanged(bool isAvailable);

  SETTING(FeatureType, _featureType, FeatureType::unknown);
  UnlockableFeatureAgent _unlockable;
  bool _locked = false;
};

// Disables the Button of the same object while the feature is locked.
class UnlockableFeatureButtonInteractive final : public UnlockableFeatureComponent {
  void Apply(bool isAvailable) override;
};

// Hides `_unlockTarget` while the feature is locked.
class UnlockableFeatureSceneObject final : public UnlockableFeatureComponent {
  void Apply(bool isAvailable) override;
  OPTIONAL(SceneObject, _unlockTarget);
};

// Locks the ButtonProxy of the same object until its feature is unlocked. Until then, a tap shows why.
class UnlockableFeatureProxyButton final : public UnlockableFeatureComponent {
 public:
  void SetupCustomLockReason(ButtonLockReasons reason);
  ButtonLockReasons GetButtonLockReason() const;

 private:
  void Apply(bool isAvailable) override;

  SETTING(ButtonLockReasons, _customLockReason, ButtonLockReasons::feature_lock);
  ButtonLockReasons _lockedFor = ButtonLockReasons::none;
};

}  // namespace gui
