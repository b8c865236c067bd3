#pragma once

#include <functional>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace gui {

// One entry of a setter: an animation of the library, and what it moves.
struct GUIAnimation {
  std::string name;
  Ref<SceneObject> target;  // by default the setter's own object
  int32_t order = 0;        // entries of one order play together
  bool use = true;
  bool fromCurrentValues = false;
  FIELDS(name, target, order, use, fromCurrentValues)
};

// Plays the animations that its template names, from assets/resources/Settings/GUIAnimationSettings.json.
// Code only says when:
//
//   "GUIAnimationSetter": { "animations": [{ "name": "pop_in", "target": "../card" }] }
//
//   _appear->Init({this, &RewardView::OnAppeared});
class GUIAnimationSetter final : public Component {
 public:
  // Ends the present animation and begins anew, or waits for LitePlay. If an entry can't be played there is
  // no animation, and `onComplete` is called at once.
  void Init(Delegate<> onComplete = {}, Delegate<> onPlay = {}, bool autoPlay = true);
  void LitePlay() { _sequence.Play(); }
  // The same, as a step of the caller's sequence.
  Tween AsStep() {
    Init({}, {}, false);
    return _sequence;
  }
  void Cancel();
  bool isPlaying() const { return _sequence.isPlaying(); }

  // Lets the number in the label of the first entry run, by a pattern ("x{0}") or a function.
  Sequence InitNumberScroll(int64_t from, int64_t to, std::string pattern = {}, bool numericFormat = false,
                            Delegate<> updateCallback = {});
  Sequence InitNumberScroll(int64_t from, int64_t to, std::function<std::string(int64_t)> patternFunc,
                            bool numericFormat = false, Delegate<> updateCallback = {});

  // ---- which lines it plays
  void SetAllElements();
  void UnUseNotActiveElements(bool checkParent = false);
  void SetupAnimation(std::string_view animationNameToSetup, bool inUse);

  SETTING(std::vector<GUIAnimation>, animations);
  // This counts for all entries together.
  SETTING(float, extraDelay, 0);
  SETTING(int32_t, loop, 1);
  SETTING(LoopType, loopType, LoopType::restart);
  // How many widgets share the time of a complex duration; -1: as many as there are entries.
  SETTING(int32_t, currentWidgetCount, -1);

 private:
  void Enabled() override;
  void Destroyed() override { Cancel(); }

  Ref<SceneObject> TargetOf(const GUIAnimation& line) const;
  float DurationOfEach() const;
  Sequence Scroll(const struct DoNumberScrollLibAnimationEntry& scroll, Delegate<> updateCallback);

  SETTING(bool, _autoPlay, false);          // plays whenever the object is switched on
  SETTING(bool, _completeOnCancel, false);  // if not, the animation stops where it is
  SETTING(bool, _isComplexDuration, false);

  Sequence _sequence;
};

}  // namespace gui
