#include "gui/widgets/animation/AnimationHelper.h"

#include <algorithm>

#include "gui/controls/GUIConstants.h"
#include "gui/widgets/animation/LibAnimationEntry.h"
#include "libs/base/PerRun.h"

namespace gui {
namespace {

constexpr float ButtonSeconds = 0.15f;

struct RunningTweens {
  Tween click, clickWithCommit, hold, shake;
};

// The new tween takes its start values in its first step, when the old one has left things at rest.
void Replace(Tween RunningTweens::* kind, Tween tween, Delegate<> onComplete) {
  std::exchange(PerRun<RunningTweens>().*kind, tween.OnComplete(std::move(onComplete))).Complete();
}

}  // namespace

const GUIAnimationApplyButtonSettings& GUIAnimationApplyButtonSettings::instance() {
  return SettingsAt<GUIAnimationApplyButtonSettings>("Settings/GUIAnimationApplyButtonSettings");
}

// ---- of buttons

void AnimationHelper::SimpleClick(const Ref<SceneObject>& button, Delegate<> onComplete) {
  Replace(&RunningTweens::click, TweenPunchScale(button, Vector3::One() * 0.1f, ButtonSeconds),
          std::move(onComplete));
}

void AnimationHelper::SimpleClickWithCommit(const Ref<SceneObject>& button, Delegate<> onComplete) {
  const auto& settings = GUIAnimationApplyButtonSettings::instance();
  Replace(&RunningTweens::clickWithCommit,
          TweenPunchScale(button, Vector3::One() * settings.punchPower, settings.punchDuration,
                          settings.vibrato, settings.elasticity),
          std::move(onComplete));
}

void AnimationHelper::SimpleHoldStart(const Ref<SceneObject>& button, Delegate<> onComplete) {
  Replace(&RunningTweens::hold, TweenScale(button, 0.9f, ButtonSeconds), std::move(onComplete));
}

void AnimationHelper::SimpleHoldEnd(const Ref<SceneObject>& button, Delegate<> onComplete) {
  Replace(&RunningTweens::hold, TweenScale(button, 1.0f, ButtonSeconds), std::move(onComplete));
}

void AnimationHelper::DOStaticShake(const Ref<SceneObject>& target, float duration, float strength,
                                    int vibrato, bool fadeOut) {
  int count = std::max(int(duration * float(vibrato)), 2);
  std::vector<Vector3> points;
  std::vector<float> seconds;
  for (int i = 0; i < count; ++i) {
    float way = fadeOut ? strength * float(count - i) / float(count) : strength;
    points.push_back({i + 1 == count ? 0 : i % 2 == 0 ? way : -way, 0, 0});
    seconds.push_back(duration / float(count) * (fadeOut ? float(2 * (i + 1)) / float(count + 1) : 1));
  }
  Replace(&RunningTweens::shake, TweenLocalSteps(target, std::move(points), std::move(seconds)), {});
}

// ---- of the library

const LibAnimationEntry* AnimationHelper::FindPreset(std::string_view name) {
  const std::vector<LibAnimationEntry>& presets = GUIConstants::animationPacks();
  auto found = std::ranges::find(presets, name, &LibAnimationEntry::name);
  return found == presets.end() ? nullptr : &*found;
}

Tween AnimationHelper::GetCustomAnimation(const Ref<SceneObject>& target, std::string_view name,
                                          bool fromCurrentValues, float customDuration) {
  const LibAnimationEntry* preset = FindPreset(name);
  Tween tween = preset ? preset->Animate(target, fromCurrentValues, customDuration) : Tween();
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

}  // namespace gui
