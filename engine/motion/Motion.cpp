/*
 * Moves a tween along its timeline and writes the resulting value into a property. Advance turns
 * the seconds of a frame into a new time, MoveTo splits that time into a loop number and a part
 * from 0 to 1, and the derived class shows it. Callbacks run in between and may kill or pause the
 * tween, so MoveTo checks `run` after them and returns false if the move was interrupted.
 */
#include "engine/motion/Motion.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "libs/base/CatchAndLog.h"
#include "libs/base/Numbers.h"

namespace engine::detail {

void Call(const Delegate<>& callback) {
  if (!callback) return;
  Delegate<> held = callback;
  CatchAndLog("tween callback", held);
}

double Motion::end() const {
  return loops == Endless ? std::numeric_limits<double>::infinity() : delay + length * loops;
}

bool Motion::MoveTo(double newTime, const Run& run) {
  if (isGone()) return true;
  time = std::clamp(newTime, 0.0, end());
  if (!begun) {
    if (time < delay) return true;
    begun = true;
    Begin();
    Call(onStart);
    if (run.isOvertaken() || run.isPaused()) return false;
  }

  bool atEnd = time >= end();
  // With a delay of 0.5, a length of 2 and 3 loops, time 5.5 gives 2.5: loop 2, part 0.5. At the
  // end, 6.5, it is 3, which becomes loop 2, part 1 instead of the start of a fourth loop.
  double way = atEnd ? loops : length > 0 ? std::max(0.0, time - delay) / length : 0;
  int64_t loop = ToInt64(std::floor(way));
  if (atEnd) --loop;
  if (!Show(loop, way - double(loop), run)) return false;
  Call(onUpdate);
  if (run.isOvertaken()) return false;

  // Later moves that stay at the end don't call onComplete again. A step stays alive, because its
  // sequence may rewind it and play it again.
  bool arrives = atEnd && !complete;
  complete = atEnd;
  if (arrives) {
    if (!isStep) {
      playing = false;
      dead = !kept;
    }
    Call(onComplete);
  }
  return !run.isOvertaken();
}

void Motion::Advance(double seconds) {
  Run run{*this, revision, false, true};
  if (!backward) {
    MoveTo(time + seconds, run);
    return;
  }
  MoveTo(std::max(delay, time - seconds), run);
  if (backward && time <= delay) playing = false;
}

void Motion::Rewind() {
  time = 0;
  complete = false;
  if (begun) ShowStart();
}

void Motion::Release() {
  dead = true;
  onStart = onUpdate = onComplete = {};
}

// ---- ValueMotion

ValueMotion::ValueMotion(Property property, const Numbers& to, float seconds, int part)
    : _property(std::move(property)), _part(part), _to(Spread(to)) {
  target = _property.life;
  length = seconds > 0 ? seconds : 0;
}

void ValueMotion::StartFrom(const Numbers& value) {
  _fromGiven = true;
  _from = Spread(value);
  Set(_from);
}

void ValueMotion::Begin() {
  if (!_fromGiven) CatchAndLog("tween", [&] { _from = _property.get(_property.object); });
}

bool ValueMotion::Show(int64_t loop, double part, const Run&) {
  if (loopType == LoopType::yoyo && loop % 2) part = 1 - part;
  double progress = easing.At(float(part));
  // From 0 to 10 with a linear ease, the middle of loop 2 has progress 2.5 and shows 25.
  if (loopType == LoopType::incremental) progress += double(loop);
  Set(At(progress));
  return true;
}

void ValueMotion::MoveOn(double loops) {
  for (size_t i = 0; i < _to.size(); ++i) {
    double way = (_to[i] - _from[i]) * loops;
    _from[i] += way;
    _to[i] += way;
  }
}

void ValueMotion::Release() {
  Motion::Release();
  _property.functions = nullptr;
}

Numbers ValueMotion::At(double progress) const {
  Numbers value;
  for (size_t i = 0; i < value.size(); ++i) value[i] = _from[i] + (_to[i] - _from[i]) * progress;
  return value;
}

// If `value` is a single number, copies it to all axes.
Numbers ValueMotion::Spread(const Numbers& value) const {
  if (_part == whole) return value;
  return {value[0], value[0], value[0], value[0]};
}

void ValueMotion::Set(Numbers value) {
  if (isGone()) return;
  CatchAndLog("tween", [&] {
    if (_part >= 0) {
      // Reads the other axes afresh, so that a tween of one axis keeps changes made to them
      // meanwhile.
      Numbers now = _property.get(_property.object);
      now[size_t(_part)] = value[size_t(_part)];
      value = now;
    }
    _property.set(_property.object, value);
  });
}

}  // namespace engine::detail
