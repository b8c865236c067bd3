/*
 * Builds one mesh from the rectangles gathered with AddPlane. MakeMesh has to follow the last
 * AddPlane, because ChangeUV recomputes only the uvs, and these must match the mesh's vertices in
 * number and order. Each rectangle has four vertices of its own, so neighbours can show different
 * parts of the atlas.
 */
#include "game/shop/building/MeshGenerator.h"

#include "engine/render/Mesh.h"

namespace shop {
namespace {

constexpr float FloorLevel = -0.05f;
constexpr Vector2 Corners[] = {{0, 1}, {1, 1}, {0, 0}, {1, 0}};

}  // namespace

MeshGenerator::MeshGenerator(Ref<Mesh> mesh, const SettingsTemplate::SurfaceParameters& parameters)
    : _mesh(std::move(mesh)), _textureSegment(parameters.textureSegment()) {
  _mesh->Clear();
}

void MeshGenerator::MakeMesh(const Vector3& shift_center) {
  std::vector<Vector3> vertices;
  std::vector<int> triangles;
  for (const MeshGeneratorParams& plane : _planes) {
    // Both triangles have the same winding. The indexes are taken before the vertices are added,
    // so the second rectangle gets 4, 5, 6 and 7, 6, 5.
    for (int corner : {0, 1, 2, 3, 2, 1}) triangles.push_back(int(vertices.size()) + corner);
    for (Vector2 corner : Corners) {
      Vector2 point = Vector2(plane.position) + Vector2(plane.size) * corner;
      vertices.push_back({point.x, FloorLevel, point.y});
    }
  }
  _mesh->SetVertices(std::move(vertices));
  _mesh->SetUvs(Uvs());
  _mesh->SetTriangles(std::move(triangles));

  if (shift_center == Vector3()) return _mesh->RecalculateNormals();
  std::vector<Vector3> normals;
  // With z = 4 in `shift_center`, a vertex at z = 0 gets (0, 0, -1) and one at z = 6 gets (0, 0,
  // 1).
  for (const Vector3& vertex : _mesh->vertices())
    normals.push_back(Vector3(0, 0, vertex.z - shift_center.z / 2).normalized());
  _mesh->SetNormals(std::move(normals));
}

// On each rectangle, the top edge of the picture lies where z is lowest.
std::vector<Vector2> MeshGenerator::Uvs() const {
  std::vector<Vector2> uvs;
  for (const MeshGeneratorParams& plane : _planes)
    for (Vector2 corner : Corners) {
      const TextureCustomized& part = *plane.textureCustomized;
      // Pixels count downwards from the picture's upper edge, hence the minus below. For a whole
      // picture of 512 x 512 at (0, 2048), corner (1, 1) gives pixels (512, 512) and uv (0.25,
      // 0.75).
      Vector2 pixels = _textureSegment * (part.offsetPercent + part.partSizePercent * corner);
      uvs.push_back((part.texturePosition + Vector2{pixels.x, -pixels.y}) / AtlasSize);
    }
  return uvs;
}

void MeshGenerator::ChangeUV(Vector2 new_texture) {
  // The record is shared, so its other owners see the new position too.
  for (const MeshGeneratorParams& plane : _planes) plane.textureCustomized->texturePosition = new_texture;
  _mesh->SetUvs(Uvs());
}

void MeshGenerator::Clear() {
  _planes.clear();
  if (_mesh) _mesh->Clear();
}

}  // namespace shop
