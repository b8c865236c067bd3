#pragma once

#include <functional>

#include "gui/widgets/animation/GUIAnimationSettings.h"
#include "libs/base/Text.h"

namespace gui {

// An animation of the library, ready to be played on any object. It has no state of its own.
class LibAnimationEntry {
 public:
  explicit LibAnimationEntry(const LibAnimationData& data) : _raw(&data) {}

  const LibAnimationData& raw() const { return *_raw; }
  const std::string& name() const { return _raw->name; }
  float duration() const { return _raw->duration; }
  std::vector<std::string> overrideDuration() const { return Split(_raw->strArray, ';'); }

  // Start values are set at once. None, and a warning, when the object lacks the part that the animation
  // moves. A duration of 0 means the animation's own.
  Tween Animate(const Ref<SceneObject>& target, bool fromCurrentValues, float customDuration) const;

 private:
  const LibAnimationData* _raw;
};

// Lets the number in a label run to another in two seconds.
struct DoNumberScrollLibAnimationEntry {
  int64_t from = 0, to = 0;
  std::string pattern;                              // "x{0}"; empty: the bare number
  std::function<std::string(int64_t)> patternFunc;  // in place of the pattern
  bool numericFormat = false;                       // large numbers are shortened

  Tween Animate(const Ref<SceneObject>& target, const Easing& curve) const;
  std::string TextFor(int64_t value) const;
};

}  // namespace gui
