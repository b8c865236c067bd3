/*
 * Applies the status of a feature to a scene object. Started or SetFeature binds the agent, the
 * agent calls OnStatusChanged, and that calls the Apply of the concrete class, which switches a
 * button, an object or a lock reason. The proxy button also remembers the reason it has set, so
 * that it can take back exactly that one.
 */
#include "gui/common/locks/UnlockableFeatureComponents.h"

#include "core/container/LazyInjection.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Controls.h"
#include "game/player/IFeatureManager.h"
#include "gui/controls/ButtonProxy.h"

namespace gui {
namespace {

// Features without an entry here are shown with the general reason feature_lock.
constexpr std::pair<FeatureType, ButtonLockReasons> Reasons[] = {
    {FeatureType::heroes, ButtonLockReasons::heroes_lock_until},
    {FeatureType::city, ButtonLockReasons::city_lock_until},
    {FeatureType::decor, ButtonLockReasons::decor_lock_until},
    {FeatureType::expand, ButtonLockReasons::expand_lock_until},
    {FeatureType::windows, ButtonLockReasons::windows_lock_until},
    {FeatureType::surface, ButtonLockReasons::surface_lock_until},
    {FeatureType::design, ButtonLockReasons::design_lock_until},
    {FeatureType::showcase, ButtonLockReasons::showcase_lock_until},
    {FeatureType::guild, ButtonLockReasons::guild_lock_until},
    {FeatureType::carpet, ButtonLockReasons::carpets_lock_until},
    {FeatureType::town_defence_tutorial_completed, ButtonLockReasons::town_defence_tutorial_completed},
    {FeatureType::stock_map_item, ButtonLockReasons::map_item_stock_lock},
    {FeatureType::global_map, ButtonLockReasons::map_locked},
    {FeatureType::guild_chat, ButtonLockReasons::guild_chat_lock_until}};

}  // namespace

void UnlockableFeatureComponent::Started() {
  LazyInjection<player::IFeatureManager> features;
  // A feature that the manager doesn't know is never bound. Its presenter would report it as
  // locked, and the object would stay locked.
  if (features && features->GetFeature(_featureType)) SetFeature(_featureType);
}

void UnlockableFeatureComponent::SetFeature(FeatureType type) {
  _featureType = type;
  // With no feature to wait for, the object counts as unlocked. The old binding must go first, or
  // the earlier feature could still lock the object.
  if (type == FeatureType::unknown) {
    _unlockable.Clear();
    return OnStatusChanged(true);
  }
  _unlockable.Bind(type, {this, &UnlockableFeatureComponent::OnStatusChanged});
}

void UnlockableFeatureComponent::OnStatusChanged(bool isAvailable) {
  _locked = !isAvailable;
  // Apply comes before the event, so listeners find the object already switched.
  Apply(isAvailable);
  onStatusChanged.Raise(isAvailable);
}

void UnlockableFeatureButtonInteractive::Apply(bool isAvailable) {
  object().Get<Button>()->SetInteractable(isAvailable);
}

void UnlockableFeatureSceneObject::Apply(bool isAvailable) {
  if (_unlockTarget) _unlockTarget->SetActive(isAvailable);
}

void UnlockableFeatureProxyButton::SetupCustomLockReason(ButtonLockReasons reason) {
  _customLockReason = reason;
  // A lock that is already shown changes to the new reason at once. Otherwise the reason is just
  // kept for the next lock.
  if (locked()) Apply(false);
}

ButtonLockReasons UnlockableFeatureProxyButton::GetButtonLockReason() const {
  // A custom reason wins over the table; the default feature_lock means that none was chosen.
  if (_customLockReason == ButtonLockReasons::feature_lock)
    for (auto [feature, reason] : Reasons)
      if (feature == featureType()) return reason;
  return _customLockReason;
}

// GetButtonLockReason may return another reason later, but the button must be unlocked with the same one.
void UnlockableFeatureProxyButton::Apply(bool isAvailable) {
  Ref<ButtonProxy> button = object().Get<ButtonProxy>();
  ButtonLockReasons reason = isAvailable ? ButtonLockReasons::none : GetButtonLockReason();
  // `_lockedFor` holds the one reason that this component has set on the button, or none.
  ButtonLockReasons before = std::exchange(_lockedFor, reason);
  if (reason == before) return;
  // The new lock is set before the old one is removed, so the button isn't without a lock in
  // between. For example, from guild_lock_until to map_locked it briefly has both.
  if (reason != ButtonLockReasons::none) button->SetLock(reason, true);
  if (before != ButtonLockReasons::none) button->SetLock(before, false);
}

}  // namespace gui
