#include "engine/render/Mesh.h"

#include <algorithm>
#include <span>

#include "engine/render/NamedCodec.h"
#include "engine/render/Shapes3D.h"
#include "libs/base/Errors.h"

namespace engine {

Ref<Mesh> Mesh::Create(std::string name) { return Keep(new Mesh(std::move(name))); }

Ref<Mesh> Mesh::Named(std::string_view name) {
  return detail::NamedAsset<Mesh>(name, [](const std::string& name) {
    Ref<Mesh> made = Create(name);
    name == "floor" ? FillFloor(*made) : name == "ball" ? FillBall(*made) : FillBox(*made);
    return made;
  });
}

Ref<Mesh> Mesh::Copy() const { return Keep(new Mesh(*this)); }

void Mesh::SetVertices(std::vector<Vector3> vertices) {
  Set(_vertices, std::move(vertices));
  _bounds.reset();
}

const std::vector<int>& Mesh::triangles(int part) const {
  static const std::vector<int> none;
  return part >= 0 && part < partCount() ? _parts[size_t(part)] : none;
}

void Mesh::SetTriangles(std::vector<int> triangles, int part) {
  auto fits = [this](int corner) { return corner >= 0 && size_t(corner) < _vertices.size(); };
  if (triangles.size() % 3 != 0 || !std::ranges::all_of(triangles, fits)) throw OutOfRangeError("triangles");
  if (part < 0) throw OutOfRangeError("part");
  if (part >= partCount()) _parts.resize(size_t(part) + 1);
  Set(_parts[size_t(part)], std::move(triangles));
}

void Mesh::RecalculateNormals() {
  std::vector<Vector3> normals(_vertices.size());
  for (const std::vector<int>& triangles : _parts) {
    for (size_t i = 0; i < triangles.size(); i += 3) {
      auto corner = [&](size_t k) { return size_t(triangles[i + k]); };
      if (std::max({corner(0), corner(1), corner(2)}) >= _vertices.size()) continue;
      const Vector3& a = _vertices[corner(0)];
      // Its length is twice the area: large triangles count for more.
      Vector3 normal = Cross(_vertices[corner(1)] - a, _vertices[corner(2)] - a);
      for (size_t k = 0; k < 3; ++k) normals[corner(k)] += normal;
    }
  }
  for (Vector3& normal : normals) normal = normal.normalized();
  SetNormals(std::move(normals));
}

const Bounds& Mesh::bounds() const {
  if (!_bounds) {
    Vector3 low, high;
    if (!_vertices.empty()) low = high = _vertices[0];
    for (const Vector3& v : _vertices) {
      low = {std::min(low.x, v.x), std::min(low.y, v.y), std::min(low.z, v.z)};
      high = {std::max(high.x, v.x), std::max(high.y, v.y), std::max(high.z, v.z)};
    }
    _bounds = {(low + high) / 2, high - low};
  }
  return *_bounds;
}

void Mesh::Clear() {
  _vertices.clear();
  _normals.clear();
  _colors.clear();
  for (auto& uvs : _uvs) uvs.clear();
  _parts.clear();
  _bounds.reset();
  ++_version;
}

}  // namespace engine

const base::Codec& base::detail::CodecFor<base::Ref<engine::Mesh>>::Get() {
  return engine::NamedCodec<engine::Mesh, &engine::Mesh::Named>::codec;
}
