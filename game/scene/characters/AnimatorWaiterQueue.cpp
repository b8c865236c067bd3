/*
 * Steps through the waits from the front, driven by TickTack. A wait is started, then watched
 * until the animator has entered its state and left it, then removed and finished. Since a
 * callback may change or destroy the queue, no member is used after one without a check.
 */
#include "game/scene/characters/AnimatorWaiterQueue.h"

#include "engine/motion/Animator.h"

namespace scene {
namespace {

// Calls a copy of the delegate, because the called code may replace it.
void Call(Delegate<> action) {
  if (action) action();
}

}  // namespace

AnimatorWaiter& AnimatorWaiter::OnStartWait(Delegate<> action) {
  _onStartWait = std::move(action);
  return *this;
}

AnimatorWaiter& AnimatorWaiter::OnStateStarted(Delegate<> action) {
  _onStateStarted = std::move(action);
  return *this;
}

AnimatorWaiter& AnimatorWaiter::OnFinishWait(Delegate<> action) {
  _onFinishWait = std::move(action);
  return *this;
}

void AnimatorWaiter::Start() {
  _started = true;
  Call(_onStartWait);
}

void AnimatorWaiter::SetStateStarted(bool stateStarted) {
  _stateStarted = stateStarted;
  if (stateStarted) Call(_onStateStarted);
}

void AnimatorWaiter::Finish() { Call(_onFinishWait); }

// ---- the queue

AnimatorWaiter& AnimatorWaiterQueue::Wait(int32_t stateHashName) {
  return *_waiters.emplace_back(std::make_shared<AnimatorWaiter>(stateHashName));
}

void AnimatorWaiterQueue::TickTack() {
  if (_cleared || _waiters.empty()) return;
  std::shared_ptr<AnimatorWaiter> head = _waiters.front();
  if (!head->started()) {
    // Becomes empty if the callback destroys the queue, so it is tested before any member.
    Ref<AnimatorWaiterQueue> self = this;
    head->Start();
    if (!self || _waiters.empty() || _waiters.front() != head) return;
  }
  if (!head->isEmpty()) {
    bool isCurrent = _animator && _animator->IsIn(head->stateHashName);
    if (isCurrent && !head->stateStarted()) return head->SetStateStarted(true);
    // Waits on while the state is playing or hasn't begun yet.
    if (isCurrent || !head->stateStarted()) return;
  }
  // Removed first, so that OnFinishWait finds the next wait at the front.
  _waiters.pop_front();
  head->Finish();
}

void AnimatorWaiterQueue::Clear() {
  _cleared = true;
  _animator = {};
  _waiters.clear();
}

}  // namespace scene
