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

class AnimationHelper {
 public:
  using Thing = const Ref<SceneObject>&;
  using Watcher = const Ref<TweenAnimationWatcher>&;  // may be null

  // ---- for buttons. Each function first completes its previous animation, also on another button.
  // SimpleHoldStart and SimpleHoldEnd also complete each other's.
  static void SimpleClick(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleClickWithCommit(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleHoldStart(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleHoldEnd(const Ref<SceneObject>& button, Delegate<> onComplete = {});

  // ---- shaking to the left and right, to show that something isn't possible. A new shake first completes
  // the previous one.
  static void ShakeToLock(const Ref<SceneObject>& sceneObject) { DOStaticShake(sceneObject, 0.5f, 15); }
  static void DOStaticShake(const Ref<SceneObject>& target, float duration, float strength, int vibrato = 10,
                            bool fadeOut = true);

  // ---- from the library of animations. For an unknown name, these functions return null, an empty tween, 0
  // or an empty list.
  static const LibAnimationEntry* FindPreset(std::string_view name);
  // Returns a paused tween, which the caller must play.
  static Tween GetCustomAnimation(const Ref<SceneObject>& target, std::string_view name,
                                  bool fromCurrentValues, float customDuration = 0);
  static float GetDurationAnimation(std::string_view name);
  static std::vector<std::string> GetListDurationAnimation(std::string_view name);
  // Slots with a finished item or dungeon run share this tween, so that they pulse at the same time.
  static StaticTweenerBinging& GetSlotCompleteStaticTween();

  // ---- for a number, and for a reward of the shell game
  static void ChangeNumber(const Ref<Text>& numTxt, int32_t from, int32_t to);
  static Tween AnimateShellGameRewardPreviewShow(Thing target, float time);
  static Tween AnimateShellGameRewardPreviewHide(Thing target, float time);

  // ---- for broken gear, whose picture has two halves. Both sequences can be played several times.
  static Sequence BreakImageAnimations(Thing root, Thing left, Thing right);
  static Sequence RepairImageAnimations(Thing root, Thing left, Thing right);

  // ---- temporary widgets below `parent`, at world positions

  // Lets icons of the rewards fly: one for a resource, otherwise one for each item. Each icon
  // starts `rewardDelay` later than the previous one, and `rewardOffset` away from it. Rewards that are shown
  // in a window of their own get no icons.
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

  // ---- for runs through a dungeon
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
