/*
 * Drives the visible figure of a unit: its turning, its animations and the sounds that go with
 * them. SetTargetRotation only stores a direction unless it is instant, and Frame then eases the
 * figure towards it. A person passes animations and gear on to a view built in Init, and a
 * creature uses the animator that its Init finds, so Init comes before those calls.
 */
#include "game/rungame/stage/RunGameUnitView.h"

#include "engine/scene/SceneObject.h"
#include "game/rungame/stage/RunGameSound.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/render/lights/VolumeLightableObject.h"

namespace rungame {

void RunGameUnitView::Started() {
  // A direction that was set earlier is kept. Otherwise the unit's own direction is stored, so
  // that Frame has a value to read.
  if (!_targetRotation) _targetRotation = transform().forward();
}

void RunGameUnitView::Frame() {
  constexpr float shareOfAFrame = 0.3f;
  if (!rotateToTarget || *_targetRotation == Vector3()) return;
  const Vector3 forward = transform().forward();
  // Each frame covers 0.3 of the angle that is left, so 90 degrees become 63 and then about 44.
  // The turn is quick at first and slows down near its end.
  if (forward != *_targetRotation) transform().SetForward(Slerp(forward, *_targetRotation, shareOfAFrame));
}

void RunGameUnitView::SetTargetRotation(const Vector3& direction, bool instant) {
  _targetRotation = direction.normalized();
  // A zero vector names no direction, so neither this function nor Frame turns the unit towards
  // it.
  if (instant && *_targetRotation != Vector3()) transform().SetForward(*_targetRotation);
}

void RunGameUnitView::TakeLight() {
  scene::VolumeLightableObject::SetupLightForObject(&object(), scene::LightSector::Run);
}

void RunGameUnitView::SetAbilitySound(std::string ability) {
  object().GetOrAdd<SoundPresets>()->OverrideSound({"ability", std::move(ability)});
}

void RunGameUnitView::SetWeaponSound(std::string weapon) {
  object().GetOrAdd<SoundPresets>()->OverrideSound({"weapon", std::move(weapon)});
}

void RunGameUnitView::PlaySoundEvent(const std::string& eventName) {
  object().GetOrAdd<SoundPresets>()->PlaySingle(eventName);
}

void RunGameUniqueUnitView::Init() {
  _animator = object().GetInChildren<Animator>();
  TakeLight();
}

// ---- a person

RunGameCustomisableUnitView::RunGameCustomisableUnitView() = default;
// Defined here, where CustomisableHumanView is a complete type, because the unique_ptr has to be
// able to delete it.
RunGameCustomisableUnitView::~RunGameCustomisableUnitView() = default;

void RunGameCustomisableUnitView::Init(customisation::CustomisationItems customisations,
                                       const std::vector<inventory::InventoryItemInfo>& inventory,
                                       std::string color) {
  // Items are put in the order of their slots, and those with the same slot keep the order they
  // came in.
  std::ranges::stable_sort(customisations, {}, &customisation::CustomisationItem::slot);
  _view = std::make_unique<scene::CustomisableHumanView>(&object(), inventory, std::move(customisations),
                                                         std::move(color));
  TakeLight();
}

void RunGameCustomisableUnitView::AddWeapon(const std::string& ident, const ClientData& clientData) {
  _view->EquipInventoryItem(ident, clientData, Rarity::common);
  // The weapon has to be equipped by now, since its RunGameWeaponView is looked for among this
  // object's children. If there is none, the shot position and the sound stay as they were.
  Ref<RunGameWeaponView> weapon = object().GetInChildren<RunGameWeaponView>();
  if (!weapon) return;
  attackEffectPosition = weapon->shotPosition;
  if (!weapon->sound.empty()) SetWeaponSound(weapon->sound);
}

void RunGameCustomisableUnitView::EquipInventoryItem(const inventory::InventoryItemInfo& item) {
  _view->EquipInventoryItem(item.template_, item.rarity);
}

void RunGameCustomisableUnitView::RemoveInventoryItem(const std::string& ident) {
  _view->RemoveInventoryItem(ident);
}

void RunGameCustomisableUnitView::SetAnimationTrigger(Animator::Name trigger) {
  _view->SetAnimationTrigger(trigger);
}

void RunGameCustomisableUnitView::SetAnimationKey(Animator::Name key, bool value) {
  _view->SetAnimationKey(key, value);
}

Ref<Animator> RunGameCustomisableUnitView::GetAnimator() { return _view->GetAnimator(); }

}  // namespace rungame
