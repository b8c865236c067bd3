/*
 * Shows a tower's shots, mines and fall with pooled effects, and swaps the intact objects for the
 * ruin. SetStaticActiveView or SetDynamicActiveView fills `_bindViews`, Explode hides those
 * objects, and Disabled shows them again and empties the list. The list must therefore be filled
 * again before the next battle.
 */
#include "game/towndefence/field/TowerView.h"

#include "core/pools/PoolObject.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/SceneObject.h"
#include "game/towndefence/field/MineFieldEffect.h"
#include "game/towndefence/field/TownDefenceSoundManager.h"

namespace towndefence {

namespace {

using Effects = TownDefenceAttackViewSystem;

constexpr std::string_view Particles = "PoolObjects/Particle/";

void Release(const Ref<PoolObject>& effect) {
  if (effect) effect->Release();
}

}  // namespace

void TowerView::ShootAt(Transform& target, double time, const std::string& effect) {
  _attackViewSystem.ShootAt(target, time, effect, transform().position());
}

// Marks are shot at time 0, so an effect needs a `betweenShotsTime` of 0 to appear again under the
// same name.
void TowerView::SetMarkTo(Transform* target, const std::string& effect) {
  _attackViewSystem.DeSpawnEffect(effect);
  if (target) ShootAt(*target, 0, effect);
}

void TowerView::Explode() {
  _fireEffect = Effects::Spawn(Particles, "td_tower_onfire", transform().position());
  _explodeEffect = Effects::Spawn(Particles, "td_tower_explode", transform().position());
  TownDefenceSoundManager::PlaySound("tower_explode");
  // The fire burns on until Disabled, while the explosion is released after `explodeReleaseTime`.
  // Disabled kills this sequence, so the callback can't run after that.
  _explosion = Sequence(this).AppendInterval(explodeReleaseTime).Append([this] { Release(_explodeEffect); });
  SetBindViewsActive(false);
  if (_destroyedView) _destroyedView->SetActive(true);
}

void TowerView::SpawnMineField(const std::string& effectTemplate) {
  // Counts the layers, even if the field is already shown. With two layers, the second call's
  // template is ignored, and the field goes at the second DeSpawnMineField.
  ++_mineFieldCount;
  if (_mineField) return;
  const Vector3 position = transform().position();
  _mineField =
      Effects::Spawn(Effects::SHOT_EFFECTS_PATH, effectTemplate, FindGround(position, 5).value_or(position));
  if (Ref<MineFieldEffect> mines = _mineField ? _mineField->object().Get<MineFieldEffect>() : nullptr)
    mines->Setup(mineSectors);
}

void TowerView::DeSpawnMineField() {
  if (_mineFieldCount > 0 && --_mineFieldCount == 0) Release(_mineField);
}

void TowerView::SetStaticActiveView() {
  _bindViews.insert(_bindViews.end(), _staticActiveViewes.begin(), _staticActiveViewes.end());
  if (_destroyedView) _destroyedView->SetActive(false);
}

void TowerView::SetDynamicActiveView(const Ref<SceneObject>& dynamicActiveView) {
  // Includes the static objects, so calling both setters would list them twice.
  SetStaticActiveView();
  _bindViews.push_back(dynamicActiveView);
}

void TowerView::SetBindViewsActive(bool active) {
  for (const Ref<SceneObject>& view : _bindViews)
    if (view) view->SetActive(active);
}

void TowerView::Disabled() {
  _explosion.Kill();
  for (const Ref<PoolObject>& effect : {_fireEffect, _explodeEffect, _mineField}) Release(effect);
  _mineFieldCount = 0;
  _attackViewSystem.ClearAllEffects();
  // Must come before the list is cleared, as it holds the objects to show again.
  SetBindViewsActive(true);
  _bindViews.clear();
  if (_destroyedView) _destroyedView->SetActive(false);
}

}  // namespace towndefence
