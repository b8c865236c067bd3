#pragma once

#include <functional>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace gui {

// An entry of a GUIAnimationSetter: an animation of the library, and the object that it animates.
struct GUIAnimation {
  std::string name;
  Ref<SceneObject> target;  // by default, the object with the GUIAnimationSetter
  int32_t order = 0;        // entries with the same order play at the same time
  bool use = true;
  bool fromCurrentValues = false;
  FIELDS(name, target, order, use, fromCurrentValues)
};

// Plays animations from assets/resources/Settings/GUIAnimationSettings.json. The template names them, and
// code starts them with Init:
//   "GUIAnimationSetter": { "animations": [{ "name": "pop_in", "target": "../card" }] }
//
//   _appear->Init({this, &RewardView::OnAppeared});
class GUIAnimationSetter final : public Component {
 public:
  // Plays the entries of `animations` whose `use` is true. If `autoPlay` is false, they start only with
  // LitePlay. If one of them can't be played, plays nothing and calls `onComplete` at once.
  void Init(Delegate<> onComplete = {}, Delegate<> onPlay = {}, bool autoPlay = true);
  void LitePlay() { _sequence.Play(); }
  // Returns the animation as a step for the caller's sequence.
  Tween AsStep() {
    Init({}, {}, false);
    return _sequence;
  }
  void Cancel();
  bool isPlaying() const { return _sequence.isPlaying(); }

  // Counts from `from` to `to` in the label of the first entry in `animations`. The text is made from a
  // pattern like "x{0}", or by a function.
  Sequence InitNumberScroll(int64_t from, int64_t to, std::string pattern = {}, bool numericFormat = false,
                            Delegate<> updateCallback = {});
  Sequence InitNumberScroll(int64_t from, int64_t to, std::function<std::string(int64_t)> patternFunc,
                            bool numericFormat = false, Delegate<> updateCallback = {});

  // ---- choosing which entries are played
  void SetAllElements();
  void UnUseNotActiveElements(bool checkParent = false);
  void SetupAnimation(std::string_view animationNameToSetup, bool inUse);

  SETTING(std::vector<GUIAnimation>, animations);
  // The next three values apply to all entries of `animations` together, not to each entry.
  SETTING(float, extraDelay, 0);
  SETTING(int32_t, loop, 1);
  SETTING(LoopType, loopType, LoopType::restart);
  // With `_isComplexDuration`, the duration is divided by this. -1: the number of entries in `animations`.
  SETTING(int32_t, currentWidgetCount, -1);

 private:
  void Enabled() override;
  void Destroyed() override { Cancel(); }

  Ref<SceneObject> TargetOf(const GUIAnimation& line) const;
  float DurationOfEach() const;
  Sequence Scroll(const struct DoNumberScrollLibAnimationEntry& scroll, Delegate<> updateCallback);

  SETTING(bool, _autoPlay, false);          // plays whenever the object is activated
  SETTING(bool, _completeOnCancel, false);  // whether Cancel jumps to the end, or only stops
  SETTING(bool, _isComplexDuration, false);

  Sequence _sequence;
};

}  // namespace gui
