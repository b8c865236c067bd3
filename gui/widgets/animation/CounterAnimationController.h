#pragma once

#include <functional>

#include "engine/motion/Tween.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Counts a number up or down to a target. It can fade in before and fade out afterwards. The owner passes
// functions that read and set the number and its alpha.
class CounterAnimationController : public Tracked {
 public:
  using FadeSetter = std::function<void(float)>;
  using CountSetter = std::function<void(int32_t)>;

  explicit CounterAnimationController(std::function<float()> fadeGetter)
      : _fadeGetter(std::move(fadeGetter)) {}

  // The time for a full fade, in seconds.
  void SetAppearAnimation(FadeSetter setter, float time) { _appear = {std::move(setter), time}; }
  void SetDisappearAnimation(FadeSetter setter, float time) { _disappear = {std::move(setter), time}; }
  void SetCountAnimation(std::function<int32_t()> getter, CountSetter setter, float time,
                         Delegate<int32_t> onCompleteCount);

  // Does nothing if the number is already `targetCount`.
  void PlayTo(int32_t targetCount);
  void Clear();

 private:
  struct Fade {
    FadeSetter setter;
    float time = 0;
  };

  std::function<float()> _fadeGetter;
  Fade _appear, _disappear;
  std::function<int32_t()> _countGetter;
  CountSetter _countSetter;
  float _countTime = 0;
  Delegate<int32_t> _onCompleteCount;
  Sequence _sequence;
};

}  // namespace gui
