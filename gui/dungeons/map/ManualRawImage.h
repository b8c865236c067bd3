#pragma once

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIMesh.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Draws its texture with triangles of its own. Each vertex has a position and a point of the texture, all
// from 0 to 1.
class ManualRawImage final : public RawImage {
 public:
  SETTING(std::vector<Vector4>, vertices);
  SETTING(std::vector<Color>, vColors);  // vertices without a colour are white

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  SETTING(std::vector<int32_t>, _triangles);
};

// Unfolds the map image on the same object from its middle line, like a paper map.
class MapAnimationController final : public Component {
 public:
  void SetStartAnimationState() { SetTime(_from); }
  Tween StartAnimation();
  // Uses the image's present shape as that of the unfolded map.
  void ReadImageVertices();

  SETTING(float, duration, 0.5f);
  // The map's size when the unfolding begins, and how far from its place towards the centre it begins.
  SETTING(float, fromScaleNormalized, 0.5f);
  SETTING(Ease, scaleEase, Ease::outQuad);
  SETTING(float, fromCenterPosNormalized, 0);
  SETTING(Ease, fromCenterEase, Ease::outQuad);

 private:
  void SetTime(float time);

  SETTING(float, _from, 0);
  SETTING(Ease, _ease, Ease::outQuad);
  // While the map is folded, the vertices in `_shadowVertices` are dark, and those in `_topVertices` are
  // shifted up.
  SETTING(Color, _defaultColor);
  SETTING(Color, _shadowColor);
  SETTING(std::vector<int32_t>, _shadowVertices);
  SETTING(std::vector<int32_t>, _topVertices);
  SETTING(float, _topVertexOffset, 0);

  Ref<ManualRawImage> _image;
  std::vector<Vector4> _baseVertices;
};

}  // namespace dungeons_gui
