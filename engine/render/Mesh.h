#pragma once

#include <optional>
#include <vector>

#include "engine/Geometry.h"
#include "engine/render/RenderAsset.h"

namespace engine {

enum class PartStyle : uint8_t {
  twoSided,  // its triangles are visible from both sides
  plain,
  outlined,
  seeThrough
};

// How the colour of a vertex is changed. All values go from 0 to 255.
struct Finish {
  // If not 0: the vertex has the colour "_Recolor", with this brightness.
  uint8_t dye = 0;
  // If not 0: the vertex has the colour that "_UvShift" selects from Mesh::columns(), with this brightness.
  uint8_t column = 0;
  uint8_t glow = 0;  // 0: only lit by the scene; 255: bright in the dark, too
};

// A shape made of triangles. Seen from its front, a triangle's corners run clockwise. Normals, colours and
// other lists are ignored if their length differs from that of `vertices`.
class Mesh final : public RenderAsset {
 public:
  static Ref<Mesh> Create(std::string name = {});
  // Returns the same mesh for the same name: a solid of size 1, such as "box" or "ball" (see SolidKind). An
  // unknown name raises a FormatError.
  static Ref<Mesh> Named(std::string_view name);
  // Returns the same mesh for the same line. The line describes a solid (see shapes/Sculpture.h).
  static Ref<Mesh> Sculpted(std::string_view line);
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
  // Three indices into `vertices` for each triangle. An index beyond the vertices raises an OutOfRangeError.
  // The parts of a mesh share its vertices, and can have different materials.
  const std::vector<int>& triangles(int part = 0) const;
  void SetTriangles(std::vector<int> triangles, int part = 0, PartStyle style = PartStyle::twoSided);
  int partCount() const { return int(_parts.size()); }
  PartStyle styleOf(int part) const { return _parts[size_t(part)].style; }

  // One Finish for each vertex. A mesh with finishes has its own colours, and needs no material.
  const std::vector<Finish>& finishes() const { return _finishes; }
  // Colours for vertices whose Finish::column isn't 0. The renderer's "_UvShift" selects one.
  const std::vector<Color>& columns() const { return _columns; }
  void SetFinishes(std::vector<Finish> finishes, std::vector<Color> columns = {});

  // Computes normals that are smooth across triangles which share a vertex.
  std::vector<Vector3> SmoothNormals() const;
  void RecalculateNormals() { SetNormals(SmoothNormals()); }
  // The bounds of all vertices, kept up to date.
  const Bounds& bounds() const;
  void Clear();

  // Grows with each change.
  uint32_t version() const { return _version; }

 private:
  struct Part {
    std::vector<int> triangles;
    PartStyle style = PartStyle::twoSided;
  };

  explicit Mesh(std::string name) : RenderAsset(std::move(name)) {}
  Mesh(const Mesh& from) = default;
  template <class T>
  void Set(std::vector<T>& list, std::vector<T> to) {
    list = std::move(to);
    ++_version;
  }

  std::vector<Vector3> _vertices, _normals;
  std::vector<Vector2> _uvs[2];
  std::vector<Color> _colors, _columns;
  std::vector<Finish> _finishes;
  std::vector<Part> _parts;
  mutable std::optional<Bounds> _bounds;
  uint32_t _version = 0;
};

}  // namespace engine

// In files a mesh is its name, or the lines of a sculpture (shapes/Sculpture.h).
template <>
struct base::detail::CodecFor<base::Ref<engine::Mesh>> {
  static const Codec& Get();
};
