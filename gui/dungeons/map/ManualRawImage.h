#pragma once

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIMesh.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// Draws its texture on the template's triangles. `x` and `y` of a vertex are its position in the image, `z`
// and `w` the point of the texture there, all from 0 to 1.
class ManualRawImage final : public RawImage {
 public:
  SETTING(std::vector<Vector4>, vertices);
  SETTING(std::vector<Color>, vColors);  // vertices without a colour are white

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  SETTING(std::vector<int32_t>, _triangles);
};

// Unfolds the ManualRawImage of the same object like a paper map, from the middle to both sides.
class MapAnimationController final : public Component {
 public:
  void SetStartAnimationState() { SetTime(_from); }
  Tween StartAnimation();
  // Remembers the image's present shape as the shape of the unfolded map.
  void ReadImageVertices();

  SETTING(float, duration, 0.5f);
  // When the unfolding begins, the map has this share of its full size.
  SETTING(float, fromScaleNormalized, 0.5f);
  SETTING(Ease, scaleEase, Ease::outQuad);
  // Where the unfolding begins: 0 is the map's final position, 1 is the centre of the map's parent.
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
