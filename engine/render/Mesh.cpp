/*
 * Builds meshes from descriptions of solids, holds their geometry and reads them from files. Named
 * rests on Sculpted, which turns one line into a mesh through a Sculpture, while ReadMesh accepts
 * a name, a list of lines or null. The setters put a new list in place and raise the version, by
 * which Picture notices a changed mesh. Vertices have to be set before triangles, because
 * SetTriangles checks its indices against them. The bounds are computed when asked for and dropped
 * when the vertices change.
 */
#include "engine/render/Mesh.h"

#include <algorithm>
#include <span>

#include "engine/render/NamedCodec.h"
#include "engine/render/shapes/Sculpture.h"
#include "libs/base/Errors.h"
#include "libs/base/Json.h"

namespace engine {

Ref<Mesh> Mesh::Create(std::string name) { return Keep(new Mesh(std::move(name))); }

Ref<Mesh> Mesh::Named(std::string_view name) {
  return detail::NamedAsset<Mesh>(name, [](const std::string& name) {
    // "box" becomes the line "box #FFFFFF 1". The copy is needed because Sculpted shares its mesh
    // with other users of that line, who would otherwise see the new name and the missing
    // finishes.
    Ref<Mesh> made = Sculpted(name == "shadow" ? "shadow 1" : name + " #FFFFFF 1")->Copy();
    made->SetName(name);
    if (name != "shadow") made->SetFinishes({});
    return made;
  });
}

Ref<Mesh> Mesh::Sculpted(std::string_view line) {
  return detail::NamedAsset<Mesh>(line, [](const std::string& line) {
    Sculpture sculpture;
    sculpture.Add(line);
    Ref<Mesh> made = Create(line);
    sculpture.Fill(*made);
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
  return part >= 0 && part < partCount() ? _parts[size_t(part)].triangles : none;
}

void Mesh::SetTriangles(std::vector<int> triangles, int part, PartStyle style) {
  auto fits = [this](int corner) { return corner >= 0 && size_t(corner) < _vertices.size(); };
  // The checks come before the first change, so a rejected call leaves the mesh as it was. With 4
  // vertices, {0, 1, 2, 0, 2, 3} passes, but an index of 4 throws.
  if (triangles.size() % 3 != 0 || !std::ranges::all_of(triangles, fits)) throw OutOfRangeError("triangles");
  if (part < 0) throw OutOfRangeError("part");
  // Setting part 2 of a mesh without parts also creates parts 0 and 1, which stay empty.
  if (part >= partCount()) _parts.resize(size_t(part) + 1);
  _parts[size_t(part)].style = style;
  Set(_parts[size_t(part)].triangles, std::move(triangles));
}

void Mesh::SetFinishes(std::vector<Finish> finishes, std::vector<Color> columns) {
  // The columns are moved without Set, because the call below raises the version for both lists.
  _columns = std::move(columns);
  Set(_finishes, std::move(finishes));
}

std::vector<Vector3> Mesh::SmoothNormals() const {
  std::vector<Vector3> normals(_vertices.size());
  for (const auto& [triangles, style] : _parts) {
    for (size_t i = 0; i < triangles.size(); i += 3) {
      auto corner = [&](size_t k) { return size_t(triangles[i + k]); };
      // SetVertices may have put in a shorter list after the triangles were checked, so a triangle
      // can point beyond its end.
      if (std::max({corner(0), corner(1), corner(2)}) >= _vertices.size()) continue;
      const Vector3& a = _vertices[corner(0)];
      // The length of this normal is twice the triangle's area, so large triangles have more influence.
      Vector3 normal = Cross(_vertices[corner(1)] - a, _vertices[corner(2)] - a);
      for (size_t k = 0; k < 3; ++k) normals[corner(k)] += normal;
    }
  }
  for (Vector3& normal : normals) normal = normal.normalized();
  return normals;
}

const Bounds& Mesh::bounds() const {
  if (!_bounds) {
    Vector3 low, high;
    // Starting at a vertex keeps the origin out of the bounds: x values from 2 to 6 give the
    // middle 4 and the size 4, not 3 and 6.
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
  // This empties the columns too, through the default argument.
  SetFinishes({});
  for (auto& uvs : _uvs) uvs.clear();
  _parts.clear();
  _bounds.reset();
  ++_version;
}

namespace {

using ByName = NamedCodec<Mesh, &Mesh::Named>;

// Calls `work` with the file's next text, and adds its position to a FormatError.
template <class Work>
void Locating(JsonReader& in, const Work& work) {
  try {
    work(std::string(in.ReadText()));
  } catch (const JsonError&) {
    throw;
  } catch (const FormatError& error) {
    in.Fail(error.message());
  }
}

Ref<Mesh> Sculpt(JsonReader lines) {
  Sculpture sculpture;
  for (lines.BeginArray(); lines.NextItem();)
    Locating(lines, [&](const std::string& line) { sculpture.Add(line); });
  Ref<Mesh> made = Mesh::Create("sculpture");
  sculpture.Fill(*made);
  return made;
}

void ReadMesh(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  Ref<Mesh>& mesh = *static_cast<Ref<Mesh>*>(value);
  if (in.TakeNull()) {
    mesh = {};
  } else if (in.Peek() == JsonKind::array) {
    // Objects whose sculptures have the same lines share a mesh, so that they can be drawn together.
    JsonReader lines = in;
    // ReadRaw moves `in` past the array and gives the key, while Sculpt reads the lines from the
    // copy made before.
    mesh = detail::NamedAsset<Mesh>(in.ReadRaw(), [&](const std::string&) { return Sculpt(lines); });
  } else {
    Locating(in, [&](const std::string& name) { mesh = Mesh::Named(name); });
  }
}

}  // namespace
}  // namespace engine

const base::Codec& base::detail::CodecFor<base::Ref<engine::Mesh>>::Get() {
  static constexpr Codec codec{
      .read = engine::ReadMesh, .write = engine::ByName::Write, .copy = engine::ByName::Copy};
  return codec;
}
