#pragma once

#include "game/data/settings/SettingsTemplate.h"
#include "game/shop/building/BuildingRecords.h"
#include "libs/base/Ref.h"

namespace engine {
class Mesh;
}

namespace shop {

// The pictures of all floors and walls lie in one texture of this size.
inline constexpr float AtlasSize = 2048;

struct MeshGeneratorParams {
  Vector3 position, size;  // y is the world's z
  std::shared_ptr<TextureCustomized> textureCustomized;
};

// Fills a mesh with horizontal rectangles that show parts of the atlas. ChangeUV repaints them without
// rebuilding the mesh.
class MeshGenerator {
 public:
  // Empties the mesh.
  MeshGenerator(Ref<Mesh> mesh, const SettingsTemplate::SurfaceParameters& parameters);

  void AddPlane(MeshGeneratorParams plane) { _planes.push_back(std::move(plane)); }
  // If `shift_center` is given, the normals point along the z axis, away from `shift_center.z / 2`.
  void MakeMesh(const Vector3& shift_center = {});
  void ChangeUV(Vector2 new_texture);
  void Clear();

 private:
  std::vector<Vector2> Uvs() const;

  Ref<Mesh> _mesh;
  Vector2 _textureSegment;
  std::vector<MeshGeneratorParams> _planes;
};

}  // namespace shop
