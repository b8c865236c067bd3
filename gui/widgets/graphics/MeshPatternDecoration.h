#pragma once

#include <vector>

#include "engine/ui/Graphic.h"
#include "gui/controls/GUISettings.h"

namespace gui {

// An ornament that looks like mountains: two layers of random peaks, and a few small triangles. The colours
// come from the palette in the GUI settings. The random shape is chosen when the ornament is first drawn.
// Touches go through it.
class MeshPatternDecoration final : public Graphic {
 public:
  struct PatternSettings {
    Color color = Color::Clear();
    float maxHeight = 0.5f, minHeight = 0;
    int32_t peakNum = 1;
    FIELDS(color, maxHeight, minHeight, peakNum)
  };

  void SetColorPreset(const PatternColors& patternColors, bool updateImmediate);
  // Both functions apply the colours of `patternName`: Init now, Refresh when the ornament is drawn next.
  void Init();
  void Refresh();
  bool IsRaycastLocationValid(Vector2, const Ref<Camera>&) override { return false; }

  SETTING(PatternName, patternName, PatternName::none);
  SETTING(PatternSettings, forwardPattern);
  SETTING(PatternSettings, backwardPattern);
  Color backColor = Color::Clear(), randomTriangleColor = Color::Clear();

 private:
  void OnPopulateMesh(UIMesh& mesh) override;
  void Roll();
  void AddPeaks(UIMesh& mesh, const std::vector<float>& heights, const Color& layerColor,
                bool drawBack) const;
  void AddSplinters(UIMesh& mesh) const;

  SETTING(int, _randomTriangleCount, 0);
  SETTING(float, _randomTrisSize, 0.05f);  // as a share of the ornament's width
  SETTING(bool, _alwaysUpdate, false);
  std::vector<float> _forwardRandomHeights, _backwardRandomHeights;
  std::vector<Vector4> _randomTris;
  bool _init = false;
};

}  // namespace gui
