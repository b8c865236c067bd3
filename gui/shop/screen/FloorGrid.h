#pragma once

#include <span>

#include "core/scenes/SceneType.h"
#include "engine/render/Renderer.h"
#include "game/shop/building/BuildingRecords.h"

namespace shop_gui {

// The lines between the tiles of a floor. They are visible while the floor's material has the shader keyword
// for the grid.
class FloorGrid final : public Component {
 public:
  void Init(std::span<const SurfaceItemOnGrid> pieces, Ref<Material> floorMaterial);

 private:
  void Created() override;
  void LateFrame() override;

  AUTHORED(MeshRenderer, _lines);
  // Set only if the floor and its lines are part of the scene, as in outposts. Init isn't called then, and
  // this scene type's settings give the floor's material.
  SETTING(SceneType, _ownerSceneType, SceneType::Default);
  SETTING(Color, _color, 0, 0, 0, 0.3f);
  Ref<Material> _floorMaterial;
};

}  // namespace shop_gui
