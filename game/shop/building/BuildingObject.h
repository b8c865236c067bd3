#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "game/shop/building/MeshGenerator.h"

namespace engine {
class Material;
class MeshFilter;
class MeshRenderer;
}  // namespace engine

namespace shop {

// A wall, beam, corner or window of the building. A wall's z axis points to the inside of the shop.
class BuildingObject final : public Component {
 public:
  std::optional<Vector2> gridAnchorPosition;          // for a wall: its first tile
  std::vector<Ref<BuildingObject>> addictiveObjects;  // for a corner: the walls that meet there

  // ---- hiding, when the object is in the camera's way
  bool active() const { return _active; }
  void SetActive(bool active);
  // Shows a corner if one of its walls is shown, otherwise hides it.
  void CheckAddictiveActive();
  void SetActiveBorder(bool active);
  void SetActiveConnector(bool active);
  void SetActiveBorderShadow(bool active);

  // ---- the skin
  // Shows another skin. `newTexture` is its position in the atlas of all skins, in pixels. The template's
  // mesh must show the skin in the atlas's upper left corner.
  void ChangeUV(Vector2 newTexture);
  Ref<Material> GetSharedMaterial() const;
  void SetSharedMaterial(const Ref<Material>& sharedMat);
  void SetupLighting();

 private:
  static constexpr Vector2 AtlasOrigin{0, AtlasSize};

  OPTIONAL(MeshFilter, _meshFilter);
  OPTIONAL(MeshRenderer, _hiddenPart);
  OPTIONAL(MeshRenderer, _border);
  OPTIONAL(MeshRenderer, _connector);
  OPTIONAL(MeshRenderer, _borderShadow);
  OPTIONAL(MeshRenderer, _connectorShadow);
  OPTIONAL(SceneObject, _lightablePartContainer);

  bool _active = false;
  Vector2 _chooseTexture = AtlasOrigin;
};

}  // namespace shop
