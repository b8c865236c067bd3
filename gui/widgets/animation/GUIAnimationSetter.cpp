/*
 * Builds one sequence from the entries in `animations` and keeps it in `_sequence`, on which
 * playing, pausing and cancelling act. Init and Scroll both begin with Cancel, so a new animation
 * or number count replaces the old one. Init joins a tween for each used entry by order, while
 * Scroll takes only the target and curve of the first entry. The methods at the end just change
 * `use`, which takes effect at the next Init.
 */
#include "gui/widgets/animation/GUIAnimationSetter.h"

#include <algorithm>

#include "gui/controls/GUIConstants.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/LibAnimationEntry.h"
#include "libs/logging/CustomLog.h"

namespace gui {

void GUIAnimationSetter::Enabled() {
  if (_autoPlay) Init();
}

Ref<SceneObject> GUIAnimationSetter::TargetOf(const GUIAnimation& line) const {
  return line.target.life() ? line.target : Ref(&object());
}

void GUIAnimationSetter::Init(Delegate<> onComplete, Delegate<> onPlay, bool autoPlay) {
  Cancel();
  if (_isComplexDuration && currentWidgetCount < 0) currentWidgetCount = int32_t(animations.size());
  // DurationOfEach reads the first entry and divides by the count, so both cases must leave before
  // it is called.
  if (_isComplexDuration && (currentWidgetCount == 0 || animations.empty())) return onComplete();
  float customDuration = _isComplexDuration ? DurationOfEach() : 0;

  std::vector<GUIAnimation> lines = animations;
  // Sorts a copy, because DurationOfEach and Scroll rely on which entry is first in `animations`.
  // Entries with equal order stay as listed.
  std::ranges::stable_sort(lines, {}, &GUIAnimation::order);
  Sequence sequence(this);
  if (onPlay) sequence.Append(std::move(onPlay));
  int32_t previousOrder = 0;
  for (const GUIAnimation& line : lines) {
    bool together = std::exchange(previousOrder, line.order) == line.order;
    if (!line.use) continue;
    Tween tween = AnimationHelper::GetCustomAnimation(TargetOf(line), line.name, line.fromCurrentValues,
                                                      customDuration);
    if (!tween) {
      if (!AnimationHelper::FindPreset(line.name))
        CustomLog::LogError(Format("There is no animation '{0}' for {1}", line.name, object().path()));
      sequence.Kill();
      return onComplete();
    }
    if (together)
      sequence.Join(tween);
    else
      sequence.Append(tween);
  }
  // A callback in Cancel() may have started another animation.
  _sequence.Kill();
  _sequence = sequence.OnComplete(std::move(onComplete)).SetLoops(loop, loopType).SetDelay(extraDelay);
  if (!autoPlay) _sequence.Pause();
}

// Only the first entry's preset decides the total. If its list holds 1.2, 1.5 and 2.4, two widgets
// take 1.5 seconds together and 0.75 each. Four widgets are beyond the list and share the preset's
// plain duration.
float GUIAnimationSetter::DurationOfEach() const {
  const std::string& name = animations.front().name;
  float total = AnimationHelper::GetDurationAnimation(name);
  std::vector<std::string> overrides = AnimationHelper::GetListDurationAnimation(name);
  if (size_t count = size_t(currentWidgetCount); overrides.size() >= count) {
    std::optional<float> given = ParseNumber<float>(overrides[count - 1]);
    if (!given)
      CustomLog::LogError(
          Format("Can't parsed float! Original str: {0}, output: {1}", overrides[count - 1], 0));
    // An empty optional compares as less than any number, so text that can't be parsed keeps the
    // preset's duration, as zero and negative values do.
    if (given > 0.0f) total = *given;
  }
  return total / float(currentWidgetCount);
}

void GUIAnimationSetter::Cancel() {
  // Empties `_sequence` before Complete, whose callbacks may call Init: the animation they start
  // is stored there and isn't killed by the last line.
  Sequence cancelled = std::exchange(_sequence, {});
  if (_completeOnCancel) cancelled.Complete();
  cancelled.Kill();
}

// ---- counting numbers

Sequence GUIAnimationSetter::InitNumberScroll(int64_t from, int64_t to, std::string pattern,
                                              bool numericFormat, Delegate<> updateCallback) {
  return Scroll({from, to, std::move(pattern), {}, numericFormat}, std::move(updateCallback));
}

Sequence GUIAnimationSetter::InitNumberScroll(int64_t from, int64_t to,
                                              std::function<std::string(int64_t)> patternFunc,
                                              bool numericFormat, Delegate<> updateCallback) {
  return Scroll({from, to, {}, std::move(patternFunc), numericFormat}, std::move(updateCallback));
}

// Without an entry there is no target, so the returned sequence is empty. A first entry that names
// no NumberScroll preset still counts, at a linear pace.
Sequence GUIAnimationSetter::Scroll(const DoNumberScrollLibAnimationEntry& scroll,
                                    Delegate<> updateCallback) {
  Cancel();
  _sequence = Sequence(this);
  if (animations.empty()) return _sequence;
  const GUIAnimation& line = animations.front();
  const std::vector<LibAnimationData>& presets = GUIConstants::guiAnimationSettings().animationData;
  auto preset = std::ranges::find_if(presets, [&](const LibAnimationData& data) {
    return data.customAnimationType == CustomAnimationType::NumberScroll && data.name == line.name;
  });
  return _sequence
      .Append(scroll.Animate(TargetOf(line), preset == presets.end() ? Ease::linear : preset->curve))
      .OnUpdate(std::move(updateCallback));
}

// ---- choosing which entries are played

void GUIAnimationSetter::SetAllElements() {
  for (GUIAnimation& line : animations) line.use = true;
}

// Overwrites `use` in both directions, so an entry left out earlier returns once its target is
// active. A target without a parent passes the parent check.
void GUIAnimationSetter::UnUseNotActiveElements(bool checkParent) {
  for (GUIAnimation& line : animations) {
    Ref<SceneObject> target = TargetOf(line);
    line.use =
        target && target->isActive() && (!checkParent || !target->parent() || target->parent()->isActive());
  }
}

void GUIAnimationSetter::SetupAnimation(std::string_view animationNameToSetup, bool inUse) {
  auto line = std::ranges::find(animations, animationNameToSetup, &GUIAnimation::name);
  if (line == animations.end())
    return CustomLog::LogError("Unable to find animation to setup on " + object().name());
  line->use = inUse;
}

}  // namespace gui
