#pragma once

#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/data/town/TownDefenceEnums.h"
#include "game/towndefence/SiegeForward.h"
#include "libs/base/Records.h"

namespace towndefence {

// Shows the ranges of a tower's defenders as rings. A rotating ring previews the range of a defender who
// isn't in the tower yet. The rings' meshes must lie flat and have a diameter of 1.
class TowerRadiusDrawer final : public Component {
 public:
  static constexpr size_t MaxRings = 6;

  struct RadiusBinding {
    TownDefenderCharacterType character = TownDefenderCharacterType::hero;
    Color color;
    FIELDS(character, color)
  };

  void SetTower(const Ref<TownDefenceTower>& tower) { _tower = tower; }  // an empty Ref shows nothing
  void SetPreview(TownDefenderCharacterType characterType, float radius);
  void ClearPreview() { _previewRadius = 0; }

 private:
  void Frame() override;
  void DrawRing(const Ref<Mesh>& mesh, TownDefenderCharacterType type, float radius, float angle);

  SETTING(Ref<Mesh>, _drawMesh);
  SETTING(Ref<Mesh>, _previewMesh);
  SETTING(float, _previewRotationSpeed, 20);  // degrees a second
  SETTING(std::vector<RadiusBinding>, _bindings);

  Ref<TownDefenceTower> _tower;
  std::vector<const TowerDefender*> _drawList;
  ShaderValues _pBlock;
  TownDefenderCharacterType _previewType = TownDefenderCharacterType::hero;
  float _previewRadius = 0, _previewRotationAngle = 0;
};

}  // namespace towndefence
