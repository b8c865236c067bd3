#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace gui {

class LibAnimationEntry;

// Ready-made animations.
class AnimationHelper {
 public:
  // ---- of buttons. One of each kind runs at a time: a new one completes the one before.
  static void SimpleClick(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleClickWithCommit(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleHoldStart(const Ref<SceneObject>& button, Delegate<> onComplete = {});
  static void SimpleHoldEnd(const Ref<SceneObject>& button, Delegate<> onComplete = {});

  // ---- a no: left and right, and back where it was. A new shake completes the one before.
  static void ShakeToLock(const Ref<SceneObject>& sceneObject) { DOStaticShake(sceneObject, 0.5f, 15); }
  static void DOStaticShake(const Ref<SceneObject>& target, float duration, float strength, int vibrato = 10,
                            bool fadeOut = true);

  // ---- of the library. Null, none, 0 and empty when it has no such name.
  static const LibAnimationEntry* FindPreset(std::string_view name);
  // Paused: the caller plays it.
  static Tween GetCustomAnimation(const Ref<SceneObject>& target, std::string_view name,
                                  bool fromCurrentValues, float customDuration = 0);
  static float GetDurationAnimation(std::string_view name);
  static std::vector<std::string> GetListDurationAnimation(std::string_view name);
};

}  // namespace gui
