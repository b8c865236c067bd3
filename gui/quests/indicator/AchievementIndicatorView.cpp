/*
 * Fills an achievement's card and plays its slide-in, pause and slide-out as one sequence. Init
 * has to come before ShowAnimated, because it sets the ident that a click reports and the flag
 * that chooses the length of the pause. The last step of the sequence hides the card.
 * ClearAnimation ends the display early, and leaves the card hidden and without an ident.
 */
#include "gui/quests/indicator/AchievementIndicatorView.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/quests/indicator/AchievementsIndicatorService.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

void AchievementIndicatorView::Created() {
  _selector->AddClickListener(this, [this] {
    // Listeners get a copy, because a click may open a window that leads to ClearAnimation, which
    // empties `_ident` while they still use the text.
    if (!_ident.empty()) onClick.Raise(std::string(_ident));
  });
}

void AchievementIndicatorView::Init(const AchievementMilestoneData& data) {
  const AchievementWrapper& achievement = *data.achievement;
  _ident = achievement.ident();
  _isComplete = data.type() == AchievementMilestoneData::Type::Complete;
  object().SetActive(true);
  _icon->SetEnabled(!data.achievementIcon.empty());
  if (data.achievementIcon.empty())
    CustomLog::LogError("Can't get achievementIcon for id: " + _ident);
  else
    GOUtils::LoadAddressableIcon(_icon, data.achievementIcon);
  _name->SetText(Localized(achievement.template_.client.title));
  _status->SetText(Localized(Ready));
  _status->object().SetActive(_isComplete);
  _progress->object().SetActive(!_isComplete);
  _progress->SetProgress(achievement.progress, achievement.goal);
}

Sequence AchievementIndicatorView::ShowAnimated(Delegate<> onShowingEnded) {
  _sequence.Kill();
  Ref<RectTransform> rect = &rectTransform();
  // The card rests at x = 0. If it is 300 wide, it starts at 300, slides to 0 and later returns to
  // 300.
  float outside = rect->width();
  _rootCanvasGroup->SetAlpha(0);
  _contentCanvasGroup->SetAlpha(0);
  object().SetActive(true);
  rect->SetAnchoredPosition({outside, rect->anchoredPosition().y});

  const AnimationSettings &in = _animationSettingsShow, &out = _animationSettingsHide;
  float pause = _isComplete ? _showPauseIntervalComplete : _showPauseIntervalProgress;
  float fade = _innerContentFadeDuration;
  // With the default settings, the slide takes 0.4 s and the content fades in from 0.1 s to 0.4 s,
  // so both end together. The pause is 1.5 s, or 2.5 s for a completed achievement. The max keeps
  // the fade from starting before 0 when it is longer than the slide.
  _sequence = Sequence(this)
                  .Append(TweenAnchored(rect, Axis::x, 0, in.duration).SetEase(in.ease))
                  .Join(TweenAlpha(_rootCanvasGroup, 1, in.duration).SetEase(in.ease))
                  .Insert(std::max(in.duration - fade, 0.0f),
                          TweenAlpha(_contentCanvasGroup, 1, fade).SetEase(Ease::inQuart))
                  .Append(std::move(onShowingEnded))
                  .AppendInterval(pause)
                  .Append(TweenAnchored(rect, Axis::x, outside, out.duration).SetEase(out.ease))
                  .Join(TweenAlpha(_rootCanvasGroup, 0, out.duration).SetEase(out.ease))
                  .Join(TweenAlpha(_contentCanvasGroup, 0, fade).SetEase(Ease::outQuart))
                  .Append(Delegate<>(this, &AchievementIndicatorView::OnEndAnimation));
  return _sequence;
}

void AchievementIndicatorView::OnEndAnimation() {
  _rootCanvasGroup->SetAlpha(0);
  _contentCanvasGroup->SetAlpha(0);
  object().SetActive(false);
}

void AchievementIndicatorView::ClearAnimation() {
  OnEndAnimation();
  _sequence.Kill();
  _ident.clear();
}

}  // namespace quests_gui
