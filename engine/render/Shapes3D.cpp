/*
 * Fills meshes with a floor, a box and a ball. Box and ball come from the same function, which
 * bends the six sides of a cube and differs just in the radius and the net it is given. Vertices
 * are collected side by side, and the triangles refer to them by index.
 */
#include "engine/render/Shapes3D.h"

#include <algorithm>

#include "engine/render/Mesh.h"

namespace engine {
namespace {

// A cube whose edges are rounded by `radius`; half its size makes a ball. Each side is a net of `places`,
// from -0.5 to 0.5.
void FillRoundCube(Mesh& mesh, float radius, const std::vector<float>& places) {
  // The radius must be above 0 and at most 0.5: at 0 the normals would have no length, and beyond
  // 0.5 the limits of the clamp would cross.
  std::vector<Vector3> vertices, normals;
  std::vector<Vector2> uvs;
  std::vector<Color> colors;
  std::vector<int> triangles;
  const Vector3 sides[6] = {{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}, {0, 0, 1}, {0, 0, -1}};
  auto count = int(places.size());
  for (const Vector3& side : sides) {
    // Up can't be parallel to the side, or the cross product would be zero; so top and bottom use
    // another direction.
    Vector3 up = side.y == 0 ? Vector3::Up() : Vector3::Forward();
    Vector3 right = Cross(up, -side);
    auto first = int(vertices.size());
    for (float y : places) {
      for (float x : places) {
        // Pulled from the cube's corner towards the middle until it lies on the rounded edge.
        Vector3 outer = side * 0.5f + right * x + up * y;
        // For radius 0.04 the limits are -0.46 and 0.46: the corner (0.5, 0.5, 0.5) gives the
        // inner point (0.46, 0.46, 0.46) and a slanting normal. For radius 0.5 both limits are 0,
        // so all points lie around the centre.
        auto inside = [&](float part) { return std::clamp(part, radius - 0.5f, 0.5f - radius); };
        Vector3 inner(inside(outer.x), inside(outer.y), inside(outer.z));
        Vector3 normal = (outer - inner).normalized();
        Vector3 place = inner + normal * radius + Vector3(0, 0.5f, 0);
        vertices.push_back(place);
        normals.push_back(normal);
        uvs.push_back({x + 0.5f, y + 0.5f});
        // From 0.82 on the ground to 1 at half the height and above; a height of 0.25 gives 0.91.
        float shade = Lerp(0.82f, 1.0f, Clamp01(place.y / 0.5f));
        colors.push_back({shade, shade, shade, 1});
      }
    }
    for (int row = 0; row + 1 < count; ++row) {
      for (int column = 0; column + 1 < count; ++column) {
        // Sides don't share vertices, because their uvs differ. Where two sides meet, the normals
        // are still equal, so no edge shows.
        int corner = first + row * count + column;
        triangles.insert(triangles.end(), {corner, corner + count, corner + count + 1, corner,
                                           corner + count + 1, corner + 1});
      }
    }
  }
  mesh.SetVertices(std::move(vertices));
  mesh.SetNormals(std::move(normals));
  mesh.SetUvs(std::move(uvs));
  mesh.SetColors(std::move(colors));
  mesh.SetTriangles(std::move(triangles));
}

}  // namespace

void FillFloor(Mesh& mesh) {
  mesh.SetVertices({{-0.5f, 0, -0.5f}, {-0.5f, 0, 0.5f}, {0.5f, 0, 0.5f}, {0.5f, 0, -0.5f}});
  mesh.SetNormals(std::vector<Vector3>(4, Vector3::Up()));
  mesh.SetUvs({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
  mesh.SetTriangles({0, 1, 2, 0, 2, 3});
}

// The net has lines at 0.46, where the rounding begins, so the flat middle of a side needs just
// two triangles.
void FillBox(Mesh& mesh) { FillRoundCube(mesh, 0.04f, {-0.5f, -0.46f, 0.46f, 0.5f}); }

void FillBall(Mesh& mesh) {
  std::vector<float> places;
  for (int i = -6; i <= 6; ++i) places.push_back(float(i) / 12);
  FillRoundCube(mesh, 0.5f, places);
}

}  // namespace engine
