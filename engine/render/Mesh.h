#pragma once

#include <optional>
#include <vector>

#include "engine/Geometry.h"
#include "engine/render/RenderAsset.h"

namespace engine {

// A shape made of triangles. Code fills one as it needs it; whoever looks at a triangle's front sees its
// corners clockwise. Lists that are empty or have another length than `vertices` don't count.
class Mesh final : public RenderAsset {
 public:
  static Ref<Mesh> Create(std::string name = {});
  // "floor", "ball" or "box", always the same in one run: one unit large, standing on the ground. Every other
  // name is a box as well, which stands for artwork that doesn't exist.
  static Ref<Mesh> Named(std::string_view name);
  Ref<Mesh> Copy() const;

  const std::vector<Vector3>& vertices() const { return _vertices; }
  void SetVertices(std::vector<Vector3> vertices);
  const std::vector<Vector3>& normals() const { return _normals; }
  void SetNormals(std::vector<Vector3> normals) { Set(_normals, std::move(normals)); }
  // (0, 0) is the lower left corner of the texture.
  const std::vector<Vector2>& uvs(int channel = 0) const { return _uvs[channel]; }
  void SetUvs(std::vector<Vector2> uvs, int channel = 0) { Set(_uvs[channel], std::move(uvs)); }
  const std::vector<Color>& colors() const { return _colors; }
  void SetColors(std::vector<Color> colors) { Set(_colors, std::move(colors)); }
  // Three places in `vertices` for each triangle. All parts share the vertices; each has a material of its
  // own. A triangle that points at no vertex raises an OutOfRangeError.
  const std::vector<int>& triangles(int part = 0) const;
  void SetTriangles(std::vector<int> triangles, int part = 0);
  int partCount() const { return int(_parts.size()); }

  // Smooth across triangles that share a vertex.
  void RecalculateNormals();
  // Of all vertices, whatever changes.
  const Bounds& bounds() const;
  void Clear();

  // Grows with each change.
  uint32_t version() const { return _version; }

 private:
  explicit Mesh(std::string name) : RenderAsset(std::move(name)) {}
  Mesh(const Mesh& from) = default;
  template <class T>
  void Set(std::vector<T>& list, std::vector<T> to) {
    list = std::move(to);
    ++_version;
  }

  std::vector<Vector3> _vertices, _normals;
  std::vector<Vector2> _uvs[2];
  std::vector<Color> _colors;
  std::vector<std::vector<int>> _parts;
  mutable std::optional<Bounds> _bounds;
  uint32_t _version = 0;
};

}  // namespace engine

// In files a mesh is its name.
template <>
struct base::detail::CodecFor<base::Ref<engine::Mesh>> {
  static const Codec& Get();
};
