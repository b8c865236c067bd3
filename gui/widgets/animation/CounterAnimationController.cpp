/*
 * Animates a number towards a target, with optional fades before and after it. The functions that
 * read and write the number are set first; PlayTo then builds one sequence from them, whose parts
 * run one after another. A new PlayTo replaces the sequence that is running.
 */
#include "gui/widgets/animation/CounterAnimationController.h"

#include "engine/motion/Tweens.h"

namespace gui {

void CounterAnimationController::SetCountAnimation(std::function<int32_t()> getter, CountSetter setter,
                                                   float time, Delegate<int32_t> onCompleteCount) {
  _countGetter = std::move(getter);
  _countSetter = std::move(setter);
  _countTime = time;
  _onCompleteCount = std::move(onCompleteCount);
}

void CounterAnimationController::PlayTo(int32_t targetCount) {
  // If the number is already right, nothing happens: a running sequence goes on, and the callback
  // isn't called.
  if (_countGetter && _countGetter() == targetCount) return;
  _sequence.Kill();
  _sequence = Sequence(this);
  auto append = [this](auto from, auto to, float time, const auto& setter) {
    _sequence.Append(TweenValue(this, from, to, time, setter).SetEase(Ease::linear));
  };

  float start = _fadeGetter ? _fadeGetter() : 1;
  if (_appear.time > 0) {
    // Only the missing part of the fade is played: from 0.4 it takes 0.6 of the full time. From
    // 0.95 on, the value is simply set to 1.
    if (start < 0.95f)
      append(start, 1.0f, (1 - start) * _appear.time, _appear.setter);
    else
      _appear.setter(1);
  }
  bool counts = _countTime > 0;
  if (counts) {
    append(_countGetter(), targetCount, _countTime, _countSetter);
    // The callback is read when the counting ends, so one that was set in the meantime is used.
    _sequence.Append([this, targetCount] { _onCompleteCount(targetCount); });
  }
  if (_disappear.time > 0) append(start, 0.0f, start * _disappear.time, _disappear.setter);
  // Without a counting time there is no step to wait for, so the callback runs at once, before
  // PlayTo returns.
  if (!counts) _onCompleteCount(targetCount);
}

void CounterAnimationController::Clear() {
  // The sequence is stopped first, because its steps would otherwise still call the functions that
  // are emptied below.
  _sequence.Kill();
  _fadeGetter = {};
  _appear = _disappear = {};
  SetCountAnimation({}, {}, 0, {});
}

}  // namespace gui
