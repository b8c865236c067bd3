/*
 * Creates the short animations of the user interface: clicks, shakes, named presets, gear that
 * breaks, and temporary widgets. The button and shake functions go through Replace, which keeps
 * one running tween of each kind in a shared RunningTweens. The preset functions all search with
 * FindPreset. The functions for temporary widgets load a widget below a parent, pass it their
 * arguments, and in most cases return it. The rest build a tween or sequence directly.
 */
#include "gui/widgets/animation/AnimationHelper.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "gui/common/rewards/RewardShowSettings.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/core/IGUILoader.h"
#include "gui/widgets/animation/LibAnimationEntry.h"
#include "gui/widgets/animation/StaticTweenerBinging.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "gui/widgets/feedback/CheckWidgets.h"
#include "gui/widgets/feedback/RisingWidgets.h"
#include "libs/base/ResettableSingleton.h"

namespace gui {
namespace {

constexpr float ButtonSeconds = 0.15f;

// One slot for each kind of tween, shared by all targets. Before the first use a slot holds an
// empty Tween, and Replace calls Complete on that too.
struct RunningTweens {
  Tween click, clickWithCommit, hold, shake;
};

// Completes the previous tween of this kind. `tween` then starts where that one ends, because a tween reads
// its start values only at its first step.
void Replace(Tween RunningTweens::* kind, Tween tween, Delegate<> onComplete) {
  // The new tween is stored before the old one completes. If the old callback starts a tween of
  // the same kind, it therefore finds the new one in the slot and doesn't complete the old one a
  // second time.
  std::exchange(ResettableSingleton<RunningTweens>().*kind, tween.OnComplete(std::move(onComplete)))
      .Complete();
}

// An endless pulse whose values go to the binding's Setter instead of to one particular object.
// That is what lets several slots follow the same tween.
struct SlotCompleteTweener : StaticTweenerBinging {
  SlotCompleteTweener() : StaticTweenerBinging(Create) {}
  static Tween Create(StaticTweenerBinging& binding) {
    // Unlike the functions that return something empty for an unknown name, this one throws,
    // because without the preset there are no values to build the pulse from.
    const LibAnimationEntry* preset = AnimationHelper::FindPreset("craft_complete");
    if (!preset) throw KeyNotFoundError("There is no animation 'craft_complete'");
    // The preset holds vectors, but the pulse is a single number, so only x is used.
    const LibAnimationData& pulse = preset->raw();
    return TweenValue(&binding, pulse.fromV3.x, pulse.toV3.x, pulse.duration,
                      [&binding](float f) { binding.Setter(f); })
        .SetEase(pulse.curve)
        .SetLoops(Endless);
  }
};

// A single punch that adds up to 0.2 to the scale on each axis. Breaking and repairing gear share
// it with different durations.
Tween Jolt(const Ref<SceneObject>& thing, float seconds) {
  return TweenPunchScale(thing, Vector3::One() * 0.2f, seconds, 1, 0.129f).SetEase(Ease::outBounce);
}

// The widget's type alone selects what is loaded. Callers must still call Setup or Init on the
// result.
template <class Widget>
Ref<Widget> Load(const Ref<SceneObject>& parent) {
  return LazyInjection<IGUILoader>()->LoadWidget<Widget>(parent);
}

}  // namespace

const GUIAnimationApplyButtonSettings& GUIAnimationApplyButtonSettings::instance() {
  return SettingsAt<GUIAnimationApplyButtonSettings>("Settings/GUIAnimationApplyButtonSettings");
}

// ---- for buttons

void AnimationHelper::SimpleClick(const Ref<SceneObject>& button, Delegate<> onComplete) {
  Replace(&RunningTweens::click, TweenPunchScale(button, Vector3::One() * 0.1f, ButtonSeconds),
          std::move(onComplete));
}

void AnimationHelper::SimpleClickWithCommit(const Ref<SceneObject>& button, Delegate<> onComplete) {
  // Power, duration, vibrato and elasticity come from the settings, so this click can be tuned
  // without changing code, unlike SimpleClick.
  const auto& settings = GUIAnimationApplyButtonSettings::instance();
  Replace(&RunningTweens::clickWithCommit,
          TweenPunchScale(button, Vector3::One() * settings.punchPower, settings.punchDuration,
                          settings.vibrato, settings.elasticity),
          std::move(onComplete));
}

void AnimationHelper::SimpleHoldStart(const Ref<SceneObject>& button, Delegate<> onComplete) {
  // The button stays at 0.9 of its size until SimpleHoldEnd brings it back.
  Replace(&RunningTweens::hold, TweenScale(button, 0.9f, ButtonSeconds), std::move(onComplete));
}

void AnimationHelper::SimpleHoldEnd(const Ref<SceneObject>& button, Delegate<> onComplete) {
  // Uses the same slot as SimpleHoldStart. After a very short press, the shrinking is completed
  // first, with its callback, and the button then grows from 0.9 to 1.
  Replace(&RunningTweens::hold, TweenScale(button, 1.0f, ButtonSeconds), std::move(onComplete));
}

void AnimationHelper::DOStaticShake(const Ref<SceneObject>& target, float duration, float strength,
                                    int vibrato, bool fadeOut) {
  // `vibrato` is the number of steps per second: 0.5 seconds at 10 give 5 steps. At least 2 are
  // needed, one to move out and one to come back, since the last step always goes to 0.
  int count = std::max(int(duration * float(vibrato)), 2);
  std::vector<Vector3> points;
  std::vector<float> seconds;
  for (int i = 0; i < count; ++i) {
    // With fadeOut each swing is smaller than the one before. For a strength of 15 and 5 steps, x
    // goes to 15, -12, 9, -6 and finally 0.
    float way = fadeOut ? strength * float(count - i) / float(count) : strength;
    points.push_back({i + 1 == count ? 0 : i % 2 == 0 ? way : -way, 0, 0});
    // With fadeOut the steps also get slower, while their sum stays `duration`. For 0.5 seconds
    // and 5 steps they take about 0.033, 0.067, 0.1, 0.133 and 0.167 seconds.
    seconds.push_back(duration / float(count) * (fadeOut ? float(2 * (i + 1)) / float(count + 1) : 1));
  }
  Replace(&RunningTweens::shake, TweenLocalSteps(target, std::move(points), std::move(seconds)), {});
}

// ---- from the library of animations

const LibAnimationEntry* AnimationHelper::FindPreset(std::string_view name) {
  const std::vector<LibAnimationEntry>& presets = GUIConstants::animationPacks();
  // If two presets have the same name, the first one wins.
  auto found = std::ranges::find(presets, name, &LibAnimationEntry::name);
  // The pointer leads into the list itself and isn't a copy, so it is valid only as long as that
  // list stays unchanged.
  return found == presets.end() ? nullptr : &*found;
}

Tween AnimationHelper::GetCustomAnimation(const Ref<SceneObject>& target, std::string_view name,
                                          bool fromCurrentValues, float customDuration) {
  const LibAnimationEntry* preset = FindPreset(name);
  Tween tween = preset ? preset->Animate(target, fromCurrentValues, customDuration) : Tween();
  // The tween is paused before the caller sees it. For an unknown name, this is called on an empty
  // Tween.
  tween.Pause();
  return tween;
}

float AnimationHelper::GetDurationAnimation(std::string_view name) {
  const LibAnimationEntry* preset = FindPreset(name);
  return preset ? preset->duration() : 0;
}

std::vector<std::string> AnimationHelper::GetListDurationAnimation(std::string_view name) {
  const LibAnimationEntry* preset = FindPreset(name);
  return preset ? preset->overrideDuration() : std::vector<std::string>();
}

StaticTweenerBinging& AnimationHelper::GetSlotCompleteStaticTween() {
  // The singleton owns the tweener. Callers only borrow it and must not delete it.
  return ResettableSingleton<SlotCompleteTweener>();
}

// ---- for a number, and for a reward of the shell game

void AnimationHelper::ChangeNumber(const Ref<Text>& numTxt, int32_t from, int32_t to) {
  // The count takes 2 seconds however far apart the numbers are. The lambda holds its own
  // reference to the text, and takes an int32_t, so no fractions are shown.
  TweenValue(&*numTxt, from, to, 2, [numTxt](int32_t value) { numTxt->SetText(std::to_string(value)); });
}

Tween AnimationHelper::AnimateShellGameRewardPreviewShow(Thing target, float time) {
  // Starts from 0 whatever the present scale is, and outBack goes a little beyond 1 before it
  // settles there.
  return TweenScale(target, 1.0f, time).From(0).SetEase(Ease::outBack);
}

Tween AnimationHelper::AnimateShellGameRewardPreviewHide(Thing target, float time) {
  // Has no From, so it shrinks from the size that the target has at that moment, also when it is
  // still growing.
  return TweenScale(target, 0.0f, time);
}

// ---- for broken gear

Sequence AnimationHelper::BreakImageAnimations(Thing root, Thing left, Thing right) {
  Sequence parting = Sequence(&*root).PrependInterval(2);
  // The halves mirror each other: the left one turns to 5 degrees and moves to x = -8, the right
  // one turns to -5 degrees and moves to x = 8. From({}) puts both back to zero at the start, so a
  // repeated run looks the same.
  for (auto [half, side] : {std::pair{left, -1.0f}, {right, 1.0f}})
    parting.Join(TweenLocalAngles(half, {0, 0, -5 * side}, 1).From({}))
        .Join(TweenLocalMove(half, {8 * side, 0}, 1).From({}));
  // The parting is joined to the jolt rather than appended, so it doesn't wait for the jolt to
  // end.
  return Sequence(&*root).Append(Jolt(root, 0.5f)).Join(parting).SetKept();
}

Sequence AnimationHelper::RepairImageAnimations(Thing root, Thing left, Thing right) {
  // There is no From here: the halves return to zero from wherever they are, both at once, in 0.25
  // seconds. With the jolt and the pause after it, the sequence lasts 0.75 seconds.
  Sequence joining(&*root);
  for (Thing half : {left, right})
    joining.Join(TweenLocalRotate(half, {}, 0.25f)).Join(TweenLocalMove(half, {}, 0.25f));
  return joining.Append(Jolt(root, 0.25f)).AppendInterval(0.25f).SetKept();
}

// ---- temporary widgets

void AnimationHelper::AnimateRewardClaim(std::span<const Reward> rewards, Thing parent,
                                         const Vector3& rewardSlotPos,
                                         const RewardShowSettings& rewardShowSettings,
                                         const Vector3& rewardOffset, float rewardDelay) {
  // At most this many icons fly for one reward, because a wrong number could freeze the game.
  constexpr int32_t MaxIcons = 100;
  // Counts the icons of all rewards together, so that the next reward continues the row. One
  // resource and then 3 items give 0, 1, 2 and 3; with a delay of 0.2 the last icon starts after
  // 0.6 seconds.
  float before = 0;
  for (const Reward& reward : rewards) {
    // A skipped reward doesn't raise `before`, so it leaves no gap in the row.
    if (rewardShowSettings.NeedToShow(reward)) continue;
    bool isOneIcon = reward.type == RewardType::resource;
    // A resource gets one icon that carries its whole count. Other rewards get one icon of count 1
    // for each item: 250 items give 100 icons, and a count of 0 gives none.
    for (int32_t i = 0; i < (isOneIcon ? 1 : std::min(reward.count, MaxIcons)); ++i, ++before)
      Load<QuestItemAnimatedRewardWidget>(parent)->Setup(
          reward, rewardSlotPos + parent->transform().VectorToWorld(rewardOffset * before),
          rewardDelay * before, isOneIcon ? reward.count : 1);
  }
}

void AnimationHelper::AnimateRewardClaim(std::span<const Reward> rewards, Thing parent,
                                         const Vector3& rewardSlotPos) {
  // Without an offset or a delay, all icons start at the same place and time.
  AnimateRewardClaim(rewards, parent, rewardSlotPos, RewardShowSettings(), {}, 0);
}

Ref<DroppedItemAnimatedRewardWidget> AnimationHelper::AnimateNewBoosterItemDrop(
    Thing parent, const Vector3& position, const Reward& reward, Delegate<> onCompleteCallback) {
  auto widget = Load<DroppedItemAnimatedRewardWidget>(parent);
  widget->Setup(reward, position, 1, std::move(onCompleteCallback));
  return widget;
}

Ref<AnimatedHoverTextWidget> AnimationHelper::AnimateHoverText(Thing parent, const Vector3& position,
                                                               std::string text, float textSize,
                                                               Delegate<> onAnimationComplete) {
  auto widget = Load<AnimatedHoverTextWidget>(parent);
  widget->Setup(position, std::move(text), textSize, std::move(onAnimationComplete));
  return widget;
}

// ---- for runs through a dungeon

void AnimationHelper::AnimateStaminaSpend(Thing parent, Watcher watcher, int32_t current, int32_t maxValue,
                                          int32_t toValue, const Vector3& position,
                                          Delegate<> onAnimationReady, Delegate<> onSpendTextShown) {
  // Nothing is returned, so the callbacks are the caller's only way to follow this animation.
  Load<AnimatedStaminaSpendWidget>(parent)->Init(current, maxValue, toValue, position, watcher,
                                                 std::move(onAnimationReady), std::move(onSpendTextShown));
}

Ref<AnimatedCheckResultWidget> AnimationHelper::AnimateCheck(Thing parent, Watcher watcher, float delay,
                                                             std::string_view spritePath,
                                                             std::string_view spriteName,
                                                             const std::string& glowPoolName,
                                                             Delegate<> onReady, Delegate<> onStart) {
  auto widget = Load<AnimatedCheckResultWidget>(parent);
  // Init has already run when the caller gets the widget, so the callbacks have to be passed in
  // here.
  widget->Init(delay, spritePath, spriteName, glowPoolName, watcher, std::move(onReady), std::move(onStart));
  return widget;
}

Ref<AnimatedHazardDisableWidget> AnimationHelper::AnimateHazardDestroy(Thing parent, Watcher watcher,
                                                                       float delay,
                                                                       std::string_view hazardIcon,
                                                                       Delegate<> onHazardDestroyed,
                                                                       Delegate<> onReady) {
  auto widget = Load<AnimatedHazardDisableWidget>(parent);
  widget->Init(delay, hazardIcon, watcher, std::move(onHazardDestroyed), std::move(onReady));
  return widget;
}

Ref<AnimatedBreakConsumableWidget> AnimationHelper::AnimateConsumableBreak(Thing parent, Watcher watcher,
                                                                           const Ref<Image>& parentImage,
                                                                           Delegate<> onScaleUp) {
  auto widget = Load<AnimatedBreakConsumableWidget>(parent);
  widget->Init(parentImage, watcher, std::move(onScaleUp));
  return widget;
}

Sequence AnimationHelper::AnimateBonusFromConsumable(Thing target, Watcher watcher, Delegate<> onPeak,
                                                     float peakDelay) {
  // The time for growing and the time for shrinking are both this setting. With 0.2 seconds and a
  // peakDelay of 0.5, the sequence lasts 0.9 seconds, and onPeak is called after 0.2, when the
  // target has reached 1.3.
  float seconds = GUIConstants::settings().dungeonRunWalkthrough.dungeonCheckScaleTime;
  return TweenAnimationWatcher::Watched(&*target, watcher)
      .Append(TweenScale(target, 1.3f, seconds).From(1))
      .Append(std::move(onPeak))
      .AppendInterval(peakDelay)
      .Append(TweenScale(target, 1.0f, seconds));
}

}  // namespace gui
