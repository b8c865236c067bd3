#pragma once

#include "engine/scene/Component.h"
#include "gui/common/locks/UnlockableFeatureAgent.h"
#include "gui/controls/ButtonLockReasons.h"
#include "libs/base/Event.h"

namespace gui {

// Keeps something locked until its feature is unlocked, from its first frame on. A template's feature that
// the data doesn't name locks nothing.
class UnlockableFeatureComponent : public Component {
 public:
  Event<bool> onStatusChanged;  // whether it is available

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

// Switches off the engine's button on its object.
class UnlockableFeatureButtonInteractive final : public UnlockableFeatureComponent {
  void Apply(bool isAvailable) override;
};

// Hides its target while the feature is locked.
class UnlockableFeatureSceneObject final : public UnlockableFeatureComponent {
  void Apply(bool isAvailable) override;
  OPTIONAL(SceneObject, _unlockTarget);
};

// Locks the ButtonProxy on its object, so that a tap says what unlocks it.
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
