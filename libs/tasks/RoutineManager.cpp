/*
 * Runs routines in step with a frame event. RoutineManager keeps an ordered list of targets and
 * processors, and HandleFrameUpdate updates each entry that is still running. A processor keeps a
 * stack of nested routines and steps the innermost until it has to wait. Stopping a routine only
 * changes its processor's state; the next frame update removes the entry. SetTimeProvider has to
 * be called before a routine can be started.
 */
#include "libs/tasks/RoutineManager.h"

#include <algorithm>

#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace tasks {

namespace {

struct Stepping {
  // Set if the running routine has just waited for an object or another routine. That wait may have included
  // this frame's duration, so the next one must not include it again.
  bool isFrameSpent = false;
};

}  // namespace

// With frames of 0.1 s, a wait of 1 s starts with 0.9 s left, or with the full 1 s if the frame is
// spent.
RoutineSystemWaitForSeconds::RoutineSystemWaitForSeconds(double seconds)
    : _left(ResettableSingleton<Stepping>().isFrameSpent ? seconds : seconds - TheClock().deltaTime()),
      _frame(TheClock().frame()) {}

RoutineWrongStateException::RoutineWrongStateException(RoutineState from, RoutineState to)
    : InvalidOperationError(Format("Can't change coroutine state from {0} to {1}", from, to)) {}

void RoutineProcessor::Update() {
  // Set directly, so starting raises no OnStateChange.
  if (_state == RoutineState::NotStarted) _state = RoutineState::InProgress;
  while (_state == RoutineState::InProgress) {
    if (!_routines.back().wait().over()) return;
    RoutineWait::Kind waited = _routines.back().wait().kind;
    // This has to be set before Step, because the routine's code may create its next
    // RoutineSystemWaitForSeconds during the step.
    ResettableSingleton<Stepping>().isFrameSpent =
        waited != RoutineWait::Kind::nextFrame && waited != RoutineWait::Kind::endOfFrame;
    if (!_routines.back().Step()) {
      // The routine has ended. The one that waited for it is now on top, and can go on in this
      // same update.
      _routines.pop_back();
      if (_routines.empty()) SetState(RoutineState::Completed);
      continue;
    }
    // Read before the push, which changes what back() refers to. A new child therefore gets its
    // first step in this update, while a wait for a frame ends the update.
    RoutineWait::Kind kind = _routines.back().wait().kind;
    if (kind == RoutineWait::Kind::routine) _routines.push_back(_routines.back().TakeChild());
    if (kind == RoutineWait::Kind::nextFrame || kind == RoutineWait::Kind::endOfFrame) return;
  }
}

void RoutineProcessor::Change(RoutineState state) {
  if (IsCompleted()) throw RoutineWrongStateException(_state, state);
  SetState(state);
}

void RoutineProcessor::SetState(RoutineState state) {
  // Setting the same state again raises no events. The new state is stored first, so handlers
  // already see it.
  if (std::exchange(_state, state) == state) return;
  OnStateChange.Raise(state);
  if (IsCompleted()) OnComplete.Raise(*this);
}

void RoutineManager::SetTimeProvider(Event<>* onUpdate) {
  if (_onUpdate) _onUpdate->Remove(this, &RoutineManager::HandleFrameUpdate);
  _onUpdate = onUpdate;
  if (_onUpdate) _onUpdate->Add(this, &RoutineManager::HandleFrameUpdate);
}

RoutineManager::Processor RoutineManager::StartRoutine(const Tracked* target, Routine routine,
                                                       ErrorHandler handlerError, bool forcePutFirst) {
  return Insert(forcePutFirst ? _routines.begin() : _routines.end(), target, std::move(routine),
                std::move(handlerError));
}

RoutineManager::Processor RoutineManager::StartRoutineBefore(const Tracked* target, Routine routine,
                                                             const Processor& before,
                                                             ErrorHandler handlerError) {
  auto place = std::ranges::find(_routines, before, &Entry::processor);
  if (place == _routines.end()) throw ArgumentMissingError("beforeNode");
  return Insert(place, target, std::move(routine), std::move(handlerError));
}

RoutineManager::Processor RoutineManager::Insert(Entries::iterator place, const Tracked* target,
                                                 Routine routine, ErrorHandler handlerError) {
  if (!_onUpdate) throw ArgumentMissingError("_timeProvider");
  if (!target) throw ArgumentMissingError("target");
  Processor processor = CreateProcessor(std::move(routine));
  _routines.insert(place, {target, processor, std::move(handlerError)});
  return processor;
}

// The processor isn't put into the list. Its updates follow each other within this call, without
// waiting for frames in between.
void RoutineManager::StartProcessorImmediate(const Tracked* target, const Processor& processor,
                                             const ErrorHandler& handlerError) {
  if (!target) throw ArgumentMissingError("target");
  if (!processor) throw ArgumentMissingError("processor");
  try {
    while (!processor->IsCompleted()) processor->Update();
  } catch (...) {
    if (!handlerError) throw;
    handlerError(target, ErrorPtr::Current());
  }
}

void RoutineManager::StopAllRoutinesForTarget(const Tracked* target) {
  if (!target) throw ArgumentMissingError("target");
  // Entries are only stopped, not erased, because a running routine may call this while
  // HandleFrameUpdate is going through the list.
  for (Entry& entry : _routines)
    if (entry.target == target) entry.processor->Stop();
}

void RoutineManager::StopAllRoutines() {
  for (Entry& entry : _routines) entry.processor->Stop();
}

void RoutineManager::Dispose() {
  // Detached first, so that no further frame update arrives. Starting a routine after this raises
  // an error.
  SetTimeProvider(nullptr);
  OnError.Clear();
  StopAllRoutines();
}

void RoutineManager::HandleFrameUpdate() {
  for (auto entry = _routines.begin(); entry != _routines.end();) {
    if (!entry->processor->IsCompleted()) UpdateEntry(*entry);
    // Checked again after the update, so a routine that has just ended leaves the list in the same
    // pass. The end is also read anew each time: a routine appended during the pass is still
    // updated in it, but one put first waits for the next frame.
    entry = entry->processor->IsCompleted() ? _routines.erase(entry) : std::next(entry);
  }
}

void RoutineManager::UpdateEntry(Entry& entry) {
  // Insert refuses a null target, so an empty one means that the object is gone.
  if (!entry.target) return entry.processor->Stop();
  try {
    entry.processor->Update();
  } catch (...) {
    ErrorPtr error = ErrorPtr::Current();
    // Stopped before any handler runs, so the handler finds a completed processor with its
    // Exception set. The entry's own handler comes first, then OnError. With neither, the error
    // leaves HandleFrameUpdate, and the entries after this one miss the frame.
    entry.processor->Stop();
    entry.processor->Exception = error;
    if (entry.handlerError)
      entry.handlerError(entry.target.get(), error);
    else if (!OnError.empty())
      OnError.Raise(entry.target.get(), error);
    else
      throw;
  }
}

}  // namespace tasks
