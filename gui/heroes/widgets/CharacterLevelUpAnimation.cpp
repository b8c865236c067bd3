/*
 * Builds one timeline out of smaller sequences for the title, its glow and the reward. The
 * builders put widgets into their starting pose at once, while the timeline is still being made,
 * and return the tweens that bring them to rest, so the final state isn't seen during the start
 * delay. A pooled particle effect lives beside the timeline, and Clear ends both.
 */
#include "gui/heroes/widgets/CharacterLevelUpAnimation.h"

#include <cmath>

#include "core/pools/PoolObject.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "gui/heroes/stats/StatsDiffWidget.h"

namespace heroes_gui {
namespace {

constexpr const char* GlowEffectPath = "UI_Line_Glow_Character";

template <class Part>
void Scale(const Ref<Part>& part, float scale) {
  part->transform().SetLocalScale(Vector3::One() * scale);
}

}  // namespace

// A repeated call starts over, because Clear comes first. The three parts are inserted at the same
// time, so they run side by side: with the default delay, all begin at 0.2 s.
void CharacterLevelUpAnimation::PlayAnimation(ModFunction modFunction) {
  Clear();
  const float start = _animationSettings.startDelay;
  _mainSequence = Sequence(this)
                      .Insert(start, TitleSequence())
                      .Insert(start, [this] { SpawnGlow(); })
                      .Insert(start, RewardSequence(modFunction == ModFunction::action_change_stats));
}

void CharacterLevelUpAnimation::Clear() {
  ReleaseGlow();
  _mainSequence.Kill();
}

Sequence CharacterLevelUpAnimation::TitleSequence() {
  const auto& s = _animationSettings;
  Ref<RectTransform> arrow = &_arrow->rectTransform();
  _current->SetAlpha(0);
  _next->SetAlpha(0);
  _arrow->SetAlpha(0);
  Scale(_current, 0.7f);
  Scale(_next, s.startScaleNextBg);
  Scale(_nextTextTransform, s.nextTextStartScale);
  arrow->SetAnchoredPosition({-80, 0});

  Sequence title(this);
  // Append starts a new step, Join runs beside the last one. By default the old number and the
  // arrow take the first 0.25 s, and only then does the new number fade in.
  title.Append(TweenAlpha(_current, 1, s.fadeOutDur))
      .Join(TweenScale(_current, 1, s.fadeOutDur))
      .Join(TweenAlpha(_arrow, 1, s.fadeOutDur))
      .Join(TweenAnchored(arrow, Axis::x, 0, s.fadeOutDur))
      .Append(TweenAlpha(_next, 1, s.fadeOutDur));
  // At a starting scale of 1 there is nothing to shrink, so the tween is left out.
  if (std::abs(s.startScaleNextBg - 1) >= 1e-6f)
    title.Join(TweenScale(_next, 1, 0.2f).SetEase(Ease::inOutCubic));
  return title.Join(TweenScale(_nextTextTransform, 1, s.titlePunchDur).SetEase(s.titlePunchCurve))
      .Insert(s.titleGlowDelay, GlowSequence());
}

Sequence CharacterLevelUpAnimation::GlowSequence() {
  // Used twice: now, to hide the glow before its flash, and as the last step, so that it doesn't
  // stay at alpha 0.6 and scale 1.4.
  auto rest = [this] {
    _glowImage->SetAlpha(0);
    Scale(_glowImage, 1);
  };
  rest();
  const float seconds = _animationSettings.titleGlowDur;
  Sequence flash = Sequence(this)
                       .Append(TweenAlpha(_glowImage, 0.6f, seconds))
                       .Join(TweenScale(_glowImage, 1.4f, seconds))
                       .SetEase(Ease::inQuart);
  return Sequence(this).Append(flash).Append(rest);
}

Sequence CharacterLevelUpAnimation::RewardSequence(bool ofStats) {
  const auto& s = _animationSettings;
  _nextButton->SetActive(false);
  _rewardContainer->SetAlpha(0);

  constexpr float Pause = 0.28f;
  Sequence reward(this);
  reward.Insert(Pause, [this] { _rewardContainer->SetAlpha(1); });
  auto settle = [&](const Ref<RectTransform>& widget, float from) {
    Scale(widget, from);
    reward.Insert(Pause, TweenScale(widget, 1, s.scaleOutDur).SetEase(Ease::inQuad));
  };
  if (ofStats) {
    reward.Insert(Pause, _statsDiffWidget->ShowAnimateStats(s));
    for (const auto& widget : _additionalWidgets) settle(widget, s.statBackStartScale);
  } else if (_skillTransform) {
    settle(_skillTransform, s.skillsStartScale);
  }
  // Appended after all the inserted tweens, so the button waits for the longest of them.
  return reward.Append([this] { _nextButton->SetActive(true); });
}

void CharacterLevelUpAnimation::SpawnGlow() {
  ReleaseGlow();
  _poolParticleGO = SimplePoolManager::Spawn(GlowEffectPath, _particleRoot);
  // The spawn may give nothing, and then the animation plays without particles.
  if (_poolParticleGO) Scale(_poolParticleGO, 1);
}

void CharacterLevelUpAnimation::ReleaseGlow() {
  // The field is emptied before the release, so a second call can't return the same object twice.
  if (Ref<PoolObject> glow = std::exchange(_poolParticleGO, nullptr)) glow->Release();
}

}  // namespace heroes_gui
