/*
 * Turns lines of text into the vertices and triangles of one mesh. Line parses a text completely,
 * MakeSolid builds the solid around the origin, and the private Add appends it once for each copy,
 * moved to its place. Triangles are collected by style, and Fill hands everything to a mesh as one
 * part for each style in use. Parsing and the check of the paint come before the first change to
 * the lists, so a line that fails there leaves the sculpture as it was.
 */
#include "engine/render/shapes/Sculpture.h"

#include <algorithm>

#include "engine/assets/NamedEntries.h"
#include "engine/render/shapes/Solids.h"
#include "libs/base/Errors.h"
#include "libs/base/Json.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

struct Paints {
  NamedEntries table{"paints"};
};

// `paint` is a colour, or a name in assets/paints. Of several colours, "_UvShift" selects one.
std::vector<Color> ColorsOf(std::string_view paint) {
  // A text that parses as a colour wins over a paint of the same name.
  if (std::optional<Color> color = Color::Parse(paint)) return {*color};
  std::vector<Color> colors;
  if (const NamedEntries::Entry* entry = ResettableSingleton<Paints>().table.Find(paint))
    NamedEntries::Read(*entry, [&](JsonReader& in) {
      colors =
          in.Peek() == JsonKind::array ? ReadJson<std::vector<Color>>(in) : std::vector{ReadJson<Color>(in)};
    });
  // Both an unknown name and a paint with an empty list end here, so callers can rely on a first
  // colour.
  if (colors.empty()) throw FormatError(Format("there is no paint \"{0}\" in assets/paints", paint));
  return colors;
}

// Splits a line at spaces. It holds a view, not a copy, so the text must outlive it and the words
// that it hands out.
class Words {
 public:
  explicit Words(std::string_view line) : _rest(Trim(line)) {}

  bool isAtEnd() const { return _rest.empty(); }
  std::string_view Take() {
    std::string_view word = next();
    _rest = Trim(_rest.substr(word.size()));
    return word;
  }
  bool hasNumber() const { return ParseNumber<float>(next()).has_value(); }
  float TakeNumber() {
    if (!hasNumber()) throw FormatError(Format("a number is missing before \"{0}\"", _rest));
    return *ParseNumber<float>(Take());
  }
  // The lower limit also protects the division of 360 by the count in "around". Fractions are cut
  // off: 2.9 gives 2.
  int TakeCount() { return int(std::clamp(TakeNumber(), 1.0f, 200.0f)); }
  // Braces guarantee evaluation from left to right, so the numbers are read as x, y, z.
  Vector3 TakeVector() { return {TakeNumber(), TakeNumber(), TakeNumber()}; }

 private:
  std::string_view next() const { return _rest.substr(0, _rest.find(' ')); }
  std::string_view _rest;
};

bool IsFlat(SolidKind kind) {
  return kind == SolidKind::floor || kind == SolidKind::shadow || kind == SolidKind::spot ||
         kind == SolidKind::ground;
}

// Parts above 1 are cut, so a shade of 1.2 is stored as 255, just like 1.
uint8_t Byte(float part) { return uint8_t(std::lround(Clamp01(part) * 255)); }

}  // namespace

// Reads kind, paint, size and then options. The kind comes first because it sets defaults that
// options may replace, and because it decides how the sizes are read. The position is applied only
// after parsing, so "on" may stand before or after "around"; the order of "mirror", "around" and
// "row" among themselves does matter.
struct Sculpture::Line {
  explicit Line(std::string_view text) {
    Words words(text);
    ReadKind(words.Take());
    if (form.kind != SolidKind::shadow) ReadPaint(words.Take());
    ReadSize(words);
    while (!words.isAtEnd()) ReadOption(words);
  }

  SolidForm form;
  // Shadows have this colour, because their descriptions name none.
  std::vector<Color> colors{Color{0.1f, 0.05f, 0.1f, 0.5f}};
  float shade = 1;
  bool dyed = false, glows = false, outlined = true;
  Vector3 position, turn;
  bool stands = true;        // whether the solid's foot is at `position`; otherwise its middle is
  Rect picture{0, 0, 1, 1};  // the part of the texture that a flat solid shows
  std::vector<Matrix> copies{Matrix()};

