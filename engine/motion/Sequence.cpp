#include <algorithm>
#include <vector>

#include "engine/Math.h"
#include "engine/motion/Motion.h"
#include "libs/base/Errors.h"

namespace engine {
namespace detail {

// The tween that a Sequence handle refers to. `_head` is the current time in the loop.
class SequenceMotion final : public Motion {
 public:
  SequenceMotion() { easing = Ease::linear; }

  void Insert(double start, std::shared_ptr<Motion> motion, Delegate<> callback) {
    CheckNotBegun();
    double end = start + (motion ? motion->end() : 0);
    auto place = std::ranges::upper_bound(_steps, start, {}, &Step::start);
    _steps.insert(place, {start, end, std::move(motion), std::move(callback)});
    lastStart = start;
    length = std::max(length, end);
  }
  void Append(double pause) {
    CheckNotBegun();
    lastStart = length;
    length += pause;
  }
  void Prepend(double pause) {
    CheckNotBegun();
    for (Step& step : _steps) {
      step.start += pause;
      step.end += pause;
    }
    lastStart = 0;
    length += pause;
  }

  bool Show(int64_t loop, double part, const Run& run) override;
  void ShowStart() override;
  void Turn() override;
  void MoveOn(double times) override;
  void KillStepsOf(const AliveFlag& thing) override;
  void Release() override;

  double lastStart = 0;  // the start of the step that was added last

 private:
  // Where a step is, seen from `_head`: `ahead` hasn't begun yet, `under` has begun, `behind` has ended.
  enum class Place : uint8_t { ahead, under, behind };
  struct Step {
    double start, end;
    std::shared_ptr<Motion> motion;  // null if the step is a callback
    Delegate<> callback;
    Place place = Place::ahead;
    // Keeps the callback from being called again when the ease moves the sequence back for a moment.
    bool called = false;
  };

  void CheckNotBegun() const {
    if (begun) throw InvalidOperationError("A sequence that has begun takes no more steps");
  }
  bool GoTo(double position, const Run& run) {
    return position >= _head ? GoForward(position, run) : GoBack(position, run);
  }
  bool GoForward(double position, const Run& run);
  bool GoBack(double position, const Run& run);
  bool MoveStep(Step& step, Place place, const Run& run);
  bool AllAre(Place place) const {
    return std::ranges::all_of(_steps, [place](const Step& step) { return step.place == place; });
  }
  void BeginLoop();

