#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/motion/Ease.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "engine/ui/UIElement.h"
#include "gui/controls/GUISettings.h"
#include "gui/wagon/WagonSceneWindow.h"
#include "libs/base/Records.h"

namespace engine {
class Image;
class RectTransform;
class Text;
class Transform;
}  // namespace engine

namespace wagon_gui {

// A star on the score bar.
class WagonProgressStarWidget final : public UIElement {
 public:
  void Highlight();  // does nothing if the star is highlighted already

 private:
  AUTHORED(Image, _star);
  bool _highlighted = false;
};

// The score as a bar, with a star at each score that earns one.
class WagonProgressWidget final : public UIElement {
 public:
  void Init(std::vector<int32_t> scoreRanges);
  void UpdateScore(int32_t score);
  int32_t maxScore() const { return _scoreRanges.empty() ? 1 : std::max(_scoreRanges.back(), 1); }

 private:
  AUTHORED_LIST(WagonProgressStarWidget, _stars, 3);
  AUTHORED(RectTransform, _signsPanel);
  AUTHORED(Image, _progressImage);
  SETTING(float, _lastSignOffsetX, -10);
  std::vector<int32_t> _scoreRanges;
  float _progressRatio = 1;
};

// How the clock flashes in the last seconds of a round.
struct WagonClockSettings {
  float ScalePower = 1.2f, Duration = 0.4f;
  Ease ScaleEase = Ease::inOutFlash, LightEase = Ease::inOutFlash;
  Color TimerColorNegative = Rgb(0xFF6332), TimerColorNormal;
  FIELDS(ScalePower, Duration, ScaleEase, LightEase, TimerColorNegative, TimerColorNormal)
};

// The clock and the score of a round.
class WagonGuiWindow final : public WagonSceneWindow {
 public:
  void Init(double time, std::vector<int32_t> scoreRanges);
  void UpdateTime(double time, bool withAnimation = false);
  void UpdateScore(int32_t score) { _targetScore = score; }  // the displayed score counts up to `score`
  Vector3 GetConsumeAnimationTarget() const;
  const Color& GetCurrentTimerColor() const { return _timerSettings.TimerColorNormal; }

 private:
  void Frame() override;
  void UpdateScoreInternal(int32_t score);
  void RunTimerTickAnimation();
  void ClearAnimation();

  AUTHORED(Text, _elapsedTimeText);
  AUTHORED(Text, _scoreText);
  AUTHORED(WagonProgressWidget, _wagonProgressWidget);
  AUTHORED(Transform, _scaleRoot);
  AUTHORED(Image, _rimRoot);
  SETTING(WagonClockSettings, _timerSettings);
  int32_t _currentScore = 0, _targetScore = 0;
  float _toAdd = 0;
  Sequence _timerPulse;
};

}  // namespace wagon_gui
