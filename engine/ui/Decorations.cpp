/*
 * Builds the meshes for particles on a canvas and for shadows. Show hands SparkGraphic a new set
 * of sparks, and OnPopulateMesh later turns them into textured quads or stars. Shadow instead
 * works on a finished mesh and doubles it.
 */
#include "engine/ui/Decorations.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void SparkGraphic::Show(std::vector<ParticleSystem::Spark> sparks) {
  // Two empty lists in a row need no new mesh, but the change to empty does, or the last sparks
  // would stay visible.
  if (!sparks.empty() || !_sparks.empty()) SetVerticesDirty();
  _sparks = std::move(sparks);
}

Ref<Texture> SparkGraphic::mainTexture() const {
  Ref<UIParticles> particles = object().GetInParents<UIParticles>();
  return particles ? particles->texture : Ref<Texture>();
}

void SparkGraphic::OnPopulateMesh(UIMesh& mesh) {
  constexpr float unit = 150;
  bool pictured = bool(mainTexture());
  for (const auto& [place, size, turn, color] : _sparks) {
    Vector2 middle = Vector2(place) * unit;
    float radius = size * unit;
    if (pictured) {
      mesh.AddQuad({middle.x - radius, middle.y - radius, 2 * radius, 2 * radius}, Color::White(),
                   {0, 0, 1, 1});
      continue;
    }
    int first = mesh.vertexCount();
    mesh.AddVertex(middle, Lerp(color, Color::White().WithAlpha(color.a), 0.7f), {});
    // Even corners lie at the full radius and odd ones at 0.36 of it, which gives four points. The
    // modulo closes the ring: the last triangle joins corners 7 and 0.
    for (int i = 0; i < 8; ++i) {
      Vector3 out =
          Quaternion::FromEuler(0, 0, turn - 45 * float(i)) * Vector3(i % 2 ? radius * 0.36f : radius, 0);
      mesh.AddVertex(middle + Vector2(out), color, {});
      mesh.AddTriangle(first, first + 1 + i, first + 1 + (i + 1) % 8);
    }
  }
}

void Shadow::ModifyMesh(UIMesh& mesh) {
  // The copy is needed because AddVertex makes the mesh grow during the loop.
  UIMesh own = mesh;
  for (UIVertex vertex : own.vertices) {
    vertex.position += Vector3(_effectDistance);
    vertex.color = _effectColor.WithAlpha(_effectColor.a * vertex.color.a / 255);
    mesh.AddVertex(vertex);
  }
  // The shadow's triangles come first, so that the shadow is drawn behind the graphic.
  for (uint32_t& corner : mesh.indices) corner += uint32_t(own.vertices.size());
  mesh.indices.insert(mesh.indices.end(), own.indices.begin(), own.indices.end());
}

}  // namespace engine
