#pragma once

#include <functional>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace gui {

// An entry of a GUIAnimationSetter: an animation of the library, and the object that it animates.
struct GUIAnimation {
  std::string name;
  Ref<SceneObject> target;  // if missing, the object with the GUIAnimationSetter
  int32_t order = 0;        // entries with the same order play at the same time
  bool use = true;
  bool fromCurrentValues = false;
  FIELDS(name, target, order, use, fromCurrentValues)
};

// Plays animations that its template names. They are defined in
// assets/resources/Settings/GUIAnimationSettings.json. Code only starts them:
//
//   "GUIAnimationSetter": { "animations": [{ "name": "pop_in", "target": "../card" }] }
//
//   _appear->Init({this, &RewardView::OnAppeared});
class GUIAnimationSetter final : public Component {
 public:
  // Stops the current animation and starts it again. If `autoPlay` is false, it waits until LitePlay is
  // called. If an entry can't be played, there is no animation, and `onComplete` is called at once.
  void Init(Delegate<> onComplete = {}, Delegate<> onPlay = {}, bool autoPlay = true);
  void LitePlay() { _sequence.Play(); }
  // Returns the animation as a step for the caller's sequence.
  Tween AsStep() {
    Init({}, {}, false);
    return _sequence;
  }
  void Cancel();
  bool isPlaying() const { return _sequence.isPlaying(); }

  // Counts the number in the first entry's label up or down. The text is made from a pattern like "x{0}", or
  // by a function.
  Sequence InitNumberScroll(int64_t from, int64_t to, std::string pattern = {}, bool numericFormat = false,
                            Delegate<> updateCallback = {});
  Sequence InitNumberScroll(int64_t from, int64_t to, std::function<std::string(int64_t)> patternFunc,
                            bool numericFormat = false, Delegate<> updateCallback = {});

  // ---- which entries are played
  void SetAllElements();
  void UnUseNotActiveElements(bool checkParent = false);
  void SetupAnimation(std::string_view animationNameToSetup, bool inUse);

  SETTING(std::vector<GUIAnimation>, animations);
  // These values apply to the animation as a whole, not to each entry.
  SETTING(float, extraDelay, 0);
  SETTING(int32_t, loop, 1);
  SETTING(LoopType, loopType, LoopType::restart);
  // For animations whose duration depends on the number of widgets; -1 means the number of entries.
  SETTING(int32_t, currentWidgetCount, -1);

 private:
  void Enabled() override;
  void Destroyed() override { Cancel(); }

  Ref<SceneObject> TargetOf(const GUIAnimation& line) const;
  float DurationOfEach() const;
  Sequence Scroll(const struct DoNumberScrollLibAnimationEntry& scroll, Delegate<> updateCallback);

  SETTING(bool, _autoPlay, false);          // plays whenever the object is activated
  SETTING(bool, _completeOnCancel, false);  // if false, Cancel stops the animation where it is
  SETTING(bool, _isComplexDuration, false);

  Sequence _sequence;
};

}  // namespace gui
