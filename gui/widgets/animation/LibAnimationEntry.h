#pragma once

#include <functional>

#include "gui/widgets/animation/GUIAnimationSettings.h"
#include "libs/base/Text.h"

namespace gui {

// An animation of the library. It can be played on several objects at the same time.
class LibAnimationEntry {
 public:
  explicit LibAnimationEntry(const LibAnimationData& data) : _raw(&data) {}

  const LibAnimationData& raw() const { return *_raw; }
  const std::string& name() const { return _raw->name; }
  float duration() const { return _raw->duration; }
  std::vector<std::string> overrideDuration() const { return Split(_raw->strArray, ';'); }

  // Applies the animation's start values at once. Returns an empty tween if `target` lacks the component that
  // is animated, for example a Text. If `customDuration` is 0, the animation's own duration is used.
  Tween Animate(const Ref<SceneObject>& target, bool fromCurrentValues, float customDuration) const;

 private:
  const LibAnimationData* _raw;
};

// Counts the number in a label up or down, in two seconds.
struct DoNumberScrollLibAnimationEntry {
  int64_t from = 0, to = 0;
  std::string pattern;                              // for example "x{0}"; if empty, only the number
  std::function<std::string(int64_t)> patternFunc;  // if set, replaces `pattern`
  bool numericFormat = false;                       // shortens large numbers: "123K"

  Tween Animate(const Ref<SceneObject>& target, const Easing& curve) const;
  std::string TextFor(int64_t value) const;
};

}  // namespace gui
