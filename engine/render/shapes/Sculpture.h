#pragma once

#include <string_view>
#include <vector>

#include "engine/render/Mesh.h"

namespace engine {

// Makes one mesh of painted solids. A line of text describes each solid (docs/figures-and-furniture.md):
//
//   cylinder wood 1.2 0.1 1.2 on 0 0.7 0
//   box wood*0.8 0.1 0.7 0.1 on 0.4 0 0 around 3
class Sculpture {
 public:
  // A line with a mistake raises a FormatError and adds nothing.
  void Add(std::string_view line);
  void Fill(Mesh& mesh) const;

 private:
  struct Line;
  void Add(const Line& line, const struct Solid& solid, const Matrix& place);

  std::vector<Vector3> _vertices, _normals;
  std::vector<Vector2> _uvs;
  std::vector<Color> _colors, _columns;
  std::vector<Finish> _finishes;
  std::vector<int> _triangles[4];  // by PartStyle
};

}  // namespace engine
