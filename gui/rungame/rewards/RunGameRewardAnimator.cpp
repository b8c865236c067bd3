/*
 * Plays a queue of rewards one at a time: an icon pops up above a button, pauses and drops into
 * it. Each step starts the next: a finished sprite load starts the animation, and the animation's
 * end asks for the next reward until the queue is empty.
 */
#include "gui/rungame/rewards/RunGameRewardAnimator.h"

#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "gui/controls/GUIConstants.h"

namespace rungame_gui {

void RunGameRewardAnimator::ShowNewStash(std::vector<Reward> rewards) {
  Clear();
  _newRewards = std::move(rewards);
  PlayNext();
}

void RunGameRewardAnimator::Clear() {
  _sequence.Kill();
  // A sprite that is still loading holds the old number, so its callback can't start an animation
  // after this reset.
  ++_flight;
  _icon->SetAlpha(0);
  // The killed sequence may have left the button lowered and shrunk, so its rest position and
  // scale are restored here.
  _buttonContent->SetAnchoredPosition({});
  _buttonContent->transform().SetLocalScale(Vector3::One());
}

void RunGameRewardAnimator::PlayNext() {
  _icon->SetAlpha(0);
  if (_newRewards.empty()) return;
  const Reward reward = std::move(_newRewards.front());
  _newRewards.erase(_newRewards.begin());
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item, IconSize::small,
                                 {.onComplete = {this, [this, flight = ++_flight](auto&&...) {
                                                   if (flight == _flight) Animate();
                                                 }}});
}

void RunGameRewardAnimator::Animate() {
  RectTransform* icon = &_icon->rectTransform();
  icon->SetAnchoredPosition({0, 170});
  icon->transform().SetLocalScale(Vector3::One() * 0.8f);
  _icon->SetAlpha(0.6f);
  // Joined to the fall, this waits 0.1 s, then dips for 0.05 s, so the button is lowest at 0.15 s,
  // just when the icon lands.
  const Sequence bump = Sequence(this)
                            .AppendInterval(0.1f)
                            .Append(TweenScale(_buttonContent, 0.95f, 0.05f))
                            .Join(TweenAnchored(_buttonContent, {0, -20}, 0.05f))
                            .Append(TweenScale(_buttonContent, 1, 0.05f))
                            .Join(TweenAnchored(_buttonContent, {0, 0}, 0.05f));
  _sequence = Sequence(this)
                  .Append(TweenAlpha(_icon, 1, 0.05f))
                  .Join(TweenScale(icon, 1, 0.25f).SetEase(Ease::linear))
                  .Join(TweenAnchored(icon, {0, 110}, 0.25f))
                  .AppendInterval(0.5f)
                  .Append(TweenAnchored(icon, {0, 30}, 0.15f).SetEase(Ease::inQuad))
                  .Join(TweenScale(icon, 0.8f, 0.15f).SetEase(Ease::inQuad))
                  .Join(bump)
                  .OnComplete(this, &RunGameRewardAnimator::PlayNext);
}

}  // namespace rungame_gui