 private:
  void ReadKind(std::string_view word) {
    const auto& kinds = EnumValues<SolidKind>();
    auto kind = std::ranges::find(kinds, word, NameOf<SolidKind>);
    if (kind == kinds.end()) {
      std::vector<std::string> names;
      for (SolidKind known : kinds) names.push_back(NameOf(known));
      throw FormatError(Format("there is no shape \"{0}\", only {1}", word, Join(names, ", ")));
    }
    form.kind = *kind;
    bool isCast = form.kind == SolidKind::shadow || form.kind == SolidKind::spot;
    glows = isCast || form.kind == SolidKind::sky;
    outlined = !glows && !IsFlat(form.kind);
    stands = form.kind != SolidKind::sky;
    // An "on" or "at" replaces this height too, so such a line must include the lift itself.
    if (isCast) position.y = 0.03f;  // shadows lie above rugs
  }

  // "wood*0.8" gives the paint "wood" and the shade 0.8. Without a star, the whole word is the
  // paint.
  void ReadPaint(std::string_view word) {
    size_t star = word.find('*');
    if (star != word.npos) shade = Words(word.substr(star + 1)).TakeNumber();
    colors = ColorsOf(word.substr(0, star));
  }

  // Missing sizes repeat the first: "1 2" gives a solid of 1 x 2 x 1. For flat kinds the second
  // number is the depth, so "2 3" gives 2 x 0 x 3. Their height becomes 0 only after the check,
  // which would otherwise reject them.
  void ReadSize(Words& words) {
    float width = words.TakeNumber();
    form.size = Vector3::One() * width;
    if (words.hasNumber()) (IsFlat(form.kind) ? form.size.z : form.size.y) = words.TakeNumber();
    if (words.hasNumber() && !IsFlat(form.kind)) form.size.z = words.TakeNumber();
    if (!(std::min({form.size.x, form.size.y, form.size.z}) > 0)) throw FormatError("a size must be above 0");
    if (IsFlat(form.kind)) form.size.y = 0;
  }

  void ReadOption(Words& words) {
    std::string_view word = words.Take();
    if (word == "on" || word == "at") {
      stands = word == "on";
      position = words.TakeVector();
    } else if (word == "turn") {
      turn = words.TakeVector();
    } else if (word == "top") {
      float width = words.TakeNumber();
      form.top = {width, words.hasNumber() ? words.TakeNumber() : width};
    } else if (word == "round") {
      form.round = words.TakeNumber();
    } else if (word == "sides") {
      form.sides = words.TakeCount();
    } else if (word == "sweep") {
      form.sweep = std::clamp(words.TakeNumber(), 1.0f, 360.0f);
    } else if (word == "picture") {
      picture = {words.TakeNumber(), words.TakeNumber(), words.TakeNumber(), words.TakeNumber()};
    } else if (word == "dyed") {
      dyed = true;
    } else if (word == "bare" || word == "glows") {
      outlined = false;
      // Keeps a glow that the kind has set: "bare" takes away only the outline.
      glows |= word == "glows";
    } else if (word == "mirror") {
      Repeat(2, Matrix::Placing({}, {}, {-1, 1, 1}));
    } else if (word == "around") {
      int count = words.TakeCount();
      Repeat(count, Matrix::Placing({}, Quaternion::FromEuler(0, 360 / float(count), 0), Vector3::One()));
    } else if (word == "row") {
      int count = words.TakeCount();
      Repeat(count, Matrix::Placing(words.TakeVector(), {}, Vector3::One()));
    } else {
      throw FormatError(
          Format("\"{0}\" is none of on, at, turn, top, round, sides, sweep, picture, dyed, bare, glows, "
                 "mirror, around, row",
                 word));
    }
  }

  // Repeats all copies so far `count` times in all, each time moved by another `step`.
  void Repeat(int count, const Matrix& step) {
    // The number is fixed before the loop, because the list grows in it. With 2 copies and a count
    // of 3, copies 2 and 3 are moved by one step, and 4 and 5 by two. The step applies to the
    // finished copies, so a "row" followed by "around" turns the whole row.
    size_t before = copies.size();
    for (size_t i = before; i < before * size_t(count); ++i) copies.push_back(step * copies[i - before]);
  }
};

