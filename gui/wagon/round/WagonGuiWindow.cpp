/*
 * Draws the clock and the score of a round. New scores only set a target, and Frame moves the
 * displayed score towards it, passing each step to the bar, which lights the stars on the way.
 * Clock updates come from outside and either set the normal colour or start a pulse. Init must
 * come before the first score, because the bar's scale is derived from the score ranges.
 */
#include "gui/wagon/round/WagonGuiWindow.h"

#include <algorithm>
#include <utility>

#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"

namespace wagon_gui {

void WagonProgressStarWidget::Highlight() {
  // UpdateScore calls this again at each score step for stars already reached. The flag lets the
  // punch run only the first time.
  if (std::exchange(_highlighted, true)) return;
  _star->SetColor(Color::White());
  _star->SetMaterial({});
  TweenPunchScale(_star, Vector3::One() * 0.4f, 1.5f, 1, 1);
}

// The ranges must ascend, because maxScore() takes the last one as the end of the bar. With a
// panel 200 wide and an offset of -10, `way` is 190, so ranges of 100, 200 and 400 put the stars
// at 47.5, 95 and 190.
void WagonProgressWidget::Init(std::vector<int32_t> scoreRanges) {
  _scoreRanges = std::move(scoreRanges);
  float way = _signsPanel->width() + _lastSignOffsetX;
  _progressRatio = way / _signsPanel->width();
  for (size_t i = 0; i < _stars.size(); ++i) {
    // Stars without a range are hidden: two ranges leave the third star off.
    _stars[i]->object().SetActive(i < _scoreRanges.size());
    if (i >= _scoreRanges.size()) continue;
    RectTransform& sign = _stars[i]->rectTransform();
    sign.SetAnchoredPosition({way * float(_scoreRanges[i]) / float(maxScore()), sign.anchoredPosition().y});
  }
}

// The ratio makes the fill end at the last star, not at the panel's edge. With a ratio of 0.95, a
// score of 300 out of 400 fills 0.7125.
void WagonProgressWidget::UpdateScore(int32_t score) {
  _progressImage->SetFillAmount(_progressRatio * float(score) / float(maxScore()));
  for (size_t i = 0; i < std::min(_stars.size(), _scoreRanges.size()); ++i)
    if (_scoreRanges[i] <= score) _stars[i]->Highlight();
}

// ---- WagonGuiWindow

void WagonGuiWindow::Init(double time, std::vector<int32_t> scoreRanges) {
  // Comes first because UpdateScoreInternal divides by the maximum that is set here.
  _wagonProgressWidget->Init(std::move(scoreRanges));
  UpdateTime(time);
  UpdateScoreInternal(0);
}

void WagonGuiWindow::UpdateTime(double time, bool withAnimation) {
  _elapsedTimeText->SetText(TimeUtils::ToShortTimer(time));
  if (withAnimation)
    RunTimerTickAnimation();
  else
    _elapsedTimeText->SetColor(GetCurrentTimerColor());
}

Vector3 WagonGuiWindow::GetConsumeAnimationTarget() const { return _scoreText->transform().position(); }

// Counts the displayed score up to the real one. Filling the whole bar takes five seconds.
void WagonGuiWindow::Frame() {
  if (_targetScore == _currentScore) return;
  // With a maximum of 500, a frame of 0.02 seconds adds 2 points. With 100 it adds 0.4, and
  // `_toAdd` carries such fractions over to later frames.
  _toAdd += TheClock().deltaTime() * float(_wagonProgressWidget->maxScore()) / 5;
  int32_t whole = ToInt32(_toAdd);
  if (whole < 1) return;
  // The minimum prevents overshooting. If the target is lower than the displayed score, the
  // difference is negative and the score drops to it in one step.
  _currentScore += std::min(whole, _targetScore - _currentScore);
  _toAdd -= float(whole);
  UpdateScoreInternal(_currentScore);
}

void WagonGuiWindow::UpdateScoreInternal(int32_t score) {
  _scoreText->SetText(std::to_string(score));
  _wagonProgressWidget->UpdateScore(score);
}

void WagonGuiWindow::RunTimerTickAnimation() {
  // Ends a pulse that is still running and restores scale and colour, so that the new tweens start
  // from the normal look.
  ClearAnimation();
  _rimRoot->object().SetActive(true);
  _rimRoot->SetAlpha(0);
  const WagonClockSettings& beat = _timerSettings;
  float half = beat.Duration / 2;
  // The three tweens run together. The second loop plays them backwards, so a Duration of 0.4
  // means 0.2 seconds out and 0.2 back.
  _timerPulse = Sequence(this)
                    .Append(TweenScale(_scaleRoot, beat.ScalePower, half).SetEase(beat.ScaleEase))
                    .Join(TweenAlpha(_rimRoot, 1, half).SetEase(beat.LightEase))
                    .Join(TweenColor(_elapsedTimeText, beat.TimerColorNegative, half).SetEase(beat.LightEase))
                    .SetLoops(2, LoopType::yoyo)
                    .OnComplete(this, &WagonGuiWindow::ClearAnimation);
}

void WagonGuiWindow::ClearAnimation() {
  _timerPulse.Kill();
  _elapsedTimeText->SetColor(GetCurrentTimerColor());
  _scaleRoot->SetLocalScale(Vector3::One());
  _rimRoot->SetAlpha(1);
  _rimRoot->object().SetActive(false);
}

}  // namespace wagon_gui