  std::vector<Step> _steps;  // sorted by `start`, then by the order in which they were added
  double _head = 0;
  int64_t _loop = 0;
};

bool SequenceMotion::Show(int64_t loop, double part, const Run& run) {
  bool turns = loopType == LoopType::yoyo;
  // After a very long frame, an endless sequence skips all missed loops except the last.
  if (loops == Endless && loop > _loop + 1) _loop = loop - 1;
  while (_loop < loop) {
    if (!GoTo(turns && _loop % 2 ? 0 : length, run) || run.isPaused()) return false;
    ++_loop;
    BeginLoop();
  }
  _loop = loop;
  if (turns && loop % 2) part = 1 - part;
  return GoTo(length * Clamp01(easing.At(float(part))), run);
}

// Stops at the end of each step on the way to `position`, and moves all steps to that time. Otherwise, if
// several steps end in one long frame, a callback could run before an earlier step has ended.
bool SequenceMotion::GoForward(double position, const Run& run) {
  for (;;) {
    double stop = position;
    for (const Step& step : _steps)
      if (step.place != Place::behind) stop = std::min(stop, std::max(step.end, _head));
    _head = stop;
    for (Step& step : _steps) {
      if (step.place == Place::behind || step.start > stop) continue;
      if (!MoveStep(step, step.end <= stop ? Place::behind : Place::under, run)) return false;
      if (run.isPaused()) return stop >= length && AllAre(Place::behind);
    }
    if (stop >= position) return true;
  }
}

bool SequenceMotion::GoBack(double position, const Run& run) {
  for (;;) {
    double stop = position;
    for (const Step& step : _steps)
      if (step.place != Place::ahead) stop = std::max(stop, std::min(step.start, _head));
    _head = stop;
    for (size_t i = _steps.size(); i-- > 0;) {
      Step& step = _steps[i];
      if (step.place == Place::ahead || step.end < stop) continue;
      if (!MoveStep(step, step.start >= stop ? Place::ahead : Place::under, run)) return false;
      if (run.isPaused()) return stop <= 0 && AllAre(Place::ahead);
    }
    if (stop <= position) return true;
  }
}

bool SequenceMotion::MoveStep(Step& step, Place place, const Run& run) {
  step.place = place;
  if (step.motion) {
    if (step.motion->MoveTo(std::clamp(_head, step.start, step.end) - step.start, run)) return true;
    // If a callback has only paused the sequence, this step hasn't ended.
    if (!run.isOvertaken()) step.place = Place::under;
    return false;
  }
  if (place == Place::behind && !std::exchange(step.called, true) && run.callbacksInside) Call(step.callback);
  return !run.isOvertaken();
}

void SequenceMotion::BeginLoop() {
  Turn();
  if (loopType == LoopType::restart) {
    int64_t loop = _loop;
    ShowStart();
    _loop = loop;
  } else if (loopType == LoopType::incremental) {
    MoveOn(1);
  }
}

void SequenceMotion::ShowStart() {
  if (loopType == LoopType::incremental && _loop > 0) MoveOn(-double(_loop));
  for (size_t i = _steps.size(); i-- > 0;) {
    _steps[i].place = Place::ahead;
    _steps[i].called = false;
    if (_steps[i].motion) _steps[i].motion->Rewind();
  }
  _head = 0;
  _loop = 0;
}

void SequenceMotion::Turn() {
  for (Step& step : _steps) {
    step.called = false;
    if (step.motion) step.motion->Turn();
  }
}

void SequenceMotion::MoveOn(double times) {
  for (Step& step : _steps) {
    step.place = Place::ahead;
    if (!step.motion) continue;
    step.motion->complete = false;
    step.motion->MoveOn(times);
  }
  _head = 0;
}

void SequenceMotion::KillStepsOf(const AliveFlag& thing) {
  for (Step& step : _steps) {
    if (!step.motion) continue;
    if (step.motion->target == thing || step.motion->owner == thing) step.motion->dead = true;
    step.motion->KillStepsOf(thing);
  }
}

void SequenceMotion::Release() {
  Motion::Release();
  std::vector<Step> steps = std::move(_steps);
  _steps.clear();
  for (Step& step : steps)
    if (step.motion) step.motion->Release();
}

}  // namespace detail

using detail::SequenceMotion;

Sequence::Sequence(const Tracked* owner) : TweenKind(std::make_shared<SequenceMotion>()) {
  EndWith(owner);
  detail::Start(_motion);
}

SequenceMotion& Sequence::steps() const {
  if (!_motion) throw NullReferenceError("The sequence was never made");
  return static_cast<SequenceMotion&>(*_motion);
}

Sequence& Sequence::Add(double start, const Tween& step) {
  if (!step.isActive()) return *this;  // the tween has ended or lost its target
  if (step._motion->isStep || step._motion == _motion)
    throw InvalidOperationError("The tween is part of a sequence already");
  if (step._motion->loops == Endless) step._motion->loops = 1;  // otherwise the sequence would never end
  steps().Insert(start, step._motion, {});
  step._motion->isStep = true;
  return *this;
}

Sequence& Sequence::Append(const Tween& step) { return Add(steps().length, step); }
Sequence& Sequence::Join(const Tween& step) { return Add(steps().lastStart, step); }
Sequence& Sequence::Insert(float seconds, const Tween& step) { return Add(std::max(0.0f, seconds), step); }

Sequence& Sequence::Append(Delegate<> callback) {
  steps().Insert(steps().length, nullptr, std::move(callback));
  return *this;
}

Sequence& Sequence::Insert(float seconds, Delegate<> callback) {
  steps().Insert(std::max(0.0f, seconds), nullptr, std::move(callback));
  return *this;
}

Sequence& Sequence::AppendInterval(float seconds) {
  steps().Append(std::max(0.0f, seconds));
  return *this;
}

Sequence& Sequence::PrependInterval(float seconds) {
  steps().Prepend(std::max(0.0f, seconds));
  return *this;
}

}  // namespace engine
