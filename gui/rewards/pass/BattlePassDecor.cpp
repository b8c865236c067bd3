/*
 * Places the ornaments behind the list of days and drives the arrow that circles a reward. Created
 * copies the ornaments once, and LateFrame then moves the whole row by the list's scroll position.
 * The arrow's Init builds one endless tween, whose angle goes through Turn to both the arrow and
 * the opacity of the frames.
 */
#include "gui/rewards/pass/BattlePassDecor.h"

#include <cmath>

#include "core/utils/NumberUtils.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace rewards_gui {

void BattlePassDayListDecor::Created() {
  // The maximum keeps a count of 0 from dividing by zero. A height of 600 with 6 ornaments gives a
  // step of 100, so they sit at 0, -100 and so on to -500.
  float step = rectTransform().height() / float(std::max(_decorCount, 1));
  for (int32_t index = 0; index < _decorCount; ++index) {
    Ref<SceneObject> ornament = _decor->Copy(&object());
    ornament->SetActive(true);
    ornament->transform().rect()->SetAnchoredPosition({0, -step * float(index)});
  }
}

void BattlePassDayListDecor::LateFrame() {
  if (const Ref<CarouselPresenter>& list = _carousel->carouselPresenter())
    rectTransform().SetAnchoredPosition(
        {rectTransform().anchoredPosition().x, list->GetScrollControllerPosition() + _offset});
}

// ---- BattlePassDayRewardAnimationController

void BattlePassDayRewardAnimationController::Init() {
  constexpr float Start = 45;
  _animation.Kill();
  Turn(Start);
  _animation = TweenValue(this, Start, Start + (_forward ? 360 : -360), _duration,
                          [this](float angle) { Turn(angle); })
                   .SetEase(_easeCurve)
                   .SetLoops(Endless);
  Pause();
}

void BattlePassDayRewardAnimationController::Turn(float angle) {
  // Backward turns run from 45 to -315, and fmod keeps the sign, so 360 is added first: -315
  // becomes 45.
  angle = std::fmod(angle + 360, 360.0f);
  _arrow->transform().SetLocalEuler({0, 0, angle});
  auto light = [angle](const std::vector<FrameSettings>& frames, bool isReversed, const Easing& easing) {
    for (const auto& [frame, baseRotation] : frames) {
      // A frame at 45 with the arrow at 135 is 90 degrees away, which gives 0.5 before easing.
      float away = CalculateMinAngle0_180(baseRotation, angle) / 180;
      frame->SetAlpha(easing.At(isReversed ? 1 - away : away));
    }
  };
  light(_backGradient, _backGradientReverseAlpha, _flashEase);
  light(_mainGradient, _mainGradientReverseAlpha, _flashEase);
  light(_particles, _particlesReverseAlpha, _particlesEase);
}

}  // namespace rewards_gui
