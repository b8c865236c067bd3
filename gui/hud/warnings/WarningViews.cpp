/*
 * Fills in the HUD's warnings and starts their animation. The kind for a restart first sets its
 * time and then goes through the shared Show, after which Frame calls UpdateTime until the count
 * reaches zero and Hide cancels the animation and makes the view transparent.
 */
#include "gui/hud/warnings/WarningViews.h"

#include <cmath>

#include "core/commands/time/TimeUtils.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"

namespace gui {

void WarningView::Show(std::string text, const Color& color, int32_t topPosition) {
  _warning->object().SetActive(true);
  _warningText->SetText(std::move(text));
  _warningText->SetColor(color);
  // Text up to _maxTextWidth gets its own width, rounded up so that it isn't a fraction too
  // narrow: with a limit of 880, 412.3 gives 413 and 1200 gives 880. The layout is rebuilt
  // afterwards, because it depends on this width.
  _warningText->object().GetOrAdd<LayoutElement>()->SetPreferredWidth(
      std::min(std::ceil(_warningText->preferredWidth()), _maxTextWidth));
  RebuildLayout(_warning);
  _warning->SetAnchoredPosition({0, float(topPosition)});
  _warningAnimation->Init();
}

void WorkerWarningView::LoadMaster(std::string_view masterId) {
  GUIConstants::LoadWorkerIcon(_workerImage, masterId);
}

void RebootWarningView::Show(std::string text, const Color& color, int32_t topPosition, double timeToReboot) {
  _isVisible = true;
  _timeToReboot = timeToReboot;
  WriteTime(ToInt32(std::ceil(timeToReboot)));
  WarningView::Show(std::move(text), color, topPosition);
}

void RebootWarningView::UpdateTime() {
  if (!_isVisible) return;
  // Tests the number on show before any time is taken off, so a zero is written in one frame and
  // the view hides in the next.
  if (_cashedTime <= 0) return Hide();
  // Unscaled time keeps the countdown true while the game's time is slowed or paused.
  _timeToReboot -= TheClock().unscaledDeltaTime();
  // The text is written only when the rounded second changes: 2.4 shows 3, and 2 appears once the
  // time has fallen to 2.0.
  if (int32_t seconds = ToInt32(std::ceil(_timeToReboot)); seconds != _cashedTime) WriteTime(seconds);
}

void RebootWarningView::WriteTime(int32_t seconds) {
  _cashedTime = seconds;
  _timeText->SetText(WrapWithColorTag(TimeUtils::ToTimeString(std::max(seconds, 0), false), "#FF6332") + ".");
}

void RebootWarningView::Hide() {
  _isVisible = false;
  _warningAnimation->Cancel();
  _canvasGroup->SetAlpha(0);
}

}  // namespace gui
