#pragma once

#include "game/data/settings/SettingsTemplate.h"
#include "game/shop/building/BuildingRecords.h"
#include "libs/base/Ref.h"

namespace engine {
class Mesh;
}

namespace shop {

// The width and height of the texture with the pictures of all floors and walls.
inline constexpr float AtlasSize = 2048;

struct MeshGeneratorParams {
  Vector3 position, size;  // `x` and `y` are the world's x and z
  std::shared_ptr<TextureCustomized> textureCustomized;
};

// Fills a mesh with horizontal rectangles that show parts of the atlas. ChangeUV repaints them without
// rebuilding the mesh.
class MeshGenerator {
 public:
  // Removes everything from `mesh`.
  MeshGenerator(Ref<Mesh> mesh, const SettingsTemplate::SurfaceParameters& parameters);

  void AddPlane(MeshGeneratorParams plane) { _planes.push_back(std::move(plane)); }
  // If `shift_center` is given, the normals point along the z axis, away from z = `shift_center.z / 2`.
  // Otherwise they are perpendicular to the floor.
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
