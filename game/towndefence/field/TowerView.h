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

  // After this call, the objects in `_staticActiveViewes` disappear when the tower falls.
  void SetStaticActiveView();
  // After this call, `dynamicActiveView` and the objects in `_staticActiveViewes` disappear when the tower
  // falls. `dynamicActiveView` is the model of the building that is defended here, or null.
  void SetDynamicActiveView(const Ref<SceneObject>& dynamicActiveView);

  SETTING(float, size, 0);  // the tower's radius; ranges are measured from its edge
  // Where mines can lie. Each Vector3 is a straight row of mines that leads away from the tower: its
  // direction in degrees, and the distances from the tower's centre where it starts and ends.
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
