#pragma once

#include <memory>

#include "engine/Math.h"
#include "engine/motion/Animator.h"
#include "game/customisation/CustomisationItem.h"
#include "game/inventory/InventoryItemInfo.h"

namespace data {
struct ClientData;
}
namespace scene {
class CustomisableHumanView;
}

namespace rungame {

class RunGameUnitView : public Component {
 public:
  AUTHORED(Transform, bubblePosition);
  AUTHORED(Transform, hitPosition);
  OPTIONAL(Transform, attackEffectPosition);  // where the unit's shots begin
  SETTING(bool, rotateToTarget, true);

  virtual void SetAnimationTrigger(Animator::Name trigger) {}
  virtual void SetAnimationKey(Animator::Name key, bool value) {}
  void SetTargetRotation(const Vector3& direction, bool instant);

  void SetAbilitySound(std::string ability);
  void SetWeaponSound(std::string weapon);
  void PlaySoundEvent(const std::string& eventName);

 protected:
  void Started() override;
  void Frame() override;
  void TakeLight();

 private:
  std::optional<Vector3> _targetRotation;
};

// A unit that looks like a person, with clothes and gear. Call Init before the other functions.
class RunGameCustomisableUnitView final : public RunGameUnitView {
 public:
  static constexpr const char* TemplateName = "CustomisableHumanoid";
  RunGameCustomisableUnitView();
  ~RunGameCustomisableUnitView() override;

  void Init(customisation::CustomisationItems customisations,
            const std::vector<inventory::InventoryItemInfo>& inventory, std::string color);
  void AddWeapon(const std::string& ident, const ClientData& clientData);
  void EquipInventoryItem(const inventory::InventoryItemInfo& item);
  void RemoveInventoryItem(const std::string& ident);

  void SetAnimationTrigger(Animator::Name trigger) override;
  void SetAnimationKey(Animator::Name key, bool value) override;
  Ref<Animator> GetAnimator();

 private:
  std::unique_ptr<scene::CustomisableHumanView> _view;
};

// A creature whose looks are fixed by its template.
class RunGameUniqueUnitView final : public RunGameUnitView {
 public:
  void Init();
  void SetAnimationTrigger(Animator::Name trigger) override { _animator->SetTrigger(trigger); }
  void SetAnimationKey(Animator::Name key, bool value) override { _animator->SetBool(key, value); }

 private:
  Ref<Animator> _animator;
};

// Part of a weapon's model: where its shots begin, and its sound.
class RunGameWeaponView final : public Component {
 public:
  AUTHORED(Transform, shotPosition);
  SETTING(std::string, sound);
};

}  // namespace rungame
