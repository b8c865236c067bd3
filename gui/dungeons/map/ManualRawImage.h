#pragma once

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIMesh.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Shows its texture through triangles of its own. A vertex is a place and a point of the texture, all four
// from 0 to 1.
class ManualRawImage final : public RawImage {
 public:
  SETTING(std::vector<Vector4>, vertices);
  SETTING(std::vector<Color>, vColors);  // white where they end

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  SETTING(std::vector<int32_t>, _triangles);
};

// Unfolds the map beside it from its middle line, like one of paper.
class MapAnimationController final : public Component {
 public:
  void SetStartAnimationState() { SetTime(_from); }
  Tween StartAnimation();
  // Takes the image's shape as that of the open map.
  void ReadImageVertices();

  SETTING(float, duration, 0.5f);
  // How large the map is when the unfolding begins, and how far on its way to the centre.
  SETTING(float, fromScaleNormalized, 0.5f);
  SETTING(Ease, scaleEase, Ease::outQuad);
  SETTING(float, fromCenterPosNormalized, 0);
  SETTING(Ease, fromCenterEase, Ease::outQuad);

 private:
  void SetTime(float time);

  SETTING(float, _from, 0);
  SETTING(Ease, _ease, Ease::outQuad);
  // While the map is folded, the first of these vertices are dark, and the others are shifted up.
  SETTING(Color, _defaultColor);
  SETTING(Color, _shadowColor);
  SETTING(std::vector<int32_t>, _shadowVertices);
  SETTING(std::vector<int32_t>, _topVertices);
  SETTING(float, _topVertexOffset, 0);

  Ref<ManualRawImage> _image;
  std::vector<Vector4> _baseVertices;
};

}  // namespace dungeons_gui
