#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/field/TownDefenceAttackViewSystem.h"

namespace towndefence {

// Shows a tower in the scene: its shots, its mines and its ruin. TowerTemplate::position is the name of the
// tower's scene object. When this object is deactivated, the tower looks as it did before the battle.
class TowerView final : public Component {
 public:
  static constexpr float explodeReleaseTime = 5;

  void ShootAt(Transform& target, double time, const std::string& effect);
  void SetMarkTo(Transform* target, const std::string& effect);  // null removes the mark
  void Explode();
  // Several defenders may lay mines. The mine field is shown until all of them have removed theirs.
  void SpawnMineField(const std::string& effectTemplate);
  void DeSpawnMineField();

  // Lets the objects in `_staticActiveViewes` disappear when the tower falls.
  void SetStaticActiveView();
  // Like SetStaticActiveView, but also for `dynamicActiveView`: the model of the defended building, or null.
  void SetDynamicActiveView(const Ref<SceneObject>& dynamicActiveView);

  SETTING(float, size, 0);  // the tower's radius; ranges are measured from its edge
  // Rows of mines that lead away from the tower: the direction in degrees, and the distances from the tower's
  // centre where the row starts and ends.
  SETTING(std::vector<Vector3>, mineSectors);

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
