#pragma once

#include <optional>
#include <span>
#include <string>

#include "engine/scene/Component.h"
#include "game/data/settings/SettingsEnums.h"
#include "game/data/shop/ShopEnums.h"
#include "game/shop/MapEnums.h"
#include "game/shop/building/MeshGenerator.h"

namespace engine {
class Material;
class MeshFilter;
class MeshRenderer;
}  // namespace engine

namespace shop {

// A piece of the building: a wall, a beam, a corner, a window. It looks into the shop along z. When it hides
// and what it wears is for the builder screen to say; parts that its template lacks are passed over.
class BuildingObject final : public Component {
 public:
  SETTING(HideType, type, HideType::ImmediatelyHide);
  SETTING(bool, isFrame, false);                               // it changes its meshes with the frame,
  SETTING(FrameSkinType, frameSkinType, FrameSkinType::none);  // for those of this piece
  SETTING(std::string, prefName);

  // ---- where it belongs
  BuildingType buildingType = BuildingType::Wall;
  std::optional<Vector2> gridAnchorPosition;  // of its wall: for walls and windows
  std::optional<MapPosition> mapPosition;     // none for windows and the door
  std::optional<WallItemType> wallItemType;   // of a wall's custom section
  int32_t weight = 0;                         // a window's width, in tiles
  bool isWindow = false, isEntrance = false;
  std::vector<Ref<BuildingObject>> addictiveObjects;  // a corner's walls

  // ---- out of the camera's way
  bool active() const { return _active; }
  void SetActive(bool active);
  // Shown as long as one of its walls is.
  void CheckAddictiveActive();
  void SetActiveBorder(bool active);
  void SetActiveConnector(bool active);
  void SetActiveBorderShadow(bool active);

  // ---- what it wears
  const std::vector<Ref<MeshFilter>>& meshes() const { return _changeMeshFilters; }
  const Ref<Transform>& visualTransform() const { return _visual; }
  void ChangeSkin(std::span<const Ref<MeshFilter>> newMeshFilters);
  void ChangeVisualShift(const Vector3& localShift);
  // Templates show the atlas's upper left corner; this moves its own copy of the mesh to another skin.
  void ChangeUV(Vector2 newTexture);
  Ref<Material> GetSharedMaterial() const;
  void SetSharedMaterial(const Ref<Material>& sharedMat);
  void SetupLighting();

 private:
  static constexpr Vector2 AtlasOrigin{0, AtlasSize};

  OPTIONAL(MeshFilter, _meshFilter);
  OPTIONAL(MeshRenderer, _hiddenPart);
  SETTING(std::vector<Ref<MeshFilter>>, _changeMeshFilters);
  OPTIONAL(Transform, _visual);
  OPTIONAL(MeshRenderer, _border);
  OPTIONAL(MeshRenderer, _connector);
  OPTIONAL(MeshRenderer, _borderShadow);
  OPTIONAL(MeshRenderer, _connectorShadow);
  OPTIONAL(SceneObject, _lightablePartContainer);

  bool _active = false;
  Vector2 _chooseTexture = AtlasOrigin;
};

// A wall as it stands in the scene.
struct WallVisualItem {
  WallPtr wallItem;
  Ref<SceneObject> gameObject;
  Ref<MeshRenderer> meshRenderer;
  Ref<BuildingObject> buildingObject;
};

}  // namespace shop
