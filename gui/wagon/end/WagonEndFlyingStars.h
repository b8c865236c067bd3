#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace wagon_gui {

class StarWagonEndWindowWidget;
struct WagonEndRewardItemViewModel;

struct WagonEndFlyingStarsSettings {
  float duration = 0.7f;
  int32_t rotation = 360;
  float offsetAmplitude = 50;
  FIELDS(duration, rotation, offsetAmplitude)
};

// Moves earned stars from the header to a reward that the player chooses, or back. The rightmost goes first.
class WagonEndFlyingStars {
 public:
  explicit WagonEndFlyingStars(const WagonEndFlyingStarsSettings& settings = {}) : _settings(settings) {}

  void AddAnimatedStar(const StarWagonEndWindowWidget& star, const Ref<SceneObject>& parent);
  void Assign(const WagonEndRewardItemViewModel& lot);
  void Return(const WagonEndRewardItemViewModel& lot);

 private:
  // A star's place in the header, relative to its parent, because the window moves while it opens.
  struct PositionAndRotation {
    Vector3 position, rotation, scale;
  };
  struct AnimatedStarViewModel {
    Ref<Transform> transform;
    const WagonEndRewardItemViewModel* item = nullptr;
    Sequence animationTween;
    int32_t indexInHeader = -1;
  };

  WagonEndFlyingStarsSettings _settings;
  std::vector<PositionAndRotation> _startPositions;
  std::vector<AnimatedStarViewModel> _animatedStar;
  int32_t _lastIndexInHeader = -1;
};

}  // namespace wagon_gui
