#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/field/TownDefenceAttackViewSystem.h"

namespace towndefence {

// A tower's place in the scene, known by the name of its object. Shows the tower's shots, its mines and its
// ruin. When the object is deactivated, everything is reset to how it was before the battle.
class TowerView final : public Component {
 public:
  static constexpr float explodeReleaseTime = 5;

  void ShootAt(Transform& target, double time, const std::string& effect);
  void SetMarkTo(Transform* target, const std::string& effect);  // null removes the mark
  void Explode();
  // Several defenders may lay mines. The mine field is shown until all of them have removed theirs.
  void SpawnMineField(const std::string& effectTemplate);
  void DeSpawnMineField();

  // Shows the tower's own objects until it falls.
  void SetStaticActiveView();
  // Like SetStaticActiveView, but also shows a building's model until the tower falls.
  void SetDynamicActiveView(const Ref<SceneObject>& dynamicActiveView);

  SETTING(float, size, 0);                     // the tower's radius; ranges are measured from its edge
  SETTING(std::vector<Vector3>, mineSectors);  // direction in degrees, nearest and farthest distance

 private:
  void Disabled() override;
  void SetBindViewsActive(bool active);

  SETTING(std::vector<Ref<SceneObject>>, _staticActiveViewes);
  OPTIONAL(SceneObject, _destroyedView);

  TownDefenceAttackViewSystem _attackViewSystem;
  Ref<PoolObject> _explodeEffect, _fireEffect, _mineField;
  Tween _explosion;
  int32_t _mineFieldCount = 0;
  std::vector<Ref<SceneObject>> _bindViews;
};

}  // namespace towndefence
