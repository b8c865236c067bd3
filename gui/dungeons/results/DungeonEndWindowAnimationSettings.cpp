/*
 * Builds the tweens for the blocks and cards of the results window from the durations, scales and
 * easings in the settings. Callers get the tween back and chain it into longer sequences or add a
 * completion callback. Appear and As hold two shared patterns: scaling to full size while fading
 * in, and moving one value to a target.
 */
#include "gui/dungeons/results/DungeonEndWindowAnimationSettings.h"

#include "core/audio/AudioHelper.h"
#include "core/audio/GUISound.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace dungeons_gui {

namespace {

// Both tweens run together and end at 1. Because of From, the thing becomes invisible as soon as
// this is called, even if the sequence runs much later.
template <class Thing>
Sequence Appear(const Ref<Thing>& thing, float fromScale, float seconds, Ease ease) {
  return Sequence(&*thing)
      .Append(TweenScale(thing, 1, seconds).From(fromScale).SetEase(ease))
      .Join(TweenAlpha(thing, 1, seconds).From(0).SetEase(ease));
}

Tween As(ValueTween<float> tween, const DungeonEndWindowAnimationHelper::Settings::ValueSettings& how) {
  // The test is for presence, so a `from` of 0 counts as a start value.
  if (how.from) tween.From(*how.from);
  return tween.SetEase(how.ease);
}

}  // namespace

Sequence DungeonEndWindowAnimationHelper::ConstructShowBlockAnimation(Component& block,
                                                                      const Ref<Text>& header,
                                                                      const Settings& how) {
  // The sound plays during this call, not as part of the sequence, so call this when the block is
  // to appear.
  AudioHelper::PlayGUISound(GUISound::reward_section_appear);
  // With the default settings the block grows from 0.1 to 1 in 0.1 seconds, then the header
  // shrinks from 3 to 1 in another 0.1 seconds.
  const auto [duration, fromScale, ease] = how.blockShowSettings;
  return Sequence(&block)
      .Append(TweenScale(&block, 1, duration).From(fromScale).SetEase(ease))
      .Append(ConstructShowBlockHeaderAnimation(header, how));
}

Sequence DungeonEndWindowAnimationHelper::ConstructShowBlockHeaderAnimation(const Ref<Text>& header,
                                                                            const Settings& how) {
  const auto [duration, scale, ease] = how.blockTitleSettings;
  return Appear(header, scale, duration, ease);
}

Sequence DungeonEndWindowAnimationHelper::ConstructScaleWithFade(const Ref<CanvasGroup>& group,
                                                                 const Settings::ScaleWithFadeSettings& how) {
  return Appear(group, how.fromScale, how.duration, how.ease);
}

Tween DungeonEndWindowAnimationHelper::ConstructScale(const Ref<Component>& target,
                                                      const Settings::ScaleSettings& how) {
  return As(TweenScale(target, how.to, how.duration), how);
}

Tween DungeonEndWindowAnimationHelper::ConstructPunch(const Ref<Component>& target,
                                                      const Settings::PunchSettings& how) {
  return TweenPunchScale(target, Vector3::One() * how.punch, how.duration, how.vibrato, how.elasticity)
      .SetEase(how.ease);
}

Tween DungeonEndWindowAnimationHelper::ConstructFade(const Ref<CanvasGroup>& group,
                                                     const Settings::FadeSettings& how) {
  return As(TweenAlpha(group, how.to, how.duration), how);
}

}  // namespace dungeons_gui