void Sculpture::Add(std::string_view text) {
  Line line(text);
  if (line.colors.size() > 1) {
    // A mesh stores one set of columns for all its vertices, so a second line may use the same
    // paint again but not another one with several colours.
    if (!_columns.empty() && _columns != line.colors)
      throw FormatError("only one paint with columns goes into a mesh");
    _columns = line.colors;
  }
  Solid solid = MakeSolid(line.form);
  Matrix place = Matrix::Placing(line.position, Quaternion::FromEuler(line.turn), Vector3::One());
  // Solids are centred on the origin. This lift happens before the turn, so a solid turns about
  // its foot. A height of 0.1 on 0.7 reaches from 0.7 to 0.8.
  if (line.stands) place = place * Matrix::Placing({0, line.form.size.y / 2, 0}, {}, Vector3::One());
  for (const Matrix& copy : line.copies) Add(line, solid, copy * place);
}

void Sculpture::Add(const Line& line, const Solid& solid, const Matrix& place) {
  // The solid's indices count from 0, so they are shifted past the vertices that are already
  // there.
  auto first = int(_vertices.size());
  const Color& paint = line.colors[0];
  for (const Solid::Corner& corner : solid.corners) {
    _vertices.push_back(place.Point(corner.place));
    _normals.push_back(place.Direction(corner.normal).normalized());
    _uvs.push_back(line.picture.At(corner.uv));
    // Glowing solids drop the darkening towards the foot, but keep shades above 1, which make the
    // sky pale.
    float shade = line.shade * (line.glows && corner.shade < 1 ? 1 : corner.shade);
    // A shade of 1.2 goes 20% of the way to white, and 0.8 scales the paint down. The alpha is set
    // afterwards, from paint and corner alone.
    Color color = shade > 1 ? Lerp(paint, Color::White(), std::min(shade - 1, 1.0f)) : paint * shade;
    _colors.push_back(color.WithAlpha(paint.a * corner.alpha));
    // The bytes for dye and column carry the shade; 0 means that the vertex has none, which is how
    // the shader's Paint tells them apart.
    _finishes.push_back({.dye = Byte(line.dyed ? shade : 0),
                         .column = Byte(line.colors.size() > 1 ? shade : 0),
                         .glow = Byte(line.glows)});
  }

  // A see-through paint wins over the outline.
  PartStyle style = paint.a < 1     ? PartStyle::seeThrough
                    : line.outlined ? PartStyle::outlined
                                    : PartStyle::plain;
  std::vector<int>& triangles = _triangles[size_t(style)];
  for (size_t i = 0; i < solid.triangles.size(); i += 3) {
    int a = first + solid.triangles[i], b = first + solid.triangles[i + 1],
        c = first + solid.triangles[i + 2];
    const Vector3 *at = _vertices.data(), *normal = _normals.data();
    // Solids have such triangles at their poles, where a whole row of corners shares one point.
    if (at[a] == at[b] || at[b] == at[c] || at[c] == at[a]) continue;  // a triangle without area
    // Makes the order of the corners agree with the normals. Mirrored copies need this, because
    // mirroring reverses the order, and so does the sky, whose normals point inwards.
    if (Dot(Cross(at[b] - at[a], at[c] - at[a]), normal[a] + normal[b] + normal[c]) < 0) std::swap(b, c);
    triangles.insert(triangles.end(), {a, b, c});
  }
}

void Sculpture::Fill(Mesh& mesh) const {
  mesh.Clear();
  mesh.SetVertices(_vertices);
  mesh.SetNormals(_normals);
  mesh.SetUvs(_uvs);
  mesh.SetColors(_colors);
  mesh.SetFinishes(_finishes, _columns);
  // Styles without triangles get no part, so the number of a part doesn't tell its style.
  for (PartStyle style : {PartStyle::outlined, PartStyle::plain, PartStyle::seeThrough})
    if (!_triangles[size_t(style)].empty())
      mesh.SetTriangles(_triangles[size_t(style)], mesh.partCount(), style);
}

}  // namespace engine
