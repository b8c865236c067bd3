#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace data {
struct Reward;
}
namespace engine {
class Image;
class Text;
}  // namespace engine

namespace gui {

class AnimatedBreakConsumableWidget;
class AnimatedCheckResultWidget;
class AnimatedHazardDisableWidget;
class AnimatedHoverTextWidget;
class DroppedItemAnimatedRewardWidget;
class LibAnimationEntry;
class RewardShowSettings;
class StaticTweenerBinging;
class TweenAnimationWatcher;

// Ready-made animations.
class AnimationHelper {
 public:
  using Thing = const Ref<SceneObject>&;
  using Watcher = const Ref<TweenAnimationWatcher>&;  // may be none

  // ---- of buttons. One of each kind runs at a time: a new one completes the one before.
  static void SimpleClick(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleClickWithCommit(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleHoldStart(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleHoldEnd(const Ref<SceneObject>& button, Delegate<> onComplete = {});

  // ---- shaking, which tells the player "no": left and right, and back. A new shake completes the one
  // before.
  static void ShakeToLock(const Ref<SceneObject>& sceneObject) { DOStaticShake(sceneObject, 0.5f, 15); }
  static void DOStaticShake(const Ref<SceneObject>& target, float duration, float strength, int vibrato = 10,
                            bool fadeOut = true);

  // ---- of the library. Null, none, 0 and empty when it has no such name.
  static const LibAnimationEntry* FindPreset(std::string_view name);
  // The tween is paused: the caller plays it.
  static Tween GetCustomAnimation(const Ref<SceneObject>& target, std::string_view name,
                                  bool fromCurrentValues, float customDuration = 0);
  static float GetDurationAnimation(std::string_view name);
  static std::vector<std::string> GetListDurationAnimation(std::string_view name);
  // The scale of all slots whose work is done: they pulse in step.
  static StaticTweenerBinging& GetSlotCompleteStaticTween();

  // ---- of a number, and of a reward of the shell game
  static void ChangeNumber(const Ref<Text>& numTxt, int32_t from, int32_t to);
  static Tween AnimateShellGameRewardPreviewShow(Thing target, float time);
  static Tween AnimateShellGameRewardPreviewHide(Thing target, float time);

  // ---- of gear in two halves. Both are kept, and can be played again.
  static Sequence BreakImageAnimations(Thing root, Thing left, Thing right);
  static Sequence RepairImageAnimations(Thing root, Thing left, Thing right);

  // ---- widgets that it makes under `parent`; see feedback/. Positions are those of transforms on the
  // canvas. A resource flies as one icon, all else piece by piece: each a step further, and later, than the
  // last. Rewards that get a window of their own don't fly.
  static void AnimateRewardClaim(std::span<const Reward> rewards, Thing parent, const Vector3& rewardSlotPos,
                                 const RewardShowSettings& rewardShowSettings, const Vector3& rewardOffset,
                                 float rewardDelay);
  static void AnimateRewardClaim(std::span<const Reward> rewards, Thing parent, const Vector3& rewardSlotPos);
  static Ref<DroppedItemAnimatedRewardWidget> AnimateNewBoosterItemDrop(Thing parent, const Vector3& position,
                                                                        const Reward& reward,
                                                                        Delegate<> onCompleteCallback);
  static Ref<AnimatedHoverTextWidget> AnimateHoverText(Thing parent, const Vector3& position,
                                                       std::string text, float textSize,
                                                       Delegate<> onAnimationComplete);

  // ---- of a run through a dungeon
  static void AnimateStaminaSpend(Thing parent, Watcher watcher, int32_t current, int32_t maxValue,
                                  int32_t toValue, const Vector3& position, Delegate<> onAnimationReady,
                                  Delegate<> onSpendTextShown);
  static Ref<AnimatedCheckResultWidget> AnimateCheck(Thing parent, Watcher watcher, float delay,
                                                     std::string_view spritePath, std::string_view spriteName,
                                                     const std::string& glowPoolName, Delegate<> onReady,
                                                     Delegate<> onStart = {});
  static Ref<AnimatedHazardDisableWidget> AnimateHazardDestroy(Thing parent, Watcher watcher, float delay,
                                                               std::string_view hazardIcon,
                                                               Delegate<> onHazardDestroyed,
                                                               Delegate<> onReady);
  static Ref<AnimatedBreakConsumableWidget> AnimateConsumableBreak(Thing parent, Watcher watcher,
                                                                   const Ref<Image>& parentImage,
                                                                   Delegate<> onScaleUp);
  static Sequence AnimateBonusFromConsumable(Thing target, Watcher watcher, Delegate<> onPeak,
                                             float peakDelay);
};

}  // namespace gui
