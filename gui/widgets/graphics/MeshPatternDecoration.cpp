/*
 * Builds the ornament from back to front: the backward peaks with an optional fill above them, the
 * forward peaks, then the small triangles. Random values are stored as shares from 0 to 1 and
 * reused, so a redraw or a new size keeps the shape, unless `_alwaysUpdate` asks for new ones.
 * Colours are loaded from the palette at the first draw, and again after Refresh.
 */
#include "gui/widgets/graphics/MeshPatternDecoration.h"

#include "gui/controls/GUIConstants.h"
#include "libs/base/Random.h"

namespace gui {
namespace {

constexpr Vector2 Middle{0.5f, 0.5f};

float Roll01() { return float(Chance().Unit()); }

// Random heights for all peaks, and for the left and the right edge.
std::vector<float> RandomHeights(const MeshPatternDecoration::PatternSettings& layer) {
  // Three peaks give five heights, because both edges need one too. Fewer than one peak gives an
  // empty list, for which AddPeaks draws nothing.
  std::vector<float> heights(layer.peakNum < 1 ? 0 : size_t(layer.peakNum) + 2);
  for (float& height : heights) height = Clamp01(Lerp(layer.minHeight, layer.maxHeight, Roll01()));
  return heights;
}

}  // namespace

void MeshPatternDecoration::SetColorPreset(const PatternColors& patternColors, bool updateImmediate) {
  forwardPattern.color = patternColors.forwardPatternColor;
  backwardPattern.color = patternColors.backwardPatternColor;
  backColor = randomTriangleColor = patternColors.patternBackColor;
  patternName = patternColors.name;
  if (updateImmediate) SetVerticesDirty();
}

void MeshPatternDecoration::Init() {
  _init = true;
  if (patternName == PatternName::none) return;
  // OnPopulateMesh calls Init while it builds the mesh, so no redraw is requested. If the palette
  // has no entry, the present colours stay.
  if (const PatternColors* colors = GUIConstants::settings().patternPalette.GetColor(patternName))
    SetColorPreset(*colors, false);
}

void MeshPatternDecoration::Refresh() {
  // The stored heights and triangles stay, so Refresh changes the colours and not the shape.
  _init = false;
  SetVerticesDirty();
}

void MeshPatternDecoration::OnPopulateMesh(UIMesh& mesh) {
  if (patternName == PatternName::none) return;
  if (_alwaysUpdate || !_init) Init();
  Roll();
  AddPeaks(mesh, _backwardRandomHeights, backwardPattern.color, backColor.a > 0);
  AddPeaks(mesh, _forwardRandomHeights, forwardPattern.color, false);
  AddSplinters(mesh);
}

void MeshPatternDecoration::Roll() {
  if (_alwaysUpdate || _forwardRandomHeights.empty()) _forwardRandomHeights = RandomHeights(forwardPattern);
  if (_alwaysUpdate || _backwardRandomHeights.empty())
    _backwardRandomHeights = RandomHeights(backwardPattern);
  if (_alwaysUpdate) _randomTris.clear();
  while (int(_randomTris.size()) < _randomTriangleCount)
    _randomTris.push_back({Roll01(), Roll01(), Roll01(), Roll01()});
}

void MeshPatternDecoration::AddPeaks(UIMesh& mesh, const std::vector<float>& heights, const Color& layerColor,
                                     bool drawBack) const {
  Rect rect = GetPixelAdjustedRect();
  for (size_t i = 0; i < heights.size(); ++i) {
    // Adds a vertical line, and connects it with the previous one.
    auto add = [&](float from, float to, const Color& own) {
      // A column has two vertices, or four with the fill above it. Stepping back by that number
      // finds the matching line of the previous column, so peaks join peaks and fill joins fill.
      int line = mesh.vertexCount(), before = line - (drawBack ? 4 : 2);
      // A list that isn't empty has at least three heights, so the divisor isn't zero.
      for (float y : {from, to})
        mesh.AddVertex(rect.At({float(i) / float(heights.size() - 1), y}), own * color(), Middle);
      if (i == 0) return;
      mesh.AddTriangle(before, before + 1, line);
      mesh.AddTriangle(line + 1, line, before + 1);
    };
    add(0, heights[i], layerColor);
    if (drawBack) add(heights[i], 1, backColor);
  }
}

void MeshPatternDecoration::AddSplinters(UIMesh& mesh) const {
  Rect rect = GetPixelAdjustedRect();
  // The limit of half the height keeps the inner rectangle from turning upside down.
  float size = std::min(rect.width * _randomTrisSize, rect.height / 2);
  Rect inner = Rect::Between(rect.min() + Vector2{size, size}, rect.max() - Vector2{size, size});
  for (const Vector4& rolled : _randomTris) {
    // Both are at most half of `size`, and the inner rectangle is inset by a whole `size`, so at
    // the default size share the corners stay within the ornament.
    float h = size / 2 * rolled.z, k = size / 2 * rolled.w;
    int first = mesh.vertexCount();
    for (Vector2 corner : {Vector2{-h, h}, Vector2{h, k}, Vector2{k - h, -h}})
      mesh.AddVertex(inner.At({rolled.x, rolled.y}) + corner, randomTriangleColor * color(), Middle);
    mesh.AddTriangle(first, first + 1, first + 2);
  }
}

}  // namespace gui
