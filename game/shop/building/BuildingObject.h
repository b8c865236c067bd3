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

// A piece of the building: a wall, a beam, a corner, a window. It faces the inside of the shop along z. The
// builder screen decides when it is hidden and which skin it has; parts that its template lacks are ignored.
class BuildingObject final : public Component {
 public:
  std::optional<Vector2> gridAnchorPosition;          // a wall's first tile; other pieces have none
  std::vector<Ref<BuildingObject>> addictiveObjects;  // a corner's walls

  // ---- hiding, when the object is in the camera's way
  bool active() const { return _active; }
  void SetActive(bool active);
  // Shows the corner as long as one of its walls is shown.
  void CheckAddictiveActive();
  void SetActiveBorder(bool active);
  void SetActiveConnector(bool active);
  void SetActiveBorderShadow(bool active);

  // ---- its skin
  // Shows another skin from the atlas, by changing the object's own copy of the mesh. Templates show the
  // atlas's upper left corner.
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
