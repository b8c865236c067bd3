#pragma once

#include <vector>

#include "engine/ui/Graphic.h"
#include "gui/controls/GUISettings.h"

namespace gui {

// An ornament like a range of mountains: two layers of random peaks and a few splinters, in the colours of an
// entry of the GUI settings' palette. It keeps the shape that it has drawn first, and takes no touches.
class MeshPatternDecoration final : public Graphic {
 public:
  struct PatternSettings {
    Color color = Color::Clear();
    float maxHeight = 0.5f, minHeight = 0;
    int32_t peakNum = 1;
    FIELDS(color, maxHeight, minHeight, peakNum)
  };

  void SetColorPreset(const PatternColors& patternColors, bool updateImmediate);
  // Takes the colours of `patternName`: now, or when it is drawn next.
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
  SETTING(float, _randomTrisSize, 0.05f);  // as a share of the width
  SETTING(bool, _alwaysUpdate, false);
  std::vector<float> _forwardRandomHeights, _backwardRandomHeights;
  std::vector<Vector4> _randomTris;
  bool _init = false;
};

}  // namespace gui
